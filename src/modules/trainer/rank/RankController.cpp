#include "modules/trainer/rank/RankController.h"

#include "modules/trainer/rank/RankMainView.h"
#include "modules/trainer/rank/rank_lang.h"
#include "ui/Features.h"

namespace mirevale::rank {

RankController::RankController()
    : power(
          23002, [this](MessageWriter& out) { out.write<"c">(chosenPower - RANK_FIGHTNUM); }, rank_lang)
    , arena(23003, rank_lang)
    , guilds(23004, rank_lang)
    , levels(23005, rank_lang)
    , pets(23006, rank_lang) {
	the<Features>().announce("rank", [](int) { open<RankMainView>(); });
}

void RankController::choosePower(Board board) { chosenPower = board; }

} // namespace mirevale::rank
