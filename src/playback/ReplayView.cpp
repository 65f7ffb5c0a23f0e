#include "playback/ReplayView.h"

#include "engine/base/Clock.h"
#include "pieces/GoodsItem.h"
#include "playback/playOrTell.h"
#include "player/RoleController.h"
#include "ui/AudioManager.h"
#include "ui/countDown.h"
#include "ui/lightBurst.h"
#include "ui/sparkBurst.h"
#include "ui/tell.h"

namespace mirevale {

namespace {

/// Seconds that the result stays; longer when there are prizes to look at.
constexpr double resultTime = 2, prizeTime = 5;
constexpr auto busy = "战斗中，请稍后";

/// Between the two names, with room for the buttons below.
constexpr FightPlaces places{.attackFront = 476,
                             .attackBack = 300,
                             .defenseFront = 746,
                             .defenseBack = 912,
                             .attackGuardian = {320, 400},
                             .defenseGuardian = {320, 770}};

} // namespace

ReplayView::ReplayView()
    : ScreenView("fight/replay.xml", {.bar = ScreenFrame::None, .tabs = false})
    , field(find("field"), places)
    , utils(field) {
	field.grounds = {find("ground")};
	onTap("backBtn", [this] { leave(); });
	onTap("skipBtn", [this] { skip(); });
	onTap("speedBtn", [this] { setSpeed(!fast); });
	UITools::initClick(find("touchPane"), [this] {
		if (state != State::Playing) return;
		// It may end this battle.
		const auto touched = replay.onTouch;
		touched ? touched() : refuse(busy);
	});
	UITools::initClick(find("result"), [this] { close(); });
}

void ReplayView::setInfo(Replay newReplay) {
	replay = std::move(newReplay);
	state = State::Waiting;
}

void ReplayView::onEnter() {
	ScreenView::onEnter();
	if (state != State::Waiting) {
		// The way back leads over a battle that is over.
		root->after(0.02, [this] {
			if (state == State::Over && isShown()) back();
		});
		return;
	}
	state = State::Playing;
	began = the<Clock>().steady();
	root->stopActions();
	find("result")->setVisible(false);
	find<Picture>("ground")->setPath(replay.ground);
	setText("title", replay.title);
	setText("attackers", replay.attackers);
	setText("defenders", replay.defenders);
	setText("round", "");
	setSpeed(fast);

	auto skipBtn = find<Button>("skipBtn");
	skipBtn->setVisible(!replay.skip.never && !replay.watched);
	skipBtn->setTitle("跳 过");
	countDown(*skipBtn, replay.skip.after, [button = skipBtn.get()](int left) {
		button->setTitle(left > 0 ? fmt::format("跳过({})", left) : "跳 过");
	});

	utils.onShow = true;
	utils.analysisReport(replay.report, {.onEnd = [this] { showResult(); },
	                                     .showRound =
	                                         [this](std::optional<int> round) {
		                                         if (round) setText("round", fmt::format("第{}回合", *round));
	                                         }});
	field.appear();
	root->after(0.6, [this] { utils.playReport(); });
}

void ReplayView::onExit() {
	utils.onShow = false;
	utils.stop();
	root->stopActions();
	state = State::Over;
	ScreenView::onExit();
}

void ReplayView::setSpeed(bool newFast) {
	fast = newFast;
	utils.setSpeed(fast ? quickSpeed : usualSpeed);
	find<Button>("speedBtn")->setTitle(fast ? "2倍速" : "1倍速");
}

bool ReplayView::maySkip() const {
	const SkipRule& rule = replay.skip;
	const auto* role = mainRole();
	const bool senior =
	    (rule.vip == 0 && rule.level == 0) ||
	    (role && ((rule.vip > 0 && role->vip_level >= rule.vip) || (rule.level > 0 && role->level >= rule.level)));
	if (!rule.never && senior && the<Clock>().steady() - began >= rule.after) return true;
	refuse(rule.never || senior ? std::string(busy)
	       : rule.vip == 0      ? fmt::format("{}级以上玩家可跳过战斗", rule.level)
	       : rule.level == 0    ? fmt::format("vip{}以上玩家可跳过战斗", rule.vip)
	                            : fmt::format("vip{}或{}级玩家以上可跳过战斗", rule.vip, rule.level));
	return false;
}

void ReplayView::skip() {
	if (state != State::Playing || !maySkip()) return;
	root->stopActions();
	// The end has a sound of its own.
	utils.onShow = false;
	utils.finish();
	showResult();
}

void ReplayView::leave() {
	if (state == State::Result) return close();
	if (!replay.watched && !replay.onLeave) return skip();
	auto then = std::move(replay.onLeave);
	back();
	tellOutcome(replay);
	if (then) then();
}

void ReplayView::showResult() {
	state = State::Result;
	if (replay.quiet) return close();
	const bool victory = replay.isWon();
	auto result = find("result"), banner = find("banner"), light = find("light");
	result->setVisible(true);
	result->setOpacity(0);
	result->run(fadeIn(0.2));
	banner->stopActions();
	light->stopActions();

	std::string outcome = victory ? "战斗成功" : "战斗失败";
	if (replay.watched) outcome = (victory ? replay.attackers : replay.defenders) + " 获胜";
	setText("outcome", outcome);
	banner->setVisible(!replay.watched);
	light->setVisible(victory || replay.watched);
	light->run(forever(rotateBy(3, 180)));
	find<Picture>("banner")->setPath(victory ? "fight/res/win_font.png" : "fight/res/fail_font.png");
	banner->setScale(victory ? 2.f : 1.f);
	banner->run(eased(Ease::SineOut, scaleTo(0.3, 1)));
	const bool prizes = !replay.watched && showPrizes();
	find("prizes")->setVisible(prizes);
	if (victory && !replay.watched) {
		root->after(0.3, [this] {
			auto around = find("result");
			lightBurst(*around, find("banner")->position(), 3);
			auto sparks = sparkBurst();
			sparks->setPosition(find("banner")->position());
			around->add(sparks);
		});
		the<AudioManager>().playEffect("sounds/ui_card_get.ogg");
	}
	root->after(prizes ? prizeTime : resultTime, [this] { close(); });
}

bool ReplayView::showPrizes() {
	auto goods = replay.won;
	for (const auto& each : replay.report.rewards.goods) goods.emplace_back(each.id, each.num);

	const auto gains = replay.gains();
	setText("amounts", gains);

	constexpr size_t columns = 5;
	constexpr float pitch = 112, line = 140;
	auto cells = find("cells");
	cells->removeChildren();
	for (size_t i = 0; i < std::min(goods.size(), 2 * columns); ++i) {
		const size_t inLine = std::min(columns, goods.size() - i / columns * columns);
		auto cell = make<GoodsItem>();
		cell->setBaseGoodsInfo(goods[i]);
		cell->setGoodsName(goods[i].goods_name, goods[i].color);
		cell->setPosition((static_cast<float>(i % columns) - static_cast<float>(inLine - 1) / 2) * pitch,
		                  -line * static_cast<float>(i / columns));
		cell->setScale(0);
		cell->run(sequence(delay(0.3 + 0.08 * static_cast<double>(i)), eased(Ease::SineOut, scaleTo(0.2, 1))));
		cells->add(cell);
	}
	return !goods.empty() || !gains.empty();
}

void ReplayView::close() {
	if (state != State::Result) return;
	auto then = std::move(replay.onEnd);
	back();
	if (then) then();
}

} // namespace mirevale
