#include "localserver/guild/guild/Contest.h"

#include "config/Feature.h"
#include "localserver/Rounds.h"
#include "localserver/guild/guild/members.h"
#include "localserver/home/mail/Mail.h"
#include "localserver/trainer/title/Titles.h"

namespace localserver {

namespace {

const Config::HoursRow& hours() { return Config::hoursOf("guildTeamFight"); }
double lengthOfStage() { return (hours().until - hours().from) * oneHour; }

constexpr int firstSaturday = 2;
/// The number of the week that begins on Saturday, and the seconds since then.
std::pair<int, double> weekAt(double time) {
	const double since = time - midnightOf(firstSaturday);
	const double week = std::floor(since / oneWeek);
	return {static_cast<int>(week), since - week * oneWeek};
}

/// In seconds since Saturday.
double beginOf(int stage) { return (weekdayOfStage(stage) + 1) * oneDay + hours().from * oneHour; }

/// Decides who wins; every victory tires a little.
class Fighters {
public:
	Fighters(Game& newGame, uint64_t seed)
	    : game(newGame) {
		chance.seed(seed);
	}

	/// The numbers of their teams make up for the wait of the later ones.
	bool firstWins(int one, int two, const std::array<int, 2>& teams) {
		const double first = strengthOf(one) * cheer(teams[0]), second = strengthOf(two) * cheer(teams[1]);
		constexpr int parts = 10'000;
		const double share = first * first / std::max(1.0, first * first + second * second);
		const bool won = chance.between(1, parts) <= static_cast<int>(share * parts);
		++victories[won ? one : two];
		return won;
	}

private:
	static double cheer(int team) { return 1 + 0.05 * (team - 1); }
	double strengthOf(int id) {
		constexpr double tired = 0.85;
		return memberPower(game, id) * std::pow(tired, victories[id]);
	}

