#include "localserver/pets/codex/teams.h"

namespace localserver {

namespace {

constexpr int life = 5, attack = 7, defence = 8, hit = 9, dodge = 10, critical = 11, toughness = 12;
constexpr int physicalResistance = 13, magicResistance = 14, speed = 15;
constexpr int friends = 1, divine = 2;

// Each comment says what its pets have to do with each other.
constexpr PetTeam teams[] = {
    // Who may be somebody's first companion.
    {friends, 1, attack, defence, {1, 4, 7}},
    // The kitchen.
    {friends, 1, attack, hit, {37, 91, 49, 13}},
    // Around the pond.
    {friends, 1, defence, dodge, {34, 19, 64}},
    // Harvest time.
    {friends, 1, defence, toughness, {10, 55, 25}},
    // Small ones with many legs.
    {friends, 1, dodge, speed, {28, 43, 100, 31}},
    // Who keeps the light on.
    {friends, 1, magicResistance, critical, {52, 76, 229}},
    // A house with a yard.
    {friends, 1, attack, speed, {46, 67, 22}},
    // The band.
    {friends, 1, hit, critical, {61, 238, 241}},
    // Low tide.
    {friends, 1, physicalResistance, attack, {211, 205, 226}},
    // Who would rather sleep.
    {friends, 1, defence, magicResistance, {217, 220, 97}},
    // Long journeys.
    {friends, 1, speed, toughness, {199, 82, 40, 196}},
    // The herb garden.
    {friends, 1, magicResistance, dodge, {58, 70, 235, 85}},
    // The weather forecast.
    {friends, 1, critical, speed, {208, 223, 88, 16}},
    // A street at midnight.
    {friends, 1, attack, critical, {214, 79, 202, 232}},
    // The first companions, grown up.
    {friends, 2, attack, defence, {3, 6, 9}},
    // The old farm hands.
    {friends, 2, defence, toughness, {12, 57, 27, 69}},
    // Whom the brook calls grandfather.
    {friends, 2, dodge, magicResistance, {21, 36, 66, 51}},
    // Thunder over the roofs.
    {friends, 2, critical, speed, {18, 33, 48, 63, 90}},
    // A table that is always warm.
    {friends, 2, attack, hit, {39, 54, 78, 93}},
    // The pharmacy.
    {friends, 2, magicResistance, physicalResistance, {15, 45, 60, 72, 87}},
    // Rocks, bears and towers.
    {friends, 2, physicalResistance, defence, {42, 84, 99, 204}},
    // The sea at night.
    {friends, 2, hit, dodge, {207, 213, 228, 243}},

    // Spring: firecrackers, lanterns and kites.
    {divine, 3, attack, critical, {244, 247, 250}},
    // Summer: mugwort, dragon boats and the bridge of magpies.
    {divine, 3, speed, hit, {253, 256, 259}},
    // Autumn: the full moon, its cakes and chrysanthemums.
    {divine, 3, defence, magicResistance, {262, 265, 268}},
    // Winter: dumplings, snow, porridge and fireworks.
    {divine, 4, toughness, physicalResistance, {271, 274, 277, 280}},
    // The divine ones of each element.
    {divine, 3, attack, speed, {73, 106, 133}},
    {divine, 3, attack, critical, {103, 157, 169}},
    {divine, 3, dodge, magicResistance, {94, 112, 160}},
    {divine, 3, defence, physicalResistance, {109, 121, 163}},
    {divine, 3, hit, toughness, {115, 130, 166}},
    // The same, grown up.
    {divine, 4, attack, speed, {75, 108, 135}},
    {divine, 4, attack, critical, {105, 159, 171}},
    {divine, 4, dodge, magicResistance, {96, 114, 162}},
    {divine, 4, defence, physicalResistance, {111, 123, 165}},
    {divine, 4, hit, toughness, {117, 132, 168}},
    // Who came out of them by super evolution.
    {divine, 5, speed, critical, {136, 154, 190, 118}},
    {divine, 5, magicResistance, dodge, {142, 172, 187, 184}},
    {divine, 5, physicalResistance, defence, {139, 148, 175, 145}},
    {divine, 5, attack, hit, {151, 178, 181, 283}},
};

/// How many steps lie behind one.
int count(const TeamStep& step) { return (step.stage - 1) * (TeamStep::mostStars + 1) + step.star; }

} // namespace

std::span<const PetTeam> petTeams() { return teams; }

std::vector<int> PetTeam::members() const {
	std::vector<int> types;
	for (int pet : pets)
		if (pet != 0) types.push_back(noPet + pet);
	return types;
}

std::vector<std::pair<int, int>> worthOf(const PetTeam& team, const TeamStep& step, int level) {
	// The power of pets grows with the square of their trainer's level. A star takes rare pets, and is worth more than
	// the team itself.
	constexpr int forLife = 80, forOthers = 10, forStar = 3, from = 50;
	const int further = std::max(from, level);
	auto amount = [&](int base) {
		return base * team.rank * (1 + forStar * count(step)) * further / from * further / from;
	};
	return {{life, amount(forLife)}, {team.first, amount(forOthers)}, {team.second, amount(forOthers)}};
}

StepPrice priceAfter(const PetTeam& team, const TeamStep& step) {
	if (step.isLast()) return {};
	constexpr int coinsForStep = 10'000, dew = 1022, muchDew = 1023;
	StepPrice price{.pets = (step.stage + 1) / 2, .coins = coinsForStep * team.rank * (count(step) + 1)};
	if (step.breaks()) price.materials = {{dew, 20 * step.stage}, {muchDew, 5 * step.stage}};
	return price;
}

} // namespace localserver
