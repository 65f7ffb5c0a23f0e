#pragma once

#include "engine/net/Key.h"
#include "ui/PopupView.h"

namespace mirevale::colosseum {

/// On whom a bet is about to go.
struct Stake {
	/// 0 for a bet on the champion.
	int match = 0;
	Key who;
	std::string name;
	/// The guess coins that the player has, and the odds in hundredths.
	int coins = 0, rate = 0;
};

/// Asks how much to bet. What is shown is sent.
class AlertView : public PopupView {
public:
	AlertView();

	void setInfo(const Stake& newStake);

private:
	void addCoins();
	void minusCoins();
	void confirm();
	void showCoins();
	int mostBet() const;

	Stake stake;
	/// The stake that is shown, its step and the highest one.
	int curr_coins = 0, per_bet = 0, max_coins = 0;
};

} // namespace mirevale::colosseum