	Game& game;
	engine::Random chance;
	std::map<int, int> victories;
};

/// The teams of a guild that has some, in the order in which they enter.
using Teams = std::map<int, std::vector<int>>;
Teams teamsOf(const std::vector<std::pair<int, int>>& players) {
	Teams teams;
	for (auto [player, team] : players)
		if (team > 0) teams[team].push_back(player);
	return teams;
}

void fightOut(Game& game, const Contest& contest, ContestMatch& match) {
	if (match.guilds[1] == 0) return;
	std::array<Teams, 2> teams;
	for (size_t side = 0; side < 2; ++side)
		if (auto found = contest.teams.find(match.guilds[side]); found != contest.teams.end())
			teams[side] = teamsOf(found->second);
	Fighters fighters(game, static_cast<uint64_t>(contest.week) * 1000 + static_cast<uint64_t>(match.id));
	std::array<std::vector<int>, 2> standing;
	while (!teams[0].empty() && !teams[1].empty()) {
		auto& round = match.rounds.emplace_back();
		for (size_t side = 0; side < 2; ++side) {
			round.teams[side] = teams[side].begin()->first;
			round.players[side] = teams[side].begin()->second;
			if (standing[side].empty()) standing[side] = round.players[side];
		}
		while (!standing[0].empty() && !standing[1].empty()) {
			const int one = standing[0].front(), two = standing[1].front();
			const bool won = fighters.firstWins(one, two, round.teams);
			round.duels.push_back({one, two, won});
			auto& beaten = standing[won ? 1 : 0];
			beaten.erase(beaten.begin());
		}
		for (size_t side = 0; side < 2; ++side)
			if (standing[side].empty()) teams[side].erase(teams[side].begin());
	}
	match.firstWon = !teams[0].empty() || teams[1].empty();
}

/// Who meets in a stage: at first the strongest and the weakest, later the winners of neighbouring matches.
std::vector<std::array<const Guild*, 2>> pairsFor(Game& game, const Contest& contest) {
	std::vector<std::array<const Guild*, 2>> pairs;
	if (contest.stages.empty()) {
		const auto all = guildsByPower(game);
		auto at = [&](int number) {
			return std::cmp_less_equal(number, all.size()) ? all[static_cast<size_t>(number - 1)] : nullptr;
		};
		for (int first : contestSeeds) pairs.push_back({at(first), at(contestEntrants + 1 - first)});
		return pairs;
	}
	const auto& last = contest.stages.back();
	auto winner = [&](size_t place) { return findGuild(game, last[place].guilds[last[place].firstWon ? 0 : 1]); };
	for (size_t place = 0; place + 1 < last.size(); place += 2) pairs.push_back({winner(place), winner(place + 1)});
	return pairs;
}

void fightStage(Game& game, Contest& contest) {
	const auto pairs = pairsFor(game, contest);
	auto& matches = contest.stages.emplace_back();
	for (auto [one, two] : pairs) {
		if (!one) std::swap(one, two);
		auto& match = matches.emplace_back();
		match.id = static_cast<int>(contest.stages.size() * 100 + matches.size());
		size_t side = 0;
		for (const Guild* guild : {one, two}) {
			if (guild) {
				match.guilds[side] = guild->id;
				match.names[side] = guild->name;
				auto& teams = contest.teams[guild->id];
				teams.clear();
				for (const auto& member : guild->members) teams.push_back({member.id, member.team});
			}
			++side;
		}
		fightOut(game, contest, match);
	}
}

/// Everybody who helped the champions gets a letter.
void congratulate(Game& game, const Contest& contest) {
	const auto& final = contest.stages.back().front();
	const size_t side = final.firstWon ? 0 : 1;
	const Guild* guild = findGuild(game, final.guilds[side]);
	if (!guild) return;
	for (Player* player : playersOf(game, guild))
		if (guild->find(player->id)->team > 0)
			sendMail(game, *player,
			         {.text = fmt::format("恭喜！{}赢得了公会争霸赛冠军，奖杯放在公会大厅，奖金给每位队员分好了。",
			                              final.names[side]),
			          .money = {.golds = 200}});
}

/// The members of the best four guilds hold titles until the next tournament is over. Of those who lost before the
/// final the champions' rival is the third.
void crown(Game& game, const Contest& contest) {
	enum { Champion = 5, Fourth = 8, Second = 9, Third = 10 };
	auto winner = [](const ContestMatch& match) { return match.guilds[match.firstWon ? 0 : 1]; };
	auto loser = [](const ContestMatch& match) { return match.guilds[match.firstWon ? 1 : 0]; };
	const auto& final = contest.stages.back().front();
	std::map<int, int> titles{{winner(final), Champion}, {loser(final), Second}};
	for (const auto& match : contest.stages[contestStages - 2])
		titles.emplace(loser(match), winner(match) == winner(final) ? Third : Fourth);
	for (Player* player : game.people.all()) {
		const Guild* guild = guildOf(game, *player);
		const auto won = guild ? titles.find(guild->id) : titles.end();
		for (int title : {Champion, Fourth, Second, Third})
			holdTitle(*player, title, won != titles.end() && won->second == title);
	}
}

/// Fights the stages whose time has come so many seconds after the week's beginning.
void fightDue(Game& game, Contest& contest, double since) {
	while (contest.stages.size() < contestStages && since >= beginOf(static_cast<int>(contest.stages.size()) + 1))
		fightStage(game, contest);
}

/// The tournaments of a week and of the one before, whether somebody was there to see that or not.
GuildContests& contestsIn(Game& game, int week) {
	auto& state = game.state<GuildContests>();
	if (state.now.week == week) return state;
	Contest former = state.now.week == week - 1 ? std::move(state.now) : Contest{.week = week - 1};
	// When the clock was set back, the former one is the present one again.
	state.now = state.former.week == week ? std::move(state.former) : Contest{.week = week};
	state.former = std::move(former);
	fightDue(game, state.former, oneWeek);
	return state;
}

/// The tournament of this week. It ends when its final was watched: nobody learns the end before.
Round present(const Game& game) {
	const double start = midnightOf(firstSaturday) + weekAt(game.now()).first * double(oneWeek);
	return {start, start + beginOf(contestStages) + lengthOfStage()};
}

void settle(Game& game, const Round& round) {
	auto& contest = contestsIn(game, weekAt(round.start).first).now;
	fightDue(game, contest, oneWeek);
	congratulate(game, contest);
	crown(game, contest);
	const auto& final = contest.stages.back().front();
	// Later it is no news any more.
	if (game.now() < round.end + oneHour)
		announceDeed(game, final.names[final.firstWon ? 0 : 1], " 夺得公会争霸赛冠军！");
}

} // namespace

int weekdayOfStage(int stage) { return hours().weekdays.front() - '0' + stage - 1; }

ContestTime contestTime(const Game& game) {
	const double since = weekAt(game.now()).second;
	for (int stage = 1; stage <= contestStages; ++stage) {
		const double left = beginOf(stage) - since;
		if (left > 0) return {.stage = stage, .left = left};
		if (left > -lengthOfStage()) return {.stage = stage, .fighting = true};
	}
	return {.stage = contestStages, .over = true};
}

GuildContests& contestOf(Game& game) {
	const auto [week, since] = weekAt(game.now());
	auto& state = contestsIn(game, week);
	fightDue(game, state.now, since);
	return state;
}

void keepContests(Game& game) {
	follow(game, {.name = "guildContest",
	              .present = [&] { return present(game); },
	              .settle = [&](const Round& round) { settle(game, round); }});
}

} // namespace localserver
