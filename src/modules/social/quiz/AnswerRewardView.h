#pragma once

#include "modules/social/quiz/AnswerController.h"
#include "modules/social/quiz/AnswerVo.h"
#include "pieces/ActivityUtils.h"
#include "pieces/PrizeList.h"
#include "ui/PopupView.h"

namespace mirevale::quiz {

/// The prizes for the day's right answers.
class AnswerRewardView : public PopupView {
public:
	AnswerRewardView()
	    : PopupView("quiz/answerReward.xml")
	    , prizes(find<ScrollView>("prizes")) {
		shows(the<AnswerController>().rewards, [this](const AnswerRewards& now) { show(now); });
	}

private:
	void show(const AnswerRewards& now) {
		setText("right", std::to_string(now.curNum));
		std::vector<Prize> all;
		for (const auto& reward : now.tiers)
			all.push_back({.title = formatText(quiz_lang["content2"], reward.needNum),
			               .goods = ActivityUtils::getGoodsInfo(reward.giftId),
			               .state = prizeState(reward.status, AnswerReward::Open, AnswerReward::Taken),
			               .take =
			                   [needed = reward.needNum] {
				                   the<AnswerController>().rewards.order(
				                       {.message = MessageWriter(61303).write<"h">(needed),
				                        .answered = [](MessageReader& answer) { tellResult(answer.read<"c">()); }});
			                   },
			               .note = formatText(quiz_lang["content3"], now.curNum, reward.needNum)});
		prizes.show(all);
	}

	PrizeList prizes;
};

} // namespace mirevale::quiz
