#include "modules/social/quiz/AnswerRewardView.h"

#include "modules/social/quiz/AnswerController.h"
#include "pieces/ActivityUtils.h"

namespace mirevale::quiz {

AnswerRewardView::AnswerRewardView()
    : PopupView("quiz/answerReward.xml")
    , prizes(find<ScrollView>("prizes")) {
	shows(the<AnswerController>().rewards, [this](const AnswerRewards& now) { show(now); });
}

void AnswerRewardView::show(const AnswerRewards& now) {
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

} // namespace mirevale::quiz
