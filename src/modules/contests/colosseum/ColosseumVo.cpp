/*
 * Reads a pet of a line-up in the order of the message and finds the pet for a place in the fight.
 */
#include "modules/contests/colosseum/ColosseumVo.h"

namespace mirevale::colosseum {

void LineUpPet::read(engine::MessageReader& message) {
	// A pet tells many attributes; these are the ones that the line-up shows.
	constexpr int shown[] = {5, 7, 13, 14};
	std::tie(key, type_id, attr_type, name) = message.read<"kics">();
	// Read only to get past it; the fields after it depend on that.
	int place = 0;
	std::tie(level, star_lv, place, fight_num) = message.read<"hcci">();
	attr_list = message.list<Attribute>();
	std::erase_if(attr_list,
	              [&](const Attribute& each) { return std::ranges::find(shown, each.code) == std::end(shown); });
	skill_list = message.list([&] { return message.read<"i">(); });
	fight_pos = message.read<"c">();
}

const LineUpPet* LineUp::onFight(int place) const {
	auto found = std::ranges::find(pet_list, place, &LineUpPet::fight_pos);
	// Pets that don't fight have position 0, so without the check a search for 0 would find one of
	// them. The pointer holds only while pet_list is unchanged.
	return place <= 0 || found == pet_list.end() ? nullptr : &*found;
}

} // namespace mirevale::colosseum
