#include "localserver/guardians/Guardians.h"

#include "config/Guardian.h"
#include "localserver/battle/Fighter.h"
#include "localserver/pets/Pets.h"
#include "modules/bag/GoodsUtils.h"

namespace localserver {

void GuardianState::begin(Player& player) {
	// An invented player has found one of each kind, better ones at higher levels; the last one fights, and the others
	// protect the first pets.
	constexpr int levelsForOne = 40, mostQuality = 5, mostStars = 7;
	int quality = player.invented ? std::min(1 + player.level / levelsForOne, mostQuality) : 0;
	for (const auto& row : mirevale::Config::Guardian)
		if (row.quality == quality)
			guardians.push_back({.id = ++lastGuardian,
			                     .type = row.id,
			                     .level = std::max(1, player.level / 4),
			                     .star = std::min(player.level / levelsForOne, mostStars),
			                     .protects = lastGuardian});
	if (guardians.empty()) return;
	guardians.back().fights = true;
	guardians.back().protects = 0;
}

void writeGuardian(engine::MessageWriter& out, const Guardian& guardian) {
	constexpr int firstType = 910'000, refined = 0;
	const auto& row = mirevale::Config::Guardian[guardian.type];
	auto fighter = Fighter::guardian(guardian.type, guardian.level);
	out.write<"ihhiscc">(guardian.id, serverId, platformId, guardian.type - firstType, row.name, row.quality + 1,
	                     row.hurt_type);
	constexpr int exp = 0;
	out.write<"hiiccci">(guardian.level, exp, guardian.level * 1000, guardian.star, guardian.fights, guardian.protects,
	                     powerOf(fighter.attributes));
	out.write<"hi">(refined, refined);
	out.list<"i">(fighter.skills);
	std::vector<std::pair<int, int>> attributes;
	int number = 0;
	for (const auto& kind : mirevale::bag::GoodsUtils::baseProperties)
		if (++number; fighter.attributes.*kind.value != 0)
			attributes.push_back({number, fighter.attributes.*kind.value});
	out.list<"ci">(attributes);
}

} // namespace localserver
