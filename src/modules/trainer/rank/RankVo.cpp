#include "modules/trainer/rank/RankVo.h"

namespace mirevale::rank {

RankVo::RankVo(Board board, engine::MessageReader& message) {
	switch (board) {
	case RANK_GUILD:
		std::tie(rankNum, guildName, turn_lv, career, name, fightNum) = message.read<"CshcsI">();
		return;
	case RANK_PET:
		std::tie(rankNum, std::ignore, who, guildName, career, pet_typeId, turn_lv, name, fightNum) =
		    message.read<"Cikscihsi">();
		return;
	default:
		std::tie(rankNum, who, name) = message.read<"Cks">();
		if (board != RANK_EXP) fightNum = message.read<"i">();
		std::tie(turn, turn_lv, career, guildName) = message.read<"chcs">();
		if (board == RANK_GAME) fashion_type = message.read<"c">();
	}
}

void Leaderboard::read(Board newBoard, engine::MessageReader& message) {
	board = newBoard;
	places = message.list([&] { return RankVo(board, message); });
	std::ranges::stable_sort(places, {}, &RankVo::rankNum);
}

} // namespace mirevale::rank
