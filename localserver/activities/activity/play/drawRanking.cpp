#include "localserver/activities/activity/Calendar.h"
#include "localserver/activities/activity/play/results.h"
#include "localserver/activities/activity/prizes.h"
#include "localserver/items/bag/PrizeSteps.h"
#include "localserver/pets/summoning/Summoning.h"

namespace localserver {

namespace {

/// The chests that a player has opened in the run that began then.
struct DrawRankingState {
	static constexpr const char* name = "drawRanking";
	double began = 0;
	std::set<int> opened;
	FIELDS(began, opened);
};

/// Whoever has summoned less isn't ranked, and wins nothing.
constexpr int drawRanking = 20, shownPlayers = 10, leastDraws = 40;

constexpr int chestDraws[] = {10, 40, 80, 130, 200};
constexpr PrizeSteps chests{.amounts = chestDraws, .firstGift = 350'041, .notYet = Play::NotYet, .taken = Play::HadIt};
struct Band {
	int first, last, gift;
};
constexpr Band bands[] = {{1, 1, 330'421}, {2, 2, 330'422}, {3, 3, 330'423}, {4, 6, 330'425}, {7, 10, 330'427}};

std::set<int>& openedBy(Game& game, Player& player) {
	auto& state = player.state<DrawRankingState>();
	if (const Round run = runOf(game, drawRanking); state.began != run.start) state = {.began = run.start};
	return state.opened;
}

/// How many somebody has summoned in a run. The invented players summon a few pets a day.
int drawsOf(const Game& game, const Player& player, const Round& run) {
	if (!player.invented) return summonsOf(player, dayOf(run.start), dayOf(run.end - 1));
	const double days = std::max(0.0, (std::min(game.now(), run.end) - run.start) / oneDay);
	return static_cast<int>((days + 1) * player.chance().between(2, 30));
}

int drawsNow(Game& game, const Player& player) { return drawsOf(game, player, runOf(game, drawRanking)); }

std::vector<Standing> ranking(Game& game, const Round& run) {
	return standings(game, [&](const Player& player) { return drawsOf(game, player, run); });
}

/// Sends the best their gifts.
void reward(Game& game, const Round& run) {
	auto all = ranking(game, run);
	std::erase_if(all, [](const Standing& each) { return each.value < leastDraws; });
	sendPrizes(game, "扭蛋排行", all, bands[std::size(bands) - 1].last, [](int place) {
		auto band = std::ranges::find_if(bands, [&](const Band& each) { return place <= each.last; });
		return Mail{.goods = {.type = band->gift, .num = 1}};
	});
}

} // namespace

void drawRankingModule(Game& game) {
	addActivity(game, {.type = drawRanking, .days = 3, .waits = [&game](Player& player) {
		                   return chests.wait(drawsNow(game, player), openedBy(game, player));
	                   }});
	whenOver(game, drawRanking, [&game](const Round& run) { reward(game, run); });
	game.answer(30180, [&game](Player& player, MessageReader&, MessageWriter& out) {
		const auto all = ranking(game, runOf(game, drawRanking));
		const int draws = drawsNow(game, player);
		out.write<"ihi">(draws, placeOf(all, player), secondsLeft(game, drawRanking));
		out.list(chests.show(draws, openedBy(game, player)),
		         [&](const Step& chest) { out.write<"hic">(chest.amount, chest.gift, chest.sign); });
		out.list(bands, [&](const Band& band) { out.write<"hhi">(band.first, band.last, band.gift); });

		std::vector<Standing> best(all.begin(), all.begin() + std::min<std::ptrdiff_t>(shownPlayers, std::ssize(all)));
		MessageWriter news(30181);
		player.push(news.list(best, [&](const Standing& each) {
			news.write<"hcsi">(each.place, std::min(each.player->level, 127), each.player->name, each.value);
		}));
	});
	game.order<"h">(30182, [](Game& game, Player& player, int draws) {
		if (secondsLeft(game, drawRanking) == 0) return Play::Over;
		return chests.take(game, player, draws, drawsNow(game, player), openedBy(game, player));
	});
}

} // namespace localserver
