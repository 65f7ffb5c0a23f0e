#include "modules/battle/fight/FailView.h"

#include "player/RoleController.h"
#include "ui/Advices.h"
#include "ui/Features.h"
#include "ui/tickRow.h"

namespace mirevale::fight {

namespace {

constexpr size_t most = 3;
/// The advice that leads to the running activity.
constexpr int activityAdvice = 0;

std::vector<int> candidates(int level) {
	if (level <= 30) return {1, 2, 30, 100, 3, 4};
	if (level <= 80) return {1, 2, 30, 5, 3, 4};
	if (level <= 100) return {1, 2, 5, 90, 30, 3, 4};
	return {1, 2, 3, 90, 100, 60, 4, 5};
}

bool helps(int advice, int level) {
	// A free place for a pet, level-up stones, pets with few stars, gems to raise.
	bool depends = advice == 1 || advice == 2 || advice == 30 || advice == 60;
	if (advice == 90) return level > 80;
	return the<Advices>().helps(advice, !depends);
}

void follow(int advice) {
	auto& features = the<Features>();
	if (advice == activityAdvice) return features.open("activity", 1);
	constexpr std::pair<int, const char*> leads[] = {{30, "pet"}, {60, "summoning"}, {90, "badge"}, {100, "skill"}};
	for (auto [below, feature] : leads)
		if (advice < below) return features.open(feature);
	features.open("treasure");
}

} // namespace

FailView::FailView()
    : PopupView("fight/failView.xml") {
	tick = wireTickRow(root->find("tickRow"), [this](bool ticked) { showKey = !ticked; });
}

void FailView::setInfo() {
	if (!showKey) return onExit();
	tick->setChecked(false);

	const auto* role = mainRole();
	int level = role ? role->level : 1;
	std::vector<int> advices;
	for (int advice : candidates(level))
		if (advices.size() < most && helps(advice, level)) advices.push_back(advice);
	if (the<Advices>().helps(activityAdvice, false)) {
		if (advices.size() == most) advices.pop_back();
		advices.push_back(activityAdvice);
	}

	auto buttons = root->find("advices");
	buttons->removeChildren();
	float x = -80 * static_cast<float>(advices.size() - 1);
	for (int advice : advices) {
		auto button = make<Button>(fmt::format("fight/newres/fail_btn{}.png", advice));
		button->setPosition(x, 0);
		x += 160;
		buttons->add(button);
		UITools::initButton(button, [this, advice] {
			onExit();
			follow(advice);
		});
	}
	// The next battle may be lost before the player has read this.
	if (!isShown()) onEnter();
}

} // namespace mirevale::fight
