/*
 * Keeps one chosen costume and shows it through four tabs. The list event fills info and the rows
 * and chooses the first costume; switchCurrItem draws the choice, and switchTab asks the server
 * for what the open tab needs. Answers come back as events, and those on strength and stars are
 * dropped when they tell of a costume that is no longer chosen.
 */
#include "modules/fashion/FashionView.h"

#include "common/AudioManager.h"
#include "common/CustomTabbar.h"
#include "common/PowerCounter.h"
#include "common/sparkBurst.h"
#include "common/tell.h"
#include "language/Texts.h"
#include "modules/fashion/FashionController.h"
#include "modules/fashion/FashionEvents.h"
#include "modules/fashion/FashionUtils.h"
#include "modules/pet/PetEvents.h"
#include "modules/pet/PetFigure.h"
#include "modules/pet/PetUtils.h"
#include "modules/role/RoleController.h"

namespace mirevale::fashion {

namespace {} // namespace

FashionView::FashionView()
    : ScreenView("fashion/fashionView.xml", {.tab = 3})
    , cells(find<ScrollView>("list"), [] { return make<FashionItem>(); })
    , wearing(find("nodeFashion"))
    , strengthening(find("nodeStrengthen"))
    , stars(find("nodeUpstar"))
    , codex(find("nodeCodex"), find<ScrollView>("suits")) {
	constexpr int notYet = 1;
	onTap("skillBtn", [] { refuse(FashionWords.list("content")[notYet]); });
	find<CustomTabbar>("tabs")->setCallback([this](int tab) { switchTab(tab); });

	using namespace FashionEventType;
	listen(UPDATE_MAIN_BASE, [this](const std::vector<FashionVo>& list) {
		info = list;
		setScroll(info);
		// The old number belongs to the former list. At 0, switchCurrItem has no former row to
		// unmark and starts afresh.
		currItem = 0;
		switchCurrItem(info.empty() ? 0 : 1);
		// The open tab needs its data again for the newly chosen costume. Wear is left out because
		// switchTab would ask for the list once more, and each answer would lead to another
		// request.
		if (isShown() && currTab != Wear) switchTab(currTab);
	});
	listen(UPDATE_STRENGTHEN, [this](const StrengthenVo& next) {
		if (!costume() || costume()->type != next.type) return;
		strengthening.setInfo(next);
		// The exchange runs for hidden screens too, so the next answer is compared with the latest
		// level. After {3, 4}, an answer for type 3 at level 5 is a rise; one for type 2 at level
		// 7 is just another costume.
		const auto [type, level] = std::exchange(shownStrength, {next.type, next.pre_lv});
		if (isShown() && type == next.type && level < next.pre_lv) showRise();
	});
	listen(UPDATE_UPSTAR, [this](const UpstarVo& next) {
		if (costume() && costume()->type == next.type) stars.setInfo(next);
	});
	listen(UPDATE_CODEX, [this](const CodexVo& suits) { codex.setInfo(suits); });
	listen(GlobalEventType::PET_LIST_NEW, [this] {
		if (isShown()) showPower();
	});
	listen(CHANGED_CLOTHES, [this] {
		if (isShown()) celebrate("sounds/ui_card_get.ogg");
	});
	listen(IMPROVED, [this](int) {
		if (isShown()) celebrate(currTab == Upstar ? "sounds/ui_equip_rankup.ogg" : "sounds/equip.ogg");
	});
}

void FashionView::onEnter() {
	ScreenView::onEnter();
	// The list of costumes brings what the other tabs show.
	FashionController::getInstance().request61501();
	// Redraws the choice from the list already held while the new one is under way.
	switchCurrItem(currItem);
	showPower();
}

void FashionView::showPower() { find<PowerCounter>("total")->show(pet::PetUtils::getFightTotal()); }

const FashionVo* FashionView::costume() const {
	// Numbers count from 1, so 1 gives info[0], while 0 or a number past the end gives null. The
	// pointer leads into info and must not be kept when a new list replaces it.
	return currItem >= 1 && currItem <= std::ssize(info) ? &info[static_cast<size_t>(currItem - 1)] : nullptr;
}

void FashionView::switchTab(int tab) {
	constexpr int strengthenFirst = 2, upstarFirst = 5;
	// These tabs ask by the costume's type. Falling back to Wear before anything else is set keeps
	// the requests at the end from reading through a null costume().
	if (!costume() && (tab == Strengthen || tab == Upstar)) {
		refuse(FashionWords.list("content")[tab == Strengthen ? strengthenFirst : upstarFirst]);
		tab = Wear;
	}
	currTab = tab;
	find<CustomTabbar>("tabs")->changeState(tab);
	find("stage")->setVisible(tab != Codex);
	find("suits")->setVisible(tab == Codex);
	find("nodeFashion")->setVisible(tab == Wear && costume());
	find("nodeStrengthen")->setVisible(tab == Strengthen);
	find("nodeUpstar")->setVisible(tab == Upstar);
	find("nodeCodex")->setVisible(tab == Codex);

	auto& controller = FashionController::getInstance();
	if (tab == Wear) controller.request61501();
	if (tab == Strengthen) controller.request61505(costume()->type);
	if (tab == Upstar) controller.request61506(costume()->type);
	if (tab == Codex) controller.request61504();
}

void FashionView::setScroll(const std::vector<FashionVo>& list) {
	auto view = find<ScrollView>("list");
	cells.show(list.size(), [&](FashionItem& cell, size_t i) {
		cell.setFashionInfo(list[i]);
		cell.setSelect(false);
		// The index is captured by value, one for each row, and raised by 1 because itemClick
		// counts from 1.
		UITools::initListTap(cell.shared_from_this(), view, [this, i] { itemClick(static_cast<int>(i) + 1); });
	});
}

void FashionView::itemClick(int item) {
	if (item > std::ssize(info)) return;
	// Costumes can be tried on before they are owned, but nothing else.
	constexpr int notOwned = 3;
	if (!info[static_cast<size_t>(item - 1)].owned && currTab != Wear) return refuse(FashionWords.result(notOwned));
	switchCurrItem(item);
	// switchCurrItem only draws the costume; the strength or star data of the new choice has to be
	// asked for by opening the tab again.
	if (currTab != Wear) switchTab(currTab);
}

void FashionView::switchCurrItem(int item) {
	// This has to come before currItem changes, since the old number tells which row to unmark.
	if (auto* former = currItem > 0 ? cells.row(static_cast<size_t>(currItem - 1)) : nullptr) former->setSelect(false);
	currItem = item;
	const auto* chosen = costume();
	auto figure = find<pet::PetFigure>("figure");
	figure->setVisible(chosen);
	find("name")->setVisible(chosen);
	find("nodeFashion")->setVisible(chosen && currTab == Wear);
	// Without a choice the figure, the name and the wear tab's part are hidden by now, and the
	// rest would read through null.
	if (!chosen) return;
	if (auto* cell = cells.row(static_cast<size_t>(item - 1))) {
		cell->setSelect(true);
		find<ScrollView>("list")->reveal(*cell, 0.2);
	}
	const auto* role = role::mainRole();
	// Trainers are tall by themselves.
	const float size = chosen->type > 1 ? 1.15f : 1;
	// The own look, type 1, is drawn at 0.4 * 1; a costume with a goods row at 1 * 1.15. Without a
	// main role, job 1 stands in.
	figure->setPicture(FashionUtils::getHeadByType(chosen->type, role ? role->job : 1),
	                   FashionUtils::getElement(chosen->type), FashionUtils::getScale(chosen->type) * size);
	figure->hop();
	setText("name", chosen->name);
	wearing.setInfo(*chosen);
	strengthening.expect(chosen->type);
	// A different type switches the star button off until its price arrives; choosing the same
	// costume again leaves it working.
	stars.expect(chosen->type);
}

void FashionView::celebrate(const char* sound) {
	the<AudioManager>().playEffect(sound);
	find<pet::PetFigure>("figure")->hop();
	find("sparks")->add(sparkBurst());
}

void FashionView::showRise() {
	auto flash = find("flash");
	// Drops a light that is still playing, so that two quick rises don't lie over each other.
	flash->removeChildren();
	// The callback takes a plain pointer: flash holds the light, and a Ref back to flash would
	// make the two keep each other alive.
	auto light = UITools::createAnimate("levelUp", "levelUp_", 1, 10,
	                                    {.onEnd = [flash = flash.get()] { flash->removeChildren(); }});
	light->setScale(1.8f);
	flash->add(light);
}

} // namespace mirevale::fashion
