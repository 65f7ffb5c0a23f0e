/*
 * Shows the price and the bonuses of the next rebirth and orders it. A tap leads through ask(),
 * which checks the level and wants a confirmation, to reborn(), which fetches the changed data and
 * starts the light. While the light plays, celebrating blocks further orders; its end closes the
 * view.
 */
#include "modules/turnLife/TurnLifeView.h"

#include "common/Alert.h"
#include "common/AudioManager.h"
#include "common/Message.h"
#include "common/showCost.h"
#include "common/tell.h"
#include "engine/scene/Picture.h"
#include "language/Texts.h"
#include "modules/copy/CopyController.h"
#include "modules/pet/PetController.h"
#include "modules/role/RoleController.h"
#include "modules/role/RoleEvents.h"
#include "modules/role/levels.h"
#include "modules/role/ownCoins.h"

namespace mirevale::turnLife {

namespace {

/// What a rebirth adds to strength, agility, spirit and constitution, by the trainer's job.
constexpr int bonuses[][4] = {{300, 100, 100, 200}, {100, 300, 100, 200}, {100, 100, 300, 200}};
/// Coins for the first rebirth and those after it.
constexpr int costs[] = {5'000'000, 30'000'000, 80'000'000};

} // namespace

TurnLifeView::TurnLifeView()
    : PopupView("turnLife/turnLife.xml")
    , orders(turnLife_lang) {
	onTap("Button_2", [this] { ask(); });
	listen(GlobalEventType::FIGURE_UPDATE, [this] {
		if (isShown()) refresh();
	});
}

void TurnLifeView::onEnter() {
	PopupView::onEnter();
	refresh();
}

void TurnLifeView::refresh() {
	const auto* role = role::mainRole();
	if (!role) return;
	// The job picks the picture and the row job - 1 of the bonuses, so it is forced into 1 to 3.
	int job = std::clamp(role->job, 1, 3);
	find<Picture>("role")->setPath(fmt::format("role/role{}.png", job));
	// The turn counts from 0: turn 1 costs 30,000,000. From turn 3 on the cost is 0, which also
	// switches the label's text and hides the button.
	costNum = role->turn >= 0 && role->turn < std::ssize(costs) ? costs[role->turn] : 0;
	constexpr int mostReached = 4;
	constexpr int yellow = 12;
	showCost(*find<Label>(82),
	         costNum ? formatText(other_lang["otherContent5"], costNum)
	                 : std::string(turnLife_lang.result(mostReached)),
	         role::ownCoins() >= costNum, yellow);
	find("Button_2")->setVisible(costNum);
	// The four labels are numbered 39 to 42 in the order of a bonus row, while their texts start
	// at index 1.
	constexpr int firstBonus = 39;
	for (int i = 0; i < 4; ++i)
		find<Label>(firstBonus + i)->setText(formatText(other_lang.list("otherContent4")[i + 1], bonuses[job - 1][i]));
}

void TurnLifeView::ask() {
	if (celebrating) return;
	constexpr int least = 100, levelTooLow = 2;
	if (role::ownLevel() < least) return orders.refuse(levelTooLow);
	Alert::getInstance().showAlert({.content = formatText(turnLife_lang["content1"], costNum), .confirm = [this] {
		                                // The order leaves only after the confirmation, and
		                                // reborn() runs only once it is done.
		                                orders.order({.message = MessageWriter(32000), .done = [this] { reborn(); }});
	                                }});
}

void TurnLifeView::reborn() {
	tell(turnLife_lang.result(1));
	the<copy::CopyController>().campaign.ask();
	role::RoleController::getInstance().request13001();
	pet::PetController::getInstance().request50001();
	// The player may have closed the view before the answer came.
	if (isShown()) celebrate();
}

void TurnLifeView::celebrate() {
	// Sets the flag and reads its old value in one step, so a second call during the light adds
	// neither a sound nor another animation.
	if (std::exchange(celebrating, true)) return;
	the<AudioManager>().playEffect("sounds/ui_equip_rankup.ogg");
	constexpr double longestShow = 3;
	// Messages are paused for at most these three seconds; the end of the light sets the pause to
	// 0.
	Message::getInstance().pause(longestShow);
	auto light = UITools::createAnimate("relife", "relife_", 1, 13,
	                                    {.onEnd =
	                                         [this] {
		                                         // The light is removed and the flag cleared before
		                                         // closing, so the next opening starts without the
		                                         // old light and can order again.
		                                         find("light")->removeChildren();
		                                         celebrating = false;
		                                         Message::getInstance().pause(0);
		                                         onExit();
	                                         }},
	                                    true);
	light->setOpacity(200);
	find("light")->add(light);
}

} // namespace mirevale::turnLife
