#pragma once

#include "modules/contests/pointsContest/RivalVo.h"
#include "pieces/OfferGrid.h"
#include "ui/ScreenView.h"

namespace mirevale::pointsContest {

/// The shop in which the medals of the points contest are spent.
class PointsShopView : public ScreenView {
public:
	PointsShopView();

private:
	void show(const PointsShop& now);
	void buy(const PointsShop::Offer& offer);
	void refresh();

	Known<PointsShop> shop;
	OfferGrid offers;
};

} // namespace mirevale::pointsContest
