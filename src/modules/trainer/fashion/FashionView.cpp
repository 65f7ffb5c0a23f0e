#include "modules/trainer/fashion/FashionView.h"

#include "modules/trainer/fashion/FashionController.h"
#include "modules/trainer/fashion/fashion_lang.h"
#include "modules/trainer/fashion/showStars.h"
#include "pieces/PetFigure.h"
#include "player/BagController.h"
#include "player/FashionUtils.h"
#include "player/PetController.h"
#include "player/PetEvents.h"
#include "player/RoleController.h"
#include "ui/AudioManager.h"
#include "ui/CustomTabbar.h"
#include "ui/PowerCounter.h"
#include "ui/sparkBurst.h"
#include "ui/tell.h"

namespace mirevale::fashion {

FashionView::FashionView()
    : ScreenView("fashion/fashionView.xml", {.tab = 3})
    , costumes(61501, fashion_lang)
    , strengths(
          61505, [this](MessageWriter& message) { message.write<"c">(chosen); }, fashion_lang)
    , starSteps(
          61506, [this](MessageWriter& message) { message.write<"c">(chosen); }, fashion_lang)
    , suits(61504, fashion_lang)
    , cells(find<ScrollView>("list"), [] { return make<FashionItem>(); })
    , wearing(find("nodeFashion"), [this] { wear(); })
    , strengthening(find("nodeStrengthen"))
    , codex(find("nodeCodex"), find<ScrollView>("suits")) {
	constexpr int notYet = 1;
	onTap("skillBtn", [] { refuse(fashion_lang.list("content")[notYet]); });
	onTap("strengthenBtn", [this] { improve(strengths, 61503, "sounds/equip.ogg"); });
	onTap("upstarBtn", [this] { improve(starSteps, 61507, "sounds/ui_equip_rankup.ogg"); });
	find<CustomTabbar>("tabs")->setCallback([this](int tab) { switchTab(tab); });
	find<CustomTabbar>("tabs")->tellAgain();

	shows(costumes, [this](const auto& now) { showCostumes(now); });
	auto follow = [this](auto& known, Tab tab, auto show) {
		keep(known.watch([this, tab] { return isShown() && currTab == tab; }, show));
	};
	follow(strengths, Strengthen, [this](const StrengthenVo& next) { showStrength(next); });
	follow(starSteps, Upstar, [this](const UpstarVo& next) {
		showStars(*find("nodeUpstar"), next);
		find("nodeUpstar")->setVisible(true);
		if (next.result != success && !next.isFull() && !next.isUnabled()) starSteps.refuse(next.result);
	});
	// What the steps take is shown beside what there is of it.
	shows(the<BagController>().items, [this](const BagModel&) {
		if (strengths) strengthening.setInfo(*strengths);
		if (starSteps) showStars(*find("nodeUpstar"), *starSteps);
	});
	follow(suits, Codex, [this](const CodexVo& now) { codex.setInfo(now); });
	listen(GlobalEventType::PET_LIST_NEW, [this] {
		if (isShown()) showPower();
	});
}

void FashionView::onEnter() {
	// It begins with what the trainer wears, once that is known.
	choose(none);
	ScreenView::onEnter();
	showPower();
}

void FashionView::showCostumes(std::vector<FashionVo> now) {
	std::ranges::stable_sort(now, {}, [](const FashionVo& each) { return each.on ? 0 : each.isAtHand() ? 1 : 2; });
	info = std::move(now);
	auto list = find<ScrollView>("list");
	cells.show(info.size(), [&](FashionItem& cell, size_t i) {
		cell.setFashionInfo(info[i]);
		UITools::initListTap(cell.shared_from_this(), list, [this, type = info[i].type] { itemClick(type); });
	});
	choose(costume() || info.empty() ? chosen : info.front().type);
	if (currTab != Wear) switchTab(currTab);
}

void FashionView::wear() {
	if (!costume()) return;
	if (const auto* item = costume()->owned ? nullptr : FashionUtils::packed(chosen)) the<BagController>().use(*item);
	costumes.order(
	    {.message = MessageWriter(61502).write<"c">(costume()->type), .done = [this](MessageReader&, bool here) {
		     tell(fashion_lang.result(success));
		     if (here) celebrate("sounds/ui_card_get.ogg");
	     }});
}

template <class Step>
void FashionView::improve(Known<Step>& step, int message, const char* sound) {
	if (!costume()) return;
	step.order({.message = MessageWriter(message).write<"c">(costume()->type),
	            .price = [](const Step& now) { return Price(now.coins_need, Money::Kind::Coins); },
	            .done = [this, sound](MessageReader&,
	                                  bool here) { here ? celebrate(sound) : tell(fashion_lang.result(success)); }});
}

void FashionView::showStrength(const StrengthenVo& next) {
	strengthening.setInfo(next);
	find("nodeStrengthen")->setVisible(true);
	const auto before = std::exchange(shownStrength, next.pre_lv);
	if (before && *before < next.pre_lv) showRise();
	if (next.result != success && !next.isFull()) strengths.refuse(next.result);
}

void FashionView::showPower() { find<PowerCounter>("total")->show(the<PetController>().teamPower()); }

const FashionVo* FashionView::costume() const {
	const auto found = std::ranges::find(info, chosen, &FashionVo::type);
	return found == info.end() ? nullptr : &*found;
}

void FashionView::switchTab(int tab) {
	constexpr int strengthenFirst = 2, upstarFirst = 5;
	if (!costume() && (tab == Strengthen || tab == Upstar)) {
		refuse(fashion_lang.list("content")[tab == Strengthen ? strengthenFirst : upstarFirst]);
		tab = Wear;
	}
	currTab = tab;
	if (tab == Wear) costumes.ask();
	if (tab == Strengthen) strengths.ask();
	if (tab == Upstar) starSteps.ask();
	if (tab == Codex) suits.ask();

	find<CustomTabbar>("tabs")->changeState(tab);
	find("stage")->setVisible(tab != Codex);
	find("suits")->setVisible(tab == Codex);
	find("nodeFashion")->setVisible(tab == Wear && costume());
	// What isn't known yet shows no numbers.
	find("nodeStrengthen")->setVisible(tab == Strengthen && strengths);
	find("nodeUpstar")->setVisible(tab == Upstar && starSteps);
	find("nodeCodex")->setVisible(tab == Codex);
}

void FashionView::itemClick(int type) {
	const auto tapped = std::ranges::find(info, type, &FashionVo::type);
	if (tapped == info.end()) return;
	// Costumes can be tried on before they are owned, but nothing else.
	constexpr int notOwned = 3;
	if (!tapped->owned && currTab != Wear) return refuse(fashion_lang.result(notOwned));
	choose(type);
	if (currTab != Wear) switchTab(currTab);
}

void FashionView::choose(int type) {
	const bool isOther = std::exchange(chosen, type) != type;
	const auto* now = costume();
	auto figure = find<PetFigure>("figure");
	figure->setVisible(now);
	find("name")->setVisible(now);
	find("nodeFashion")->setVisible(now && currTab == Wear);
	for (size_t i = 0; i < info.size(); ++i) {
		auto* cell = cells.row(i);
		if (!cell) continue;
		cell->setSelect(&info[i] == now);
		if (isOther && &info[i] == now) find<ScrollView>("list")->reveal(*cell, 0.2);
	}
	if (!now) return;
	wearing.setInfo(*now);
	if (!isOther) return;
	const auto* role = mainRole();
	// Trainers are tall by themselves.
	const float size = type > 1 ? 1.15f : 1;
	figure->setPicture(FashionUtils::getHeadByType(type, role ? role->job : 1), FashionUtils::getElement(type),
	                   FashionUtils::getScale(type) * size);
	figure->hop();
	setText("name", now->name.empty() ? FashionUtils::nameOf(type) : now->name);
	shownStrength.reset();
}

void FashionView::celebrate(const char* sound) {
	the<AudioManager>().playEffect(sound);
	find<PetFigure>("figure")->hop();
	find("sparks")->add(sparkBurst());
}

void FashionView::showRise() {
	auto flash = find("flash");
	flash->removeChildren();
	auto light = UITools::createAnimate("levelUp", "levelUp_", 1, 10,
	                                    {.onEnd = [flash = flash.get()] { flash->removeChildren(); }});
	light->setScale(1.8f);
	flash->add(light);
}

} // namespace mirevale::fashion
