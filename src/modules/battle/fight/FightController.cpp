#include "modules/battle/fight/FightController.h"

#include "config/Scene.h"
#include "core/CoreEvents.h"
#include "engine/base/Clock.h"
#include "language/formatText.h"
#include "modules/battle/fight/FailView.h"
#include "modules/battle/fight/FightAlter.h"
#include "modules/battle/fight/FightResult.h"
#include "modules/battle/fight/FightSettingsView.h"
#include "modules/battle/fight/FightView.h"
#include "playback/FightLog.h"
#include "playback/FightUtils.h"
#include "playback/ReplayView.h"
#include "playback/fight_lang.h"
#include "player/BagController.h"
#include "player/RoleController.h"
#include "player/bag_lang.h"
#include "ui/ColorUtils.h"
#include "ui/Features.h"
#include "ui/HomeEvents.h"
#include "ui/Message.h"
#include "ui/tell.h"

#include <cmath>

namespace mirevale::fight {

using ColorUtils::formatRichText;

namespace {

constexpr int won = 1;
/// The shortest wait between two battles, and the longest, whatever the server says.
constexpr int shortestWait = 5, longestWait = 300;
/// Seconds until a battle is asked for again, and until one that doesn't end is given up.
constexpr double patience = 7, longestBattle = 600;
/// How long it is told large who has won.
constexpr double asBannerLasts = 1.2;

/// Whether the player does something that a lost idle battle shouldn't interrupt.
bool isBusy() {
	const auto& open = the<ModulesManager>().getAllView();
	const auto* screen = open.size() == 1 ? dynamic_cast<const ScreenView*>(open.front()) : nullptr;
	return !screen || !screen->screenFrame.main;
}

/// Whether the idle battle meets these.
bool areWild(const std::vector<FighterVo>& foes) {
	return std::ranges::all_of(
	    foes, [](const auto& foe) { return foe.type == FighterVo::Monster && Config::SceneRow::isWild(foe.mid); });
}

/// Says why there is no quick fight. What one has brought comes as a summary.
void tellQuickFight(MessageReader& answer) {
	enum Result { Done = 1, NoDiamonds };
	auto [result, vip, quick, nextVip, nextQuick] = answer.read<"ccccc">();
	// Its report comes in a moment, and before the levels and titles that the battles have brought.
	constexpr double untilReport = 1;
	if (result == Done) return the<Message>().pause(untilReport);
	if (result == NoDiamonds) return refuse(bag_lang.result(4));
	auto line = [](const char* who, int level, int count) {
		return formatRichText(Palette::White, who) + formatRichText(Palette::Gold, fmt::format("VIP{}", level)) +
		       formatRichText(Palette::White, "，可进行快速战斗次数") + formatRichText(Palette::Green, count) +
		       formatRichText(Palette::White, "次");
	};
	constexpr int small = 20;
	the<Alert>().showAlert(
	    {.lines = {line("您当前", vip, quick) + formatRichText(Palette::Red, fight_lang["content47"], small),
	               line("下一级", nextVip, nextQuick)},
	     .title = std::string(fight_lang["content48"]),
	     .confirm = [] { the<Features>().open("recharge"); },
	     .confirmLabel = "充值"});
}

} // namespace

FightController::FightController()
    : quick(12103, fight_lang)
    , quickAsked(quick.watch([this] { return quickVisit == the<ModulesManager>().visit(); },
                             [this](const QuickFight&) { askForQuickFight(); })) {
	RegisterProtocal(20001, &FightController::battleCame);
	RegisterProtocal(20002, &FightController::summaryCame);
	// What is accepted is announced next.
	listen(ORDER_ANSWERED, [this](int order) {
		if (order == challengedBy) challenged = announced;
	});
	the<Features>().announce("fight", [this](int place) {
		constexpr int chat = 1;
		place == chat ? openChat() : onEnter();
	});
	// What came before the player did.
	listen(HOME_OPENED, [this](bool) {
		if (fastReport) showSummary();
	});
}

// ---- The loop ----

void FightController::next(double seconds, std::function<void()> step) {
	stop(timer);
	timer = after(seconds, std::move(step));
}

void FightController::init() {
	running = true;
	askForBattle();
}

void FightController::askForBattle() {
	asking = true;
	// A new link hasn't been asked yet.
	const int newLink = the<GameNet>().links();
	if (std::exchange(link, newLink) != newLink) times = 0;
	times = SendFmtToGame(20001) ? times + 1 : 0;
	next(patience, [this] {
		// Who doesn't hear us twice has gone, whatever the connection says of itself.
		if (times > 1 && !the<GameNet>().isReceiving()) the<GameNet>().DisconnectSocket();
		askForBattle();
	});
}

void FightController::battleCame() {
	auto report = FightUtils::analysisReport();
	rate = std::clamp(report.rate, 0, 100);
	fire(GlobalEventType::COPY_RATE, *rate);
	// The foes tell what it is: nobody may have heard that a challenge was accepted, or that nothing came of it.
	const auto kind = areWild(report.defensers) ? FightKind::Idle : challenged;
	// A battle that was asked for twice may come twice.
	if (!std::exchange(asking, false) && kind == FightKind::Idle) return;
	// What was announced still comes.
	if (report.interval > 0) return readyToFight(report.interval);
	if (kind == challenged) challenged = FightKind::Idle;
	times = 0;
	play(std::move(report), kind);
}

void FightController::callOff() {
	const auto kind = std::exchange(announced, FightKind::Idle);
	if (kind == FightKind::Idle) return;
	the<FightView>().endAnnouncement();
	refuse("刚才那场挑战没有打成，或者战报丢失了");
	fire(GlobalEventType::FIGHT_ENDED, kind, false);
}

void FightController::play(FightReport report, FightKind kind) {
	began = the<Clock>().steady();
	if (kind == FightKind::Idle) callOff();
	playing = kind;
	announced = FightKind::Idle;
	next(1, [this] {
		next(longestBattle, [this] { readyToFight(); });
		the<FightView>().playReport();
	});
	auto rewards = report.rewards;
	finish = [=, this] { ended(kind, rewards); };
	the<FightView>().doFight(std::move(report), kind != FightKind::Idle, [this] {
		if (auto end = std::exchange(finish, nullptr)) end();
	});
}

void FightController::ended(FightKind kind, const FightRewards& rewards) {
	next(1, [=, this] { recover(kind); });
	playing = FightKind::Idle;
	auto& roles = the<RoleController>();
	roles.playLevelUp();
	if (int map = roles.isMapChange()) setCopyById(map);
	const bool victory = rewards.result == won;
	fire(GlobalEventType::FIGHT_ENDED, kind, victory);

	auto& view = the<FightView>();
	view.playResult(victory);
	if (victory && (kind == FightKind::MapBoss || kind == FightKind::TowerBoss)) view.celebrate(rewards);
	const bool plunders = kind == FightKind::Plunder;
	if (victory && (plunders || kind == FightKind::Arena) && rewards.coins > 0)
		tell({MessageRow{formatText(plunders ? "掠夺成功，抢到%s金币" : "挑战成功，获得%s金币", rewards.coins),
		                 ColorUtils::getRgbaColor(Palette::Gold)}});
	for (const std::string& line : FightLog::result(rewards)) view.addFightText(line);
	view.addFightText(" ");
	if (!rewards.goods.empty()) the<BagController>().askFor(LOCATION_BAG);
	if (victory) {
		fire(GlobalEventType::GET_REWARD, rewards.exps, rewards.coins);
	} else {
		// On the screen to which the battle has led by then.
		constexpr double moment = 0.1;
		after(asBannerLasts + moment, [=, this] { advise(kind); });
	}
}

void FightController::advise(FightKind kind) {
	const double now = the<Clock>().steady();
	if (kind == FightKind::Idle && (isBusy() || now < advisedUntil)) return;
	// Whoever watches another battle isn't disturbed.
	if (auto* replay = Singletons::current().find<ReplayView>(); replay && replay->isShown()) return;
	constexpr double untilForgotten = 600;
	advisedUntil = now + untilForgotten;
	the<FailView>().setInfo();
}

void FightController::recover(FightKind kind) {
	const bool idle = kind == FightKind::Idle && announced == FightKind::Idle;
	const int whole = idle ? std::min(use_time, longestWait) : shortestWait;
	const double left = whole - (the<Clock>().steady() - began);
	const int seconds = std::max(shortestWait, static_cast<int>(std::ceil(left)));
	countDown(seconds);
	the<FightView>().awaitFight(fight_lang["content6"], seconds);
}

void FightController::readyToFight(int seconds) {
	if (!running) return;
	finish = nullptr;
	asking = false;
	times = 0;
	playing = FightKind::Idle;
	countDown(seconds);
	the<FightView>().awaitFight(fight_lang["content15"], seconds);
}

void FightController::countDown(int left) {
	pause = std::max(0, left);
	next(1, [=, this] {
		if (left <= 0) {
			askForBattle();
			return the<FightView>().stopWaiting();
		}
		countDown(left - 1);
		the<FightView>().showCount(left - 1);
	});
}

void FightController::accepted(FightKind kind) {
	announced = challenged = kind;
	// What was asked for before may still be an idle one.
	if (asking) return readyToFight();
	if (playing == FightKind::Idle && finish) {
		the<FightView>().stopReport();
		return std::exchange(finish, nullptr)();
	}
	if (pause <= shortestWait) return;
	countDown(shortestWait);
	the<FightView>().showCount(shortestWait);
}

// ---- What others do with it ----

bool FightController::challenge(FightKind kind, int order) {
	if (the<GameNet>().awaits(challengedBy)) return false;
	if (announced != FightKind::Idle) {
		refuse("刚才的挑战马上开始，请稍等");
		return false;
	}
	challenged = kind;
	challengedBy = order;
	return true;
}

void FightController::onEnter() { open<FightView>(); }

void FightController::onEnter(int map, FightKind kind, bool watched) {
	if (kind == FightKind::Idle) {
		setCopyById(map);
	} else {
		accepted(kind);
		the<FightView>().announceBoss(map);
	}
	if (watched) onEnter();
}

void FightController::onEnter(const std::string& name, FightKind kind, bool watched) {
	accepted(kind);
	the<FightView>().announce(kind, name);
	if (watched) onEnter();
}

void FightController::leadOn(FightKind kind, std::function<void()> open) {
	constexpr double asSpoilsLast = 4.2;
	stop(leading);
	leading = after(kind == FightKind::TowerBoss ? asSpoilsLast : asBannerLasts, [this, open = std::move(open)] {
		const bool chats = the<ModulesManager>().getAllView().size() > 1;
		const auto& view = the<FightView>();
		if (view.isShown() && !view.isRead() && !chats && !isChallenging()) open();
	});
}

void FightController::setCopyById(int map) { the<FightView>().showMap(map); }

void FightController::openChat() {
	onEnter();
	the<FightView>().openChat();
}

void FightController::openSettings() { open<FightSettingsView>(); }

// ---- Many battles at once ----

void FightController::summaryCame() {
	fastReport = the<GameNet>().message().read<FightSummary>();
	if (running) showSummary();
}

void FightController::showSummary() {
	open<FightResult>(*std::exchange(fastReport, {}));
	the<RoleController>().record.ask();
	for (auto location : {LOCATION_FIGURE, LOCATION_BAG}) the<BagController>().askFor(location);
}

void FightController::buyQuickFight() {
	quickVisit = the<ModulesManager>().visit();
	quick.ask();
}

void FightController::askForQuickFight() {
	quickVisit = -1;
	constexpr int small = 20;
	std::string question =
	    formatRichText(Palette::White, "是否消耗") + formatRichText(Palette::Green, quick->price) +
	    formatRichText(Palette::White, "钻石，进行快速战斗2小时吗？") +
	    formatRichText(Palette::Purple, formatText(fight_lang["content42"], quick->vip, quick->left), small);
	if (rate) question += formatText(fight_lang["content80"], *rate);
	question += formatRichText(Palette::Purple, "）", small);
	auto buy = [this] {
		quick.order({.message = MessageWriter(12104),
		             .price = [](const QuickFight& now) { return Price(now.price); },
		             .answered = [](MessageReader& answer) { tellQuickFight(answer); }});
	};
	the<FightAlter>().showAlert(
	    {.content = std::move(question), .rich = true, .title = std::string(fight_lang["content44"]), .confirm = buy});
}

} // namespace mirevale::fight
