#include "modules/contests/colosseum/AlertView.h"

#include "modules/contests/colosseum/ColosseumController.h"
#include "modules/contests/colosseum/colosseum_lang.h"
#include "ui/Money.h"
#include "ui/tell.h"

namespace mirevale::colosseum {

AlertView::AlertView()
    : PopupView("colosseum/alertView.xml") {
	for (const char* name : {"owned", "stake", "gain"}) find<Money>(name)->setPicture(coinPicture);
	onTap("addBtn", [this] { addCoins(); });
	onTap("minusBtn", [this] { minusCoins(); });
	onTap("confirmBtn", [this] { confirm(); });
}

int AlertView::mostBet() const {
	constexpr int onMatch = 20'000, onChampion = 2'000;
	return stake.match > 0 ? onMatch : onChampion;
}

void AlertView::setInfo(const Stake& newStake) {
	constexpr int leastStep = 100;
	stake = newStake;
	stake.coins = std::max(0, stake.coins);
	max_coins = std::min(mostBet(), stake.coins);
	per_bet = std::max(leastStep, stake.coins / 100 * 10);
	curr_coins = 0;
	setText("title", stake.match > 0 ? "支持他" : "冠军预测");
	setText("name", stake.name);
	setText("rate", "赔率 " + oddsText(stake.rate));
	find<Money>("owned")->setAmount(stake.coins);
	showCoins();
}

void AlertView::showCoins() {
	find<Money>("stake")->setAmount(curr_coins);
	find<Money>("gain")->setAmount(static_cast<int64_t>(curr_coins) * stake.rate / 100);
}

void AlertView::addCoins() {
	curr_coins += per_bet;
	if (curr_coins > max_coins) {
		curr_coins = max_coins;
		refuse(colosseum_lang.list("content")[max_coins == mostBet() ? 11 : 12]);
	}
	showCoins();
}

void AlertView::minusCoins() {
	curr_coins = std::max(0, curr_coins - per_bet);
	showCoins();
}

void AlertView::confirm() {
	auto message = stake.match > 0 ? MessageWriter(57108).write<"cki">(stake.match, stake.who, curr_coins)
	                               : MessageWriter(57107).write<"ki">(stake.who, curr_coins);
	auto& next = the<ColosseumController>().next;
	// Nobody bets on the same fighter twice, nor the same coins again before the server tells what is left.
	auto isBetOn = [bet = stake](const NextMatch& now, const NextMatch::Player& player) {
		return bet.match == now.fight_id && player.who == bet.who;
	};
	next.order({.message = std::move(message),
	            .stands =
	                [isBetOn](const NextMatch& now) {
		                return std::ranges::none_of(now.player_list, [&](const auto& player) {
			                return isBetOn(now, player) && player.supported > 0;
		                });
	                },
	            .done =
	                [&next, isBetOn, coins = curr_coins] {
		                tellDone();
		                next.change([&](NextMatch& now) {
			                now.coins_remain = std::max(0, now.coins_remain - coins);
			                for (auto& player : now.player_list)
				                if (isBetOn(now, player)) player.supported = 1;
		                });
	                }});
	onExit();
}

} // namespace mirevale::colosseum
