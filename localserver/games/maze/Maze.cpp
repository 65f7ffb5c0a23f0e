#include "localserver/games/maze/Maze.h"

#include "config/Guardian.h"
#include "localserver/Game.h"
#include "localserver/battle/campaign/Campaign.h"
#include "localserver/battle/fight/Battle.h"
#include "localserver/items/bag/Bag.h"
#include "localserver/pets/pet/crystals.h"

#include <deque>

namespace localserver {

namespace {

enum class MazeResult { Failed = 0, Done = 1, Wall = 2, NoSteps = 3, NoDiamonds = 4, NoResets = 5, Cleared = 6 };

constexpr int rows = 9, columns = 8, boughtSteps = 5, stepPrice = 100;
constexpr int resetsOfDay = 3, resetPrice = 50;
constexpr int chests = 6, monsters = 6, gifts = 4;

/// How far each field is from one of them on foot; below 0 where nobody comes.
std::vector<int> distancesFrom(const std::vector<int>& walls, int start) {
	std::vector<int> far(rows * columns, -1);
	std::deque<int> open{start};
	far[size_t(start)] = 0;
	for (; !open.empty(); open.pop_front()) {
		const int at = open.front(), x = at / columns, y = at % columns;
		for (auto [nx, ny] : {std::pair(x - 1, y), {x + 1, y}, {x, y - 1}, {x, y + 1}}) {
			const int next = nx * columns + ny;
			if (nx < 0 || ny < 0 || nx >= rows || ny >= columns || far[size_t(next)] >= 0) continue;
			if (std::ranges::find(walls, next) != walls.end()) continue;
			far[size_t(next)] = far[size_t(at)] + 1;
			open.push_back(next);
		}
	}
	return far;
}

/// Lays out a new maze: everything in it can be reached, and the guardian lives as far away as can be.
void layOut(Game& game, MazeState& maze) {
	constexpr int fields = rows * columns, thickets = fields / 4, fewest = 42;
	auto& chance = game.chance;
	maze = {.day = maze.day, .resets = maze.resets, .steps = MazeState::freeSteps + maze.bought, .bought = maze.bought};
	std::vector<int> far;
	auto reached = [&] { return std::ranges::count_if(far, [](int way) { return way >= 0; }); };
	do {
		maze.walls.clear();
		maze.hero = chance.between(0, columns - 1);
		while (maze.walls.size() < size_t(thickets))
			if (int wall = chance.between(0, fields - 1);
			    wall != maze.hero && std::ranges::find(maze.walls, wall) == maze.walls.end())
				maze.walls.push_back(wall);
		far = distancesFrom(maze.walls, maze.hero);
	} while (reached() < fewest);
	maze.boss = static_cast<int>(std::ranges::max_element(far) - far.begin());

	std::vector<int> free;
	for (int field = 0; field < fields; ++field)
		if (far[size_t(field)] > 1 && field != maze.boss) free.push_back(field);
	int key = 1;
	auto place = [&](MazeState::Kind kind, int count) {
		for (; count > 0 && !free.empty(); --count) maze.things.push_back({chance.draw(free), key++, kind});
	};
	place(MazeState::Chest, chests);
	place(MazeState::Monster, monsters);
	place(MazeState::Steps, gifts);

	// The rarer a guardian, the seldomer it is met.
	std::vector<int> guardians;
	for (const auto& row : Config::Guardian)
		for (int i = row.quality; i <= 5; ++i) guardians.push_back(row.id);
	maze.guardian = chance.pick(guardians);
}

/// A player's maze. There is a new one every day.
MazeState& mazeOf(Game& game, Player& player) {
	auto& maze = player.state<MazeState>();
	if (maze.day != game.today()) {
		maze.day = game.today();
		maze.resets = 0;
		layOut(game, maze);
	}
	return maze;
}

/// Whether nothing is left but steps, so that nobody needs any.
bool isCleared(const MazeState& maze) {
	return maze.caught &&
	       std::ranges::all_of(maze.things, [](const auto& thing) { return thing.kind == MazeState::Steps; });
}

/// The thing with this key, if it is of that kind and still there.
MazeState::Thing* find(MazeState& maze, int key, MazeState::Kind kind) {
	auto found = std::ranges::find(maze.things, key, &MazeState::Thing::key);
	return found == maze.things.end() || found->kind != kind ? nullptr : &*found;
}

void remove(MazeState& maze, int key) {
	std::erase_if(maze.things, [key](const MazeState::Thing& thing) { return thing.key == key; });
}

/// Puts something into the bag without a word: the screens of the maze show it.
void writeGoods(Player& player, MessageWriter& out, const std::vector<Goods>& goods) {
	out.list(goods, [&](const Goods& each) {
		out.write<"ii">(each.type, each.num);
		put(player, each.type, each.num);
	});
}

/// A band of monsters. The later ones of a maze are more and stronger.
Team bandOf(const Player& player, int number) {
	constexpr int mistling = 14'001, level = 160;
	Team team;
	// Teams gain much more with their levels than these would.
	const double growth = std::pow(std::max(player.level, level) / double(level), 4);
	const int strength = static_cast<int>((600 + 140 * number) * growth);
	for (int i = 0; i < std::min(6, 3 + number / 2); ++i) {
		Fighter one = Fighter::monster(mistling);
		one.attributes.hp_lim = percent(one.attributes.hp_lim, strength);
		one.attributes.att = percent(one.attributes.att, strength);
		team.push_back(one);
	}
	return team;
}

int chipsOf(int guardian) { return guardian + 10'000; }

} // namespace

void mazeModule(Game& game) {
	using enum MazeResult;
	game.answer(41001, [&game](Player& player, MessageReader&, MessageWriter& out) {
		const auto& maze = mazeOf(game, player);
		auto x = [](int field) { return field / columns + 1; };
		auto y = [](int field) { return field % columns + 1; };
		constexpr int firstGuardian = 910'000;
		out.write<"hhcccccchiccc">(maze.purchases, maze.steps, rows, columns, x(maze.hero), y(maze.hero), x(maze.boss),
		                           y(maze.boss), MazeState::bossKey, maze.guardian - firstGuardian, maze.caught,
		                           resetsOfDay - maze.resets, resetsOfDay);
		out.list(maze.walls, [&](int wall) { out.write<"cc">(x(wall), y(wall)); });
		for (auto kind : {MazeState::Chest, MazeState::Monster, MazeState::Steps}) {
			std::vector<MazeState::Thing> those;
			std::ranges::copy_if(maze.things, std::back_inserter(those), [&](const auto& t) { return t.kind == kind; });
			out.list(those, [&](const MazeState::Thing& thing) {
				constexpr int mistling = 14'001;
				out.write<"cch">(x(thing.field), y(thing.field), thing.key);
				if (kind == MazeState::Monster) out.write<"i">(mistling);
			});
		}
	});

	game.answer(41002, [&game](Player& player, MessageReader& in, MessageWriter& out) {
		const auto [x, y] = in.read<"cc">();
		auto& maze = mazeOf(game, player);
		const int fromX = maze.hero / columns + 1, fromY = maze.hero % columns + 1;
		const int to = (x - 1) * columns + y - 1;
		// Clients know refusals alone.
		constexpr auto gone = MazeResult(0);
		MazeResult result = gone;
		if (x < 1 || y < 1 || x > rows || y > columns || std::ranges::find(maze.walls, to) != maze.walls.end() ||
		    std::abs(x - fromX) + std::abs(y - fromY) != 1)
			result = Wall;
		else if (maze.steps <= 0)
			result = NoSteps;
		if (result == gone) {
			maze.hero = to;
			--maze.steps;
			maze.bought = std::min(maze.bought, maze.steps);
		}
		out.write<"c">(result);
	});

	game.answer(41003, [&game](Player& player, MessageReader& in, MessageWriter& out) {
		const int times = in.read<"h">();
		auto& maze = mazeOf(game, player);
		const MazeResult result = times != 1 && times != 10                   ? Failed
		                          : isCleared(maze)                           ? Cleared
		                          : pay(player, {.golds = stepPrice * times}) ? Done
		                                                                      : NoDiamonds;
		if (result == Done) {
			maze.steps += boughtSteps * times;
			maze.bought += boughtSteps * times;
			maze.purchases += times;
		}
		out.write<"chh">(result, maze.steps, maze.purchases);
	});

	game.answer(41004, [&game](Player& player, MessageReader& in, MessageWriter& out) {
		const int key = in.read<"h">();
		auto& maze = mazeOf(game, player);
		const auto* chest = find(maze, key, MazeState::Chest);
		const bool good = chest && chest->field == maze.hero;
		out.write<"c">(good);
		if (!good) return;
		remove(maze, key);
		constexpr Goods contents[] = {{anyCrystal, 20}, {61'003, 5}, {63'001, 60}, {64'001, 10}, {930'001, 6}};
		writeGoods(player, out, {fitted(player, game.chance.pick(contents))});
	});

	game.answer(41005, [&game](Player& player, MessageReader& in, MessageWriter& out) {
		const int key = in.read<"h">();
		auto& maze = mazeOf(game, player);
		const auto* found = find(maze, key, MazeState::Steps);
		const bool good = found && found->field == maze.hero;
		const int gained = good ? game.chance.between(3, 6) : 0;
		if (good) remove(maze, key);
		maze.steps += gained;
		out.write<"cch">(good, gained, maze.steps);
	});

	game.answer(41006, [&game](Player& player, MessageReader&, MessageWriter& out) {
		auto& maze = mazeOf(game, player);
		const MazeResult result = maze.resets >= resetsOfDay            ? NoResets
		                          : !pay(player, {.golds = resetPrice}) ? NoDiamonds
		                                                                : Done;
		if (result == Done) {
			++maze.resets;
			layOut(game, maze);
		}
		out.write<"c">(result);
	});

	game.answer(41007, [&game](Player& player, MessageReader& in, MessageWriter& out) {
		const int key = in.read<"h">();
		auto& maze = mazeOf(game, player);
		const bool good = key == MazeState::bossKey && maze.hero == maze.boss && !maze.caught;
		constexpr int firstGuardian = 910'000;
		out.write<"ci">(good, maze.guardian - firstGuardian);
		// A caught one leaves pieces of itself and goes home.
		writeGoods(player, out,
		           good ? std::vector<Goods>{{chipsOf(maze.guardian), game.chance.between(6, 12)}}
		                : std::vector<Goods>{});
		maze.caught = maze.caught || good;
	});

	game.answer(41008, [&game](Player& player, MessageReader& in, MessageWriter& out) {
		const int key = in.read<"h">();
		auto& maze = mazeOf(game, player);
		// They wander, so that only their key tells which one it is.
		const bool there = find(maze, key, MazeState::Monster);
		BattleReport report;
		if (there) report = fight(teamOf(player), bandOf(player, key - chests - 1), game.chance);
		out.write<"c">(report.won);
		std::vector<Goods> won;
		if (report.won) {
			remove(maze, key);
			won = {{chipsOf(maze.guardian), game.chance.between(1, 3)},
			       {crystalFor(player.level), game.chance.between(2, 5)}};
		}
		writeGoods(player, out, won);
		report.write(out);
	});

	game.answer(41009, [&game](Player& player, MessageReader&, MessageWriter& out) {
		out.write<"ccch">(Done, player.vip, resetsOfDay - mazeOf(game, player).resets, resetPrice);
	});
}

} // namespace localserver
