/*
 * Draws the tower screen from the model that PeakArenaController holds, and keeps of its own just
 * the time of the last refresh by hand and the last floor greeted. Entering and refreshing both
 * call intoPeakArena and draw nothing themselves; PEAK_FLOOR is what leads to updateView, which
 * reads the whole model anew. The chat button shares one mark with the listener for new messages.
 */
#include "modules/peakArena/PeakArenaView.h"

#include "common/AudioManager.h"
#include "common/Features.h"
#include "common/Marks.h"
#include "common/lightBurst.h"
#include "common/runTo.h"
#include "common/tell.h"
#include "engine/base/Clock.h"
#include "engine/ui/Panel.h"
#include "modules/chat/ChatEvents.h"
#include "modules/chat/CrossChatView.h"
#include "modules/fashion/FashionUtils.h"
#include "modules/peakArena/PeakArenaController.h"
#include "modules/peakArena/PeakArenaEvents.h"
#include "modules/peakArena/PeakArenaResultFightView.h"
#include "modules/peakArena/PeakArenaWords.h"
#include "modules/role/RoleController.h"
#include "utils/utils.h"

namespace mirevale::peakArena {

namespace {
constexpr auto newMessages = "peak_message_notice";
} // namespace

// The row factory keeps a bare pointer to the scroll view and takes a shared one when it builds an
// item, so the factory itself doesn't keep the scroll view alive.
PeakArenaView::PeakArenaView()
    : ScreenView("peakArena/peakArenaView.xml")
    , rows(find<ScrollView>("scrollView"),
           [list = find("scrollView").get()] { return make<PeakArenaItem>(list->shared_from_this()); },
           {.gap = {0, 6}}) {
	onTap("refreshBtn", [this] { refresh(); });
	onTap("rankBtn", [] { PeakArenaController::getInstance().openRankView(); });
	onTap("viewLogBtn", [] { open<PeakArenaResultFightView>(); });
	onTap("chatBtn", [] {
		the<Marks>().putOut(newMessages);
		the<Features>().open("crossChat");
	});
	listen(GlobalEventType::NEW_CROSS_CHAT, [this] {
		// A message lights the mark just while this screen is up and the chat isn't; a tap on
		// chatBtn puts it out again.
		if (isShown() && !the<chat::CrossChatView>().isShown()) the<Marks>().light(newMessages);
	});
	listen(PEAK_FLOOR, [this] { updateView(); });
	updateView();
}

void PeakArenaView::onEnter() {
	ScreenView::onEnter();
	// The tower may have closed during the battle from which the player returns.
	root->after(0.02, [] {
		if (!PeakArenaController::getInstance().isOpened) PeakArenaController::getInstance().close();
	});
	if (const auto* role = role::mainRole())
		fashion::FashionUtils::showInRing(*find<Picture>("jobIcon"), role->fashion_type, role->job);
	PeakArenaController::getInstance().intoPeakArena();
}

void PeakArenaView::refresh() {
	constexpr double pause = 2;
	const double now = the<Clock>().steady();
	// A refused tap leaves the old time standing, so tapping on doesn't lengthen the wait: after a
	// refresh at 10.0 a tap at 12.0 is refused and one at 12.1 goes through. The request in
	// onEnter doesn't count.
	if (refreshed && now <= *refreshed + pause) return refuse(PeakArenaWords.list("content")[27]);
	refreshed = now;
	PeakArenaController::getInstance().intoPeakArena();
}

void PeakArenaView::updateView() {
	const auto& model = PeakArenaController::getInstance().model;
	const auto words = PeakArenaWords.list("content");
	find("known")->setVisible(model.curFloor > 0);
	if (model.curFloor <= 0) return;
	// The floor number is itself the index of its name, so entries 1 to 7 of the list must stay
	// the floors in order, between the pattern at 0 and the score texts at 8 and 9.
	setText("floor", formatText(words[0], words[model.curFloor]));
	constexpr int floors = 7;
	constexpr Color lit{253, 255, 117}, dark{155, 225, 255, 50};
	for (int floor = 1; floor <= floors; ++floor)
		find<Panel>(fmt::format("floor{}", floor))->setColor(floor <= model.curFloor ? lit : dark);
	setText("scoreLbl", formatText(words[8], model.curScore));
	setText("nextScoreLbl", model.curFloor < floors ? formatText(words[9], model.nextScore) : "已经站在塔顶");
	// On the seventh floor no next score is left to divide by, so the bar is simply full.
	runTo(*find<LoadingBar>("way"), model.curFloor < floors ? percentOf(model.curScore, model.nextScore) : 100);
	const auto& players = model.roleVoList;
	rows.show(players.size(), [&](PeakArenaItem& row, size_t i) { row.updateView(players[i]); });
	find("markLbl")->setVisible(players.empty());
	if (isShown()) greetFloor();
}

void PeakArenaView::greetFloor() {
	// The new floor is stored before any return, so a fall counts too: 3 to 2 is silent, and 2 to
	// 3 afterwards shines again. A 0 means that no floor was seen yet, which keeps the first
	// display quiet.
	const int floor = PeakArenaController::getInstance().model.curFloor, before = std::exchange(seenFloor, floor);
	if (before == 0 || floor <= before) return;
	auto step = find(fmt::format("floor{}", floor));
	lightBurst(*step->parent(), step->position(), 1.4f);
	the<AudioManager>().playEffect("sounds/ui_card_get.ogg");
}

} // namespace mirevale::peakArena
