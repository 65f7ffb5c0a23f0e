#pragma once

#include "modules/contests/arena/ArenaItem.h"
#include "modules/trainer/rank/RankVo.h"
#include "pieces/OfferGrid.h"
#include "pieces/PlayerList.h"
#include "ui/RowList.h"
#include "ui/ScreenView.h"

namespace mirevale::arena {

/// The arena: the own place with those who can be challenged, the leaderboard, and the honour shop.
class ArenaView : public ScreenView {
public:
	ArenaView();

	void onEnter() override;

private:
	enum Tab { Fights = 1, Leaders, Shop };

	void choose(int tab);
	void show(const ArenaInfo& now);
	/// Lets the own place shine when it is higher than the player saw it last.
	void greetNewPlace(int place);
	void showTries(int left);
	void showLeaders(const std::vector<rank::RankVo>& places);
	void showShop(const HonorShop& now);

	void buyTry();
	void refreshShop();

	Known<TryPrice> tryPrice;
	Known<HonorShop> honours;
	Ref<ArenaItem> own;
	int seenRank = 0;
	RowList<ArenaItem> opponents;
	PlayerList leaders;
	OfferGrid offers;
};

} // namespace mirevale::arena
