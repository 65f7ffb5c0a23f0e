#include "modules/answer/AnswerRewardView.h"

#include "language/Texts.h"
#include "modules/activity/ActivityUtils.h"
#include "modules/answer/AnswerController.h"
#include "modules/answer/AnswerEvents.h"

namespace mirevale::answer {

AnswerRewardView::AnswerRewardView()
    : PopupView("answer/answerReward.xml")
    , prizes(find<ScrollView>("prizes")) {
	listen(AnswerEventType::ON_ANSWER_REWARD, [this] {
		if (isShown()) refresh();
	});
}

void AnswerRewardView::onEnter() {
	PopupView::onEnter();
	refresh();
	the<AnswerController>().reqAnswerRewardsInfo();
}

void AnswerRewardView::refresh() {
	const auto& model = the<AnswerController>().model;
	setText("right", std::to_string(model.curNum));
	std::vector<bag::Prize> all;
	for (const auto& reward : model.rewards)
		all.push_back({.title = formatText(answer_lang["content2"], reward.needNum),
		               .goods = activity::ActivityUtils::getGoodsInfo(reward.giftId),
		               .state = bag::prizeState(reward.status, AnswerReward::Open, AnswerReward::Taken),
		               .take = [needed = reward.needNum] { the<AnswerController>().reqGetAnswerReward(needed); },
		               .note = formatText(answer_lang["content3"], model.curNum, reward.needNum)});
	prizes.show(all);
}

} // namespace mirevale::answer
