#include "localserver/contests/arena/Arena.h"

#include "localserver/Rounds.h"
#include "localserver/Tries.h"
#include "localserver/battle/campaign/Campaign.h"
#include "localserver/battle/fight/Battle.h"
#include "localserver/contests/arena/arenaShop.h"
#include "localserver/deeds.h"
#include "localserver/guild/guild/Guilds.h"
#include "localserver/home/mail/Mail.h"
#include "localserver/pets/pet/Pets.h"
#include "localserver/trainer/fashion/Fashion.h"
#include "localserver/trainer/title/Titles.h"

#include <cmath>

namespace localserver {

namespace {

/// The hour at which places are paid for.
constexpr int nightHour = 21;

/// Who stands where, by their ids.
struct ArenaLadder {
	static constexpr const char* name = "arenaLadder";
	std::vector<int> places;
	/// Seconds until two invented players fight, and the day that clients know of. They end with the server.
	int untilFight = 60, day = 0;

	FIELDS(places);
};

/// What the arena knows of one player.
struct ArenaState {
	static constexpr const char* name = "arena";
	Tries tries;
	/// Whom it may challenge, and for which places.
	std::map<int, int> offers;
	int battles = 0, streak = 0;
	/// It was the first once, and isn't any more.
	bool dethroned = false;

