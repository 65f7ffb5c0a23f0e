#include "modules/rank/RankController.h"

#include "common/Features.h"
#include "common/tell.h"
#include "language/Texts.h"
#include "modules/rank/RankEvents.h"
#include "modules/rank/RankMainView.h"
#include "modules/role/RoleController.h"

namespace mirevale::rank {

RankController::RankController() {
	RegisterProtocal(23001, &RankController::response23001);
	RegisterProtocal(23002, &RankController::response23002);
	RegisterProtocal(23003, &RankController::response23003);
	RegisterProtocal(23004, &RankController::response23004);
	RegisterProtocal(23005, &RankController::response23005);
	RegisterProtocal(23006, &RankController::response23006);
	the<Features>().announce("rank", [this](int) { onEnter(); });
}

void RankController::onEnter() {
	constexpr int openLevel = 20;
	const auto* role = role::mainRole();
	if (!role || role->level < openLevel) return refuse(other_lang["levelContent8"]);
	open<RankMainView>();
}

void RankController::response23001() {
	auto leaders = ReadList<RankAllVo>();
	std::erase_if(leaders, [](const auto& leader) { return leader.type < RANK_FIGHTNUM || leader.type > RANK_PET; });
	std::ranges::stable_sort(leaders, {}, &RankAllVo::type);
	model.rankAllList = std::move(leaders);
	fire(RankEventType::RANK_ALL_LIST);
}

void RankController::requestBoard(Board board) {
	// The boards of players by power share a message; each other has its own.
	if (board < RANK_GAME)
		AskGame<"c">(23002, board - RANK_FIGHTNUM);
	else
		AskGame(23003 + board - RANK_GAME);
}

void RankController::response23002() {
	int kind = ReadFmt<"c">();
	if (kind >= 0 && kind < RANK_GAME - RANK_FIGHTNUM) readBoard(Board(RANK_FIGHTNUM + kind));
}

void RankController::readBoard(Board board) {
	auto& message = the<GameNet>().message();
	auto places = message.list([&] { return RankVo(board, message); });
	std::ranges::stable_sort(places, {}, &RankVo::rankNum);
	model.boards[board] = std::move(places);
	fire(RankEventType::RANK_MORE_LIST, board);
}

} // namespace mirevale::rank
