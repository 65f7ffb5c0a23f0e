#pragma once

#include "modules/social/quiz/AnswerController.h"
#include "pieces/ContestShopView.h"

namespace mirevale::quiz {

/// What the points of the quiz can buy.
class AnswerShopView : public ContestShopView {
public:
	AnswerShopView()
	    : ContestShopView("quiz/pointsShop.xml", {.tab = 1},
	                      {.question = 61306,
	                       .texts = quiz_lang,
	                       .sign = "answer/res/done.png",
	                       .money = "文采值",
	                       .points = "文采值",
	                       .tellResult = tellResult}) {}
};

} // namespace mirevale::quiz
