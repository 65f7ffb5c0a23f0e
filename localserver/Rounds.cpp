#include "localserver/Rounds.h"

#include "config/Feature.h"
#include "engine/base/Errors.h"
#include "engine/base/Singletons.h"
#include "localserver/Game.h"

namespace localserver {

namespace {

struct RoundState {
	static constexpr const char* name = "rounds";
	/// Set up anew with every start.
	std::vector<Rounds> followed;
	/// The rounds that have begun and aren't settled, and those that were settled last, by their names.
	std::map<std::string, Round> open, settled;

	FIELDS(open, settled);
};

} // namespace

void follow(Game& game, Rounds rounds) {
	if (!rounds.present) rounds.present = [&game, name = rounds.name] { return hoursNow(game, name); };
	game.state<RoundState>().followed.push_back(std::move(rounds));
}

void keepRounds(Game& game) {
	auto& [followed, open, settled] = game.state<RoundState>();
	const double now = game.now();
	auto call = [](const auto& function, const Round& round) {
		if (function) engine::the<engine::Errors>().guard([&] { function(round); });
	};
	for (const Rounds& each : followed) {
		Round &present = open[each.name], &former = settled[each.name];
		if (now < present.start) present = {};
		// A clock that is corrected by some minutes has none begin again; what was settled days ahead still comes. Who
		// starts the game at a time of its own sees all that comes then.
		if (now < former.end - (game.options.keeps ? oneHour : 0)) former = {};
		if (present && now >= present.end) {
			former = std::exchange(present, {});
			call(each.settle, former);
		}
		const Round round = each.present();
		if (!round || round.start == present.start || round.start == former.start) continue;
		present = round;
		call(each.begin, round);
	}
}

void recallRounds(Game& game, double end) {
	auto& state = game.state<RoundState>();
	const double setBack = std::exchange(game.records.setBack, game.steady() - end);
	for (const Rounds& each : state.followed)
		if (!state.open.contains(each.name))
			if (const Round latest = each.present())
				(end < latest.end ? state.open : state.settled)[each.name] = latest;
	game.records.setBack = setBack;
}

Round hoursNow(const Game& game, std::string_view feature) {
	const double now = game.now(), midnight = midnightOf(game.today());
	if (const auto* row = Config::findFeature(feature))
		for (const auto& hours : row->hours)
			if (hours.secondsLeft(now) > 0) return {midnight + hours.from * oneHour, midnight + hours.until * oneHour};
	return {};
}

Round weekNow(const Game& game) {
	const int monday = game.today() + 1 - weekdayOf(game.now());
	return {midnightOf(monday), midnightOf(monday + 7)};
}

int secondsLeft(const Game& game, const Round& round) {
	return static_cast<int>(std::ceil(std::max(0.0, round.end - game.now())));
}

int secondsUntilNext(const Game& game, std::string_view feature) {
	const double now = game.now(), from = std::max(now, hoursNow(game, feature).end);
	return Config::secondsUntil(feature, from) + static_cast<int>(from - now);
}

} // namespace localserver
