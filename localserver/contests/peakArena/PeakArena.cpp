#include "localserver/contests/peakArena/PeakArena.h"

#include "localserver/Rounds.h"
#include "localserver/battle/campaign/Campaign.h"
#include "localserver/battle/fight/Battle.h"
#include "localserver/guild/guild/Guilds.h"
#include "localserver/home/mail/Mail.h"
#include "localserver/pets/pet/Pets.h"
#include "localserver/social/people/homes.h"
#include "localserver/standings.h"
#include "localserver/trainer/title/Titles.h"

#include <deque>

namespace localserver {

namespace {

int secondsLeft(const Game& game) { return secondsLeft(game, hoursNow(game, "peakArena")); }
/// The score from which on each floor of the tower can be entered.
constexpr int floorScores[] = {0, 60, 140, 240, 360, 500, 660};
constexpr int floors = static_cast<int>(std::size(floorScores));

/// How high one player stands on the tower this evening.
struct ClimbState {
	static constexpr const char* name = "peakArena";
	/// The day that the score is of, and whether it has fought then.
	int day = -1, score = 0;
	bool tookPart = false;

	FIELDS(day, score, tookPart);
};

/// A fight that can be looked at again.
struct TowerFight {
	struct Side {
		std::string name;
		engine::Key who;
		int job = 1, change = 0;
		/// Where it stood before.
		int floor = 0;
	};
	std::string key;
	Side sides[2];
	BattleReport report;
};

/// What goes on in the tower.
struct TowerState {
	static constexpr const char* name = "peakTower";
	/// The day of the last evening.
	int day = 0;
	/// These end with the server.
	int untilFight = 0, fights = 0;
	std::deque<TowerFight> log;

