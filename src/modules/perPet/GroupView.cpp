/*
 * Draws one level as a ring of groups around a chest and lets the player choose the next group or
 * open the chest. What it shows comes from PerPetController's model, and TRIAL_GROUPS has showInfo
 * build the ring anew. Groups count from 1, and nowPos is the number of those beaten, so nowPos +
 * 1 is the one that can be fought. TRIAL_CHEST plays the opening before the result pops up.
 */
#include "modules/perPet/GroupView.h"

#include "common/Money.h"
#include "common/tell.h"
#include "engine/ui/Layouts.h"
#include "engine/ui/Panel.h"
#include "modules/perPet/GiftResultView.h"
#include "modules/perPet/PerPetController.h"
#include "modules/perPet/PerPetEvents.h"
#include "modules/perPet/PerPetLang.h"
#include "modules/pet/PetFigure.h"
#include "modules/role/RoleController.h"

namespace mirevale::perPet {

namespace {

/// The places of a ring of eight, clockwise from the upper left corner; smaller rings leave some out.
constexpr Vec2 places[] = {{120, 840}, {318, 840}, {517, 840}, {517, 525},
                           {517, 195}, {318, 195}, {120, 195}, {120, 525}};
// Four groups stand in the corners; six add the middles above and below, leaving out places 3 and
// 7 at the sides.
constexpr size_t ring4[] = {0, 2, 4, 6}, ring6[] = {0, 1, 2, 4, 5, 6}, ring8[] = {0, 1, 2, 3, 4, 5, 6, 7};

// A number other than 4 or 6 gets the ring of eight, of which showInfo fills as many places as
// there are groups.
std::span<const size_t> ringOf(size_t groups) {
	if (groups == std::size(ring4)) return ring4;
	if (groups == std::size(ring6)) return ring6;
	return ring8;
}

} // namespace

GroupView::GroupView()
    : ScreenView("perPet/groupView.xml", {.bar = ScreenFrame::None, .tabs = false}) {
	onTap("closeBtn", [this] { leave(); });
	onTap("openBtn", [this] { openChest(); });
	listen(TRIAL_GROUPS, [this] { showInfo(); });
	listen(TRIAL_CHEST, [this](int type, int count) { openBox(type, count); });
}

std::string GroupView::ground(int level) { return fmt::format("scene/copy/runbg{}.jpg", std::clamp(level, 1, 3)); }

std::string GroupView::nameOf(int level) {
	constexpr std::string_view numbers[] = {"一", "二", "三", "四", "五", "六", "七", "八"};
	// The clamp keeps the index within the eight numerals: level 3 reads index 2, while 0 gives
	// the first name and 12 the eighth.
	return fmt::format("第{}关", numbers[static_cast<size_t>(std::clamp(level, 1, 8)) - 1]);
}

void GroupView::onEnter() {
	ScreenView::onEnter();
	auto& trial = the<PerPetController>();
	setText("title", nameOf(trial.model.level));
	find<Picture>("mapImg")->setPath(ground(trial.model.level));
	showInfo();
	trial.request65001();
}

void GroupView::showInfo() {
	const auto& model = the<PerPetController>().model;
	// An unknown price counts as free here, which hides costTxt and keeps the price from being
	// read before it is there.
	const bool known = model.cost && !model.groups.empty(), free = !known || *model.cost <= 0;
	find("chest")->setVisible(known);
	auto button = find<Button>("openBtn");
	button->setTitle(free ? std::string(PerPetLang[isEmptied() ? "emptied" : "free"]) : "");
	button->setBright(model.canopen == 1);
	// Undoes the lock that openBox sets. The button stays touchable even when it is dim, so that
	// openChest can tell why the chest stays shut.
	button->setTouchable(true);
	find("costTxt")->setVisible(!free);
	if (known) find<Money>("costTxt")->setAmount(*model.cost);
	inviteToChest(model.canopen == 1);

	auto groups = find("groups");
	groups->removeChildren();
	const auto ring = ringOf(model.groups.size());
	const size_t count = std::min(ring.size(), model.groups.size());
	for (size_t i = 0; i < count; ++i)
		showSegment(places[ring[i]], places[ring[(i + 1) % ring.size()]], model.groups[i].ishit == 1);
	for (size_t i = 0; i < count; ++i) showGroup(model.groups[i], static_cast<int>(i) + 1, places[ring[i]]);
}

void GroupView::inviteToChest(bool ready) {
	auto chest = find("giftBtn");
	// showInfo comes here on every update; without the stop the shaking would be started on top of
	// itself, and without the reset the chest could stay tilted.
	chest->stopActions();
	chest->setRotation(0);
	if (ready) chest->run(forever(sequence(delay(1.2), rotateTo(0.08, 8), rotateTo(0.12, -8), rotateTo(0.08, 0))));
}

void GroupView::showSegment(Vec2 from, Vec2 to, bool beaten) {
	auto put = [&](float width, Color color) {
		auto way = make<Panel>();
		way->setColor(color);
		// Neighbours on the ring share x or y, so one side is just the width. From {120, 840} to
		// {318, 840} the dark edge is 220 by 22 and the bright way on it 208 by 10.
		way->setSize({std::abs(to.x - from.x) + width, std::abs(to.y - from.y) + width});
		way->setAnchor({0.5f, 0.5f});
		way->setPosition((from + to) * 0.5f - Vec2{0, 40});
		find("groups")->add(way);
	};
	put(22, {2, 10, 16, 150});
	put(10, beaten ? Color{253, 255, 117} : Color{90, 130, 160});
}

void GroupView::showGroup(const GroupVo& group, int place, Vec2 at) {
	const auto& model = the<PerPetController>().model;
	auto node = loadLayout("perPet/groupItem.xml");
	node->setPosition(at);
	const bool beaten = group.ishit == 1, next = place == model.nowPos + 1;
	node->find<pet::PetFigure>("figure")->setPicture(fmt::format("icon/head/pet/{}.png", group.showID),
	                                                 std::clamp(group.race, 1, 5));
	node->find("figure")->setTint(beaten ? Color{120, 125, 140} : Color{});
	node->find("hit")->setVisible(beaten);
	node->find("next")->setVisible(next);
	node->find("next")->run(forever(sequence(moveBy(0.4, {0, 8}), moveBy(0.4, {0, -8}))));
	node->find("gift")->setVisible(group.dropstate == GroupVo::Gift);
	node->find("achieve")->setVisible(group.dropstate == GroupVo::Achieve);
	UITools::initButtonEvent(node->find("touch"), [this, place] { choose(place); });
	find("groups")->add(node, 2);
}

void GroupView::choose(int place) {
	auto& trial = the<PerPetController>();
	// The level is null until the levels are known; then the count of beaten groups decides alone.
	// With nowPos 2, places 1 and 2 are passed, 3 opens, and 4 is told to wait for 3.
	const bool cleared = trial.level() && trial.level()->state != 0;
	if (cleared || place <= trial.model.nowPos) return tell(PerPetLang["passed"]);
	if (place > trial.model.nowPos + 1) return tell(formatText(PerPetLang["tooEarly"], trial.model.nowPos + 1));
	trial.openGroup(place);
}

bool GroupView::isEmptied() {
	const auto& model = the<PerPetController>().model;
	// All groups are beaten and yet the chest can't be opened. The test for empty groups matters,
	// since 0 >= 0 would otherwise call a level emptied before it is known.
	return model.canopen != 1 && !model.groups.empty() && model.nowPos >= static_cast<int>(model.groups.size());
}

void GroupView::openChest() {
	auto& trial = the<PerPetController>();
	// Must come before the next test: an emptied chest can't be opened either and would be called
	// too early.
	if (isEmptied()) return tell(PerPetLang["emptied"]);
	if (trial.model.canopen != 1) return tell(PerPetLang["chestTooEarly"]);
	const auto* role = role::mainRole();
	if (!trial.model.cost.areKnown()) return;
	if (!role || role->golds < *trial.model.cost) return UITools::showLeader(UITools::Diamonds);
	trial.request65007();
}

void GroupView::openBox(int type, int count) {
	// The next one costs something else.
	find("openBtn")->setTouchable(false);
	// The button is locked even when the screen is hidden; the next showInfo frees it.
	if (!isShown()) return;
	auto chest = find("giftBtn");
	chest->stopActions();
	chest->run(sequence(rotateTo(0.2, 30), rotateTo(0.1, -30), delay(0.2), rotateTo(0.1, 30), rotateTo(0.1, -30),
	                    rotateTo(0.1, 30), call([this, type, count] {
		                    find("giftBtn")->setRotation(0);
		                    // The shaking lasts 0.8 seconds, in which the player may have left, so
		                    // the screen is checked once more.
		                    if (isShown()) open<GiftResultView>(type, count);
	                    })));
}

void GroupView::leave() {
	the<PerPetController>().request65006();
	back();
}

} // namespace mirevale::perPet
