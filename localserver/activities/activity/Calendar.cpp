#include "localserver/activities/activity/Calendar.h"

#include <array>

namespace localserver {

namespace {

constexpr int fortnight = 14;

struct CalendarState {
	static constexpr const char* name = "calendar";
	/// Set up anew with every start.
	std::map<int, Activity> activities;
	/// The first day of each in the fortnight; found when it is first asked for.
	std::map<int, int> firstDays;
	/// What was opened out of its turn.
	std::map<int, Round> opened;

	FIELDS(opened);
};

/// What a player has taken of the latest run of each activity.
struct TakenState {
	static constexpr const char* name = "activities";
	struct Taken {
		double run = 0;
		std::set<int> keys;
		FIELDS(run, keys);
	};
	std::map<int, Taken> taken;

	FIELDS(taken);
};

/// Gives each activity the days on which the fewest others run, the longest ones first.
void plan(CalendarState& calendar) {
	std::vector<const Activity*> all;
	for (const auto& [type, activity] : calendar.activities)
		if (!activity.ownRun) all.push_back(&activity);
	std::ranges::stable_sort(all, std::greater(), &Activity::days);
	std::array<int, fortnight> load{};
	for (const Activity* activity : all) {
		auto fullness = [&](int first) {
			int most = 0, sum = 0;
			for (int i = 0; i < activity->days; ++i) {
				const int there = load[static_cast<size_t>((first + i) % fortnight)];
				most = std::max(most, there);
				sum += there;
			}
			return std::pair(most, sum);
		};
		// Those of one length don't all begin on the same day.
		int best = activity->type % fortnight;
		for (int i = 1; i < fortnight; ++i)
			if (const int first = (activity->type + i) % fortnight; fullness(first) < fullness(best)) best = first;
		for (int i = 0; i < activity->days; ++i) ++load[static_cast<size_t>((best + i) % fortnight)];
		calendar.firstDays[activity->type] = best;
	}
}

} // namespace

void addActivity(Game& game, Activity activity) {
	auto& calendar = game.state<CalendarState>();
	activity.days = std::clamp(activity.days, 1, fortnight);
	calendar.firstDays.clear();
	calendar.activities[activity.type] = std::move(activity);
}

Round runOf(Game& game, int type) {
	auto& calendar = game.state<CalendarState>();
	if (auto opened = calendar.opened.find(type); opened != calendar.opened.end() && game.now() < opened->second.end)
		return opened->second;
	auto found = calendar.activities.find(type);
	if (!game.options.calendar || found == calendar.activities.end() || found->second.ownRun) return {};
	if (calendar.firstDays.empty()) plan(calendar);
	const int since = (game.today() - calendar.firstDays[type] % fortnight + fortnight) % fortnight;
	if (since >= found->second.days) return {};
	const int first = game.today() - since;
	return {midnightOf(first), midnightOf(first + found->second.days)};
}

Round runOf(Game& game, Player& player, int type) {
	if (const Round run = runOf(game, type)) return run;
	const auto& activities = game.state<CalendarState>().activities;
	auto found = activities.find(type);
	const Round own = found != activities.end() && found->second.ownRun ? found->second.ownRun(player) : Round{};
	return game.now() < own.end ? own : Round{};
}

int secondsLeft(Game& game, int type) { return secondsLeft(game, runOf(game, type)); }
int secondsLeft(Game& game, Player& player, int type) { return secondsLeft(game, runOf(game, player, type)); }

void openActivity(Game& game, int type, int days) {
	game.state<CalendarState>().opened[type] = {game.now(), game.now() + days * oneDay};
}

void whenOver(Game& game, int type, std::function<void(const Round& run)> function) {
	follow(game, {.name = fmt::format("activity {}", type),
	              .present = [&game, type] { return runOf(game, type); },
	              .settle = std::move(function)});
}

bool hasTaken(Game& game, Player& player, int type, int key) {
	const auto& taken = player.state<TakenState>().taken;
	auto found = taken.find(type);
	return found != taken.end() && found->second.run == runOf(game, player, type).start &&
	       found->second.keys.contains(key);
}

bool takeOnce(Game& game, Player& player, int type, int key) {
	const Round run = runOf(game, player, type);
	if (!run) return false;
	auto& taken = player.state<TakenState>().taken[type];
	if (taken.run != run.start) taken = {run.start, {}};
	return taken.keys.insert(key).second;
}

bool isDoubled(Game& game, int type) {
	constexpr int saturday = 6;
	const auto& activities = game.state<CalendarState>().activities;
	auto found = activities.find(type);
	return found != activities.end() && found->second.doubles && runOf(game, type) && weekdayOf(game.now()) >= saturday;
}

std::vector<int> activityTypes(Game& game) {
	std::vector<int> types;
	for (const auto& [type, activity] : game.state<CalendarState>().activities) types.push_back(type);
	return types;
}

std::pair<int, bool> stateOf(Game& game, Player& player, int type) {
	const auto& activity = game.state<CalendarState>().activities.at(type);
	int left = secondsLeft(game, player, type);
	constexpr int noEnd = 365 * oneDay;
	if (left == 0 && activity.keeps && activity.keeps(player)) left = noEnd;
	return {left, left != 0 && activity.waits && activity.waits(player)};
}

} // namespace localserver
