#include "modules/social/treasureShips/TrustshipView.h"

#include "modules/social/treasureShips/EscortGoodsController.h"
#include "ui/showCost.h"
#include "ui/tell.h"

namespace mirevale::treasureShips {

TrustshipView::TrustshipView()
    : PopupView("treasureShips/trustshipView.xml")
    , shipGrades(find<ShipGrades>("grades")) {
	onTap("startBtn", [this] { start(); });
	// One of the two stays ticked.
	find<CheckBox>("goldsChk")->onChange([this](bool) { choose(GoldShip); });
	find<CheckBox>("energyChk")->onChange([this](bool) { choose(EnergyShip); });
	shipGrades->onChoose([this] { refresh(); });
	auto& escort = the<EscortGoodsController>();
	shows(escort.state, [this](const SeaVo&) { refresh(); });
	keep(escort.trust.watch([this] { return isShown(); }, [this](const Trusteeship&) { refresh(); }));
}

void TrustshipView::onEnter() {
	kind = GoldShip;
	shipGrades->choose(1);
	PopupView::onEnter();
}

void TrustshipView::choose(int newKind) {
	kind = newKind;
	refresh();
}

void TrustshipView::refresh() {
	const auto& escort = the<EscortGoodsController>();
	if (!escort.state) return;
	const auto& state = *escort.state;
	const auto trust = escort.trust.orEmpty();
	const bool trusted = state.trusted;
	if (trusted) {
		kind = trust.kind;
		shipGrades->choose(trust.grade);
	}
	shipGrades->show(kind, state);
	shipGrades->setOpen(!trusted);
	find<CheckBox>("goldsChk")->setChecked(kind == GoldShip);
	find<CheckBox>("energyChk")->setChecked(kind != GoldShip);
	for (const char* box : {"goldsChk", "energyChk"}) find(box)->setTouchable(!trusted);
	setText("lefttimesTxt", std::to_string(state.escortTimes));
	const Price total = state.priceOfAll(shipGrades->chosen());
	showCost(*find<Label>("totalcostTxt"), std::to_string(total.amount()), total.isOwned());
	find("offer")->setVisible(!trusted);
	find("trusting")->setVisible(trusted);
	setText("trustingTxt", escort.trust ? fmt::format("托管剩余次数：{}", trust.times) : "");
}

void TrustshipView::start() {
	auto& state = the<EscortGoodsController>().state;
	if (!state) return;
	const int grade = shipGrades->chosen();
	onExit();
	if (state->escortTimes <= 0) return refuse(treasureShips_lang.list("txt")[1]);
	if (!state->priceOfAll(grade).isOwned()) return UITools::showLeader(UITools::Diamonds);
	state.order({.message = MessageWriter(62007).write<"cc">(kind, grade),
	             .price = [grade](const SeaVo& now) { return now.priceOfAll(grade); }});
}

} // namespace mirevale::treasureShips
