/*
 * Runs two alike seasons from one table, one over top-ups and one over spending. Each is a ladder
 * of gifts for sums reached, together with a ranking of all players that can be asked for while it
 * runs. When a run is over, reward ranks the players once more for that run alone and mails the
 * best their prizes.
 */
#include "localserver/activities/activity/Ladder.h"
#include "localserver/activities/activity/prizes.h"
#include "localserver/items/bag/Bag.h"
#include "localserver/pay/ledger/Ledger.h"

namespace localserver {

namespace {

/// A season in which top-ups or spending count twice: for boxes, and for a place among all players.
struct Season {
	int type, list, claim, ranking;
	int firstGift, firstPrize;
	// Sums from a moment up to now; it knows no end, which reward has to make up for.
	int64_t (*sum)(const Player&, double since);
	const char* name;
};
// The ladders and callbacks keep references to these rows, so the table must live as long as the
// game does.
constexpr Season seasons[] = {{38, 30510, 30511, 30512, 330'101, 330'401, paidSince, "充值排行"},
                              {39, 30513, 30514, 30515, 330'111, 330'411, spentSince, "消费排行"}};
constexpr int seasonPrizes = 8, shownPlaces = 20;

/// Sends the winners of a season that is over their prizes.
void reward(Game& game, const Season& season, const Round& run) {
	keepLedgers(game);
	// What came after the end is subtracted: 500 since the start and 120 since the end count as
	// 380.
	auto all = standings(
	    game, [&](const Player& player) { return season.sum(player, run.start) - season.sum(player, run.end); });
	// Prizes have types in a row, so for top-ups the first place gets 330'401 and the eighth
	// 330'408.
	sendPrizes(game, season.name, all, seasonPrizes,
	           [&](int place) { return Mail{.goods = {.type = season.firstPrize + place - 1, .num = 1}}; });
}

void addSeason(Game& game, const Season& season) {
	addLadder(game,
	          {.type = season.type,
	           .days = 3,
	           .list = season.list,
	           .claim = season.claim,
	           .key = 'h',
	           .gift = season.firstGift,
	           .steps = diamondsFor({6, 30, 98, 328, 648}),
	           .reached = [&season](Player& player, const Round& run, int) { return season.sum(player, run.start); },
	           .write =
	               [&season](MessageWriter& out, Player&, const LadderSheet& sheet) {
		               out.list(sheet.steps, [&](const Step& step) {
			               out.write<"hiic">(step.number, step.amount, step.gift, newSign(step.sign));
		               });
		               out.write<"h">(seasonPrizes);
		               // The same sum as in reward, so the prizes shown are those that are sent.
		               for (int place = 1; place <= seasonPrizes; ++place)
			               out.write<"hi">(place, season.firstPrize + place - 1);
		               out.write<"ii">(sheet.seconds, sheet.reached);
	               }});
	game.answer(season.ranking, [&game, &season](Player& player, MessageReader&, MessageWriter& out) {
		const Round run = runOf(game, season.type);
		auto all = run ? standings(game, [&](const Player& each) { return season.sum(each, run.start); })
		               : std::vector<Standing>();
		// The own place is looked up before the list is cut, so a player below the twentieth still
		// learns it.
		const int own = placeOf(all, player);
		if (all.size() > shownPlaces) all.resize(shownPlaces);
		out.list(all, [&](const Standing& each) { out.write<"ics">(each.value, each.place, each.player->name); })
		    .write<"h">(own);
	});
	whenOver(game, season.type, [&game, &season](const Round& run) { reward(game, season, run); });
}

} // namespace

void addSeasons(Game& game) {
	for (const Season& season : seasons) addSeason(game, season);
}

} // namespace localserver
