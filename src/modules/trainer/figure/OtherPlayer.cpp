#include "modules/trainer/figure/OtherPlayer.h"

namespace mirevale::figure {

namespace {

/// A count and items, each in its slot; of several for one slot the last counts.
std::map<int, GoodsVo> readEquipment(engine::MessageReader& message) {
	std::map<int, GoodsVo> bySlot;
	for (auto& item : message.list<GoodsVo>()) bySlot[item.subtype] = std::move(item);
	return bySlot;
}

/// Whether there is a guardian, and the guardian.
std::optional<GuardianVo> readGuardian(engine::MessageReader& message) {
	if (message.read<"h">() != 1) return std::nullopt;
	return message.read<GuardianVo>();
}

} // namespace

void OtherPet::read(engine::MessageReader& message) {
	PetVo::read(message);
	equipVoList = readEquipment(message);
	skillVoList = message.list([&] { return int(message.read<"i">()); });
	guardian = readGuardian(message);
}

void OtherTeam::read(engine::MessageReader& message) {
	pets = message.list<OtherPet>();
	constexpr size_t places = 6;
	pets.resize(std::min(pets.size(), places));
	guardian = readGuardian(message);
}

void OtherPlayer::read(engine::MessageReader& message) {
	std::tie(key, name, sex, job, realm, turn, turn_lv) = message.read<"kscccch">();
	std::tie(hp_max, hp, mp_max, mp, att, str, agi, intelligence, sta, def) = message.read<"iiiiiiiiii">();
	std::tie(a_def, m_def, dot, crit, hit, ten, speed, fight_num) = message.read<"iiiiiiii">();
	equip_list = readEquipment(message);
	std::tie(vip_level, magic_jewel_lv) = message.read<"cc">();
	// The keys of its pets come again with the pets.
	message.list<"ihhi">();
	std::tie(isCross, fashion_type) = message.read<"cc">();
}

} // namespace mirevale::figure
