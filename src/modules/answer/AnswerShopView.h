#pragma once

#include "base/ScreenView.h"
#include "common/RowList.h"
#include "modules/answer/AnswerVo.h"

namespace mirevale::answer {

/// What the points of the quiz can buy.
class AnswerShopView : public ScreenView {
public:
	AnswerShopView();

	void onEnter() override;

private:
	void refresh();
	void fill(Node& cell, const AnswerOffer& offer);

	RowList<> rows;
};

} // namespace mirevale::answer
