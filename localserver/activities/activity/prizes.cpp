/*
 * Goes down a ranking and mails each real player among the winning places a prize, with a text
 * naming the ranking and place.
 */
#include "localserver/activities/activity/prizes.h"

namespace localserver {

void sendPrizes(Game& game, std::string_view ranking, const std::vector<Standing>& all, int places,
                const std::function<Mail(int place)>& prizeFor) {
	for (const auto& each : all) {
		// Stopping here relies on the ranking being sorted by place.
		if (each.place > places) break;
		// Invented players keep their place, so nobody below moves up to a better prize.
		if (each.player->invented) continue;
		Mail letter = prizeFor(each.place);
		letter.text = fmt::format("恭喜你在{}中获得第{}名，这是你的奖励。", ranking, each.place);
		sendMail(game, *each.player, std::move(letter));
	}
}

} // namespace localserver
