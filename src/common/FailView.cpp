/*
 * Picks three pieces of advice for a player who has lost, and shows a button for each that opens
 * the matching module and closes the pop-up. Advice is a number that chooses the button's picture,
 * the test whether it helps, and the place it leads to. Ticking the box keeps the pop-up away
 * until onLoginEnd.
 */
#include "common/FailView.h"

#include "common/tickRow.h"
#include "modules/ModulesManager.h"
#include "modules/activity/ActivityController.h"
#include "modules/gem/GemController.h"
#include "modules/gem/GemUtils.h"
#include "modules/lottery/LotteryController.h"
#include "modules/magicJewel/MagicJewelController.h"
#include "modules/pet/PetController.h"
#include "modules/pet/PetUtils.h"
#include "modules/role/RoleController.h"
#include "modules/skill/SkillController.h"
#include "utils/UITools.h"

namespace mirevale {

namespace {

constexpr size_t most = 3;
/// The advice that leads to the running activity.
constexpr int activityAdvice = 0;

// The order is the priority, since the first three that help are taken. Each list holds at least
// three numbers that pass helps() in any case, so three are always found.
std::vector<int> candidates(int level) {
	if (level <= 30) return {1, 2, 30, 100, 3, 4};
	if (level <= 80) return {1, 2, 30, 5, 3, 4};
	if (level <= 100) return {1, 2, 5, 90, 30, 3, 4};
	return {1, 2, 3, 90, 100, 60, 4, 5};
}

bool helps(int advice, int level) {
	switch (advice) {
	case 1:
		return pet::PetUtils::getPetOnfightNew();
	case 2:
		return pet::PetUtils::isOnLevel();
	case 30:
		return pet::PetUtils::isOnFightStars4();
	case 60:
		return the<gem::GemUtils>().can_upgrade_main;
	case 90:
		return level > 80;
	default:
		return true;
	}
}

// The ranges are tested upwards: 1 to 5 lead to the pets, 30 to the lottery, 60 to the gems, 90 to
// the skills and 100 to the jewel. activityAdvice is 0 and must come first, or it would count as a
// pet's.
void follow(int advice) {
	if (advice == activityAdvice)
		activity::ActivityController::getInstance().onEnter(1);
	else if (advice < 30)
		pet::PetController::getInstance().onEnter();
	else if (advice < 60)
		lottery::LotteryController::getInstance().onEnter();
	else if (advice < 90)
		gem::GemController::getInstance().onEnter();
	else if (advice < 100) {
		the<ModulesManager>().closeAllView();
		skill::SkillController::getInstance().onEnter();
	} else
		magicJewel::MagicJewelController::getInstance().onEnter();
}

} // namespace

FailView::FailView()
    : PopupView("fight/failView.xml") {
	closeWith(110);
	tick = wireTickRow(root->find("tickRow"), [this](bool ticked) { showKey = !ticked; });
}

void FailView::setInfo() {
	if (!showKey) return onExit();
	tick->setChecked(false);

	// Without a role the advice is that for level 1.
	const auto* role = role::mainRole();
	int level = role ? role->level : 1;
	std::vector<int> advices;
	for (int advice : candidates(level))
		if (advices.size() < most && helps(advice, level)) advices.push_back(advice);
	const auto& activities = activity::ActivityController::getInstance().model.act_list;
	if (!activities.empty() && activities.front().act_time > 0) {
		// A running activity takes the place of the least important advice, so that there are
		// still three.
		if (advices.size() == most) advices.pop_back();
		advices.push_back(activityAdvice);
	}

	auto buttons = root->find("advices");
	buttons->removeChildren();
	// Buttons stand 160 apart around the middle: three are at -160, 0 and 160.
	float x = -80 * static_cast<float>(advices.size() - 1);
	for (int advice : advices) {
		auto button = make<Button>(fmt::format("fight/newres/fail_btn{}.png", advice));
		button->setPosition(x, 0);
		x += 160;
		buttons->add(button);
		UITools::initButtonEvent(button, [this, advice] {
			follow(advice);
			onExit();
		});
	}
	onEnter();
}

// The next login starts with the advice switched on again, whatever was ticked before.
void FailView::onLoginEnd() {
	showKey = true;
	PopupView::onLoginEnd();
}

} // namespace mirevale
