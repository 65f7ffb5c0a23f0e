/*
 * Runs the fight screen as a machine of four states: Waiting counts down to the next boss,
 * Fighting lets the player strike, Cooling follows a strike, and Automatic strikes from a loop.
 * Each record reaches setInfo, which redraws the screen and restarts the count. Strikes leave
 * through attack or autoAttack, an accepted one returns as an event for playEffect, and its damage
 * is shown with a later record. setInfo clears everything on ticker, so work that must outlast a
 * record belongs on loop.
 */
#include "modules/worldBoss/WorldBossView.h"

#include "common/Alert.h"
#include "common/AudioManager.h"
#include "common/runTo.h"
#include "common/tell.h"
#include "engine/base/Clock.h"
#include "engine/base/Random.h"
#include "engine/ui/LoadingBar.h"
#include "language/Texts.h"
#include "modules/role/RoleController.h"
#include "modules/worldBoss/WorldBossController.h"
#include "modules/worldBoss/WorldBossEvents.h"
#include "utils/utils.h"

namespace mirevale::worldBoss {

namespace {

constexpr int autoAttackVip = 5, wholeRound = 60, restTicks = 4, noDiamonds = 3;
/// A hit is news in the first seconds of a round.
constexpr int freshHit = 57;
constexpr float bossScale = 1.7f;
constexpr Vec2 bossMiddle{320, 401};

// Without a role there are no diamonds, so priced strikes are refused.
int diamonds() { return role::mainRole() ? role::mainRole()->golds : 0; }

} // namespace

WorldBossView::WorldBossView()
    : ScreenView("worldBoss/worldBoss.xml", {.tab = 1})
    , picture(find("boss"))
    , boxes{nullptr, find<CheckBox>("autoBox1"), find<CheckBox>("autoBox2")}
    , ticker(make<Node>())
    , loop(make<Node>()) {
	// Two nodes keep the timers apart: ticker carries the count and the short waits, loop the
	// automatic strikes. Stopping one leaves the other running.
	root->add(ticker);
	root->add(loop);
	onTap("rankBtn", [] { the<WorldBossController>().openRankView(); });
	onTap("attackBtn", [this] { choose(Immediate); });
	onTap("strongBtn", [this] { choose(Strong); });
	for (Attack each : {Immediate, Strong})
		boxes[each]->onChange([this, each](bool checked) { chooseAuto(each, checked); });
	// Hidden until a record names the icon.
	picture->setVisible(false);
	listen(WORLD_BOSS_INFO, [this] { setInfo(true); });
	listen(WORLD_BOSS_FIGHT_EFF, [this](int kind) { playEffect(kind); });
	// A refusal brings no new record, so the last hit must not be shown again.
	listen(WORLD_BOSS_FIGHT_BACK, [this] { setInfo(false); });
}

void WorldBossView::onEnter() {
	ScreenView::onEnter();
	// Leaving stopped the timers that would have ended the cooling, so it is ended here. Otherwise
	// the buttons could stay dead.
	if (state == State::Cooling) setState(State::Fighting);
	setInfo(false);
	the<WorldBossController>().request31000();
}

void WorldBossView::onExit() {
	ticker->stopActions();
	picture->stopActions();
	// A hit may have been cut off halfway through its shrinking.
	picture->setScale(bossScale);
	ScreenView::onExit();
}

// The pointer leads into the controller's model, so callers fetch it anew and don't keep it across
// answers.
const WorldBossVo* WorldBossView::boss() const {
	const auto& vo = the<WorldBossController>().model.bossVo;
	return vo ? &*vo : nullptr;
}

void WorldBossView::setState(State newState) {
	state = newState;
	for (const char* name : {"attackBtn", "strongBtn"}) {
		auto button = find<Button>(name);
		button->setTouchable(state == State::Fighting);
		button->setBright(state == State::Fighting);
	}
}

// ---- What is known of the boss ----

void WorldBossView::setInfo(bool withHit) {
	const auto* role = role::mainRole();
	find("auto")->setVisible(role && role->vip_level >= autoAttackVip);
	// Ends the old count and also the 8 second wait set by attack, so that two counts never run
	// side by side.
	ticker->stopActions();
	const WorldBossVo* vo = boss();
	if (!vo) return setState(State::Waiting);
	// Comes before the changes of state below, because showHit asks whether the player was
	// attacking.
	if (withHit) showHit(*vo);

	picture->setVisible(true);
	std::static_pointer_cast<Picture>(picture)->setPath(fmt::format("icon/head/pet/{}.png", vo->icon_id));
	setText("name", formatText(worldBoss_lang["content1"], vo->bossName));
	setText("myAtt", std::to_string(vo->myAtt));
	constexpr int lastPlace = 100;
	// Rank 0 shows as --, 57 as 57, and 101 as 100+.
	setText("myRank", vo->myRank > lastPlace ? "100+" : vo->myRank > 0 ? std::to_string(vo->myRank) : "--");
	const int before = std::exchange(myPlace, vo->myRank);
	// Pulses only on a better place: 12 to 8 does, while a first rank after 0 does not.
	if (isShown() && myPlace > 0 && myPlace < before)
		find("myRank")->run(sequence(scaleTo(0.15, 1.6f), scaleTo(0.3, 1)));
	showPrices(*vo);
	const int percent = static_cast<int>(percentOf(vo->bossCurrentHp, vo->bossHp));
	isShown() ? runTo(*find<LoadingBar>("hp"), percent) : find<LoadingBar>("hp")->setPercent(percent);
	setText("hpText", fmt::format("{}%", percent));

	if (vo->isUp()) {
		// Cooling and Automatic are left alone, so a record that arrives in between does not free
		// the buttons early.
		if (state == State::Waiting) setState(State::Fighting);
		// A round that reports no time left starts again at 60.
		count = vo->downTime > 0 ? vo->downTime : wholeRound;
		cooldown = restTicks;
	} else {
		// If automatic strikes were on, this asks for one more record. By then automatic is None,
		// so the request does not repeat itself.
		setAutoFight(None);
		setState(State::Waiting);
		count = vo->openTime;
	}
	showCount();
	if (isShown()) ticker->every(1, [this] { tick(); });
}

void WorldBossView::showPrices(const WorldBossVo& vo) {
	setText("free", std::to_string(vo.freeTimes));
	auto price = [](int amount) { return formatText(worldBoss_lang["content4"], amount); };
	// Free strikes are of the plain kind, so the strong one shows its price regardless.
	setText("price1", vo.freeTimes > 0 ? std::string(worldBoss_lang["content6"]) : price(vo.attGolds1));
	setText("price2", price(vo.attGolds2));
}

void WorldBossView::showHit(const WorldBossVo& vo) {
	enum Kind { Plain, Critical };
	const double now = the<Clock>().steady();
	const bool attacking = state == State::Cooling || state == State::Automatic;
	// With 58 seconds left a hit is shown, with 56 it is old news. A player who is not attacking
	// sees at most one in 3 seconds, but an attacker sees each fresh one.
	if (vo.downTime < freshHit || vo.att_num <= 0 || (!attacking && now - hitAt < 3)) return;
	hitAt = now;
	if (vo.att_type == Plain) flyLabel(fmt::format("-{}", vo.att_num));
	if (vo.att_type == Critical) flyLabel(fmt::format("{}-{}", worldBoss_lang.list("content5")[1], vo.att_num));
}

// ---- The rounds ----

void WorldBossView::showCount() {
	auto label = find<Label>("count");
	const bool rests = state == State::Cooling || state == State::Automatic;
	// Words and long times get the small font, the bare seconds of a round the large one.
	label->setFontSize(rests || state == State::Waiting ? 28.f : 68.f);
	label->setText(rests                     ? std::string(worldBoss_lang["content8"])
	               : state == State::Waiting ? formatDownTime(count)
	                                         : std::to_string(count));
	find("waits")->setVisible(!rests && boss());
	setText("waits", state == State::Waiting ? "距离下一次翻身" : "距离下次自动出手");
}

void WorldBossView::tick() {
	// A time of zero from the record stays put and never turns negative.
	if (count <= 0) return;
	--count;
	if (count == 0) return endRound();
	auto label = find("count");
	if (state != State::Waiting) label->run(sequence(scaleTo(0.3, 1.2f), scaleTo(0.3, 1)));
	// attack stops the ticker, so these ticks begin only after the next setInfo. From 4, the
	// fourth tick opens the buttons again.
	if (state == State::Cooling && --cooldown <= 0) setState(State::Fighting);
	showCount();
}

void WorldBossView::endRound() {
	// The ticks must stop before the wait below is put on the same node.
	ticker->stopActions();
	setText("count", "");
	// The strike at the end of a round is played here without an order of its own. The record
	// asked for afterwards starts the next count through setInfo.
	ticker->after(1.2, [this] {
		if (state == State::Cooling) setState(State::Fighting);
		if (state != State::Waiting) playEffect(1);
		the<WorldBossController>().request31000();
	});
}

// ---- Attacks ----

void WorldBossView::choose(Attack kind) {
	const WorldBossVo* vo = boss();
	if (!vo) return;
	// It has come back while the player was waiting here.
	if (vo->isUp() && vo->isJoin == 0) return the<WorldBossController>().enter();
	const int price = kind == Immediate ? vo->attGolds1 : vo->attGolds2;
	// Tested before the state, so that a lack of diamonds is told even while the buttons rest.
	if (vo->freeTimes <= 0 && diamonds() < price) return tell(worldBoss_lang.result(noDiamonds));
	if (state != State::Fighting) return;
	// A free plain strike costs nothing and needs no question.
	if (kind == Immediate && vo->freeTimes > 0) return attack(kind);
	Alert::getInstance().showAlert({.content = kind == Immediate ? formatText(worldBoss_lang["tips1"], price)
	                                                             : formatText(worldBoss_lang["tips2"], price, "10%"),
	                                .confirm = [this, kind] { attack(kind); },
	                                .tickKey = fmt::format("world_boss{}", int(kind))});
}

void WorldBossView::attack(Attack kind) {
	// The boss may have gone while the player was asked.
	if (state != State::Fighting || !isShown()) return;
	UITools::btnShowCD(*find<Button>(kind == Immediate ? "attackBtn" : "strongBtn"), 5);
	auto& controller = the<WorldBossController>();
	kind == Immediate ? controller.request31003() : controller.request31004();
	// The count stands still until a record arrives: about 1.2 seconds after an accepted strike,
	// or sooner after a refused one.
	ticker->stopActions();
	cooldown = restTicks;
	// This also locks both buttons, and lets showHit present the coming damage without its 3
	// second gap.
	setState(State::Cooling);
	showCount();
	// Whatever becomes of the answer, the player may go on.
	ticker->after(8, [this] { the<WorldBossController>().request31000(); });
}

void WorldBossView::chooseAuto(Attack kind, bool checked) {
	if (!checked) {
		if (automatic == kind) setAutoFight(None);
		return;
	}
	// The tick is taken back until the player confirms, and setAutoFight then sets it.
	boxes[kind]->setChecked(false);
	if (automatic != None) return tell(worldBoss_lang["tips5"]);
	Alert::getInstance().showAlert(
	    {.content = std::string(worldBoss_lang[kind == Immediate ? "tips3" : "tips4"]), .confirm = [this, kind] {
		     // Asked again on confirming, as the boss may have left or the other kind may have
		     // been started meanwhile.
		     if (boss() && boss()->isUp() && automatic == None) setAutoFight(kind);
	     }});
}

void WorldBossView::setAutoFight(Attack kind) {
	// Noted before automatic is overwritten. Only a real end changes the state and asks for a
	// record, so setInfo may pass None each time the boss is away.
	const bool ended = automatic != None && kind == None;
	automatic = kind;
	for (Attack each : {Immediate, Strong}) boxes[each]->setChecked(each == kind);
	// Without this, a new choice would strike next to the old loop.
	loop->stopActions();
	if (kind != None) {
		setState(State::Automatic);
		showCount();
		loop->every(6, [this] { autoAttack(); });
	} else if (ended) {
		setState(boss() && boss()->isUp() ? State::Fighting : State::Waiting);
		the<WorldBossController>().request31000();
	}
}

void WorldBossView::autoAttack() {
	const WorldBossVo* vo = boss();
	// The loop outlives single records, so each round checks again that the boss is there and the
	// player has joined.
	if (!vo || !vo->isUp() || vo->isJoin == 0) return setAutoFight(None);
	if (diamonds() < (automatic == Immediate ? vo->attGolds1 : vo->attGolds2)) {
		setAutoFight(None);
		return tell(worldBoss_lang.result(noDiamonds));
	}
	auto& controller = the<WorldBossController>();
	automatic == Immediate ? controller.request31003() : controller.request31004();
}

// ---- What it looks like ----

void WorldBossView::playEffect(int kind) {
	if (!isShown()) return;
	the<AudioManager>().playEffect("sounds/skill_beattack_claw.ogg");
	if (kind != Strong) return playHit(bossMiddle, 3, 0.08);
	auto& chance = the<Random>();
	// A strong strike lands as several hits, each delayed by 0.1 to 0.5 seconds.
	for (int hit = 0, hits = chance.between(4, 5); hit < hits; ++hit)
		root->after(0.05 * chance.between(2, 10), [this, hit] {
			auto& luck = the<Random>();
			const Vec2 off{static_cast<float>(luck.between(-190, 190)), static_cast<float>(luck.between(-110, 190))};
			// The first hit is large and in the middle. The others are scattered and have a size
			// between 1.01 and 2.
			hit == 0 ? playHit(bossMiddle, 3, 0.04) : playHit(bossMiddle + off, 2 - luck.between(0.f, 0.99f), 0.04);
		});
	UITools::shake(*find("scene"), 6);
}

void WorldBossView::playHit(Vec2 place, float size, double frame) {
	if (!isShown()) return;
	constexpr int first = 2, last = 8;
	auto effect = UITools::createAnimate("eff_normal_def_1", "eff_normal_def_1_", first, last, {.delay = frame});
	effect->setPosition(place);
	effect->setScale(size);
	// Frames 2 to 8 are seven, so at 0.08 seconds each the effect is removed after 0.56 seconds.
	effect->run(sequence(delay(frame * (last - first + 1)), removeSelf()));
	find("scene")->add(effect, 2);
	// Hits may overlap, so the old shrinking is stopped first. Both steps aim at fixed sizes, 1.36
	// and then 1.7, so the picture returns to full size from wherever it was.
	picture->stopActions();
	picture->run(sequence(scaleTo(0.08, bossScale * 0.8f), scaleTo(0.08, bossScale)));
}

void WorldBossView::flyLabel(const std::string& text) {
	if (!isShown()) return;
	auto label = make<Label>(text);
	label->setFont("fonts/fight_1.fnt");
	label->setScale(1.2f);
	label->setPosition(bossMiddle);
	// The number rises by 100 within a second and then removes itself, so no one has to keep hold
	// of it.
	label->run(sequence(moveBy(1, {0, 100}), removeSelf()));
	find("scene")->add(label, 3);
}

} // namespace mirevale::worldBoss
