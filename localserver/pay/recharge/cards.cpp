#include "localserver/pay/recharge/cards.h"

#include "localserver/Game.h"
#include "localserver/home/mail/Mail.h"
#include "localserver/pay/recharge/Recharge.h"

namespace localserver {

namespace {

/// What a month card brings: a gift at once if it was bought, and on each of its days the diamonds of so many yuan.
/// Players read of it in recharge_lang, activity_lang and bag_lang.
constexpr int giftAtOnce = 330'038, days = 30, yuanADay = 10;
/// When so few days are left, another one can be used.
constexpr int soon = 5;

void addMonths(Game& game, Player& player, int count) {
	auto& cards = player.state<CardState>();
	cards.lastDay = std::max(cards.lastDay, game.today() - 1) + days * count;
	updateCards(game, player);
}

} // namespace

void sellMonthCard(Game& game, Player& player) {
	addMonths(game, player, 1);
	give(player, unpack(player, giftAtOnce, game.chance));
}

bool monthCardLasts(const Game& game, const Player& player) {
	return player.state<CardState>().lastDay - (game.today() - 1) > soon;
}

bool useMonthCard(Game& game, Player& player, int count) {
	if (monthCardLasts(game, player)) return false;
	addMonths(game, player, count);
	return true;
}

bool useTrialCard(const Game& game, Player& player, int count) {
	if (player.vip > 0) return false;
	player.vip = 1;
	player.state<CardState>().trialEnd = static_cast<int64_t>(game.steady()) + int64_t{oneDay} * count;
	return true;
}

void updateCards(Game& game, Player& player) {
	auto& cards = player.state<CardState>();
	if (cards.trialEnd != 0 && static_cast<double>(cards.trialEnd) <= game.steady()) {
		cards.trialEnd = 0;
		player.vip = paidVip(player);
	}
	int today = game.today();
	if (cards.lastDay < today || std::exchange(cards.paidDay, today) == today) return;
	sendMail(
	    game, player,
	    {.text = "季满仓：今天的月卡钻石给你数好了，一颗不少。", .money = {.golds = yuanADay * diamondsPerYuan()}});
}

} // namespace localserver
