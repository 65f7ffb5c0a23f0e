#include "modules/battle/fight/FightView.h"

#include "config/Scene.h"
#include "engine/ui/Layouts.h"
#include "modules/battle/fight/FightController.h"
#include "modules/battle/fight/SumPanel.h"
#include "modules/battle/fight/showSpoils.h"
#include "pieces/showGate.h"
#include "playback/fight_lang.h"
#include "player/PetController.h"
#include "player/RoleController.h"
#include "player/RoleEvents.h"
#include "ui/ColorUtils.h"
#include "ui/Features.h"
#include "ui/Marks.h"
#include "ui/Message.h"

namespace mirevale::fight {

using ColorUtils::formatRichText;

namespace {

constexpr double drawerTime = 0.3;
constexpr auto mapMark = "COPY_CHANGE";
/// Where the next fight is announced: between two of them, and above one that still runs.
constexpr Vec2 belowCount{320, 700}, aboveFight{320, 1060};

} // namespace

FightView::FightView()
    : ScreenView("fight/fight.xml", {.tab = 2, .bar = ScreenFrame::None, .main = true})
    , ground(find("ground"))
    , field(find("field"))
    , utils(field)
    , log(find<Panel>("lines"))
    , sums(std::make_unique<SumPanel>(find("sums")))
    , edgePlace(find("edge")->position())
    , hintPlace(find("bossHint")->position()) {
	field.grounds = {find("ground")};
	enum { FromBattle = -1, ToNewestBoss = -2 };
	onTap("mapBtn", [this] { openMaps(FromBattle); });
	onTap("bossHint", [this] { openMaps(ToNewestBoss); });
	onTap("quickBtn", [] { the<FightController>().buyQuickFight(); });
	onTap("setting", [] { the<FightController>().openSettings(); });
	onTap("chatBtn", [this] { openChat(); });
	onTap("sumBtn", [this] {
		auto& fight = the<FightController>();
		if (!fight.rate) return;
		sums->setVisible(!sums->isShown());
		sums->showSum(map_id, *fight.rate, fight.use_time);
	});
	UITools::initPanelButton(find("sums"), [this] { sums->setVisible(false); });
	onTap("sum_close", [this] { sums->setVisible(false); });
	UITools::initPanelButton(find("edge"), [this] { showTextView(!open_sign); });
	// A tap on the battle brings those in front who were covered.
	find("shield")->onTouch([this](Node&, TouchPhase phase, Touch&) {
		if (phase == TouchPhase::Ended) field.turnRows();
	});
	if (UITools::isFirstIn(mapMark)) the<Marks>().light(mapMark);
	listen(GlobalEventType::ROLE_UP_LEVEL, [this] {
		if (isShown()) showGates();
	});
	log.setVisible(false);
	stopWaiting();
	showRound({});
	if (const auto* role = mainRole()) showMap(role->scene_id);
	ground.showMap(map_id);
	// The first battle may be long in coming.
	showTeam();
}

FightView::~FightView() = default;

void FightView::onEnter() {
	ScreenView::onEnter();
	utils.onShow = true;
	// Others may have joined it meanwhile.
	if (!waiting.empty()) showTeam();
	setVisible(true);
	showGates();
}

void FightView::showGates() { showGate(*find("plunderBtn"), "plunder"); }

void FightView::onExit() {
	speak();
	utils.onShow = false;
	sums->setVisible(false);
	showTextView(false);
	ScreenView::onExit();
}

// ---- Where, and against whom ----

void FightView::showMap(int map) {
	map_id = map;
	setText("mapName", Config::Scene[map].name);
	sumRate();
}

void FightView::announceBoss(int map) {
	announce(FightKind::MapBoss, {});
	setText("nextText", formatText(fight_lang["content7"], Config::Scene[map].name, fight_lang["content8"]));
}

void FightView::announce(FightKind kind, const std::string& name) {
	special = true;
	toBoss = kind == FightKind::MapBoss || kind == FightKind::TowerBoss;
	find<Picture>("search")->setPath(fmt::format("fight/res/find_font{}.png", toBoss                     ? 2
	                                                                          : kind == FightKind::Arena ? 3
	                                                                                                     : 4));
	setText("nextText", kind == FightKind::Plunder ? std::string(fight_lang["content79"])
	                                               : formatText(fight_lang["content11"], name));
	sumRate();
	if (!waiting.empty()) walk(count);
}

void FightView::endAnnouncement() {
	special = toBoss = false;
	find<Picture>("search")->setPath("fight/res/find_font.png");
	setText("nextText", "");
}

bool FightView::isRead() const { return open_sign || sums->isShown(); }

void FightView::openMaps(int place) {
	if (find("bossHint")->visible()) the<FightController>().boss_cache.insert(map_id);
	sumRate();
	the<Marks>().putOut(mapMark);
	the<Features>().open("campaign", place);
}

void FightView::sumRate() {
	const auto& fight = the<FightController>();
	const bool show = fight.winsSafely() && fight.isBossLeft && !fight.boss_cache.contains(map_id) && !special &&
	                  !isSpecial && !open_sign;
	auto hint = find("bossHint");
	if (hint->visible() == show) return;
	hint->setVisible(show);
	hint->stopActions();
	if (show) hint->run(forever(sequence(moveTo(0.3, hintPlace + Vec2{0, 8}), moveTo(0.3, hintPlace))));
}

// ---- Between the battles ----

void FightView::awaitFight(std::string_view caption, int seconds) {
	utils.stop();
	field.clear();
	showRound({});
	ground.showMap(map_id);
	waiting = caption;
	log.add(countLine(seconds));
	walk(seconds);
	showTeam();
	find("waiting")->setVisible(true);
	find("nextText")->setPosition(belowCount);
	showCount(seconds);
}

void FightView::walk(int seconds) { ground.walk(toBoss ? std::optional<double>(seconds) : std::nullopt); }

std::string FightView::countLine(int left) const {
	std::string line = formatRichText(Palette::White, waiting);
	return left > 0 ? line + formatRichText(Palette::Orange, fmt::format("({})", left)) : line;
}

void FightView::showCount(int left) {
	count = left;
	log.setLast(countLine(left));
	setText("count", std::to_string(left));
	if (!isShown()) return;
	auto search = find("search");
	search->stopActions();
	search->run(sequence(scaleTo(0.2, 1.2f), scaleTo(0.2, 1)));
}

void FightView::stopWaiting() {
	waiting.clear();
	ground.rest();
	find("waiting")->setVisible(false);
}

void FightView::showTeam() {
	auto team = find("team");
	team->stopActions();
	team->removeChildren();
	team->setVisible(true);
	for (const auto& pet : the<PetController>().model.pet_fight_list) {
		const auto* place = field.avatar(Side::Attackers, pet.pet_pos);
		if (!place) continue;
		auto walker = loadLayout("fight/walker.xml");
		walker->find<Picture>("img")->setPath(fmt::format("icon/head/pet/{}.png", pet.icon_id));
		walker->find<Picture>("base")->setPath(FightAvatar::platformOf(pet.stage_lv, pet.pet_type));
		walker->setPosition(place->getDefaultPos());
		team->add(walker);
	}
}

// ---- The battle ----

void FightView::doFight(FightReport report, bool newSpecial, std::function<void()> onEnd) {
	stopWaiting();
	isSpecial = newSpecial;
	hush();
	endAnnouncement();
	find("nextText")->setPosition(aboveFight);
	sumRate();
	utils.analysisReport(std::move(report), {.onEnd = std::move(onEnd),
	                                         .showStr = [this](const std::string& line) { log.add(line); },
	                                         .showRound = [this](auto round) { showRound(round); }});
	field.appear();
	// The fighters appear where the team stands.
	constexpr double appearance = 0.38;
	find("team")->run(sequence(delay(appearance), hide()));
	log.add(" ");
}

void FightView::showRound(std::optional<int> round) {
	constexpr int lastRound = 30;
	find("round")->setVisible(round.has_value());
	if (round) hush();
	if (round) setText("round", fmt::format("{}/{}", *round, lastRound));
}

void FightView::hush() {
	constexpr double longestRound = 15;
	if (isSpecial && isShown()) the<Message>().pause(longestRound);
}

void FightView::speak(double after) {
	if (!std::exchange(isSpecial, false)) return;
	the<Message>().pause(0);
	if (after > 0) the<Message>().pause(after);
}

void FightView::playResult(bool victory) {
	constexpr double untilRead = 1;
	speak(isShown() ? untilRead : 0);
	if (!isShown()) return;
	auto banner = make<Picture>(victory ? "fight/res/win_font.png" : "fight/res/fail_font.png");
	const Vec2 middle{designSize.width / 2, 770};
	banner->setPosition(middle + Vec2{0, 130});
	if (victory) banner->setScale(2);
	banner->run(
	    sequence(eased(Ease::SineOut, victory ? scaleTo(0.6, 1) : moveTo(0.6, middle)), delay(0.4), removeSelf()));
	constexpr int aboveBattle = 6;
	root->add(banner, aboveBattle);
	const auto& fight = the<FightController>();
	if (sums->isShown()) sums->showSum(map_id, fight.rate.value_or(0), fight.use_time);
}

void FightView::celebrate(const FightRewards& rewards) {
	if (!isShown()) return;
	// They take its place.
	sums->setVisible(false);
	showSpoils(*root, {designSize.width / 2, 410}, rewards);
}

// ---- The drawer ----

void FightView::showTextView(bool open) {
	if (open == open_sign) return;
	open_sign = open;
	for (const char* name : {"edge", "drawer"}) find(name)->stopActions();
	auto edge = find("edge"), drawer = find("drawer");
	edge->run(eased(Ease::SineOut, moveTo(drawerTime, edgePlace + Vec2{0, open ? drawer->size().height : 0})));
	find("up")->setRotation(open ? 180 : 0);
	if (open) {
		drawer->setVisible(true);
		drawer->run(sequence(eased(Ease::SineOut, together(scaleTo(drawerTime, 1), fadeIn(drawerTime))),
		                     call([this] { log.setVisible(showsLog); })));
	} else {
		fire(GlobalEventType::DRAWER_CLOSED);
		log.setVisible(false);
		drawer->run(sequence(eased(Ease::SineOut, together(scaleTo(drawerTime, {1, 0}), fadeOut(drawerTime))), hide()));
	}
	field.canDim = !open;
	sumRate();
}

void FightView::openChat() {
	auto chat = [] { the<Features>().open("chat"); };
	if (open_sign) return chat();
	showTextView(true);
	root->after(drawerTime, [=, this] {
		// The player may have gone elsewhere meanwhile.
		if (open_sign) chat();
	});
}

void FightView::setVisible(bool visible) {
	showsLog = visible;
	if (!visible) showTextView(true);
	log.setVisible(visible && open_sign);
	for (const char* button : {"mapBtn", "quickBtn", "plunderBtn", "sumBtn", "setting", "chatBtn"})
		find(button)->setVisible(visible);
}

} // namespace mirevale::fight
