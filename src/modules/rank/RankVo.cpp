/*
 * Reads one place of a leaderboard, whose fields and their order depend on the board.
 */
#include "modules/rank/RankVo.h"

namespace mirevale::rank {

RankVo::RankVo(Board board, engine::MessageReader& message) {
	switch (board) {
	case RANK_GUILD:
		std::tie(rankNum, guildName, turn_lv, career, name, fightNum) = message.read<"cshcsi">();
		return;
	case RANK_PET:
		std::tie(rankNum, pet_id, id, server_id, plat_id, guildName, career, pet_typeId, turn_lv, name, fightNum) =
		    message.read<"ciihhscihsi">();
		return;
	default:
		std::tie(rankNum, id, server_id, plat_id, name) = message.read<"cihhs">();
		// RANK_EXP sends no fightNum, and only RANK_GAME ends with fashion_type. A field read
		// where none was sent would shift all that follow.
		if (board != RANK_EXP) fightNum = message.read<"i">();
		std::tie(turn, turn_lv, career, guildName) = message.read<"chcs">();
		if (board == RANK_GAME) fashion_type = message.read<"c">();
	}
}

} // namespace mirevale::rank
