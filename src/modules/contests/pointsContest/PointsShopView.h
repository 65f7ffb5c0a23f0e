#pragma once

#include "modules/contests/pointsContest/pointsContest_lang.h"
#include "pieces/ContestShopView.h"
#include "ui/tellResult.h"

namespace mirevale::pointsContest {

/// The shop in which the medals of the points contest are spent.
class PointsShopView : public ContestShopView {
public:
	PointsShopView()
	    : ContestShopView("pointsContest/pointsShop.xml", {},
	                      {.question = 56020,
	                       .texts = pointsContest_lang,
	                       .sign = "icon/goods/1013.png",
	                       .money = "勋章",
	                       .points = "积分",
	                       .tellResult = [](int code) { tellResult(code, pointsContest_lang.result(code)); }}) {}
};

} // namespace mirevale::pointsContest
