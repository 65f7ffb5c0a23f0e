/*
 * Shows up to 20 places of one leaderboard and the player's own place. setInfo() draws what the
 * controller already holds, onEnter() asks for the board, and its arrival draws it again.
 */
#include "modules/rank/RankMoreView.h"

#include "language/Texts.h"
#include "modules/rank/RankController.h"
#include "modules/rank/RankEvents.h"
#include "modules/rank/rankedOf.h"
#include "modules/role/RoleController.h"

namespace mirevale::rank {

RankMoreView::RankMoreView()
    : ScreenView("rank/rankMore.xml")
    , players(find<ScrollView>("ScrollView_1")) {
	listen(RankEventType::RANK_MORE_LIST, [this](int which) {
		if (which == board) refresh();
	});
}

void RankMoreView::setInfo(Board newBoard) {
	board = newBoard;
	setText("Text_4", std::string(rank_lang.list("moreContent1")[board]));
	setText("Text_2", std::string(rank_lang.list("moreContent2")[board]));
	refresh();
	find<ScrollView>("ScrollView_1")->scrollToStart();
}

void RankMoreView::onEnter() {
	ScreenView::onEnter();
	RankController::getInstance().requestBoard(board);
}

void RankMoreView::refresh() {
	const auto& boards = RankController::getInstance().model.boards;
	auto found = boards.find(board);
	bool known = found != boards.end();
	const auto places = known ? found->second : std::vector<RankVo>();
	// The note appears only for a board that has come without places, not while one is still
	// awaited.
	find("empty")->setVisible(known && places.empty());
	std::vector<Ranked> ranked;
	std::string own = "--";
	const auto* role = role::mainRole();
	constexpr size_t most = 20;
	for (const auto& place : places) {
		auto one = rankedOf(board, place);
		// The guild board is matched by guild name, where an empty name matches nothing; the
		// others go by the player's key.
		const bool isOwn =
		    role && (board == RANK_GUILD ? !role->guild_name.empty() && place.guildName == role->guild_name
		                                 : one.who == role->key);
		if (own == "--" && isOwn) own = std::to_string(one.place);
		// The loop runs on past 20 rows, so an own place of 35 is still found.
		if (ranked.size() < most) ranked.push_back(std::move(one));
	}
	setText("own", formatText(rank_lang["moreContent3"], own));
	players.show(std::move(ranked));
}

} // namespace mirevale::rank
