#include "modules/trainer/skill/SkillStudyView.h"

#include "modules/trainer/skill/SkillDisposeView.h"
#include "modules/trainer/skill/SkillStudyExchangeView.h"
#include "modules/trainer/skill/SkillStudyMergeView.h"
#include "modules/trainer/skill/StudyBuyLayout.h"
#include "ui/CustomTabbar.h"
#include "ui/Marks.h"

namespace mirevale::skill {

SkillStudyView::SkillStudyView()
    : ScreenView("skill/studyMainView.xml", {.tab = 1}) {
	find<CustomTabbar>("tabs")->setCallback([this](int tab) { updateTab(tab); });
	showMark(*find<CustomTabbar>("tabs")->tab_list().front(), "skill.study", {.scale = 0.8f});
	onTap("backBtn", [this] { close(); });
}

void SkillStudyView::onEnter() {
	ScreenView::onEnter();
	updateTab(current);
}

void SkillStudyView::updateTab(int tab) {
	current = tab;
	for (const auto& each : tabs)
		if (each) each->setVisible(false);
	auto& shown = tabs[static_cast<size_t>(tab - 1)];
	if (!shown) {
		shown = makeTab(tab);
		find("pane")->add(shown);
	}
	shown->setVisible(true);
	shown->onEnter();
}

Ref<StudyTab> SkillStudyView::makeTab(int tab) {
	switch (tab) {
	case MERGE:
		return make<SkillStudyMergeView>();
	case DISPOSE:
		return make<SkillDisposeView>();
	case EXCHANGE:
		return make<SkillStudyExchangeView>();
	default:
		return make<StudyBuyLayout>();
	}
}

void SkillStudyView::close() {
	auto& draw = static_cast<StudyBuyLayout&>(*tabs.front());
	if (draw.isRun()) return draw.hurry();
	draw.removeShowPane();
	back();
}

} // namespace mirevale::skill
