#include "localserver/contests/pointsContest/PointsContest.h"

#include "config/Vip.h"
#include "localserver/Rounds.h"
#include "localserver/battle/campaign/Campaign.h"
#include "localserver/battle/fight/Battle.h"
#include "localserver/contests/arena/Arena.h"
#include "localserver/guild/guild/Guilds.h"
#include "localserver/home/mail/Mail.h"
#include "localserver/items/bag/PrizeSteps.h"
#include "localserver/items/bag/receive.h"
#include "localserver/pets/pet/Pets.h"
#include "localserver/social/people/homes.h"
#include "localserver/standings.h"
#include "localserver/trainer/fashion/Fashion.h"
#include "localserver/trainer/title/Titles.h"

namespace localserver {

namespace {

constexpr int settling = oneHour;
/// Invented players take part from this level on, and nobody below it is an opponent.
constexpr int firstLevel = 20;

/// Weeks end on Saturdays at 22:00 in China; the last hour belongs to the settling. 1970 began on a Thursday.
constexpr double firstEnd = 2 * oneDay + 22 * oneHour - 8 * oneHour;
int contestWeekOf(double now) { return static_cast<int>((now - firstEnd) / oneWeek) + 1; }
Round contestWeek(double now) {
	const double end = firstEnd + contestWeekOf(now) * double(oneWeek);
	return {end - oneWeek, end - settling};
}
int secondsLeft(double now) { return std::max(0, static_cast<int>(contestWeek(now).end - now)); }

/// The ladder of prizes that is sent for places.
constexpr int firstPlaceGift = 340'051;
constexpr int lastPlaces[] = {1, 2, 3, 5, 10, 20, 30, 50, 100, 200};
constexpr int titles[] = {6, 7};

std::vector<Standing> contestRanking(Game& game) {
	return standings(game, [&](Player& player) { return pointsContestOf(game, player).points; });
}

/// What an invented player has after so many days: it fights a few times each day, at its own pace.
struct Score {
	int wins = 0, points = 0;
};
Score inventedScore(const Player& player, double days) {
	if (player.level < firstLevel) return {};
	auto chance = player.chance();
	const int wins = static_cast<int>(days * (1 + player.level / 60.0 + chance.between(0, 30) / 10.0));
	return {.wins = wins, .points = wins * chance.between(16, 24)};
}

/// The ranking with which a week ended.
std::vector<Standing> finalRanking(Game& game, int which) {
	constexpr double days = (oneWeek - settling) / double(oneDay);
	return standings(game, [&](Player& player) {
		if (player.invented) return inventedScore(player, days).points;
		const auto& state = player.state<PointsContestState>();
		return state.week == which ? state.points : 0;
	});
}

/// The points that a victory brings: more against somebody stronger.
int pointsFor(const Player& player, const Player& opponent) {
	const double own = std::max(1, teamPowerOf(player));
	return std::clamp(static_cast<int>(20 * teamPowerOf(opponent) / own), 10, 40);
}

/// Three of those who fight in the arena: one weaker, one alike, one stronger.
void drawOpponents(Game& game, Player& player, PointsContestState& state) {
	auto all = arenaPlaces(game);
	std::erase_if(all, [&](const Player* other) { return other->id == player.id || other->level < firstLevel; });
	const int power = teamPowerOf(player);
	auto powerOfOne = [&](const Player* other) { return memberPower(game, other->id); };
	// The arena's places follow power closely enough to look only at those around the player, which takes no time.
	constexpr int around = 20;
	const auto alike =
	    std::ranges::partition_point(all, [&](const Player* other) { return powerOfOne(other) > power; });
	all = {alike - std::min<ptrdiff_t>(around, alike - all.begin()),
	       alike + std::min<ptrdiff_t>(around, all.end() - alike)};
	std::ranges::stable_sort(all, {}, powerOfOne);
	constexpr int below = 12, above = 6;
	const auto first = std::ranges::find_if(all, [&](const Player* other) { return powerOfOne(other) >= power; });
	// Whoever is among the weakest or the strongest of all still has three.
	const auto middle = std::clamp<ptrdiff_t>(first - all.begin(), below, std::ssize(all) - 1 - above);
	state.opponents.clear();
	for (int from : {-below, -3, above - 3})
		state.opponents.push_back({.id = all[static_cast<size_t>(middle + game.chance.between(from, from + 3))]->id});
}

constexpr int freeChallenges = 10;
int refreshesLeft(const Game& game, const PointsContestState& state) {
	constexpr int free = 5;
	return state.refreshed.left(game, free);
}
int priceOfTry(const Game& game, const PointsContestState& state) { return 20 + 10 * state.tries.bought.used(game); }

void writePlayer(MessageWriter& out, Player& player, int points) {
	out.write<"ksihchcic">(keyOf(player), player.name, teamPowerOf(player), player.state<TitleState>().titles.worn,
	                       player.turn, player.level, player.job, points, player.state<FashionState>().worn);
}

void writeInfo(Game& game, Player& player, MessageWriter& out) {
	auto& state = pointsContestOf(game, player);
	if (state.opponents.empty()) drawOpponents(game, player, state);
	out.write<"iiihhih">(secondsLeft(game.now()), state.points, countOf(player, contestMedal),
	                     refreshesLeft(game, state), state.tries.left(game, freeChallenges), priceOfTry(game, state),
	                     state.tries.bought.used(game));
	std::erase_if(state.opponents, [&](const auto& each) { return !game.people.find(each.id); });
	out.list(state.opponents, [&](const PointsContestState::Opponent& each) {
		auto& opponent = *game.people.find(each.id);
		writePlayer(out, opponent, pointsFor(player, opponent));
		out.write<"c">(each.challenged);
	});
}

/// The codes are those of the client's texts.
enum class PointsContestResult {
	Failed,
	Done,
	NobodyThere,
	BoughtEnough,
	TooPoor,
	NoRefresh,
	NotReached,
	TakenAlready,
	NotFound = 20,
	Settling,
	ChallengedAlready,
	Oneself,
	NoTries
};

/// What victories bring.
constexpr int victories[] = {1, 3, 6, 10, 15, 20, 30, 40, 50, 60};
constexpr PrizeSteps winPrizes{.amounts = victories,
                               .firstGift = 340'031,
                               .notYet = PointsContestResult::NotReached,
                               .taken = PointsContestResult::TakenAlready};

PointsContestResult refreshOpponents(Game& game, Player& player, int kind) {
	using enum PointsContestResult;
	constexpr int free = 0, price = 10;
	auto& state = pointsContestOf(game, player);
	if (secondsLeft(game.now()) <= 0) return Settling;
	if (kind == free) {
		if (refreshesLeft(game, state) <= 0) return NoRefresh;
		state.refreshed.use(game);
	} else if (!pay(player, {.golds = price})) {
		return TooPoor;
	}
	drawOpponents(game, player, state);
	return Done;
}

PointsContestResult buyContestTry(Game& game, Player& player) {
	using enum PointsContestResult;
	auto& state = pointsContestOf(game, player);
	if (secondsLeft(game.now()) <= 0) return Settling;
	const int most = vipValue(player.vip, Config::Perk::ContestTries);
	if (state.tries.bought.left(game, most) <= 0) return BoughtEnough;
	if (!pay(player, {.golds = priceOfTry(game, state)})) return TooPoor;
	state.tries.buy(game);
	return Done;
}

PointsContestResult takePrize(Game& game, Player& player, int wins) {
	auto& state = pointsContestOf(game, player);
	return winPrizes.take(game, player, wins, state.wins, state.taken);
}

PointsContestResult challengeOpponent(Game& game, Player& player, const engine::Key& who) {
	using enum PointsContestResult;
	auto& state = pointsContestOf(game, player);
	Player* opponent = game.people.find(who.id);
	auto offered = std::ranges::find(state.opponents, who.id, &PointsContestState::Opponent::id);
	if (who.id == player.id) return Oneself;
	if (!opponent || offered == state.opponents.end()) return NotFound;
	if (secondsLeft(game.now()) <= 0) return Settling;
	if (offered->challenged) return ChallengedAlready;
	if (!state.tries.use(game, freeChallenges)) return NoTries;
	offered->challenged = true;

	auto battle = fight(teamOf(player), teamOf(*opponent), game.chance);
	constexpr int medalsWon = 10, medalsLost = 3;
	if (battle.won) {
		state.points += pointsFor(player, *opponent);
		++state.wins;
	}
	const int medals = battle.won ? medalsWon : medalsLost;
	receive(player, {{.type = contestMedal, .num = medals}});
	battle.rewards.goods.push_back({.type = contestMedal, .count = medals});
	MessageWriter report(56011);
	battle.write(report);
	report.write<"hshs">(homeOf(player), player.name, homeOf(*opponent), opponent->name);
	player.push(std::move(report));
	return PointsContestResult::Done;
}

/// Sends what the places of a week have won, with their titles.
void settle(Game& game, int which) {
	const auto all = finalRanking(game, which);
	for (auto* player : game.people.all()) {
		if (player->invented) continue;
		const int place = placeOf(all, *player);
		for (int i = 0; i < 2; ++i) holdTitle(*player, titles[i], place == i + 1);
		if (place == 0) continue;
		for (auto [badge, to] : {std::pair{6, 100}, {7, 10}})
			if (place <= to) winBadge(*player, badge);
		const auto band = std::ranges::lower_bound(lastPlaces, place);
		if (band == std::end(lastPlaces)) continue;
		sendMail(game, *player,
		         {.text = fmt::format("这一周的跨服积分赛结束了，你是第{}名。奖励装在盒子里，别忘了拆。", place),
		          .goods = {.type = firstPlaceGift + static_cast<int>(band - lastPlaces), .num = 1}});
	}
}

} // namespace

PointsContestState& pointsContestOf(Game& game, Player& player) {
	auto& state = player.state<PointsContestState>();
	const int now = contestWeekOf(game.now());
	if (state.week != now) {
		state.week = now;
		state.points = state.wins = 0;
		state.taken.clear();
		state.opponents.clear();
	}
	if (player.invented) {
		const auto score = inventedScore(player, (oneWeek - settling - secondsLeft(game.now())) / double(oneDay));
		state.wins = score.wins;
		state.points = score.points;
	}
	return state;
}

void pointsContestModule(Game& game) {
	game.answer(56001, [&](Player& player, MessageReader&, MessageWriter& out) { writeInfo(game, player, out); });
	game.order<"c">(56002, refreshOpponents);
	game.order(56003, buyContestTry);
	game.answer(56004, [&](Player& player, MessageReader&, MessageWriter& out) {
		const auto& state = pointsContestOf(game, player);
		out.write<"i">(state.wins);
		out.list(winPrizes.show(state.wins, state.taken),
		         [&](const Step& prize) { out.write<"iic">(prize.amount, prize.gift, newSign(prize.sign)); });
	});
	game.answer(56005, [&](Player& player, MessageReader&, MessageWriter& out) {
		auto all = contestRanking(game);
		out.write<"iii">(pointsContestOf(game, player).points, placeOf(all, player), secondsLeft(game.now()));
		constexpr size_t most = 50;
		if (all.size() > most) all.resize(most);
		out.list(all, [&](const Standing& one) {
			out.write<"hh">(one.place, pointsContestOf(game, *one.player).wins);
			writePlayer(out, *one.player, static_cast<int>(one.value));
		});
	});
	game.answer(56006, [&](Player& player, MessageReader&, MessageWriter& out) {
		out.write<"ii">(placeOf(contestRanking(game), player), secondsLeft(game.now()));
		// What a place wins is the number of a title or of a gift.
		std::vector<std::tuple<int, int, int>> prizes;
		for (int place = 1; int title : titles) prizes.emplace_back(place, place, title), ++place;
		for (int from = 1, gift = firstPlaceGift; int to : lastPlaces)
			prizes.emplace_back(from, to, gift++), from = to + 1;
		out.list<"hhi">(prizes);
	});
	game.order<"i">(56007, takePrize);
	game.order<"k">(56010, challengeOpponent);
	answerContestShop(game);
	follow(game, {.name = "pointsContest",
	              .present = [&] { return secondsLeft(game.now()) > 0 ? contestWeek(game.now()) : Round(); },
	              .settle = [&](const Round& week) { settle(game, contestWeekOf(week.start)); }});
}

} // namespace localserver
