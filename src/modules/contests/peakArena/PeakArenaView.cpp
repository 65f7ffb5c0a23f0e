#include "modules/contests/peakArena/PeakArenaView.h"

#include "core/utils.h"
#include "engine/base/Clock.h"
#include "engine/ui/Panel.h"
#include "modules/contests/peakArena/PeakArenaController.h"
#include "modules/contests/peakArena/PeakArenaRank.h"
#include "modules/contests/peakArena/PeakArenaResultFightView.h"
#include "modules/contests/peakArena/peakArena_lang.h"
#include "player/FashionUtils.h"
#include "player/RoleController.h"
#include "ui/AudioManager.h"
#include "ui/lightBurst.h"
#include "ui/runTo.h"
#include "ui/tell.h"

namespace mirevale::peakArena {

PeakArenaView::PeakArenaView()
    : ScreenView("peakArena/peakArenaView.xml")
    , rows(find<ScrollView>("scrollView"),
           [list = find("scrollView").get()] { return make<PeakArenaItem>(list->shared_from_this()); },
           {.gap = {0, 6}}) {
	onTap("refreshBtn", [this] { refresh(); });
	onTap("rankBtn", [] { open<PeakArenaRank>(); });
	onTap("viewLogBtn", [] { open<PeakArenaResultFightView>(); });
	find("known")->setVisible(false);
	keep(the<PeakArenaController>().floor.watch([this] { return isShown(); },
	                                            [this](const TowerFloor& now) { show(now); }));
}

void PeakArenaView::onEnter() {
	ScreenView::onEnter();
	// The tower may have closed during the battle from which the player returns.
	root->after(0.02, [] {
		if (!the<PeakArenaController>().isOpened) the<PeakArenaController>().close();
	});
	if (const auto* role = mainRole())
		FashionUtils::showInRing(*find<Picture>("jobIcon"), role->fashion_type, role->job);
	renew();
}

void PeakArenaView::renew() {
	isWanted = true;
	the<PeakArenaController>().floor.ask();
}

void PeakArenaView::refresh() {
	constexpr double pause = 2;
	const double now = the<Clock>().steady();
	if (refreshed && now <= *refreshed + pause) return refuse(peakArena_lang.list("content")[27]);
	refreshed = now;
	renew();
}

void PeakArenaView::show(const TowerFloor& now) {
	const auto words = peakArena_lang.list("content");
	const auto numeral = numeralOf(now.floor);
	find("known")->setVisible(true);
	setText("floor", numeral.empty() ? "" : formatText(words[0], numeral));
	constexpr Color lit{253, 255, 117}, dark{155, 225, 255, 50};
	for (int floor = 1; floor <= floors; ++floor)
		find<Panel>(fmt::format("floor{}", floor))->setColor(floor <= now.floor ? lit : dark);
	setText("scoreLbl", formatText(words[8], now.score));
	if (seenFloor > 0 && now.score > seenScore) tell(fmt::format("积分 +{}", now.score - seenScore));
	seenScore = now.score;
	setText("nextScoreLbl", now.floor < floors ? formatText(words[9], now.nextScore) : "已经站在塔顶");
	runTo(*find<LoadingBar>("way"), now.floor < floors ? percentOf(now.score, now.nextScore) : 100);
	if (std::exchange(isWanted, false) || now.floor != seenFloor)
		rows.show(now.players.size(), [&](PeakArenaItem& row, size_t i) { row.updateView(now.players[i]); });
	greetFloor(now.floor);
}

void PeakArenaView::greetFloor(int floor) {
	const int before = std::exchange(seenFloor, floor);
	if (before <= 0 || floor <= before || floor > floors) return;
	auto step = find(fmt::format("floor{}", floor));
	lightBurst(*step->parent(), step->position(), 1.4f);
	the<AudioManager>().playEffect("sounds/ui_card_get.ogg");
}

} // namespace mirevale::peakArena
