#include "localserver/activities/Calendar.h"
#include "localserver/activities/play/results.h"
#include "localserver/bag/Bag.h"
#include "localserver/standings.h"
#include "localserver/witness.h"

#include <set>

namespace localserver {

namespace {

/// How many pets a player has summoned since the activity began, and the chests that it has opened.
struct DrawRankingState {
	static constexpr const char* name = "drawRanking";
	double began = 0;
	int draws = 0;
	std::set<int> opened;
	void fields(auto&& field) {
		field("began", began);
		field("draws", draws);
		field("opened", opened);
	}
};

constexpr int activity = 20, shownPlayers = 10;

struct Chest {
	int draws, gift;
};
constexpr Chest chests[] = {{10, 350'041}, {40, 350'042}, {80, 350'043}, {130, 350'044}, {200, 350'045}};
struct Band {
	int first, last, gift;
};
constexpr Band bands[] = {{1, 1, 330'421}, {2, 2, 330'422}, {3, 3, 330'423}, {4, 6, 330'425}, {7, 10, 330'427}};

DrawRankingState& stateOf(Game& game, Player& player) {
	auto& state = player.state<DrawRankingState>();
	if (const double began = runOf(game, activity).start; state.began != began) state = {.began = began};
	return state;
}

/// The invented players summon a few pets a day.
int drawsOf(Game& game, Player& player) {
	if (!player.invented) return stateOf(game, player).draws;
	constexpr double day = 24 * 3600;
	const double days = std::max(0.0, (game.now() - runOf(game, activity).start) / day);
	return static_cast<int>((days + 1) * player.chance().between(2, 30));
}

} // namespace

void drawRankingModule(Game& game) {
	addActivity(game, {.type = activity, .days = 3, .waits = [&game](Player& player) {
		                   const auto& state = stateOf(game, player);
		                   return std::ranges::any_of(chests, [&](const Chest& chest) {
			                   return state.draws >= chest.draws && !state.opened.contains(chest.draws);
		                   });
	                   }});
	auto ranking = [&game] { return standings(game, [&](Player& player) { return drawsOf(game, player); }); };
	witness(game, [&game](Player& player, int messageId, std::string_view answer) {
		constexpr int summon = 50'011;
		if (messageId != summon || secondsLeft(game, activity) == 0 || answer.size() < 3 || answer[0] != 1) return;
		// Behind the result stands how many came.
		stateOf(game, player).draws += static_cast<uint8_t>(answer[1]);
	});
	game.answer(30180, [&game, ranking](Player& player, MessageReader&, MessageWriter& out) {
		const auto all = ranking();
		const auto& state = stateOf(game, player);
		out.write<"ihi">(state.draws, placeOf(all, player), secondsLeft(game, activity));
		out.list(chests, [&](const Chest& each) {
			enum { Closed, Opened, Ready };
			out.write<"hic">(each.draws, each.gift,
			                 state.opened.contains(each.draws)    ? Opened
			                 : state.draws >= each.draws ? Ready
			                                             : Closed);
		});
		out.list(bands, [&](const Band& band) { out.write<"hhi">(band.first, band.last, band.gift); });

		std::vector<Standing> best(all.begin(), all.begin() + std::min<std::ptrdiff_t>(shownPlayers, std::ssize(all)));
		MessageWriter news(30181);
		player.push(news.list(best, [&](const Standing& each) {
			news.write<"hcsi">(each.place, std::min(each.player->level, 127), each.player->name, each.value);
		}));
	});
	game.answer(30182, [&game](Player& player, MessageReader& in, MessageWriter& out) {
		const int draws = in.read<"h">();
		auto& state = stateOf(game, player);
		auto found = std::ranges::find(chests, draws, &Chest::draws);
		const Play result = found == std::end(chests)        ? Play::Failed
		                    : secondsLeft(game, activity) == 0    ? Play::Over
		                    : state.draws < draws            ? Play::NotYet
		                    : state.opened.contains(draws)   ? Play::HadIt
		                                                     : Play::Done;
		out.write<"c">(result);
		if (result != Play::Done) return;
		state.opened.insert(draws);
		give(player, unpack(player, found->gift, game.chance));
	});
}

} // namespace localserver
