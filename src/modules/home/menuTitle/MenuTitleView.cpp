#include "modules/home/menuTitle/MenuTitleView.h"

#include "config/Scene.h"
#include "core/utils.h"
#include "engine/scene/Label.h"
#include "engine/ui/LoadingBar.h"
#include "modules/battle/campaign/CopyEvents.h"
#include "modules/battle/fight/FightEvents.h"
#include "player/FashionUtils.h"
#include "player/PetController.h"
#include "player/PetEvents.h"
#include "player/RoleController.h"
#include "player/RoleEvents.h"
#include "player/other_lang.h"
#include "ui/ColorUtils.h"
#include "ui/Features.h"
#include "ui/Money.h"

#include <fmt/format.h>

namespace mirevale::menuTitle {

MenuTitleView::MenuTitleView()
    : BaseView("menuTitle/menuTitle.xml") {
	addToMenuGroup(root);
	for (auto [button, feature, place] : {std::tuple{"btn_recharge", "recharge", 0},
	                                      {"btn_recharge_coin", "shop", 3},
	                                      {"btn_vip", "recharge", 2},
	                                      {"btn_level", "figure", 0},
	                                      {"btn_fight", "fight", 0}})
		onTap(button, [=] { the<Features>().open(feature, place); });

	if (const auto* role = mainRole()) setText("Text_map", Config::Scene[role->scene_id].name);
	listen(SCREEN_CHANGED,
	       [this](const ScreenView* screen) { follow(screen ? screen->screenFrame.bar : ScreenFrame::None); });
	listen(GlobalEventType::FIGURE_UPDATE, [this] { refresh(); });
	listen(GlobalEventType::PET_LIST_NEW, [this] { refresh(); });
	listen(GlobalEventType::COPY_NAME, [this](int map) { setText("Text_map", Config::Scene[map].name); });
	listen(GlobalEventType::COIN_AND_GOLD_UPDATE, [this] { showMoney(); });
	listen(GlobalEventType::GET_REWARD, [this](int exp, int money) {
		// Elsewhere they would cover the title of the screen after every battle.
		if (!find("Panel_2")->visible()) return;
		if (exp > 0) showReward(fmt::format("获得经验 ＋ {}", exp));
		if (money > 0) root->after(0.3, [this, money] { showReward(fmt::format("获得金币 ＋ {}", money)); });
	});
	listen(GlobalEventType::COPY_RATE, [this](int rate) { setText("Text_wins", fmt::format("{}%", rate)); });
}

void MenuTitleView::follow(ScreenFrame::Bar bar) {
	root->setVisible(bar != ScreenFrame::None);
	const bool full = bar == ScreenFrame::Full;
	find("Panel_2")->setVisible(full);
	auto glow = find("glow");
	glow->stopActions();
	glow->setOpacity(0);
	if (full) glow->run(forever(sequence(fadeIn(0.2), delay(1), fadeOut(0.5), delay(1.9))));
	refresh();
}

void MenuTitleView::refresh() {
	const auto* role = mainRole();
	if (!role || !isShown()) return;
	setText("Text_name", role->name);
	FashionUtils::showInRing(*find<Picture>("head"), role->fashion_type, role->job);
	find<Picture>("Sprite_vip")->setPath(fmt::format("icon/vip/vip{}.png", role->vip_level));
	setText("Text_level", fmt::format("Lv.{}", role->turn_lv));
	const auto& pets = the<PetController>();
	setText("Text_power", pets.pets ? shortAmount(pets.teamPower(), 100'000'000) : "—");
	setText("Text_exp", fmt::format("{}/{}", role->current_exp, role->max_exp));
	find<LoadingBar>("LoadingBar")->setPercent(percentOf(role->current_exp, role->max_exp));
	showMoney();
}

void MenuTitleView::showMoney() {
	const auto* role = mainRole();
	if (!role) return;
	auto show = [this](const char* name, int64_t& shown, int64_t amount, int64_t limit) {
		if (amount == shown) return;
		auto money = find<Money>(name);
		money->setText(shortAmount(amount, limit));
		if (std::exchange(shown, amount) >= 0) money->flash();
	};
	show("Text_coin", coins, role->coins, 100'000'000);
	show("Text_diamond", diamonds, role->golds, 10'000'000);
}

void MenuTitleView::showReward(std::string text) {
	auto line = make<Label>(std::move(text), 28.f, ColorUtils::getRgbaColor(Palette::Green));
	line->setBold(true);
	line->setOutline(2, ColorUtils::getRgbaColor(Palette::Black, 135));
	line->setPosition(320, 980);
	line->run(together(moveTo(1, {320, 1080}), sequence(delay(0.7), fadeOut(0.3), removeSelf())));
	root->add(line, 3);
}

std::string shortAmount(int64_t amount, int64_t limit) {
	if (amount < limit) return std::to_string(amount);
	return std::to_string(amount / 10'000) + std::string(other_lang["mainViewContent1"]);
}

} // namespace mirevale::menuTitle
