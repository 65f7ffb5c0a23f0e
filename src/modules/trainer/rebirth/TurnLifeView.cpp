#include "modules/trainer/rebirth/TurnLifeView.h"

#include "engine/scene/Picture.h"
#include "modules/battle/campaign/CopyController.h"
#include "modules/trainer/rebirth/rebirth_lang.h"
#include "player/PetController.h"
#include "player/RoleController.h"
#include "player/RoleEvents.h"
#include "player/levels.h"
#include "player/other_lang.h"
#include "player/ownCoins.h"
#include "ui/Alert.h"
#include "ui/AudioManager.h"
#include "ui/Message.h"
#include "ui/showCost.h"
#include "ui/tell.h"

namespace mirevale::rebirth {

namespace {

/// What a rebirth adds to strength, agility, spirit and constitution, by the trainer's job.
constexpr int bonuses[][4] = {{300, 100, 100, 200}, {100, 300, 100, 200}, {100, 100, 300, 200}};
/// Coins for the first rebirth and those after it.
constexpr int costs[] = {5'000'000, 30'000'000, 80'000'000};

int costOf(const RoleVo& role) { return role.turn >= 0 && role.turn < std::ssize(costs) ? costs[role.turn] : 0; }

} // namespace

TurnLifeView::TurnLifeView()
    : PopupView("rebirth/turnLife.xml") {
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
	const auto* role = mainRole();
	if (!role) return;
	int job = std::clamp(role->job, 1, 3);
	find<Picture>("role")->setPath(fmt::format("role/role{}.png", job));
	costNum = costOf(*role);
	constexpr int mostReached = 4;
	showCost(*find<Label>(82),
	         costNum ? formatText(other_lang["otherContent5"], costNum) : std::string(rebirth_lang.result(mostReached)),
	         ownCoins() >= costNum, Palette::Gold);
	find("Button_2")->setVisible(costNum);
	// After the last one stands what all of them have brought.
	const int times = costNum || celebrating ? 1 : role->turn;
	constexpr int firstBonus = 39;
	for (int i = 0; i < 4; ++i)
		find<Label>(firstBonus + i)
		    ->setText(formatText(other_lang.list("otherContent4")[i + 1], bonuses[job - 1][i] * times));
}

void TurnLifeView::ask() {
	if (celebrating) return;
	if (!mayOpen("rebirth.button")) return;
	the<RoleController>().record.order(
	    {.message = MessageWriter(32000),
	     .price = [](const RoleVo& now) { return Price(costOf(now), Money::Kind::Coins); },
	     .question =
	         [](const RoleVo& now) {
		         return AlertRequest{.content = formatText(rebirth_lang["content1"], costOf(now))};
	         },
	     .done = [this] { reborn(); },
	     .refused = [](int code) { refuse(rebirth_lang.result(code)); }});
}

void TurnLifeView::reborn() {
	tell(rebirth_lang.result(1));
	the<campaign::CopyController>().campaign.ask();
	if (isShown()) celebrate();
}

void TurnLifeView::celebrate() {
	if (std::exchange(celebrating, true)) return;
	the<AudioManager>().playEffect("sounds/ui_equip_rankup.ogg");
	constexpr double longestShow = 3;
	the<Message>().pause(longestShow);
	auto light = UITools::createAnimate("relife", "relife_", 1, 13,
	                                    {.onEnd =
	                                         [this] {
		                                         find("light")->removeChildren();
		                                         celebrating = false;
		                                         the<Message>().pause(0);
		                                         onExit();
	                                         }},
	                                    true);
	light->setOpacity(200);
	find("light")->add(light);
}

} // namespace mirevale::rebirth
