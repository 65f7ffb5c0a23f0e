#pragma once

#include "base/BaseController.h"

namespace mirevale::answer {

/// Leads the daily quiz.
class AnswerController : public Controller<AnswerController> {};

} // namespace mirevale::answer
