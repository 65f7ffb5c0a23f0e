#include "player/GuardianVo.h"

namespace mirevale {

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
	type_id = static_cast<int>(int64_t{type_id} + firstType);
	quantity = color - 1;
}

void GuardianTeam::read(engine::MessageReader& message) {
	all = message.list<GuardianVo>();
	std::ranges::stable_sort(all, std::greater(), [](const GuardianVo& each) {
		return std::tuple(each.on_fight, each.pos, each.fight_num);
	});
}

const GuardianVo* GuardianTeam::fighting() const {
	const auto found = std::ranges::find(all, 1, &GuardianVo::on_fight);
	return found == all.end() ? nullptr : &*found;
}

const GuardianVo* GuardianTeam::protector(int entry) const {
	const auto found =
	    std::ranges::find_if(all, [=](const GuardianVo& each) { return !each.on_fight && each.pos == entry; });
	return entry < 1 || found == all.end() ? nullptr : &*found;
}

const GuardianVo* GuardianTeam::find(const engine::Key& key) const {
	const auto found = std::ranges::find(all, key, &GuardianVo::key);
	return found == all.end() ? nullptr : &*found;
}

int64_t GuardianTeam::power() const {
	int64_t sum = 0;
	for (const auto& each : all)
		if (each.on_fight || each.pos > 0) sum += each.fight_num;
	return sum;
}

} // namespace mirevale
