#include "modules/answer/AnswerRewardView.h"

#include "modules/activity/ActivityUtils.h"
#include "modules/answer/AnswerController.h"

namespace mirevale::answer {

AnswerRewardView::AnswerRewardView()
    : PopupView("answer/answerReward.xml")
    , prizes(find<ScrollView>("prizes")) {
	shows(the<AnswerController>().rewards, [this](const AnswerRewards& now) { show(now); });
}

void AnswerRewardView::show(const AnswerRewards& now) {
	setText("right", std::to_string(now.curNum));
	std::vector<bag::Prize> all;
	for (const auto& reward : now.tiers)
		all.push_back({.title = formatText(answer_lang["content2"], reward.needNum),
		               .goods = activity::ActivityUtils::getGoodsInfo(reward.giftId),
		               .state = bag::prizeState(reward.status, AnswerReward::Open, AnswerReward::Taken),
		               .take =
		                   [needed = reward.needNum] {
			                   the<AnswerController>().rewards.order(
			                       {.message = MessageWriter(61303).write<"h">(needed),
			                        .answered = [](MessageReader& answer) { tellResult(answer.read<"c">()); }});
		                   },
		               .note = formatText(answer_lang["content3"], now.curNum, reward.needNum)});
	prizes.show(all);
}

} // namespace mirevale::answer
