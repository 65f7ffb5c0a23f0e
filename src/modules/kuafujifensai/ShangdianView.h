#pragma once

#include "base/ScreenView.h"
#include "modules/bag/OfferGrid.h"
#include "modules/kuafujifensai/KuafuduishouVo.h"

namespace mirevale::kuafujifensai {

/// The shop in which the medals of the points contest are spent.
class ShangdianView : public ScreenView {
public:
	ShangdianView();

private:
	void show(const PointsShop& now);
	void buy(const PointsShop::Offer& offer);
	void refresh();

	Known<PointsShop> shop;
	bag::OfferGrid offers;
};

} // namespace mirevale::kuafujifensai
