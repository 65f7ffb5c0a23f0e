#include "localserver/items/bag/cards.h"

#include "core/Edition.h"
#include "engine/base/Singletons.h"
#include "localserver/Game.h"
#include "localserver/home/mail/Mail.h"
#include "localserver/pay/recharge/Recharge.h"

namespace localserver {

void addMonths(Game& game, Player& player, int count) {
	constexpr int days = 30;
	auto& cards = player.state<CardState>();
	cards.lastDay = std::max(cards.lastDay, game.today() - 1) + days * count;
	updateCards(game, player);
}

bool useMonthCard(Game& game, Player& player, int count) {
	constexpr int soon = 5;
	if (player.state<CardState>().lastDay - (game.today() - 1) > soon) return false;
	addMonths(game, player, count);
	return true;
}

bool useTrialCard(const Game& game, Player& player, int count) {
	if (player.vip > 0) return false;
	player.vip = 1;
	player.state<CardState>().trialEnd = static_cast<int64_t>(game.now()) + int64_t{oneDay} * count;
	return true;
}

void updateCards(Game& game, Player& player) {
	auto& cards = player.state<CardState>();
	if (cards.trialEnd != 0 && static_cast<double>(cards.trialEnd) <= game.now()) {
		cards.trialEnd = 0;
		player.vip = paidVip(player);
	}
	int today = game.today();
	if (cards.paidDay >= today || cards.lastDay < today) return;
	cards.paidDay = today;
	const int golds = engine::the<mirevale::Edition>().MIREVALE_IS_SPECIAL == 30 ? 1000 : 100;
	sendMail(game, player, {.text = "季满仓：今天的月卡钻石给你数好了，一颗不少。", .money = {.golds = golds}});
}

} // namespace localserver
