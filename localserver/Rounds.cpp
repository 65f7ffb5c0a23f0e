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
	/// The rounds that have begun and aren't settled, by their names.
	std::map<std::string, Round> open;

	FIELDS(open);
};

} // namespace

void follow(Game& game, Rounds rounds) { game.state<RoundState>().followed.push_back(std::move(rounds)); }

void keepRounds(Game& game) {
	auto& [followed, open] = game.state<RoundState>();
	const double now = game.now();
	auto call = [](const auto& function, const Round& round) {
		if (function) engine::the<engine::Errors>().guard([&] { function(round); });
	};
	for (const Rounds& each : followed) {
		if (auto found = open.find(each.name); found != open.end()) {
			const Round last = found->second;
			if (now < last.start || now >= last.end) open.erase(found);
			if (now >= last.end) call(each.settle, last);
		}
		const Round round = each.present ? each.present() : hoursNow(game, each.name);
		if (!round || open[each.name].start == round.start) continue;
		open[each.name] = round;
		call(each.begin, round);
	}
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

int secondsLeft(const Game& game, const Round& round) { return std::max(0, static_cast<int>(round.end - game.now())); }

int secondsUntilNext(const Game& game, std::string_view feature) {
	const double now = game.now(), from = std::max(now, hoursNow(game, feature).end);
	return Config::secondsUntil(feature, from) + static_cast<int>(from - now);
}

} // namespace localserver
