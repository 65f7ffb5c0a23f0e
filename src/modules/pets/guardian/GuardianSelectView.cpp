#include "modules/pets/guardian/GuardianSelectView.h"

#include "config/Goods.h"
#include "modules/pets/guardian/GuardianDecompose.h"
#include "modules/pets/guardian/GuardianView.h"
#include "modules/pets/guardian/guardianScreens.h"
#include "modules/pets/pet/offerLack.h"
#include "pieces/GuardianFigure.h"
#include "player/BagUtils.h"
#include "player/GuardianController.h"
#include "player/guardian_lang.h"
#include "ui/AudioManager.h"
#include "ui/ColorUtils.h"
#include "ui/CustomTabbar.h"
#include "ui/Features.h"
#include "ui/tell.h"

namespace mirevale::guardian {

namespace {
enum Tab { Guardians = 1, Chips };
constexpr size_t rowsPerTick = 2;
} // namespace

GuardianSelectView::GuardianSelectView()
    : ScreenView("guardian/guardianSelect.xml")
    , chips(58040, guardian_lang)
    , rows(find<ScrollView>("list"), [this] { return make<GuardianSelectItem>(find("list")); }, {.gap = {0, 8}}) {
	onTap("backBtn", [this] { leave(false); });
	find<CustomTabbar>("tabs")->setCallback([this](int) { showTab(); });
	auto isOpen = [this](Tab tab) {
		return [this, tab] { return isShown() && find<CustomTabbar>("tabs")->tabtype() == tab; };
	};
	keep(the<GuardianController>().guardians.watch(isOpen(Guardians), [this](const auto&) { fillGuardians(); }));
	keep(chips.watch(isOpen(Chips), [this](const auto&) { fillChips(); }));
	keep(the<BagController>().items.watch(isOpen(Chips), [this](const auto&) { fillChips(); }));
}

void GuardianSelectView::setInfo(int newPurpose, bool fromDetail) {
	purpose = newPurpose;
	detailed = fromDetail;
}

void GuardianSelectView::onEnter() {
	ScreenView::onEnter();
	find("greeting")->removeChildren();
	// Whoever has no guardian yet can only make one.
	auto tabs = find<CustomTabbar>("tabs");
	const auto& known = the<GuardianController>().guardians;
	if (known && known->all.empty() && purpose != ToDecompose && tabs->tabtype() != Chips)
		tabs->changeIndex(Chips);
	else
		showTab();
}

void GuardianSelectView::greet(const GuardianVo& made) {
	auto scene = make<Panel>(find("greeting")->size(), ColorUtils::getRgbaColor(Palette::Night, 190));
	scene->setPosition(find("greeting")->size().width / 2, find("greeting")->size().height / 2);
	auto figure = make<GuardianFigure>();
	figure->setInfo(made);
	figure->setPosition(320, 640);
	figure->setScale(0.3f);
	figure->run(eased(Ease::SineOut, scaleTo(0.4, 1.5f)));
	scene->add(figure);
	scene->run(sequence(delay(1.6), fadeOut(0.4), removeSelf()));
	find("greeting")->add(scene);
	figure->rejoice();
	the<Message>().pause(1.6);
	the<AudioManager>().playEffect("sounds/ui_equip_rankup.ogg");
}

void GuardianSelectView::leave(bool chosen) {
	if (purpose == ToDecompose) return the<Features>().open("furnace");
	if (!detailed) return back();
	if (purpose == ToFight && !chosen) return showFighting();
	the<Features>().open("pet", purpose);
}

void GuardianSelectView::showTab() {
	int tab = find<CustomTabbar>("tabs")->tabtype();
	setText("title", std::string(guardian_lang.list("title")[tab]));
	find<ScrollView>("list")->scrollToStart();
	tab == Guardians ? fillGuardians() : fillChips();
	if (tab != Chips) return;
	chips.ask();
	the<BagController>().items.ask();
}

void GuardianSelectView::fillGuardians() {
	const auto& known = the<GuardianController>().guardians;
	guardians = known.orEmpty().all;
	find("nobody")->setVisible(known && guardians.empty());
	rows.show(
	    guardians.size(),
	    [this](GuardianSelectItem& row, size_t i) {
		    row.setInfo(guardians[i], purpose == ToDecompose ? "选 择" : "上 阵",
		                [this, guardian = guardians[i]] { choose(guardian); });
	    },
	    rowsPerTick);
}

void GuardianSelectView::fillChips() {
	find("nobody")->setVisible(false);
	auto all = chips.orEmpty();
	for (ChipVo& chip : all)
		chip.num = std::max(chip.num, static_cast<int>(BagUtils::getBagGoodsNumByTypeId(chip.chip_id)));
	rows.show(
	    all.size(),
	    [this, all](GuardianSelectItem& row, size_t i) {
		    row.setInfo(all[i], [this, chip = all[i]] { compose(chip); });
	    },
	    rowsPerTick);
}

void GuardianSelectView::choose(const GuardianVo& guardian) {
	auto& controller = the<GuardianController>();
	auto done = [this] { leave(true); };
	if (purpose == ToFight) return controller.fight(guardian.key, done);
	if (purpose != ToDecompose) return controller.protect(guardian.key, purpose, done);
	the<GuardianDecompose>().choose(guardian.key);
	leave(true);
}

void GuardianSelectView::compose(const ChipVo& chip) {
	if (chip.num < chip.num_need) return the<Features>().open(pet::wayTo(chip.chip_id).feature);
	auto price = [type = chip.chip_id](const std::vector<ChipVo>& all) {
		const auto now = std::ranges::find(all, type, &ChipVo::chip_id);
		return Price(now == all.end() ? 0 : now->coins, Money::Kind::Coins);
	};
	auto question = [chip](const auto&) {
		return AlertRequest{.content = formatText(guardian_lang.list("content")[10], chip.num_need, chip.coins,
		                                          Config::Goods[chip.type_id].goods_name)};
	};
	chips.order({.message = MessageWriter(58041).write<"i">(chip.chip_id),
	             .price = price,
	             .question = question,
	             .done = [this](MessageReader& answer, bool here) {
		             constexpr float large = 36;
		             const auto made = answer.read<GuardianVo>();
		             tell({MessageRow{formatText(guardian_lang.list("content")[11], made.name),
		                              ColorUtils::getRgbaColor(made.color), large}});
		             the<GuardianController>().guardians.ask();
		             if (here) greet(made);
	             }});
}

} // namespace mirevale::guardian