	FIELDS(tries, offers, battles, streak, dethroned);
};

/// Everybody who fights in the arena.
std::vector<Player*> fightersOf(Game& game) {
	auto all = game.people.all();
	std::ranges::copy(game.people.rivals(), std::back_inserter(all));
	for (int i = 0; i < People::neighbours; ++i) all.push_back(game.people.find(People::firstNeighbour + i));
	std::erase_if(all, [](const Player* player) { return !player->mayOpen("arena"); });
	return all;
}

/// The ladder, with everybody on it who is old enough. Invented players come to it by their levels, others begin at its
/// end.
ArenaLadder& ladderOf(Game& game) {
	auto& ladder = game.state<ArenaLadder>();
	const std::set<int> known(ladder.places.begin(), ladder.places.end());
	auto fresh = fightersOf(game);
	std::erase_if(fresh, [&](const Player* player) { return known.contains(player->id); });
	std::ranges::stable_sort(fresh, std::greater(),
	                         [](const Player* player) { return player->invented ? player->level : 0; });
	// Those who were there before keep their order.
	auto next = ladder.places.begin();
	for (const auto* player : fresh) {
		while (next != ladder.places.end()) {
			const auto* other = game.people.find(*next);
			if (player->invented && other && other->invented && other->level < player->level) break;
			++next;
		}
		next = ladder.places.insert(next, player->id) + 1;
	}
	return ladder;
}

/// From 1; 0 for who isn't on the ladder.
int placeOn(const ArenaLadder& ladder, int id) {
	auto found = std::ranges::find(ladder.places, id);
	return found == ladder.places.end() ? 0 : static_cast<int>(found - ladder.places.begin()) + 1;
}

/// What a place brings every night: ever less, but every step counts.
Money prizeFor(int place) {
	const double share = 1 / std::sqrt(1 + (place - 1) / 5.0);
	return {.golds = std::lround(20 + 280 * share),
	        .popular = std::lround(30 + 270 * share),
	        .honour = std::lround(150 + 1350 * share)};
}

constexpr int freeFights = 10;

/// As many as clients can be told of.
int triesLeft(const Game& game, const ArenaState& state) {
	constexpr int most = 127;
	return std::min(most, state.tries.left(game, freeFights));
}

/// The next one behind a place who is weaker than its holder, so that there is always somebody to beat.
int weakerBehind(Game& game, const ArenaLadder& ladder, int place) {
	auto powerAt = [&](int each) { return memberPower(game, ladder.places[static_cast<size_t>(each - 1)]); };
	constexpr int clearly = 95;
	const int last = static_cast<int>(ladder.places.size()), power = percent(powerAt(place), clearly);
	int next = std::min(last, place + game.chance.between(1, 3));
	while (next < last && powerAt(next) > power) ++next;
	return next;
}

/// Some who stand within reach, the easiest first: somebody behind, some closely ahead, and one far ahead.
std::vector<int> opponentsOf(Game& game, const ArenaLadder& ladder, int place) {
	constexpr size_t all = 5;
	const int last = static_cast<int>(ladder.places.size());
	const int far = std::max(10, place / 4);
	std::set<int, std::greater<>> chosen;
	if (place < last) chosen.insert(weakerBehind(game, ladder, place));
	for (auto [from, to] : {std::pair(-2, -1), {-4, -3}, {-8, -5}, {-far, -9}})
		if (const int each = place + game.chance.between(from, to); each >= 1) chosen.insert(each);
	// At both ends there are more on one side.
	for (int next = place + 1; next <= last && chosen.size() < all; ++next) chosen.insert(next);
	for (int next = place - 1; next >= 1 && chosen.size() < all; --next) chosen.insert(next);
	std::vector<int> ids;
	for (int each : chosen) ids.push_back(ladder.places[static_cast<size_t>(each - 1)]);
	return ids;
}

/// Gives and takes the titles and badges that follow from a place, and from battles.
void honour(Player& player, int place) {
	struct Rank {
		int title, from, to;
	};
	constexpr Rank ranks[] = {{16, 1, 1}, {17, 2, 2}, {18, 3, 3}, {19, 1, 10}, {20, 1, 50}};
	for (auto [title, from, to] : ranks) holdTitle(player, title, place >= from && place <= to);
	for (auto [badge, to] : {std::pair{4, 100}, {5, 10}})
		if (place <= to) winBadge(player, badge);

	constexpr int comeback = 13;
	auto& state = player.state<ArenaState>();
	if (place == 1 && std::exchange(state.dethroned, false)) winTitle(player, comeback);
	for (auto [title, reached] : {std::pair{21, state.battles >= 100}, {22, state.streak >= 10}})
		if (reached) winTitle(player, title);
}

/// Has the client ask for the arena anew.
void tellNews(Player& player) {
	constexpr int arena = 2;
	MessageWriter news(13012);
	news.write<"ci">(arena, 0);
	player.push(std::move(news));
}

/// The winner takes the loser's place when that is higher. Its titles wait until it looks at its new place: they would
/// tell how the battle ends that it still watches.
void climb(ArenaLadder& ladder, Player& winner, Player& loser) {
	const int from = placeOn(ladder, winner.id), to = placeOn(ladder, loser.id);
	if (to == 0 || from <= to) return;
	std::swap(ladder.places[static_cast<size_t>(from - 1)], ladder.places[static_cast<size_t>(to - 1)]);
	if (to == 1) loser.state<ArenaState>().dethroned = true;
	if (loser.invented) return;
	honour(loser, placeOn(ladder, loser.id));
	tellNews(loser);
}

void tellTries(const Game& game, Player& player) {
	MessageWriter left(21005);
	left.write<"c">(triesLeft(game, player.state<ArenaState>()));
	player.push(std::move(left));
}

/// Whether somebody still stands at a place, or has climbed since.
bool holds(const ArenaLadder& ladder, int id, int place) {
	const int now = placeOn(ladder, id);
	return now > 0 && now <= place;
}

std::optional<BattleReport> fightOpponent(Game& game, Player& player, int opponentId, int place) {
	auto& ladder = ladderOf(game);
	auto& state = player.state<ArenaState>();
	Player* opponent = game.people.find(opponentId);
	// Another one may have been quicker.
	if (!opponent || !holds(ladder, opponentId, place) || !state.tries.use(game, freeFights)) return std::nullopt;
	did(game, player, Deed::FightInArena);
	BattleReport report = fight(teamOf(player), teamOf(*opponent), game.chance);
	state.streak = report.won ? state.streak + 1 : 0;
	++state.battles;
	if (report.won) {
		climb(ladder, player, *opponent);
		report.rewards.coins = 300 * player.level;
		earn(player, {.coins = report.rewards.coins});
	}
	tellTries(game, player);
	return report;
}

/// Invented players fight each other, and sometimes a real one, so that nobody can sleep on its place.
void letOthersFight(Game& game, int seconds) {
	constexpr int pause = 120;
	auto& ladder = game.state<ArenaLadder>();
	if (ladder.places.size() < 2) return;
	ladder.untilFight -= seconds;
	if (ladder.untilFight > 0) return;
	ladder.untilFight = pause;
	const int place = game.chance.between(2, static_cast<int>(ladder.places.size()));
	const int higher = std::max(1, place - game.chance.between(1, 3));
	auto* challenger = game.people.find(ladder.places[static_cast<size_t>(place - 1)]);
	auto* opponent = game.people.find(ladder.places[static_cast<size_t>(higher - 1)]);
	if (!challenger || !opponent || !challenger->invented) return;
	if (fight(teamOf(*challenger), teamOf(*opponent), game.chance).won) climb(ladder, *challenger, *opponent);
}

/// The day that ends tonight at the hour of the prizes.
Round arenaDay(const Game& game) {
	const double night = midnightOf(game.today()) + nightHour * oneHour,
	             end = night + (game.now() < night ? 0 : oneDay);
	return {end - oneDay, end};
}

/// Pays for a night, and for all that have passed since, up to a month: the clock may just have been put right.
void payArenaPrizes(Game& game, double night) {
	constexpr int most = 30;
	const auto& ladder = game.state<ArenaLadder>();
	const int nights = std::min(most, 1 + static_cast<int>((game.now() - night) / oneDay));
	for (size_t i = 0; i < ladder.places.size(); ++i) {
		auto* player = game.people.find(ladder.places[i]);
		if (!player || player->invented) continue;
		const int place = static_cast<int>(i) + 1;
		Money prize = prizeFor(place);
		for (auto* amount : {&prize.golds, &prize.popular, &prize.honour}) *amount *= nights;
		sendMail(game, *player,
		         {.text = fmt::format("竞技场今晚的灯亮了，你站在第{}名。这是{}奖励，明天也别忘了来切磋。", place,
		                              nights > 1 ? fmt::format("你攒下的{}晚", nights) : "给你的"),
		          .money = prize});
	}
}

void writeArena(Game& game, Player& player, MessageWriter& out) {
	const auto& ladder = ladderOf(game);
	auto& state = player.state<ArenaState>();
	const int place = placeOn(ladder, player.id);
	if (state.battles > 0) honour(player, place);
	const Money prize = prizeFor(place);
	const auto& titles = player.state<TitleState>();
	out.write<"ihhhcccc">(place, prize.golds, prize.honour, prize.popular, triesLeft(game, state),
	                      state.tries.bought.used(game), titles.titles.worn, titles.badges.worn);
	state.offers.clear();
	std::vector<Player*> opponents;
	for (int id : place > 0 ? opponentsOf(game, ladder, place) : std::vector<int>())
		if (auto* opponent = game.people.find(id)) {
			state.offers[id] = placeOn(ladder, id);
			opponents.push_back(opponent);
		}
	out.list(opponents, [&](const Player* one) {
		const int theirs = placeOn(ladder, one->id);
		const Money award = prizeFor(theirs);
		const auto& worn = one->state<TitleState>();
		out.write<"kchcsii">(one->key(), one->turn, one->level, one->job, one->name, theirs, teamPowerOf(*one));
		out.write<"hhhccc">(award.golds, award.honour, award.popular, worn.titles.worn, worn.badges.worn,
		                    one->state<FashionState>().worn);
	});
}

/// The codes are those of the client's texts.
int startFight(Game& game, Player& player, const engine::Key& opponent) {
	enum { TooQuick, Done, UsedUp, Oneself, Lost };
	const auto& state = player.state<ArenaState>();
	if (opponent.id == player.id) return Oneself;
	const auto offer = state.offers.find(opponent.id);
	if (offer == state.offers.end()) return TooQuick;
	const auto [id, place] = *offer;
	if (!holds(ladderOf(game), id, place)) return Lost;
	if (triesLeft(game, state) <= 0) return UsedUp;
	announceBattle(player, [&game, &player, id, place] { return fightOpponent(game, player, id, place); });
	return Done;
}

/// In diamonds; each one of a day costs more.
int priceOfTry(const Game& game, const ArenaState& state) { return 20 + 10 * state.tries.bought.used(game); }

int buyArenaTry(const Game& game, Player& player) {
	enum { NoMore, Done, TooPoor };
	constexpr int most = 10;
	auto& state = player.state<ArenaState>();
	if (state.tries.bought.left(game, most) <= 0) return NoMore;
	if (!pay(player, {.golds = priceOfTry(game, state)})) return TooPoor;
	state.tries.buy(game);
	return Done;
}

} // namespace

std::vector<Player*> arenaPlaces(Game& game) {
	std::vector<Player*> players;
	for (int id : ladderOf(game).places)
		if (auto* player = game.people.find(id)) players.push_back(player);
	return players;
}

void arenaModule(Game& game) {
	game.answer(21001, [&](Player& player, MessageReader&, MessageWriter& out) { writeArena(game, player, out); });
	game.answer(21002, [&](Player& player, MessageReader& in, MessageWriter& out) {
		auto opponent = in.read<"k">();
		out.write<"kc">(opponent, startFight(game, player, opponent));
	});
	game.answer(21003, [&](Player& player, MessageReader&, MessageWriter& out) {
		const auto& state = player.state<ArenaState>();
		out.write<"hc">(priceOfTry(game, state), state.tries.bought.used(game));
	});
	game.answer(21004, [&](Player& player, MessageReader&, MessageWriter& out) {
		const int result = buyArenaTry(game, player);
		const auto& state = player.state<ArenaState>();
		out.write<"cicc">(result, player.golds, triesLeft(game, state), state.tries.bought.used(game));
	});
	answerHonorShop(game);
	follow(game, {.name = "arena",
	              .present = [&] { return arenaDay(game); },
	              .settle = [&](const Round& day) { payArenaPrizes(game, day.end); }});
	game.everySecond([&game](int seconds) {
		letOthersFight(game, seconds);
		// A new day brings new tries.
		int& day = game.state<ArenaLadder>().day;
		if (const int before = std::exchange(day, game.today()); before != 0 && before != day)
			for (auto* player : game.playersIn()) tellTries(game, *player);
	});
}

} // namespace localserver
