/*
 * Lets the player hand over all voyages left today, with one kind of ship and one grade. The
 * ticked box sets kind and shipGrades holds the grade; each change runs refresh, which draws
 * everything from these two and the controller's state. Once the voyages are entrusted, the
 * model's choice replaces the player's and the controls are locked. start checks voyages and
 * diamonds before it sends the request.
 */
#include "modules/escortGoods/TrustshipView.h"

#include "common/tell.h"
#include "modules/escortGoods/EscortEvents.h"
#include "modules/escortGoods/EscortGoodsController.h"
#include "modules/role/RoleController.h"

namespace mirevale::escortGoods {

TrustshipView::TrustshipView()
    : PopupView("escort/trustshipView.xml")
    , shipGrades(find<ShipGrades>("grades")) {
	onTap("startBtn", [this] { start(); });
	// One of the two stays ticked.
	find<CheckBox>("goldsChk")->onChange([this](bool) { choose(GoldShip); });
	// The new tick state is ignored: tapping the ticked box sets the same kind again, and refresh
	// puts the tick back.
	find<CheckBox>("energyChk")->onChange([this](bool) { choose(EnergyShip); });
	shipGrades->onChoose([this] { refresh(); });
	listen(ESCORT_STATE, [this] {
		if (isShown()) refresh();
	});
}

void TrustshipView::onEnter() {
	PopupView::onEnter();
	kind = GoldShip;
	shipGrades->choose(1);
	refresh();
}

void TrustshipView::choose(int newKind) {
	kind = newKind;
	refresh();
}

// The price of one voyage times the voyages left: at 20 diamonds and 3 voyages, 60. Grades count
// from 1 and costs from 0. Without a state it is 0.
int TrustshipView::total() const {
	const auto& state = the<EscortGoodsController>().model.state;
	return state ? state->costs[static_cast<size_t>(shipGrades->chosen() - 1)] * state->escortTimes : 0;
}

void TrustshipView::refresh() {
	const auto& model = the<EscortGoodsController>().model;
	if (!model.state) return;
	const bool trusted = model.state->trusted;
	// This must come before the drawing below, which reads kind and grade.
	if (trusted) {
		kind = model.trust.kind;
		shipGrades->choose(model.trust.grade);
	}
	shipGrades->show(kind, *model.state);
	shipGrades->setOpen(!trusted);
	find<CheckBox>("goldsChk")->setChecked(kind == GoldShip);
	find<CheckBox>("energyChk")->setChecked(kind != GoldShip);
	for (const char* box : {"goldsChk", "energyChk"}) find(box)->setTouchable(!trusted);
	setText("lefttimesTxt", std::to_string(model.state->escortTimes));
	setText("totalcostTxt", std::to_string(total()));
	find("offer")->setVisible(!trusted);
	find("trusting")->setVisible(trusted);
	setText("trustingTxt", fmt::format("托管剩余次数：{}", model.trust.times));
}

void TrustshipView::start() {
	auto& escort = the<EscortGoodsController>();
	if (!escort.model.state) return;
	onExit();
	if (escort.model.state->escortTimes <= 0) return tell(EscortGoodsLang.list("txt")[1]);
	// The diamonds must cover every voyage left, not just the first; a free grade totals 0 and
	// needs none.
	if (role::mainRole()->golds < total()) return UITools::showLeader(UITools::Diamonds);
	escort.request62007(kind, shipGrades->chosen());
}

} // namespace mirevale::escortGoods
