#include "modules/answer/AnswerController.h"

#include "base/ModulesManager.h"
#include "common/ColorUtils.h"
#include "common/Features.h"
#include "common/Marks.h"
#include "common/tell.h"
#include "modules/answer/AnswerView.h"
#include "modules/teamFight/TeamFightEvents.h"

namespace mirevale::answer {

void tellViolet(std::string_view text) {
	constexpr int violet = 4;
	tell({{.text = std::string(text), .color = ColorUtils::getRgbaColor(violet)}});
}

void tellResult(int code) {
	const auto text = answer_lang.result(code);
	tellViolet(text.empty() ? fmt::format("未知状态{}", code) : text);
}

AnswerController::AnswerController() {
	the<Features>().announce("answer", [](int) { open<AnswerView>(); });
	listen(teamFight::CHALLENGES_OPENED, [this] { rewards.ask(); });
	follows(rewards, [](const AnswerRewards& now) {
		the<Marks>().light("ANSWER_REWARD",
		                   std::ranges::count(now.tiers, int(AnswerReward::Open), &AnswerReward::status));
	});
}

} // namespace mirevale::answer
