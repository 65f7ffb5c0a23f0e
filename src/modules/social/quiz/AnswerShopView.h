#pragma once

#include "modules/social/quiz/AnswerVo.h"
#include "pieces/OfferGrid.h"
#include "ui/ScreenView.h"

namespace mirevale::quiz {

/// What the points of the quiz can buy.
class AnswerShopView : public ScreenView {
public:
	AnswerShopView();

private:
	void show(const AnswerShop& now);
	void buy(const AnswerOffer& offer);

	Known<AnswerShop> shop;
	OfferGrid offers;
};

} // namespace mirevale::quiz
