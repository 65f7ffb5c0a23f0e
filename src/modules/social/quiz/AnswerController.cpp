#include "modules/social/quiz/AnswerController.h"

#include "modules/social/quiz/AnswerView.h"
#include "ui/ColorUtils.h"
#include "ui/Features.h"
#include "ui/HomeEvents.h"
#include "ui/Marks.h"
#include "ui/ModulesManager.h"
#include "ui/tell.h"

namespace mirevale::quiz {

void tellViolet(std::string_view text) {
	tell({{.text = std::string(text), .color = ColorUtils::getRgbaColor(Palette::Purple)}});
}

void tellResult(int code) {
	const auto text = quiz_lang.result(code);
	tellViolet(text.empty() ? fmt::format("未知状态{}", code) : text);
}

AnswerController::AnswerController() {
	the<Features>().announce("quiz", [](int) { open<AnswerView>(); });
	listen(HOME_SEEN, [this] { rewards.ask(); });
	follows(rewards, [](const AnswerRewards& now) { the<Marks>().light("challenges.quiz", now.ready() > 0); });
}

} // namespace mirevale::quiz
