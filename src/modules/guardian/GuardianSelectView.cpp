/*
 * Shows guardians or chips as rows under two tabs and turns a tap into what the stored purpose
 * asks for. setInfo has to run before onEnter, because the purpose decides the first tab, the
 * wording of the buttons and where leave goes. Taps that need the server only send a request; the
 * events listened for in the constructor later refill the open tab, close the screen or play the
 * greeting. Choosing a guardian to decompose needs no answer and leaves at once.
 */
#include "modules/guardian/GuardianSelectView.h"

#include "common/Alert.h"
#include "common/AudioManager.h"
#include "common/ColorUtils.h"
#include "common/CustomTabbar.h"
#include "common/Features.h"
#include "common/Message.h"
#include "config/Goods.h"
#include "language/Texts.h"
#include "modules/guardian/GuardianController.h"
#include "modules/guardian/GuardianFigure.h"
#include "modules/guardian/GuardianView.h"

namespace mirevale::guardian {

namespace {
enum Tab { Guardians = 1, Chips };
constexpr size_t rowsPerTick = 2;
} // namespace

GuardianSelectView::GuardianSelectView()
    : ScreenView("guardian/guardianSelect.xml")
    , rows(find<ScrollView>("list"), [this] { return make<GuardianSelectItem>(find("list")); }, {.gap = {0, 8}}) {
	onTap("backBtn", [this] { leave(false); });
	find<CustomTabbar>("tabs")->setCallback([this](int) { showTab(); });
	// Updates are ignored while the screen is hidden or the other tab is open; onEnter and showTab
	// fill the list again from the model anyway.
	listen(GuardianEventType::DEFAULT_UPDATE, [this] {
		if (isShown() && find<CustomTabbar>("tabs")->tabtype() == Guardians) fillGuardians();
	});
	listen(GuardianEventType::SELECT_CHIP_UPDATE, [this] {
		if (isShown() && find<CustomTabbar>("tabs")->tabtype() == Chips) fillChips();
	});
	listen(GuardianEventType::GUARDIAN_CHANGED, [this] {
		if (isShown()) leave(true);
	});
	listen(GuardianEventType::GUARDIAN_COMPOSED, [this](const GuardianVo& made) {
		if (isShown()) greet(made);
	});
}

void GuardianSelectView::setInfo(int newPurpose, bool fromDetail) {
	purpose = newPurpose;
	detailed = fromDetail;
}

void GuardianSelectView::onEnter() {
	ScreenView::onEnter();
	// A greeting that was cut short by leaving the screen would otherwise still lie over the list.
	find("greeting")->removeChildren();
	// Whoever has no guardian yet can only make one.
	auto tabs = find<CustomTabbar>("tabs");
	const bool none = GuardianController::getInstance().model.guardian_list.empty();
	// Changing the index reaches showTab through the tab callback, so it is called directly only
	// when the tab stays as it is.
	if (none && purpose != ToDecompose && tabs->tabtype() != Chips)
		tabs->changeIndex(Chips);
	else
		showTab();
}

void GuardianSelectView::greet(const GuardianVo& made) {
	auto scene = make<Panel>(find("greeting")->size(), ColorUtils::getRgbaColor(11, 190));
	scene->setPosition(find("greeting")->size().width / 2, find("greeting")->size().height / 2);
	auto figure = make<GuardianFigure>();
	figure->setInfo(made);
	figure->setPosition(320, 640);
	figure->setScale(0.3f);
	figure->run(eased(Ease::SineOut, scaleTo(0.4, 1.5f)));
	scene->add(figure);
	// The scene stands for 1.6 seconds, fades for 0.4 and then removes itself; messages are paused
	// for the same 1.6.
	scene->run(sequence(delay(1.6), fadeOut(0.4), removeSelf()));
	find("greeting")->add(scene);
	figure->rejoice();
	Message::getInstance().pause(1.6);
	the<AudioManager>().playEffect("sounds/ui_equip_rankup.ogg");
}

void GuardianSelectView::leave(bool chosen) {
	// The order of these tests matters: decomposing goes back to its own screen whether or not
	// something was chosen, and only then does it count where the player came from.
	if (purpose == ToDecompose) return the<Features>().open("equipFire");
	if (!detailed) return back();
	if (purpose == ToFight && !chosen) return GuardianController::getInstance().onEnter();
	the<Features>().open("pet", purpose);
}

void GuardianSelectView::showTab() {
	int tab = find<CustomTabbar>("tabs")->tabtype();
	setText("title", std::string(GuardianWords.list("title")[tab]));
	find<ScrollView>("list")->scrollToStart();
	tab == Guardians ? fillGuardians() : fillChips();
	// The chips already known are shown first; the fresh ones replace them with
	// SELECT_CHIP_UPDATE.
	if (tab == Chips) GuardianController::getInstance().request58040();
}

void GuardianSelectView::fillGuardians() {
	// Rows are filled from this copy by index, so a change of the model's list in between can't
	// shift them. Each button also keeps its own guardian.
	guardians = GuardianController::getInstance().model.guardian_list;
	find("empty")->setVisible(guardians.empty());
	rows.show(
	    guardians.size(),
	    [this](GuardianSelectItem& row, size_t i) {
		    row.setInfo(guardians[i], purpose == ToDecompose ? "选 择" : "上 阵",
		                [this, guardian = guardians[i]] { choose(guardian); });
	    },
	    rowsPerTick);
}

void GuardianSelectView::fillChips() {
	chips = GuardianController::getInstance().model.chip_list;
	find("empty")->setVisible(false);
	rows.show(
	    chips.size(),
	    [this](GuardianSelectItem& row, size_t i) {
		    row.setInfo(chips[i], [this, chip = chips[i]] { compose(chip); });
	    },
	    rowsPerTick);
}

void GuardianSelectView::choose(const GuardianVo& guardian) {
	auto& controller = GuardianController::getInstance();
	if (purpose == ToFight) return controller.request58003(guardian);
	if (purpose != ToDecompose) return controller.request58002(guardian, purpose);
	fire(GuardianEventType::AFTER_SELETE_DECOMPOSE, guardian);
	leave(true);
}

void GuardianSelectView::compose(const ChipVo& chip) {
	// With 30 of 50 needed chips the player is sent to find more; from 50 on the price is
	// confirmed first.
	if (chip.num < chip.num_need) return the<Features>().open("mazeMap");
	Alert::getInstance().showAlert({.content = formatText(GuardianWords.list("content")[10], chip.num_need, chip.coins,
	                                                      Config::Goods[chip.type_id].goods_name),
	                                .confirm = [chip] { GuardianController::getInstance().request58041(chip); }});
}

} // namespace mirevale::guardian
