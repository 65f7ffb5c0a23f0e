#include "modules/social/treasureShips/EscortGoodsView.h"

#include "config/Vip.h"
#include "modules/social/friends/FriendController.h"
#include "modules/social/treasureShips/EscortGoodsController.h"
#include "modules/social/treasureShips/EscortGoodsFriend.h"
#include "modules/social/treasureShips/EscortGoodsGrabView.h"
#include "modules/social/treasureShips/EscortGoodsSetting.h"
#include "modules/social/treasureShips/EscortGoodsStartView.h"
#include "modules/social/treasureShips/EscortToolView.h"
#include "modules/social/treasureShips/RecordView.h"
#include "modules/social/treasureShips/TrustshipView.h"
#include "pieces/GoodsUseView.h"
#include "player/RoleController.h"
#include "ui/countDown.h"
#include "ui/tell.h"

#include <cmath>

namespace mirevale::treasureShips {

namespace {

constexpr int voyage = 3600;
constexpr size_t mostShips = 10;
/// Where ships begin and end their way, and their lanes in the order in which they fill.
constexpr float harbour = 130, goal = 520;
constexpr float lanes[] = {550, 660, 440, 770, 330};

float wayOf(int lefttime) {
	const float done = static_cast<float>(voyage - std::clamp(lefttime, 0, voyage)) / voyage;
	return harbour + done * (goal - harbour);
}

} // namespace

EscortGoodsView::EscortGoodsView()
    : ScreenView("treasureShips/escort.xml")
    , sea(find("sea")) {
	wireButtons();
	for (int i = 1; i <= 5; ++i) {
		auto wave = find(fmt::format("wave{}", i));
		const float way = i % 2 ? 160.f : -160.f;
		const Vec2 place = wave->position();
		wave->run(forever(sequence(moveTo(9 + i, place + Vec2{way, 0}), moveTo(0, place))));
	}
	find("transporting")->run(forever(sequence(scaleTo(0.2, 1.2f), scaleTo(0.2, 1), delay(0.6))));
	auto& escort = the<EscortGoodsController>();
	shows(escort.state, [this](const SeaVo& now) { showState(now); });
	keep(escort.ships.watch([this] { return isShown(); }, [this](const auto& now) { showShips(now); }));
}

void EscortGoodsView::wireButtons() {
	auto& escort = the<EscortGoodsController>();
	onTap("goldBtn", [this] { launch(GoldShip); });
	onTap("energyBtn", [this] { launch(EnergyShip); });
	onTap("recordBtn", [] { open<RecordView>(); });
	onTap("settingsBtn", [] { open<EscortGoodsSetting>(); });
	onTap("friendBtn", [] { open<EscortGoodsFriend>(); });
	onTap("trustshipBtn", [&escort] {
		constexpr int noVip = 15, least = 3;
		if (mainRole()->vip_level < least) return refuse(treasureShips_lang.result(noVip));
		if (escort.state) open<TrustshipView>();
	});
	onTap("btnTool", [&escort] {
		if (escort.state) open<EscortToolView>();
	});
	constexpr int sunshineCard = 24004, doubleCard = 24003;
	onTap("sunshineEff", [] { the<GoodsUseView>().updateReadOnlyView(sunshineCard); });
	onTap("robEff", [] { the<GoodsUseView>().updateReadOnlyView(doubleCard); });
}

void EscortGoodsView::onEnter() {
	ScreenView::onEnter();
	the<friends::FriendController>().friends.ask();
}

void EscortGoodsView::launch(ShipKind kind) {
	const auto& state = the<EscortGoodsController>().state;
	if (!state) return;
	if (state->escortTimes <= 0) return refuse(treasureShips_lang.list("txt")[1]);
	open<EscortGoodsStartView>(kind);
}

void EscortGoodsView::showState(const SeaVo& state) {
	showTimes(state);
	showVoyage(state);
	showCard("sunshineEff", "sunshineTime", state.sunshine);
	showCard("robEff", "robTime", state.doubled);
	showCard("protectTime", "protectTime", state.protection);
}

void EscortGoodsView::showTimes(const SeaVo& state) {
	constexpr int voyages = 3;
	const int more = vipValue(mainRole()->vip_level, Config::Perk::Voyages);
	setText("escortTimesTxt", fmt::format("{}/{}", state.escortTimes, voyages + more));
	setText("grabTimesTxt", fmt::format("{}/10", state.grabTimes));
	setText("tips", std::string(treasureShips_lang.list("tips")[more + 1]));
}

void EscortGoodsView::showVoyage(const SeaVo& state) {
	for (const char* button : {"goldBtn", "energyBtn"}) find(button)->setVisible(!state.sails);
	find("voyage")->setVisible(state.sails);
	auto label = find<Label>("lefttime");
	stopCountDown(*label);
	if (!state.sails) return;
	// While the sun shines, two seconds pass in one.
	const int pace = state.sunshine > 0 ? 2 : 1;
	countDown(*label, state.lefttime / pace,
	          {.format = [pace](double left) { return formatDownTime3(left * pace); },
	           .before = std::string(treasureShips_lang.list("txt")[2]),
	           .onEnd =
	               [this] {
		               if (isShown()) the<EscortGoodsController>().state.ask();
	               }});
}

void EscortGoodsView::showCard(const char* badge, const char* label, double seconds) {
	find(badge)->setVisible(seconds > 0);
	auto time = find<Label>(label);
	stopCountDown(*time);
	if (seconds > 0)
		countDown(*time, seconds, {.format = formatDownTime3, .onEnd = [this] {
			                           if (isShown()) the<EscortGoodsController>().state.ask();
		                           }});
}

void EscortGoodsView::showShips(const std::vector<ShipVo>& ships) {
	const auto& escort = the<EscortGoodsController>();
	const auto& friends = the<friends::FriendController>();
	std::vector<ShipVo> shown;
	for (const auto& ship : ships) {
		if (!ship.isKnown()) continue;
		const bool own = isOwn(ship.owner);
		const bool open = ship.times > 0 && ship.goodsstate == ShipVo::Open;
		const bool wanted = (!escort.isfriendgoods || !friends.isFriend(ship.owner)) && (!escort.ifgrab || open);
		if (own || (wanted && shown.size() < mostShips)) shown.push_back(ship);
	}
	// Placed in their order, they share the lanes evenly.
	std::ranges::stable_sort(shown, std::greater(), &ShipVo::lefttime);
	sea->removeChildren();
	const auto before = std::exchange(laneOf, {});
	for (const auto& ship : shown)
		if (auto known = before.find(ship.owner); known != before.end()) laneOf.insert(*known);
	for (const auto& ship : shown)
		if (!laneOf.contains(ship.owner)) laneOf[ship.owner] = freeLane(ship, shown);
	for (const auto& ship : shown) addShip(ship, lanes[laneOf[ship.owner]]);
}

size_t EscortGoodsView::freeLane(const ShipVo& ship, const std::vector<ShipVo>& others) const {
	float room[std::size(lanes)];
	std::ranges::fill(room, goal);
	for (const auto& other : others)
		if (auto lane = laneOf.find(other.owner); lane != laneOf.end())
			room[lane->second] = std::min(room[lane->second], std::abs(wayOf(ship.lefttime) - wayOf(other.lefttime)));
	return static_cast<size_t>(std::ranges::max_element(room) - room);
}

void EscortGoodsView::addShip(const ShipVo& ship, float lane) {
	const auto& state = the<EscortGoodsController>().state;
	const int pace = state && state->sunshine > 0 ? 2 : 1;
	auto node = loadLayout("treasureShips/ship.xml");
	node->setPosition(wayOf(ship.lefttime), lane);
	node->run(moveTo(std::max(1, ship.lefttime / pace), {goal, lane}));
	// Nearer ships lie in front.
	sea->add(node, static_cast<int>(2000 - lane));

	auto hull = node->find<Picture>("hull");
	hull->setPath(ship.picture());
	const Vec2 afloat = hull->position();
	hull->run(forever(sequence(together(moveTo(1, afloat + Vec2{0, 5}), scaleTo(1, {1.1f, 1})),
	                           together(moveTo(1, afloat), scaleTo(1, 1)))));
	const bool own = isOwn(ship.owner);
	node->find("flag")->setVisible(own);
	node->find("shield")->setVisible(ship.goodsstate == ShipVo::Protected);
	auto name = node->find<Label>("name");
	name->setText(ship.name);
	if (own) name->setColor({253, 255, 117});
	UITools::initButton(hull, [ship] { open<EscortGoodsGrabView>(ship); });
}

} // namespace mirevale::treasureShips
