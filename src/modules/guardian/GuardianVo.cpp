/*
 * Reads one guardian from a message; the fields must be taken in exactly this order, as each read
 * moves on to the next.
 */
#include "modules/guardian/GuardianVo.h"

namespace mirevale::guardian {

void GuardianVo::read(engine::MessageReader& message) {
	constexpr int firstType = 910'000;
	std::tie(key, type_id, name, color, damage_type) = message.read<"kiscc">();
	std::tie(level, exp, exp_max, star_lv, on_fight, pos, fight_num) = message.read<"hiiccci">();
	std::tie(kami_lv, kami_exp) = message.read<"hi">();
	skill_list = message.list([&] { return int(message.read<"i">()); });
	attr_list = message.list([&] {
		auto [code, num] = message.read<"ci">();
		return Attribute{code, num};
	});
	// The message carries a short number: 12 becomes 910012. Adding in 64 bits keeps the sum from
	// overflowing.
	type_id = static_cast<int>(int64_t{type_id} + firstType);
	quantity = color - 1;
}

} // namespace mirevale::guardian
