#include "modules/challenges/trial/GroupView.h"

#include "engine/ui/Layouts.h"
#include "modules/challenges/trial/ChoosePetView.h"
#include "modules/challenges/trial/GiftResultView.h"
#include "pieces/PetFigure.h"
#include "player/BaseGoods.h"
#include "ui/Money.h"
#include "ui/tell.h"

namespace mirevale::trial {

namespace {

/// The places of a ring of eight, clockwise from the upper left corner; smaller rings leave some out.
constexpr Vec2 places[] = {{120, 840}, {318, 840}, {517, 840}, {517, 525},
                           {517, 195}, {318, 195}, {120, 195}, {120, 525}};
constexpr size_t ring4[] = {0, 2, 4, 6}, ring6[] = {0, 1, 2, 4, 5, 6}, ring8[] = {0, 1, 2, 3, 4, 5, 6, 7};

std::span<const size_t> ringOf(size_t groups) {
	if (groups == std::size(ring4)) return ring4;
	if (groups == std::size(ring6)) return ring6;
	return ring8;
}

} // namespace

GroupView::GroupView()
    : ScreenView("trial/groupView.xml", {.bar = ScreenFrame::None, .tabs = false})
    , ring(
          65001, [this](MessageWriter& out) { out.write<"c">(level.level); }, trial_lang) {
	onTap("closeBtn", [this] { leave(); });
	onTap("openBtn", [this] { openChest(); });
	shows(ring, [this](const GroupsVo& now) { show(now); });
}

std::string GroupView::ground(int level) {
	// Among tea, at the harbour, between the kilns.
	return fmt::format("scene/copy/runbg{}.jpg", 3 * std::clamp(level, 1, 3) - 2);
}

std::string GroupView::nameOf(int level) {
	constexpr std::string_view numbers[] = {"一", "二", "三", "四", "五", "六", "七", "八"};
	return fmt::format("第{}关", numbers[static_cast<size_t>(std::clamp(level, 1, 8)) - 1]);
}

void GroupView::setInfo(const LevelVo& newLevel) {
	level = newLevel;
	setText("title", nameOf(level.level));
	find<Picture>("mapImg")->setPath(ground(level.level));
	find("groups")->removeChildren();
	find("chest")->setVisible(false);
}

void GroupView::show(const GroupsVo& now) {
	const bool free = now.cost <= 0;
	find("chest")->setVisible(!now.groups.empty());
	auto button = find<Button>("openBtn");
	button->setTitle(free ? std::string(trial_lang[now.isEmptied() ? "emptied" : "free"]) : "");
	button->setBright(now.canopen == 1);
	find("costTxt")->setVisible(!free);
	find<Money>("costTxt")->setAmount(now.cost);
	inviteToChest(now.canopen == 1);

	auto groups = find("groups");
	groups->removeChildren();
	const auto corners = ringOf(now.groups.size());
	const size_t count = std::min(corners.size(), now.groups.size());
	for (size_t i = 0; i < count; ++i)
		showSegment(places[corners[i]], places[corners[(i + 1) % corners.size()]], now.groups[i].ishit == 1);
	for (size_t i = 0; i < count; ++i) showGroup(now.groups[i], static_cast<int>(i) + 1, places[corners[i]]);
}

void GroupView::inviteToChest(bool ready) {
	if (opens) return;
	auto chest = find("giftBtn");
	chest->stopActions();
	chest->setRotation(0);
	if (ready) chest->run(forever(sequence(delay(1.2), rotateTo(0.08, 8), rotateTo(0.12, -8), rotateTo(0.08, 0))));
}

void GroupView::showSegment(Vec2 from, Vec2 to, bool beaten) {
	constexpr float stride = 56;
	const Vec2 way = to - from;
	const float length = way.length();
	const int steps = static_cast<int>(std::lround(length / stride));
	for (int i = 1; i < steps; ++i) {
		auto stone = make<Picture>(beaten ? "perPet/res/stone_lit.png" : "perPet/res/stone.png");
		// One foot after the other.
		const Vec2 aside = Vec2{way.y, way.x} * ((i % 2 == 0 ? 8 : -8) / length);
		stone->setPosition(from + way * (static_cast<float>(i) / static_cast<float>(steps)) + aside - Vec2{0, 40});
		find("groups")->add(stone);
	}
}

void GroupView::showGroup(const GroupVo& group, int place, Vec2 at) {
	auto node = loadLayout("trial/groupItem.xml");
	node->setPosition(at);
	const bool beaten = group.ishit == 1, next = place == ring->nowPos + 1;
	node->find<PetFigure>("figure")->setPicture(fmt::format("icon/head/pet/{}.png", group.showID),
	                                            std::clamp(group.race, 1, 5));
	node->find("figure")->setTint(beaten ? Color{120, 125, 140} : Color{});
	node->find("hit")->setVisible(beaten);
	node->find("next")->setVisible(next);
	node->find("next")->run(forever(sequence(moveBy(0.4, {0, 8}), moveBy(0.4, {0, -8}))));
	node->find("gift")->setVisible(group.dropstate == GroupVo::Gift);
	node->find("achieve")->setVisible(group.dropstate == GroupVo::Achieve);
	UITools::initButton(node->find("touch"), [this, place] { choose(place); });
	find("groups")->add(node, 2);
}

void GroupView::choose(int place) {
	if (level.state != 0 || place <= ring->nowPos) return refuse(trial_lang["passed"]);
	if (place > ring->nowPos + 1) return refuse(formatText(trial_lang["tooEarly"], ring->nowPos + 1));
	open<ChoosePetView>(level.level, place, ring->groups[static_cast<size_t>(place) - 1].pos);
}

void GroupView::openChest() {
	if (!ring || opens) return;
	if (ring->isEmptied()) return refuse(trial_lang["emptied"]);
	if (ring->canopen != 1) return refuse(trial_lang["chestTooEarly"]);
	if (!Price(ring->cost).isOwned()) return UITools::showLeader(UITools::Diamonds);
	ring.order({.message = MessageWriter(65007).write<"c">(level.level),
	            .price = [](const GroupsVo& now) { return Price(now.cost); },
	            .done =
	                [this](MessageReader& answer) {
		                auto [type, count] = answer.read<"ii">();
		                shakeChest(type, count);
	                }});
}

void GroupView::shakeChest(int type, int count) {
	opens = true;
	auto chest = find("giftBtn");
	chest->stopActions();
	chest->run(sequence(rotateTo(0.2, 30), rotateTo(0.1, -30), delay(0.2), rotateTo(0.1, 30), rotateTo(0.1, -30),
	                    rotateTo(0.1, 30), call([this, type, count] {
		                    opens = false;
		                    if (ring) inviteToChest(ring->canopen == 1);
		                    if (isShown()) return void(open<GiftResultView>(type, count));
		                    // Whoever has left hears what it was.
		                    tell(fmt::format("打开宝箱：{}x{}", BaseGoods(type, count).goods_name, count));
	                    })));
}

void GroupView::leave() {
	ring.forget();
	leaving.order({.message = MessageWriter(65006), .answered = [](MessageReader& answer) {
		               if (answer.read<"c">() == 0) refuse(trial_lang.result(0));
	               }});
	the<ChoosePetView>().chooseFirst();
	back();
}

} // namespace mirevale::trial