	FIELDS(day);
};

/// Everybody begins an evening about as high as it is strong; players a little lower, so that they climb. Invented
/// players have better and worse days.
int firstScoreOf(const Player& player, int day) {
	constexpr int swing = 90;
	return player.invented ? 2 * player.level + (player.id * 31 + day * 17) % swing : player.level * 3 / 2;
}

/// A player's state for the latest evening.
ClimbState& climberOf(Game& game, Player& player) {
	auto& state = player.state<ClimbState>();
	const int day = game.state<TowerState>().day;
	if (state.day != day) state = {.day = day, .score = firstScoreOf(player, day), .tookPart = player.invented};
	return state;
}

int floorOf(int score) {
	int floor = 1;
	while (floor < floors && score >= floorScores[floor]) ++floor;
	return floor;
}

std::vector<Standing> towerRanking(Game& game) {
	return standings(game, [&](Player& player) {
		const auto& state = climberOf(game, player);
		return state.tookPart ? state.score + 1 : 0;
	});
}

void changeScore(Game& game, Player& player, int change) {
	auto& state = climberOf(game, player);
	state.tookPart = true;
	state.score = std::max(0, state.score + change);
}

/// Has two players fight and remembers how it went.
const TowerFight& letFight(Game& game, Player& attacker, Player& defender) {
	auto& tower = game.state<TowerState>();
	TowerFight fought{.key = fmt::format("tower-{}", ++tower.fights),
	                  .report = fight(teamOf(attacker), teamOf(defender), game.chance)};
	// Who beats somebody higher gains more.
	const int ahead = climberOf(game, defender).score - climberOf(game, attacker).score;
	const int stake = 20 + std::clamp(ahead / 10, -10, 10);
	const bool won = fought.report.won;
	const int changes[] = {won ? stake : -stake / 2, won ? -stake / 2 : stake / 2};
	Player* players[] = {&attacker, &defender};
	for (size_t i : {0u, 1u}) {
		const int floor = floorOf(climberOf(game, *players[i]).score);
		changeScore(game, *players[i], changes[i]);
		fought.sides[i] = {players[i]->name, keyOf(*players[i]), players[i]->job, changes[i], floor};
	}
	constexpr size_t remembered = 400;
	tower.log.push_back(std::move(fought));
	if (tower.log.size() > remembered) tower.log.pop_front();
	return tower.log.back();
}

void sendReport(Player& to, const TowerFight& fought) {
	MessageWriter report(38004);
	fought.report.write(report);
	const auto& [first, second] = fought.sides;
	report.write<"hshs">(first.who.server, first.name, second.who.server, second.name);
	to.push(std::move(report));
}

/// Tells who has come to another floor. The report of the fight goes ahead, so that nobody knows its end too soon.
void tellFloors(Game& game, const TowerFight& fought) {
	for (const auto& side : fought.sides) {
		Player* player = game.people.find(side.who.id);
		const int floor = player ? floorOf(climberOf(game, *player).score) : side.floor;
		if (floor == side.floor) continue;
		MessageWriter news(38009);
		news.write<"ic">(0, floor);
		player->push(std::move(news));
	}
}

void tellOpen(Game& game) {
	for (auto* player : game.playersIn()) player->push(MessageWriter(38008).write<"i">(secondsLeft(game)));
}

/// Everybody but one player on a floor, those with the nearest scores first.
std::vector<Player*> othersOn(Game& game, int floor, const Player& player) {
	std::vector<Player*> others;
	for (const auto& [other, value, place] : towerRanking(game))
		if (other->id != player.id && floorOf(climberOf(game, *other).score) == floor) others.push_back(other);
	const int own = climberOf(game, const_cast<Player&>(player)).score;
	std::ranges::stable_sort(others, {}, [&](Player* other) { return std::abs(climberOf(game, *other).score - own); });
	constexpr size_t most = 12;
	if (others.size() > most) others.resize(most);
	return others;
}

void payTowerPrizes(Game& game) {
	constexpr int titles = 4;
	const auto all = towerRanking(game);
	for (const auto& [player, value, place] : all) {
		if (player->invented) continue;
		const int golds = 50 + 450 / place, honour = 200 + 1800 / place;
		sendMail(game, *player,
		         {.text = fmt::format("今晚的塔灯熄了。你以第{}名下塔，这是守塔人托我带给你的。", place),
		          .money = {.golds = golds, .honour = honour}});
	}
	// The titles of the last evening go to whoever has won them now.
	for (auto* player : game.people.all()) {
		if (player->invented) continue;
		const int place = placeOf(all, *player);
		for (int title = 1; title <= titles; ++title) holdTitle(*player, title, title == place);
	}
}

/// Every few seconds two invented players of a floor fight, and now and then one comes for a player who climbs too.
void letOthersFight(Game& game) {
	const auto all = towerRanking(game);
	if (all.size() < 2) return;
	auto* attacker = game.chance.pick(all).player;
	if (!attacker->invented) return;
	const auto others = othersOn(game, floorOf(climberOf(game, *attacker).score), *attacker);
	if (others.empty()) return;
	auto* defender = game.chance.pick(others);
	tellFloors(game, letFight(game, *attacker, *defender));
}

void goOn(Game& game, int seconds) {
	constexpr int pause = 15;
	auto& tower = game.state<TowerState>();
	if (secondsLeft(game) == 0 || (tower.untilFight -= seconds) > 0) return;
	tower.untilFight = pause;
	letOthersFight(game);
}

void writeFloor(Game& game, Player& player, MessageWriter& out) {
	const auto& state = climberOf(game, player);
	const int floor = floorOf(state.score);
	out.write<"cii">(floor, state.score, floorScores[std::min(floor, floors - 1)]);
	out.list(othersOn(game, floor, player), [&](Player* other) {
		constexpr int kind = 0;
		out.write<"ckchciiss">(kind, keyOf(*other), other->turn, other->level, other->job, teamPowerOf(*other),
		                       climberOf(game, *other).score, other->name, guildNameOf(game, *other));
	});
}

} // namespace

TowerHeroes towerHeroes(Game& game) {
	if (secondsLeft(game) > 0) return {};
	const auto all = towerRanking(game);
	const auto climbers = standings(game, [&](Player& player) {
		const auto& state = climberOf(game, player);
		return state.tookPart ? state.score - firstScoreOf(player, state.day) : 0;
	});
	return {.champion = all.empty() ? nullptr : all[0].player, .best = climbers.empty() ? nullptr : climbers[0].player};
}

void peakArenaModule(Game& game) {
	game.answer(38001, [&](Player& player, MessageReader&, MessageWriter& out) { writeFloor(game, player, out); });
	game.answer(38002, [&](Player& player, MessageReader& in, MessageWriter&) {
		Player* other = game.people.find(in.read<"k">().id);
		if (!other || other->id == player.id || secondsLeft(game) == 0) return;
		if (floorOf(climberOf(game, *other).score) != floorOf(climberOf(game, player).score)) return;
		const TowerFight& fought = letFight(game, player, *other);
		sendReport(player, fought);
		tellFloors(game, fought);
	});
	game.answer(38003, [&](Player& player, MessageReader&, MessageWriter& out) {
		auto all = towerRanking(game);
		const auto& own = climberOf(game, player);
		out.write<"hic">(placeOf(all, player), own.score, floorOf(own.score));
		constexpr size_t most = 50;
		if (all.size() > most) all.resize(most);
		out.list(all, [&](const Standing& one) {
			auto& other = *one.player;
			const int score = climberOf(game, other).score;
			out.write<"ckchciicss">(one.place, keyOf(other), other.turn, other.level, other.job, teamPowerOf(other),
			                        score, floorOf(score), other.name, guildNameOf(game, other));
		});
	});
	game.answer(38005, [&](Player& player, MessageReader&, MessageWriter& out) {
		std::vector<const TowerFight*> own;
		for (const auto& fought : game.state<TowerState>().log)
			if (fought.sides[0].who.id == player.id || fought.sides[1].who.id == player.id) own.push_back(&fought);
		std::ranges::reverse(own);
		out.list(own, [&](const TowerFight* fought) {
			out.write<"s">(fought->key);
			for (size_t i : {0u, 1u}) {
				const auto& side = fought->sides[i];
				out.write<"skcch">(side.name, side.who, side.job, fought->report.won == (i == 0), side.change);
			}
		});
	});
	game.answer(38006, [&](Player& player, MessageReader& in, MessageWriter&) {
		const std::string key = in.read<"s">();
		const auto& log = game.state<TowerState>().log;
		auto found = std::ranges::find(log, key, &TowerFight::key);
		if (found != log.end()) sendReport(player, *found);
	});
	game.answer(38008, [&](Player&, MessageReader&, MessageWriter& out) { out.write<"i">(secondsLeft(game)); });
	follow(game, {.name = "peakArena",
	              .begin =
	                  [&](const Round& evening) {
		                  game.state<TowerState>().day = dayOf(evening.start);
		                  tellOpen(game);
	                  },
	              .settle =
	                  [&](const Round&) {
		                  payTowerPrizes(game);
		                  tellOpen(game);
	                  }});
	game.everySecond([&](int seconds) { goOn(game, seconds); });
}

} // namespace localserver
