/*
 * Holds a separate question for each kind of leaderboard and opens their screen from level 20 on.
 */
#include "modules/rank/RankController.h"

#include "common/Features.h"
#include "common/tell.h"
#include "language/Texts.h"
#include "modules/rank/RankMainView.h"
#include "modules/role/levels.h"

namespace mirevale::rank {

RankController::RankController()
    : power(
          23002, [this](MessageWriter& out) { out.write<"c">(chosenPower - RANK_FIGHTNUM); }, rank_lang)
    , arena(23003, rank_lang)
    , guilds(23004, rank_lang)
    , levels(23005, rank_lang)
    , pets(23006, rank_lang) {
	the<Features>().announce("rank", [this](int) { onEnter(); });
}

void RankController::onEnter() {
	constexpr int openLevel = 20;
	if (role::ownLevel() < openLevel) return refuse(other_lang["levelContent8"]);
	open<RankMainView>();
}

void RankController::choosePower(Board board) {
	// The boards chosen here share one question, so a change drops what is held for the former
	// board; choosing the same one again keeps it.
	if (std::exchange(chosenPower, board) != board) power.forget();
}

} // namespace mirevale::rank
