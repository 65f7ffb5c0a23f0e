#pragma once

#include "base/PopupView.h"
#include "modules/bag/PrizeList.h"

namespace mirevale::answer {

/// The prizes for the day's right answers.
class AnswerRewardView : public PopupView {
public:
	AnswerRewardView();

	void onEnter() override;

private:
	void refresh();

	bag::PrizeList prizes;
};

} // namespace mirevale::answer
