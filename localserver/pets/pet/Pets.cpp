#include "localserver/pets/pet/Pets.h"

#include "config/Elves.h"
#include "config/ElvesExp.h"
#include "config/Feature.h"
#include "localserver/items/bag/Bag.h"
#include "localserver/pets/codex/Codex.h"
#include "localserver/pets/pet/runes.h"
#include "localserver/pets/starMap/StarMap.h"
#include "localserver/trainer/talent/Talents.h"
#include "localserver/trainer/title/Titles.h"
#include "player/petGates.h"

namespace localserver {

using Config::Elves;

Pet* PetState::find(const engine::Key& key) {
	auto found = std::ranges::find(pets, key, &Pet::key);
	return found == pets.end() ? nullptr : &*found;
}

Pet* PetState::findByNumber(int number) {
	Pet* found = nullptr;
	for (auto& pet : pets)
		if (pet.key.id == number && (!found || (found->position == 0 && pet.position != 0))) found = &pet;
	return found;
}

Pet* PetState::findOnly(int number) {
	return std::ranges::count(pets, number, [](const Pet& pet) { return pet.key.id; }) == 1 ? findByNumber(number)
	                                                                                        : nullptr;
}

Pet* PetState::at(int position) {
	auto found = std::ranges::find(pets, position, &Pet::position);
	return found == pets.end() || position == 0 ? nullptr : &*found;
}

namespace {

Pet& add(PetState& state, int type, int position) {
	auto& pet = state.pets.emplace_back(Pet{.type = type, .position = position});
	pet.lot = pet.key.id = ++state.lastPet;
	pet.skills = {Elves[type].fate_type * 10 + 1};
	return pet;
}

} // namespace

int Pet::shape() const { return form() + (Elves[type].is_super != 0 ? 3 : 0); }

std::vector<const Pet*> fightingPets(const Player& player) {
	std::vector<const Pet*> team;
	for (const auto& pet : player.state<PetState>().pets)
		if (pet.position != 0) team.push_back(&pet);
	std::ranges::sort(team, {}, &Pet::position);
	return team;
}

Pet* readPet(Player& player, engine::MessageReader& in) { return player.state<PetState>().find(in.read<"k">()); }

Pet& addPet(Player& player, int type, int position) {
	Pet& pet = add(player.state<PetState>(), type, position);
	meet(player, type);
	winPetTitles(player);
	return pet;
}

void takePets(Player& player, const std::vector<engine::Key>& keys) {
	std::vector<Goods> back;
	std::erase_if(player.state<PetState>().pets, [&](const Pet& pet) {
		if (std::ranges::find(keys, pet.key) == keys.end()) return false;
		for (auto [place, stone] : pet.runes) back.push_back({stone});
		if (int dust = takeStars(player, pet.key)) back.push_back({starDust, dust});
		return true;
	});
	if (!back.empty()) give(player, back);
}

void PetState::begin(Player& player) {
	if (!player.invented) {
		if (player.starter != 0) add(*this, player.starter, 1);
		return;
	}
	// Every five levels one more of them fights, as far as places are open; the others rest. Level and stars go with
	// their trainer's.
	constexpr int mostStars = 7, godLevel = 150, superLevel = 250;
	constexpr int formLevels[] = {1, 30, 80};
	std::vector<int> families;
	for (const auto& row : Elves) {
		const int from = row.is_super != 0 ? superLevel : row.is_god != 0 ? godLevel : 0;
		if (row.id % 3 == 1 && !row.is_wild && player.level >= from) families.push_back(row.id);
	}
	auto chance = player.chance();
	const int fighting = std::min(1 + player.level / 5, mirevale::openTeamPlaces(player.level));
	const int all = fighting + std::min(player.level / 20, 12);
	for (int i = 1; i <= all && !families.empty(); ++i) {
		auto family = families.begin() + chance.between(0, static_cast<int>(families.size()) - 1);
		int level = std::max(1, player.level - chance.between(0, std::min(player.level / 5, 20)));
		auto form = std::upper_bound(std::begin(formLevels), std::end(formLevels), level) - std::begin(formLevels) - 1;
		Pet& pet = add(*this, *family + static_cast<int>(form), i <= fighting ? i : 0);
		pet.level = level;
		pet.star = std::clamp(1 + level / 30 + chance.between(0, 1), 1, mostStars);
		constexpr int evolvingLevel = 120, levelsForEvolution = 10, mostEvolution = 9;
		pet.evolution = std::clamp((level - evolvingLevel) / levelsForEvolution, 0, mostEvolution);
		constexpr int levelsForStep = 3;
		const int awakeningLevel = Config::levelOf("petAwaken");
		if (pet.star == mostStars && level > awakeningLevel) pet.awakening = (level - awakeningLevel) / levelsForStep;
		// A stone of each family, as good as its trainer's level lets them find.
		constexpr int positions = 6, firstFamily = 4001, levelsForOne = 20;
		int stone = std::clamp(player.level / levelsForOne, 1, highestRune);
		for (int position = 1; position <= positions; ++position)
			if (player.level >= mirevale::runeGate(position))
				pet.runes[position] = (firstFamily + position - 1) * 100 + stone;
		int element = Elves[pet.type].fate_type;
		for (int skill = 2; skill <= mirevale::openSkillPlaces(level); ++skill)
			pet.skills.push_back(element * 10 + skill);
		families.erase(family);
	}
}

int wonTalents(const Pet& pet) { return 2 * (pet.form() - 1) + (pet.evolution >= 5); }

PetTalents talentsOf(const Pet& pet) {
	const auto& species = Elves[pet.type];
	PetTalents talents{.base = {species.fate_talent_id}};
	// Who is super-evolved keeps the talents of the family that it comes from.
	const int family = species.from != 0 ? species.from : species.kind;
	constexpr int rare = 4, firstElemental = 20, elementals = 10, blessings = 11;
	if (species.quality >= rare) talents.special.push_back(firstElemental + family % elementals);

	int rank = pet.star >= 6 ? 201 : pet.star >= 4 ? 101 : 1;
	engine::Random chance(static_cast<uint64_t>(pet.lot));
	std::vector<int> left(blessings);
	std::iota(left.begin(), left.end(), 0);
	for (int i = (species.is_super != 0 ? 5 : wonTalents(pet)) - pet.forgotten; i > 0; --i) {
		auto blessing = left.begin() + chance.between(0, static_cast<int>(left.size()) - 1);
		talents.won.push_back(rank + *blessing);
		left.erase(blessing);
	}

	// What these do in battle: 复活, 吸血 and 免疫, or 斩杀, 复仇 and 反击.
	constexpr int gifts[][3] = {{37, 39, 35}, {36, 38, 32}};
	if (species.is_god != 0)
		for (int i = 0; i < 3; ++i) talents.divine.push_back({gifts[family % 2][i], pet.star >= 5 + i});
	return talents;
}

void writePet(engine::MessageWriter& out, const Player& player, const Pet& pet) {
	const auto& species = Elves[pet.type];
	auto fighter = fighterOf(player, pet);
	out.write<"kicshII">(pet.key, pet.type, species.fate_type, species.name, pet.level, pet.exp,
	                     Config::ElvesExp[pet.level].exp);
	out.write<"cccccccci">(pet.star, pet.shape(), pet.evolution, pet.awakening, pet.position, pet.troop, pet.locked,
	                       fighter.stage, powerOf(fighter.attributes));

	auto parts = partsOf(player, pet);
	auto talents = talentsOf(pet);
	writeAttributes(out, fighter.attributes);
	out.list<"i">(talents.base).list<"i">(talents.special).list<"i">(talents.won);
	out.list<"ci">(parts.divine).write<"c">(species.hurt_type);
	writeAttributes(out, parts.contract);
	writeAttributes(out, parts.badges);
	out.list<"ic">(talents.divine);
	writeAttributes(out, parts.runes);
	writeAttributes(out, parts.trainer);
	out.list<"i">(trainerTalents(player));
}

} // namespace localserver
