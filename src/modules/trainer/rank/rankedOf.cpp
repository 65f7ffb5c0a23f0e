#include "modules/trainer/rank/rankedOf.h"

#include "language/formatText.h"
#include "modules/trainer/rank/rank_lang.h"
#include "ui/ColorUtils.h"

namespace mirevale::rank {

using ColorUtils::formatRichText;

Ranked rankedOf(Board board, const RankVo& place) {
	return {.who = place.who,
	        .place = place.rankNum,
	        .job = place.career,
	        .costume = place.fashion_type,
	        .turn = place.turn,
	        .level = place.turn_lv,
	        .name = place.name,
	        .guild = place.guildName,
	        .line = formatRichText(Palette::Mist, formatText(rank_lang.list("mainItemContent2")[board], "")) +
	                formatRichText(Palette::Gold, board == RANK_EXP ? place.turn_lv : place.fightNum),
	        .pet = board == RANK_PET ? place.pet_typeId : 0};
}

} // namespace mirevale::rank
