#pragma once

#include "modules/social/quiz/AnswerVo.h"
#include "modules/social/quiz/quiz_lang.h"
#include "ui/BaseController.h"

namespace mirevale::quiz {

/// Knows the prizes of the daily quiz, so that a mark tells of those that can be taken.
class AnswerController : public BaseController {
public:
	AnswerController();

	Known<AnswerRewards> rewards{61302, quiz_lang};
};

/// Tells something in the colour of the quiz.
void tellViolet(std::string_view text);
/// Tells what a result code means.
void tellResult(int code);

} // namespace mirevale::quiz
