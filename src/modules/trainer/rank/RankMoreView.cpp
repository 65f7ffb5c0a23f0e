#include "modules/trainer/rank/RankMoreView.h"

#include "modules/trainer/rank/RankController.h"
#include "modules/trainer/rank/rank_lang.h"
#include "modules/trainer/rank/rankedOf.h"
#include "player/RoleController.h"

namespace mirevale::rank {

RankMoreView::RankMoreView()
    : ScreenView("rank/rankMore.xml")
    , players(find<ScrollView>("ScrollView_1")) {
	for (auto each : {RANK_FIGHTNUM, RANK_GAME, RANK_GUILD, RANK_EXP, RANK_PET})
		the<RankController>().with(each, [this](auto& known) {
			keep(known.watch([this] { return isShown(); }, [this](const Leaderboard& now) { show(now); }));
		});
}

void RankMoreView::setInfo(Board newBoard) {
	board = newBoard;
	setText("Text_4", std::string(rank_lang.list("moreContent1")[board]));
	setText("Text_2", std::string(rank_lang.list("moreContent2")[board]));
	if (board < RANK_GAME) the<RankController>().choosePower(board);
	// Another board stood here before.
	players.clear();
	setText("own", formatText(rank_lang["moreContent3"], "--"));
	find<ScrollView>("ScrollView_1")->scrollToStart();
}

void RankMoreView::onEnter() {
	ScreenView::onEnter();
	the<RankController>().with(board, [this](auto& known) {
		known.ask();
		if (known) show(*known);
	});
}

void RankMoreView::show(const Leaderboard& now) {
	if (now.board != board) return;
	std::vector<Ranked> ranked;
	std::string own = "--";
	const auto* role = mainRole();
	constexpr size_t most = 20;
	for (const auto& place : now.places) {
		auto one = rankedOf(board, place);
		const bool isOwn =
		    role && (board == RANK_GUILD ? !role->guild_name.empty() && place.guildName == role->guild_name
		                                 : one.who == role->key);
		if (own == "--" && isOwn) own = std::to_string(one.place);
		if (ranked.size() < most) ranked.push_back(std::move(one));
	}
	setText("own", formatText(rank_lang["moreContent3"], own));
	players.show(std::move(ranked));
}

} // namespace mirevale::rank
