#pragma once

#include "base/PopupView.h"
#include "modules/answer/AnswerVo.h"
#include "modules/bag/PrizeList.h"

namespace mirevale::answer {

/// The prizes for the day's right answers.
class AnswerRewardView : public PopupView {
public:
	AnswerRewardView();

private:
	void show(const AnswerRewards& now);

	bag::PrizeList prizes;
};

} // namespace mirevale::answer
