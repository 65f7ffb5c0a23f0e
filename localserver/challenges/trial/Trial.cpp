#include "localserver/challenges/trial/Trial.h"

#include "config/Mon.h"
#include "config/Scene.h"
#include "localserver/battle/campaign/Campaign.h"
#include "localserver/battle/fight/Battle.h"
#include "localserver/items/bag/Bag.h"
#include "localserver/pets/pet/Pets.h"
#include "localserver/pets/pet/crystals.h"
#include "localserver/trainer/title/Titles.h"

namespace localserver {

namespace {

using Level = TrialState::Level;

constexpr int attemptsADay = 6;
constexpr int groupsOf[] = {4, 6, 8, 8};
/// In diamonds, for the first chest of a level, the second and the third.
constexpr int chestPrices[] = {0, 50, 100};

enum Condition { Dead, Fit, Tired };
enum Treasure { Nothing, Honour, Gift };

TrialState& trialOf(const Game& game, Player& player) {
	auto& trial = player.state<TrialState>();
	if (trial.day != game.today()) trial = {.day = game.today()};
	return trial;
}

int groups(int level) { return groupsOf[level - 1]; }
bool isCleared(const Level& level, int number) { return level.beaten >= groups(number); }

/// Some groups have more than others: the last one brings honour, those in the middle gifts.
Treasure treasureOf(int level, int group) { return group == groups(level) ? Honour : group % 3 == 0 ? Gift : Nothing; }

/// Those who wait at a place, the same for a player all day.
Team monstersOf(const Game& game, const Player& player, int level, int group) {
	engine::Random chance(static_cast<uint64_t>(player.id) * 1000 +
	                      static_cast<uint64_t>(game.today() % 97 * 40 + level * 9 + group));
	// Whoever is well equipped loses some pets on the third level, and has to grow for the last one.
	const int strength = player.level * (95 + 12 * level + 4 * group) / 100;
	const Config::SceneRow* map = &Config::Scene[firstMap];
	for (const auto& row : Config::Scene)
		if (row.lv_down <= strength && !row.wild.empty() && row.lv_down >= map->lv_down) map = &row;
	Team team;
	const int count = 1 + (2 * group > groups(level)) + (level > 2);
	for (int i = 0; i < count; ++i) {
		Fighter& one =
		    team.emplace_back(Fighter::monster(map->monster(chance.between(1, static_cast<int>(map->wild.size())))));
		// In the middle, or to both sides of it.
		one.pos = count == 1 ? 2 : count == 2 ? 1 + 2 * i : 1 + i;
	}
	return team;
}

/// The same with what earlier fights have left of them.
Team monstersLeft(const Game& game, const Player& player, const Level& state, int level, int group) {
	Team team = monstersOf(game, player, level, group);
	if (group == state.beaten + 1 && state.monsters.size() == team.size())
		for (size_t i = 0; i < team.size(); ++i) team[i].hp = std::min(state.monsters[i], team[i].attributes.hp_lim);
	return team;
}

/// A pet with what it has left.
Fighter fighterIn(const Level& level, const Player& player, const Pet& pet) {
	Fighter fighter = fighterOf(player, pet);
	if (auto found = level.pets.find(pet.key); found != level.pets.end()) {
		fighter.hp = std::min(found->second.hp, fighter.attributes.hp_lim);
		fighter.mp = std::min(found->second.mp, fighter.attributes.mp_lim);
	}
	return fighter;
}

bool stands(const Level& level, const Pet& pet) {
	auto found = level.pets.find(pet.key);
	return found == level.pets.end() || found->second.hp > 0;
}

/// Who has fought twice in a row rests until another one has, if there is any.
Condition conditionOf(const Level& level, const Player& player, const Pet& pet) {
	constexpr int most = 2;
	if (!stands(level, pet)) return Dead;
	const auto team = fightingPets(player);
	const bool others =
	    std::ranges::any_of(team, [&](const Pet* one) { return one->key != pet.key && stands(level, *one); });
	return level.last == pet.key && level.row >= most && others ? Tired : Fit;
}

void writePetState(MessageWriter& out, const Level& level, const Player& player, const Pet& pet) {
	const Fighter fighter = fighterIn(level, player, pet);
	const auto& all = fighter.attributes;
	out.write<"ckiiii">(conditionOf(level, player, pet), pet.key, fighter.hp == Fighter::full ? all.hp_lim : fighter.hp,
	                    fighter.mp == Fighter::full ? all.mp_lim : fighter.mp, all.hp_lim, all.mp_lim);
}

bool mayEnter(const TrialState& trial, int level) {
	if (level > 1 && !isCleared(trial.level[static_cast<size_t>(level) - 2], level - 1)) return false;
	return trial.level[static_cast<size_t>(level) - 1].begun || trial.attempts < attemptsADay;
}

/// Reads which level is meant; nothing when there is none.
Level* readLevel(TrialState& trial, int number) {
	return number >= 1 && number <= TrialState::levels ? &trial.level[static_cast<size_t>(number) - 1] : nullptr;
}

BattleRewards treasure(Player& player, Treasure kind) {
	constexpr int popular = 1002;
	BattleRewards all;
	if (kind == Honour) all.goods = {{popular, 30}};
	if (kind == Gift) all.goods = {{crystalFor(player.level), 5}};
	for (const auto& thing : all.goods) put(player, thing.type, thing.count);
	return all;
}

BattleReport fightGroup(Game& game, Player& player, TrialState& trial, int number, const Pet& pet) {
	auto& level = trial.level[static_cast<size_t>(number) - 1];
	if (!level.begun) {
		level.begun = true;
		++trial.attempts;
	}
	const int group = level.beaten + 1;
	Fighter mine = fighterIn(level, player, pet);
	mine.pos = 2;
	BattleReport report = fight({mine}, monstersLeft(game, player, level, number, group), game.chance);
	level.pets[pet.key] = {report.attackers[0].hpLeft, report.attackers[0].mpLeft};
	level.row = level.last == pet.key ? level.row + 1 : 1;
	level.last = pet.key;
	level.monsters.clear();
	if (report.won) {
		++level.beaten;
		for (auto [badge, last] : {std::pair{8, 1}, {9, 2}, {10, TrialState::levels}})
			if (number == last && isCleared(level, number)) winBadge(player, badge);
		report.rewards = treasure(player, treasureOf(number, group));
	} else {
		for (const Fighter& one : report.defenders) level.monsters.push_back(one.hpLeft);
	}
	return report;
}

/// What the chest of a level holds.
Goods chestOf(int level, engine::Random& chance) {
	constexpr Goods things[] = {{61003, 1}, {anyCrystal, 10}, {63001, 20}, {1022, 3}, {64001, 4}, {10103, 2}};
	Goods found = chance.pick(things);
	found.num *= level;
	return found;
}

} // namespace

void trialModule(Game& game) {
	game.answer(65000, [&](Player& player, MessageReader&, MessageWriter& out) {
		const auto& trial = trialOf(game, player);
		out.write<"ch">(std::max(0, attemptsADay - trial.attempts), TrialState::levels);
		for (int level = 1; level <= TrialState::levels; ++level)
			out.write<"cccc">(level, isCleared(trial.level[static_cast<size_t>(level) - 1], level), groups(level),
			                  mayEnter(trial, level));
	});

	game.answer(65001, [&](Player& player, MessageReader& in, MessageWriter& out) {
		const int number = in.read<"c">();
		auto& trial = trialOf(game, player);
		const Level* level = readLevel(trial, number);
		if (!level) return void(out.write<"icch">(0, 0, 0, 0));
		const auto chests = static_cast<size_t>(level->chests);
		const bool more = chests < std::size(chestPrices);
		out.write<"icch">(more ? chestPrices[chests] : 0, level->beaten, isCleared(*level, number) && more,
		                  groups(number));
		for (int group = 1; group <= groups(number); ++group) {
			const auto& first = Config::Mon[monstersOf(game, player, number, group)[0].model];
			const bool beaten = group <= level->beaten;
			out.write<"ccicc">(beaten, beaten ? Nothing : treasureOf(number, group), first.icon, first.race, group);
		}
	});

	game.answer(65002, [&](Player& player, MessageReader& in, MessageWriter& out) {
		auto& trial = trialOf(game, player);
		const Level* level = readLevel(trial, in.read<"c">());
		const auto team = level ? fightingPets(player) : std::vector<const Pet*>();
		out.list(team, [&](const Pet* pet) { writePetState(out, *level, player, *pet); });
	});

	game.answer(65003, [&](Player& player, MessageReader& in, MessageWriter& out) {
		auto [number, group] = in.read<"cc">();
		auto& trial = trialOf(game, player);
		const Level* level = readLevel(trial, number);
		Team team;
		if (level && group >= 1 && group <= groups(number)) team = monstersLeft(game, player, *level, number, group);
		out.list(team, [&](const Fighter& one) {
			const int hpMax = one.attributes.hp_lim;
			out.write<"cicii">(one.pos, one.model, one.element, one.hp == Fighter::full ? hpMax : one.hp, hpMax);
		});
	});

	game.answer(65004, [&](Player& player, MessageReader& in, MessageWriter& out) {
		constexpr int outOfDate = 4;
		auto [number, group] = in.read<"cc">();
		const Pet* pet = readPet(player, in);
		auto& trial = trialOf(game, player);
		const Level* level = readLevel(trial, number);
		if (!level || !pet || pet->position == 0 || !player.mayOpen("trial") || group != level->beaten + 1 ||
		    isCleared(*level, number) || !mayEnter(trial, number) || conditionOf(*level, player, *pet) != Fit)
			return void(out.write<"c">(outOfDate));
		const BattleReport report = fightGroup(game, player, trial, number, *pet);
		out.write<"c">(report.won);
		report.write(out);
		out.write<"ssh">(player.name, fmt::format("第{}组精灵", group), 1);
		writePetState(out, *level, player, *pet);
	});

	game.answer(65006, [&](Player& player, MessageReader&, MessageWriter& out) {
		auto& trial = trialOf(game, player);
		const auto team = fightingPets(player);
		// A level in which nobody stands any more is begun anew.
		for (int number = 1; number <= TrialState::levels; ++number) {
			Level& level = trial.level[static_cast<size_t>(number) - 1];
			if (level.begun && !isCleared(level, number) &&
			    std::ranges::none_of(team, [&](const Pet* pet) { return stands(level, *pet); }))
				level = {};
		}
		out.write<"c">(1);
	});

	game.answer(65007, [&](Player& player, MessageReader& in, MessageWriter& out) {
		enum { Failed, Done, NoDiamonds, UsedUp } result = Done;
		const int number = in.read<"c">();
		auto& trial = trialOf(game, player);
		Level* level = readLevel(trial, number);
		Goods found{.type = 0, .num = 0};
		if (!level || !isCleared(*level, number))
			result = Failed;
		else if (static_cast<size_t>(level->chests) >= std::size(chestPrices))
			result = UsedUp;
		else if (!pay(player, {.golds = chestPrices[static_cast<size_t>(level->chests)]}))
			result = NoDiamonds;
		if (result == Done) {
			++level->chests;
			found = fitted(player, chestOf(number, game.chance));
			put(player, found.type, found.num);
		}
		out.write<"cii">(result, found.type, found.num);
	});

	// At midnight everything begins anew.
	game.everySecond([&game, day = game.today()](int) mutable {
		if (day == game.today()) return;
		day = game.today();
		for (Player* player : game.playersIn()) player->push(MessageWriter(65005).write<"c">(1));
	});
}

} // namespace localserver
