#include "modules/challenges/worldBoss/WorldBossView.h"

#include "core/utils.h"
#include "engine/base/Clock.h"
#include "engine/base/Random.h"
#include "engine/ui/LoadingBar.h"
#include "launch/MainScene.h"
#include "modules/challenges/worldBoss/WorldBossController.h"
#include "modules/challenges/worldBoss/WorldBossRankView.h"
#include "modules/challenges/worldBoss/worldBoss_lang.h"
#include "player/RoleController.h"
#include "player/ownCoins.h"
#include "ui/Alert.h"
#include "ui/AudioManager.h"
#include "ui/runTo.h"
#include "ui/tell.h"

#include <cmath>

namespace mirevale::worldBoss {

namespace {

constexpr int autoAttackVip = 5, noDiamonds = 3, struckAlready = 5, notStarted = 7;
/// Seconds between two attacks.
constexpr int restAfterAttack = 5;
/// A hit is news in the first seconds of a round.
constexpr int freshHit = 57;
constexpr float bossScale = 1.7f;
constexpr Vec2 bossMiddle{320, 401};

} // namespace

WorldBossView::WorldBossView()
    : ScreenView("worldBoss/worldBoss.xml", {.tab = 1})
    , boss(the<WorldBossController>().boss)
    , picture(find("boss"))
    , boxes{nullptr, find<CheckBox>("autoBox1"), find<CheckBox>("autoBox2")} {
	root->add(ticker);
	root->add(loop);
	onTap("rankBtn", [] { open<WorldBossRankView>(); });
	onTap("attackBtn", [this] { choose(Immediate); });
	onTap("strongBtn", [this] { choose(Strong); });
	for (Attack each : {Immediate, Strong})
		boxes[each]->onChange([this, each](bool checked) { chooseAuto(each, checked); });
	picture->setVisible(false);
	shows(boss, [this](const WorldBossVo& now) { show(now); });
}

void WorldBossView::onEnter() {
	const auto* role = mainRole();
	find("auto")->setVisible(role && role->vip_level >= autoAttackVip);
	ScreenView::onEnter();
	showRound();
	ticker->every(1, [this] { tick(); });
}

void WorldBossView::onExit() {
	ticker->stopActions();
	picture->stopActions();
	picture->setScale(bossScale);
	ScreenView::onExit();
}

// ---- What is known of the boss ----

void WorldBossView::show(const WorldBossVo& now) {
	toldAt = the<Clock>().steady();
	showHit(now);
	picture->setVisible(true);
	std::static_pointer_cast<Picture>(picture)->setPath(fmt::format("icon/head/pet/{}.png", now.icon_id));
	setText("name", formatText(worldBoss_lang["content1"], now.bossName));
	setText("myAtt", std::to_string(now.myAtt));
	constexpr int lastPlace = 100;
	setText("myRank", now.myRank > lastPlace ? "100+" : now.myRank > 0 ? std::to_string(now.myRank) : "--");
	const int before = std::exchange(myPlace, now.myRank);
	if (myPlace > 0 && myPlace < before) find("myRank")->run(sequence(scaleTo(0.15, 1.6f), scaleTo(0.3, 1)));

	setText("free", std::to_string(now.freeTimes));
	auto price = [](int amount) { return formatText(worldBoss_lang["content4"], amount); };
	setText("price1", now.freeTimes > 0 ? std::string(worldBoss_lang["content6"]) : price(now.attGolds1));
	setText("price2", price(now.attGolds2));
	const int percent = static_cast<int>(percentOf(now.bossCurrentHp, now.bossHp));
	runTo(*find<LoadingBar>("hp"), percent);
	setText("hpText", fmt::format("{}%", percent));
	if (!now.isUp()) setAutoFight(None);
	showRound();
}

void WorldBossView::showHit(const WorldBossVo& now) {
	enum Kind { Plain, Critical };
	if (now.downTime < freshHit || now.att_num <= 0 || toldAt - hitAt < 60 - freshHit) return;
	hitAt = toldAt;
	if (now.att_type == Plain) flyLabel(fmt::format("-{}", now.att_num));
	if (now.att_type == Critical) flyLabel(fmt::format("{}-{}", worldBoss_lang.list("content5")[1], now.att_num));
}

// ---- The rounds ----

bool WorldBossView::rests() const { return automatic != None || restTime > 0; }

void WorldBossView::showRound() {
	const bool up = boss && boss->isUp(), resting = up && rests();
	for (const char* name : {"attackBtn", "strongBtn"}) {
		auto button = find<Button>(name);
		button->setTouchable(up && !resting);
		button->setBright(up && !resting);
	}
	auto count = find<Label>("count");
	count->setFontSize(up && !resting ? 68.f : 28.f);
	const int left = boss ? static_cast<int>(std::ceil(up ? boss->downTime : boss->openTime)) : 0;
	count->setText(resting     ? std::string(worldBoss_lang["content8"])
	               : left <= 0 ? ""
	               : up        ? std::to_string(left)
	                           : formatDownTime(left));
	find("waits")->setVisible(boss && !resting);
	setText("waits", up ? "距离下次自动出手" : "距离下一次翻身");
}

void WorldBossView::tick() {
	if (!boss) return;
	showRound();
	const bool up = boss->isUp();
	if ((up ? boss->downTime : boss->openTime) <= 0) {
		// The round is over: everybody strikes.
		ticker->stopActions();
		ticker->after(1.2, [this] {
			if (boss->isUp()) playEffect(Immediate);
			boss.ask();
			ticker->every(1, [this] { tick(); });
		});
	} else if (up && !rests()) {
		find("count")->run(sequence(scaleTo(0.3, 1.2f), scaleTo(0.3, 1)));
	}
}

// ---- Attacks ----

void WorldBossView::choose(Attack kind) {
	if (!boss) return;
	// It has come back while the player was waiting here.
	if (boss->isUp() && boss->isJoin == 0) return the<WorldBossController>().enter();
	if (boss->freeTimes <= 0 && ownDiamonds() < (kind == Strong ? boss->attGolds2 : boss->attGolds1))
		return refuse(worldBoss_lang.result(noDiamonds));
	if (boss->isUp() && !rests()) attack(kind, true);
}

void WorldBossView::attack(Attack kind, bool asks) {
	const int id = kind == Strong ? 31004 : 31003;
	if (Orders::isOrdering(31003) || Orders::isOrdering(31004)) return;
	auto price = [kind](const WorldBossVo& now) {
		return Price(kind == Strong ? now.attGolds2 : now.freeTimes > 0 ? 0 : now.attGolds1);
	};
	Known<WorldBossVo>::Order order{.message = MessageWriter(id), .price = price, .stands = &WorldBossVo::canBeStruck};
	if (asks && price(*boss).amount() > 0)
		order.question = [=](const WorldBossVo& now) {
			const auto cost = price(now).amount();
			return AlertRequest{.content = kind == Strong ? formatText(worldBoss_lang["tips2"], cost, "10%")
			                                              : formatText(worldBoss_lang["tips1"], cost),
			                    .tickKey = fmt::format("world_boss{}", int(kind))};
		};
	order.done = [this, kind] { attacked(kind); };
	// Servers may take one blow a round: the automatic ones needn't be told that each time.
	if (!asks)
		order.refused = [this](int code) {
			if (code != struckAlready) boss.refuse(code);
		};
	boss.order(std::move(order));
}

void WorldBossView::attacked(Attack kind) {
	restTime = restAfterAttack;
	// The player's own blow is always seen.
	hitAt = 0;
	if (!isShown()) return;
	if (automatic == None)
		UITools::btnShowCD(*find<Button>(kind == Immediate ? "attackBtn" : "strongBtn"), restAfterAttack);
	playEffect(kind);
	showRound();
}

void WorldBossView::chooseAuto(Attack kind, bool checked) {
	if (!checked) {
		if (automatic == kind) setAutoFight(None);
		return;
	}
	boxes[kind]->setChecked(false);
	if (automatic != None) return refuse(worldBoss_lang["tips5"]);
	auto canBegin = [this] { return boss && boss->isUp() && automatic == None; };
	if (!canBegin()) return refuse(worldBoss_lang.result(notStarted));
	the<Alert>().showAlert(
	    {.content = std::string(worldBoss_lang[kind == Immediate ? "tips3" : "tips4"]), .confirm = [=, this] {
		     if (canBegin()) setAutoFight(kind);
	     }});
}

void WorldBossView::setAutoFight(Attack kind) {
	automatic = kind;
	for (Attack each : {Immediate, Strong}) boxes[each]->setChecked(each == kind);
	loop->stopActions();
	if (kind != None) loop->every(6, [this] { autoAttack(); });
	showRound();
}

void WorldBossView::autoAttack() {
	if (!boss->canBeStruck()) return setAutoFight(None);
	if (ownDiamonds() < (automatic == Strong ? boss->attGolds2 : boss->attGolds1)) {
		setAutoFight(None);
		return refuse(worldBoss_lang.result(noDiamonds));
	}
	attack(automatic, false);
}

// ---- What it looks like ----

void WorldBossView::playEffect(Attack kind) {
	if (!isShown()) return;
	the<AudioManager>().playEffect("sounds/skill_beattack_claw.ogg");
	if (kind != Strong) return playHit(bossMiddle, 3, 0.08);
	auto& chance = the<Random>();
	for (int hit = 0, hits = chance.between(4, 5); hit < hits; ++hit)
		root->after(0.05 * chance.between(2, 10), [this, hit] {
			auto& luck = the<Random>();
			const Vec2 off{static_cast<float>(luck.between(-190, 190)), static_cast<float>(luck.between(-110, 190))};
			hit == 0 ? playHit(bossMiddle, 3, 0.04) : playHit(bossMiddle + off, 2 - luck.between(0.f, 0.99f), 0.04);
		});
	the<MainScene>().shake(2);
}

void WorldBossView::playHit(Vec2 place, float size, double frame) {
	if (!isShown()) return;
	constexpr int first = 2, last = 8;
	auto effect = UITools::createAnimate("eff_normal_def_1", "eff_normal_def_1_", first, last, {.delay = frame});
	effect->setPosition(place);
	effect->setScale(size);
	effect->run(sequence(delay(frame * (last - first + 1)), removeSelf()));
	find("scene")->add(effect, 2);
	picture->stopActions();
	picture->run(sequence(scaleTo(0.08, bossScale * 0.8f), scaleTo(0.08, bossScale)));
}

void WorldBossView::flyLabel(const std::string& text) {
	if (!isShown()) return;
	auto label = make<Label>(text);
	label->setFont("fonts/fight_1.fnt");
	label->setScale(1.2f);
	label->setPosition(bossMiddle);
	label->run(sequence(moveBy(1, {0, 100}), removeSelf()));
	find("scene")->add(label, 3);
}

} // namespace mirevale::worldBoss
