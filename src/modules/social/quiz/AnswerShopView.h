#pragma once

#include "modules/social/quiz/AnswerVo.h"
#include "ui/RowList.h"
#include "ui/ScreenView.h"

namespace mirevale::quiz {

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

} // namespace mirevale::quiz
