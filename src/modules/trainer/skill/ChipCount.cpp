#include "modules/trainer/skill/ChipCount.h"

#include "language/formatText.h"
#include "modules/trainer/skill/SkillController.h"
#include "modules/trainer/skill/skill_lang.h"

namespace mirevale::skill {

void ChipCount::update() {
	int now = the<SkillController>().study.orEmpty().chips;
	if (last == now) return;
	label->stopActions();
	if (std::exchange(last, now) < 0 || !label->visibleOnScreen()) return show(now);
	constexpr double counting = 0.5;
	label->run(gradual(counting, [this, now, from = shown](Node&) -> Change {
		return [this, now, from](float share) {
			show(from + static_cast<int>(std::lround(static_cast<double>(share) * (double(now) - from))));
		};
	}));
}

void ChipCount::show(int count) {
	shown = count;
	label->setText(formatText(skill_lang["content12"], count));
}

} // namespace mirevale::skill
