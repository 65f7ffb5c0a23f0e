#pragma once

#include "base/ScreenView.h"
#include "common/RowList.h"
#include "modules/answer/AnswerVo.h"

namespace mirevale::answer {

/// What the points of the quiz can buy.
class AnswerShopView : public ScreenView {
public:
	AnswerShopView();

private:
	void show(const AnswerShop& now);
	void fill(Node& cell, const AnswerOffer& offer);

	Known<AnswerShop> shop;
	RowList<> rows;
};

} // namespace mirevale::answer
