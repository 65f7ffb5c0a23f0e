/*
 * Builds the fighter that stands for a pet in battle, and rates pets and teams by the attributes
 * of that same fighter. The sums depend on their order: flat parts come first, then what the basic
 * attributes convert into, then percentages, and divine blessings last. Talents and skills are
 * attached afterwards.
 */
#include "config/Awaken.h"
#include "config/Elves.h"
#include "localserver/pets/pet/Pets.h"
#include "localserver/pets/stage/Stages.h"
#include "localserver/trainer/skill/Skills.h"
#include "localserver/trainer/talent/Talents.h"
#include "player/GoodsUtils.h"

namespace localserver {

namespace GoodsUtils = mirevale::GoodsUtils;
using Config::GoodsAttributes;

Fighter fighterOf(const Player& player, const Pet& pet) {
	Fighter fighter = Fighter::pet(pet.type, pet.level, pet.star, pet.evolution);
	fighter.pos = pet.position;
	// Messages have a byte for it, though there are more levels.
	fighter.stage = static_cast<int8_t>(platformOf(player, pet).level);
	auto& all = fighter.attributes;

	GoodsAttributes more;
	auto parts = partsOf(player, pet);
	for (const auto* part :
	     {&parts.equipment, &parts.contract, &parts.badges, &parts.runes, &parts.trainer, &parts.place})
		add(more, *part);
	// Strength and spirit weigh in the blows of who strikes with them and guard the others; agility and constitution
	// help everybody.
	bool magic = fighter.attackKind == 2;
	// Adds the parts' own strength, spirit and the rest too; the lines below convert only these
	// added amounts, not what the fighter began with.
	add(all, more);
	all.att += 4 * (magic ? more.wit : more.forza);
	all.def_p += 4 * (magic ? more.forza : 0);
	all.def_m += 4 * (magic ? 0 : more.wit);
	all.dodge += 2 * more.agile;
	all.speed += more.agile;
	all.hp_lim += 20 * more.thew;
	// Runs after attack is complete, since it derives from the total: 800 attack gives a physical
	// fighter 200 forza and 100 wit, and a magic one the reverse.
	all.forza += all.att / (magic ? 8 : 4);
	all.wit += all.att / (magic ? 4 : 8);
	all.agile += all.speed / 3;
	all.thew += all.hp_lim / 30;
	for (const auto& kind : GoodsUtils::baseProperties) {
		int& value = all.*kind.value;
		// Scales the finished sum, so percentages also raise what was converted above.
		value = percent(value, 100 + parts.percents.*kind.value);
	}
	for (auto [property, tenths] : parts.divine) fighter.bless(property, tenths);

	auto talents = talentsOf(pet);
	for (const auto* list : {&talents.special, &talents.won})
		for (int talent : *list) fighter.learn(talent);
	for (auto [talent, awake] : talents.divine)
		if (awake) fighter.learn(talent);
	for (const auto& row : Config::AwakenTalent)
		if (row.level <= pet.awakening) fighter.learn(row.talent);
	for (int talent : trainerTalents(player)) fighter.learn(talent);

	const auto& skills = player.state<SkillState>();
	// The last digit is split off: 1234 asks for 123 and 4.
	for (int skill : pet.skills) fighter.skills.push_back(skills.skill(skill / 10, skill % 10));
	return fighter;
}

Team petTeamOf(const Player& player) {
	Team team;
	for (const auto& pet : player.state<PetState>().pets)
		if (pet.position != 0) team.push_back(fighterOf(player, pet));
	// The pets are stored in no promised order, so the team is sorted by position.
	std::ranges::sort(team, {}, &Fighter::pos);
	return team;
}

int powerOf(const Player& player, const Pet& pet) { return powerOf(fighterOf(player, pet).attributes); }

int teamPowerOf(const Player& player) {
	// Summed in 64 bits and capped, so that a strong team can't overflow the int.
	int64_t sum = 0;
	for (const auto& fighter : petTeamOf(player)) sum += powerOf(fighter.attributes);
	return static_cast<int>(std::min<int64_t>(sum, INT_MAX));
}

} // namespace localserver
