/*
 * Keeps a player's guardians and works out what they are worth, in battle themselves and as help
 * for pets. Strength is derived from type, level, star and stage whenever it is asked for, so a
 * change to a guardian shows at once.
 */
#include "localserver/pets/guardian/Guardians.h"

#include "config/Guardian.h"
#include "localserver/items/bag/Bag.h"
#include "localserver/pets/codex/Codex.h"
#include "localserver/pets/guardian/growth.h"
#include "localserver/pets/pet/Pets.h"

namespace localserver {

Guardian* GuardianState::find(const engine::Key& key) {
	auto found = std::ranges::find(guardians, key, &Guardian::key);
	return found == guardians.end() ? nullptr : &*found;
}

void GuardianState::begin(Player& player) {
	// An invented player has found one of each kind, better ones at higher levels; the last one fights, and the others
	// protect the first pets.
	constexpr int levelsForOne = 40, levelsForStage = 50, mostQuality = 5, mostStars = 7;
	// Level 100 gives quality 3, and from level 160 on it is 5.
	int quality = player.invented ? std::min(1 + player.level / levelsForOne, mostQuality) : 0;
	// Initializers run in order, so lastGuardian is already raised when protects reads it: the
	// first guardian protects entry 1.
	for (const auto& row : Config::Guardian)
		if (row.quality == quality)
			guardians.push_back({.key = {++lastGuardian, serverId, platformId},
			                     .type = row.id,
			                     .level = std::max(1, player.level / 4),
			                     .star = std::min(player.level / levelsForOne, mostStars),
			                     .stage = player.level / levelsForStage,
			                     .protects = lastGuardian});
	// back() needs at least one guardian.
	if (guardians.empty()) return;
	guardians.back().fights = true;
	guardians.back().protects = 0;
}

Guardian& addGuardian(Player& player, int type) {
	meet(player, type);
	auto& state = player.state<GuardianState>();
	return state.guardians.emplace_back(Guardian{.key = {++state.lastGuardian, serverId, platformId}, .type = type});
}

Fighter fighterOf(const Guardian& guardian) {
	constexpr int forStar = 12;
	auto fighter = Fighter::guardian(guardian.type, guardian.level);
	// Seven stars give 184 per cent.
	fighter.attributes = percentOf(fighter.attributes, 100 + forStar * guardian.star);
	// It has no need of magic points.
	fighter.attributes.mp_lim = 0;
	return fighter;
}

GuardianHelp helpOfGuardians(const Player& player, const Pet& pet) {
	constexpr int share = 15;
	GuardianHelp help;
	if (pet.position < 1 || pet.position > 6) return help;
	auto isBefore = [&](const Pet& other) { return other.position != 0 && other.position <= pet.position; };
	// Entries count the occupied positions up to this pet, itself included. With pets at 1, 3 and
	// 4, the one at 3 is entry 2. Protection goes by entry, but the lines of a stage go by
	// position.
	auto entry = std::ranges::count_if(player.state<PetState>().pets, isBefore);
	int addition = 0;
	for (const Guardian& guardian : player.state<GuardianState>().guardians) {
		// Guardians that neither fight nor protect give nothing.
		if (!guardian.fights && guardian.protects == 0) continue;
		auto stage = kamiStage(guardian, guardian.stage);
		addition += stage.addition;
		if (auto line = stage.lines[static_cast<size_t>(pet.position - 1)]; line.attribute > 0)
			valueOf(help.attributes, line.attribute) += line.value;
		if (guardian.protects != entry) continue;
		add(help.attributes, percentOf(fighterOf(guardian).attributes, share));
	}
	// The additions of all active guardians are summed first, then applied to every attribute
	// alike.
	help.percents = everyAttribute(addition);
	return help;
}

void writeGuardian(engine::MessageWriter& out, const Guardian& guardian) {
	constexpr int firstType = 910'000;
	const auto& row = Config::Guardian[guardian.type];
	auto fighter = fighterOf(guardian);
	out.write<"kiscc">(guardian.key, guardian.type - firstType, row.name, row.quality + 1, row.hurt_type);
	out.write<"hiiccci">(guardian.level, guardian.exp, expFor(guardian.level), guardian.star, guardian.fights,
	                     guardian.protects, powerOf(fighter.attributes));
	out.write<"hi">(guardian.stage, guardian.stageExp);
	out.list<"i">(fighter.skills);
	writeAttributes(out, fighter.attributes);
}

} // namespace localserver
