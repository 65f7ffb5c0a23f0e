#include "modules/games/exploration/ExplorationView.h"

#include "config/Vip.h"
#include "language/formatText.h"
#include "modules/games/exploration/ExplorationController.h"
#include "pieces/FoundView.h"
#include "player/RoleController.h"
#include "ui/Alert.h"
#include "ui/AudioManager.h"
#include "ui/countDown.h"
#include "ui/lightBurst.h"
#include "ui/tell.h"

namespace mirevale::exploration {

namespace {

constexpr int islands = 4;
constexpr Vec2 far{130, 400}, near{318, 250}, gone{520, -70};

Known<Tries>& tries() { return the<ExplorationController>().tries; }

std::string nameOfIsland(int number) { return fmt::format("islandcom{}", number); }

} // namespace

ExplorationView::ExplorationView()
    : ScreenView("exploration/exploration.xml", {.tab = 1, .tabs = false}) {
	root->add(clock);
	find("ship")->run(forever(sequence(together(moveBy(1.3, {0, 12}), rotateTo(1.3, 3)),
	                                   together(moveBy(1.3, {0, -12}), rotateTo(1.3, -3)))));
	onTap("exploreBtn", [this] { explore(); });
	find<CheckBox>("exploreChk")->onChange([this](bool on) { choose(Mode::Automatic, on); });
	find<CheckBox>("exploreChk2")->onChange([this](bool on) { choose(Mode::Quick, on); });
	shows(tries(), [this](const Tries& now) { showTimes(now); });
}

void ExplorationView::onEnter() {
	showing = refused = false;
	mode = Mode::ByHand;
	haul = {};
	for (const char* box : {"exploreChk", "exploreChk2"}) find<CheckBox>(box)->setChecked(false);
	for (int i = 1; i <= islands; ++i) find(nameOfIsland(i))->setVisible(false);
	find("found")->setVisible(false);
	island = line = 1;
	islandMove();
	ScreenView::onEnter();
}

void ExplorationView::onExit() {
	// Nothing is spent any more once the player has gone.
	clock->stopActions();
	find("effects")->removeChildren();
	mode = Mode::ByHand;
	ScreenView::onExit();
}

void ExplorationView::showTimes(const Tries& now) {
	setText("exploreTimes", fmt::format("{}/{}", now.times, now.alltimes));
	auto label = find<Label>("refreshtime");
	const double left = now.refreshtime;
	find("refresh")->setVisible(left > 0);
	if (left > 0)
		countDown(*label, left, {.format = formatDownTime3, .onEnd = [] { tries().ask(); }});
	else
		stopCountDown(*label);
	if (!tries().isCurrent()) return;
	const bool wasRefused = std::exchange(refused, false);
	if (wasRefused && now.times > 0) refuse("这次没能出海，请稍后再试");
	if (wasRefused && haul.tries > 0)
		showHaul();
	else if (wasRefused && now.times == 0)
		askToBuy();
	else if (mode != Mode::ByHand && haul.tries > 0 && !showing && !Orders::isOrdering(60011))
		// The answer to the last try was lost.
		goOn();
}

void ExplorationView::explore() {
	if (!tries()) return tries().ask();
	const bool hasTries = tries()->times > 0;
	if (showing && (mode != Mode::ByHand || !hasTries)) return;
	if (!hasTries) return askToBuy();
	tries().order({.message = MessageWriter(60011),
	               .done =
	                   [this](MessageReader& answer, bool here) {
		                   refused = false;
		                   const auto brought = answer.read<Gains>();
		                   tries().change([](Tries& now) { now.times = std::max(0, now.times - 1); });
		                   if (here)
			                   showResult(brought);
		                   else if (brought.goodsID != 0)
			                   showOrTell({.goods = BaseGoods(brought.goodsID, brought.goodsnum)}, here);
	                   },
	               .refused = [this](int) { refused = true; }});
}

void ExplorationView::askToBuy() {
	const int price = tries()->diamond;
	auto buy = [price] {
		if (!Price(price).isOwned()) return UITools::showLeader(UITools::Diamonds);
		tries().order({.message = MessageWriter(60020),
		               .stands = [price](const Tries& now) { return now.diamond <= price; },
		               .done =
		                   [](MessageReader& answer) {
			                   const int times = answer.read<"h">();
			                   tries().change([times](Tries& now) { now.times = times; });
		                   },
		               .refused = [](int) { refuse("没有买到探险次数，请稍后再试"); }});
	};
	the<Alert>().showAlert({.content = formatText(exploration_lang["purchase"], price),
	                        .title = std::string(exploration_lang["lacking"]),
	                        .confirm = buy,
	                        .cancelLabel = "取消",
	                        .confirmLabel = "确认"});
}

void ExplorationView::choose(Mode newMode, bool on) {
	const bool quick = newMode == Mode::Quick;
	if (!on) {
		if (mode == newMode) mode = Mode::ByHand;
		return;
	}
	constexpr int higher = 2;
	const int level = vipFor(Config::Perk::AutoExploration) + (quick ? higher : 0);
	if (!mainRole() || mainRole()->vip_level < level) {
		find<CheckBox>(quick ? "exploreChk2" : "exploreChk")->setChecked(false);
		return refuse(formatText(exploration_lang["vip"], level));
	}
	find<CheckBox>(quick ? "exploreChk" : "exploreChk2")->setChecked(false);
	mode = newMode;
}

// ---- What a try brings ----

void ExplorationView::showResult(const Gains& newGains) {
	clock->stopActions();
	find("found")->setVisible(false);
	// Who doesn't wait for what falls sees it all the same.
	if (std::exchange(showing, true)) showFound();
	gains = newGains;
	auto effects = find("effects");
	effects->removeChildren();
	const double speed = mode == Mode::Quick ? 4 : 1;
	the<AudioManager>().playEffect("sounds/ui_equip_rankup.ogg");
	constexpr int frames = 10;
	for (auto [name, place] : {std::pair("explore/drop2", Vec2{320, 605}), {"explore/drop1", Vec2{320, 530}}}) {
		auto drop = UITools::createAnimate(name, "drop_", 0, frames - 1, {.delay = 0.1 / speed});
		drop->setScale(2);
		drop->setPosition(place);
		drop->run(sequence(delay(frames * 0.1 / speed), removeSelf()));
		effects->add(drop);
	}
	showGains();
	if (mode != Mode::ByHand || haul.tries > 0) {
		constexpr int coins = 1000, experience = 1019;
		++haul.tries;
		haul.goods[experience] += gains.exp;
		haul.goods[coins] += gains.money;
		if (gains.goodsID != 0) haul.goods[gains.goodsID] += gains.goodsnum;
	}
	islandDisappear();
	clock->after(frames * 0.1 / speed, [this] { showGoods(); });
}

void ExplorationView::showGains() {
	const double phase = mode == Mode::Quick ? 0.3 / 4 : 0.3;
	for (auto [name, text, amount] :
	     {std::tuple("experienceTxt", "exp", gains.exp), {"moneyTxt", "coins", gains.money}}) {
		auto label = find<Label>(name);
		label->setText(formatText(exploration_lang[text], amount));
		label->stopActions();
		label->setOpacity(0);
		label->run(sequence(fadeIn(phase), delay(phase), fadeOut(phase)));
	}
	if (gains.crit != 2 && gains.crit != 5) return;
	auto effects = find("effects");
	auto crit = make<Picture>(fmt::format("exploration/res/crit{}.png", gains.crit));
	crit->setPosition(500, 560);
	crit->setScale(0.2f);
	crit->run(
	    sequence(scaleTo(phase / 2, 1.1f), scaleTo(phase / 3, 1), delay(2 * phase), fadeOut(phase), removeSelf()));
	lightBurst(*effects, crit->position(), 1.6f);
	effects->add(crit, 1);
}

void ExplorationView::showFound() {
	if (gains.goodsID == 0) return;
	const BaseGoods goods(gains.goodsID, gains.goodsnum);
	auto cell = find("found");
	find<GoodsItem>("foundGoods")->setBaseGoodsInfo(goods);
	setText("foundName", fmt::format("{}*{}", goods.goods_name, goods.num));
	cell->stopActions();
	cell->setVisible(true);
	cell->setScale(0.3f);
	cell->run(sequence(scaleTo(0.08, 1.15f), scaleTo(0.05, 1)));
}

void ExplorationView::showGoods() {
	if (mode != Mode::ByHand) {
		showFound();
		clock->after(mode == Mode::Quick ? 0.2 : 1, [this] { goOn(); });
		return;
	}
	showing = false;
	if (haul.tries > 0) return showHaul();
	find("found")->setVisible(false);
	const bool isLast = tries()->times == 0;
	if (gains.goodsID == 0) {
		if (isLast) askToBuy();
		return;
	}
	constexpr int coins = 1000, prestige = 1002;
	const char* about = gains.goodsID == coins ? "money" : gains.goodsID == prestige ? "prestige" : "energy";
	const std::string words(exploration_lang.list(about)[line]);
	line = 3 - line;
	Found found{.line = words, .goods = BaseGoods(gains.goodsID, gains.goodsnum)};
	if (isLast)
		found.onClose = [this] { offerMore(); };
	else
		found.again = [this] { explore(); };
	open<FoundView>(std::move(found));
}

void ExplorationView::goOn() {
	showing = false;
	find("found")->setVisible(false);
	if (mode != Mode::ByHand && tries()->times > 0) return explore();
	showHaul();
}

void ExplorationView::showHaul() {
	Haul all = std::exchange(haul, {});
	all.onClose = [this] { offerMore(); };
	open<HaulView>(std::move(all));
}

void ExplorationView::offerMore() {
	if (isShown() && tries()->times == 0) askToBuy();
}

// ---- The islands ----

void ExplorationView::islandMove() {
	auto coming = find(nameOfIsland(island));
	coming->stopActions();
	coming->setVisible(true);
	coming->setOpacity(255);
	coming->setPosition(far);
	coming->setScale(0.1f);
	coming->run(sequence(together(moveTo(0.5, near), scaleTo(0.5, 1)),
	                     forever(sequence(moveBy(1.6, {0, 8}), moveBy(1.6, {0, -8})))));
}

void ExplorationView::islandDisappear() {
	auto leaving = find(nameOfIsland(island));
	leaving->stopActions();
	leaving->run(sequence(together(moveTo(0.5, gone), scaleTo(0.5, 1.5f)), hide()));
	island = island % islands + 1;
	clock->after(0.3, [this] { islandMove(); });
}

} // namespace mirevale::exploration
