#pragma once

#include "base/BaseController.h"
#include "language/Texts.h"
#include "modules/answer/AnswerVo.h"

namespace mirevale::answer {

/// Knows the prizes of the daily quiz, so that a mark tells of those that can be taken.
class AnswerController : public Controller<AnswerController> {
public:
	AnswerController();

	Known<AnswerRewards> rewards{61302, answer_lang};
};

/// Tells something in the colour of the quiz.
void tellViolet(std::string_view text);
/// Tells what a result code means.
void tellResult(int code);

} // namespace mirevale::answer
