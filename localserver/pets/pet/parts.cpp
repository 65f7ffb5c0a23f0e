/*
 * Gathers what strengthens one pet, sorted by origin into the fields of PetParts. Some of it comes
 * from the pet itself, such as its runes and awakening, and some from its trainer, whose titles,
 * fashion, codex and guild count for a pet outside the team too. Gear, troop, treasure and beast
 * count only for a pet with a position. Nothing is stored, so each call reads the present state.
 */
#include "localserver/guild/guild/Guilds.h"
#include "localserver/items/badge/Gems.h"
#include "localserver/items/equip/worth.h"
#include "localserver/items/treasure/Treasure.h"
#include "localserver/pets/codex/Codex.h"
#include "localserver/pets/guardian/Guardians.h"
#include "localserver/pets/pet/Pets.h"
#include "localserver/pets/stage/Stages.h"
#include "localserver/pets/starMap/StarMap.h"
#include "localserver/pets/troop/Troop.h"
#include "localserver/trainer/fashion/Fashion.h"
#include "localserver/trainer/rebirth/Rebirth.h"
#include "localserver/trainer/role/attributes.h"
#include "localserver/trainer/title/Titles.h"

namespace localserver {

PetParts partsOf(const Player& player, const Pet& pet) {
	PetParts parts;
	const bool awake = wholeStrength(player, pet.position) >= Gear::awakening;
	if (pet.position != 0)
		for (const auto& item : player.state<BagState>().items) {
			// Gear is tied to the position and not to the pet, so whoever stands there next has
			// its use.
			if (item.place != Place::OnPet || item.pet != pet.position) continue;
			add(parts.equipment, worthOf(item));
			for (const auto& line : item.gear.god)
				parts.divine[line.property] += item.gear.godValue(line) + (awake ? item.gear.awakened(line) : 0);
		}
	for (auto [place, stone] : pet.runes) add(parts.runes, Config::Goods[stone]);
	add(parts.trainer, titleBonus(player));
	add(parts.trainer, fashionBonus(player));
	add(parts.trainer, rebirthBonus(player));
	add(parts.trainer, wornBonus(player));
	add(parts.place, starMapBonus(player, pet.key));
	if (pet.position != 0) {
		add(parts.place, troopBonus(player));
		add(parts.percents, troopPercents(player));
	}
	add(parts.badges, badgeBonus(player));
	if (pet.position != 0) add(parts.contract, treasureBonus(player));
	add(parts.place, platformOf(player, pet).bonus());
	auto guardians = helpOfGuardians(player, pet);
	add(parts.place, guardians.attributes);
	add(parts.percents, guardians.percents);
	add(parts.trainer, codexBonus(player));
	add(parts.trainer, guildBonus(player));
	if (pet.position != 0) add(parts.percents, beastPercents(player));
	constexpr int perAwakening = 2;
	// Each awakening level adds 2 to the percents of every attribute, so level 10 gives 20.
	add(parts.percents, everyAttribute(perAwakening * pet.awakening));
	return parts;
}

} // namespace localserver
