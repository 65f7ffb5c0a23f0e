#pragma once

#include "modules/social/quiz/AnswerVo.h"
#include "pieces/PrizeList.h"
#include "ui/PopupView.h"

namespace mirevale::quiz {

/// The prizes for the day's right answers.
class AnswerRewardView : public PopupView {
public:
	AnswerRewardView();

private:
	void show(const AnswerRewards& now);

	PrizeList prizes;
};

} // namespace mirevale::quiz
