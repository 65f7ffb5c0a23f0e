#pragma once

#include "modules/social/quiz/AnswerController.h"
#include "pieces/PrizeStepsView.h"

namespace mirevale::quiz {

/// The prizes for the day's right answers.
class AnswerRewardView : public PrizeStepsView {
public:
	AnswerRewardView()
	    : PrizeStepsView("quiz/answerReward.xml", the<AnswerController>().rewards, quiz_lang["content2"],
	                     [](int right) {
		                     the<AnswerController>().rewards.order(
		                         {.message = MessageWriter(61303).write<"h">(right),
		                          .answered = [](MessageReader& answer) { tellResult(answer.read<"c">()); }});
	                     }) {}
};

} // namespace mirevale::quiz
