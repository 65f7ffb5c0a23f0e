#include "modules/games/maze/MazeMapView.h"

#include "core/Edition.h"
#include "core/sum.h"
#include "engine/base/Random.h"
#include "modules/games/maze/MazeMapPlayView.h"
#include "modules/games/maze/maze_lang.h"
#include "pieces/FoundView.h"
#include "playback/FightUtils.h"
#include "playback/playOrTell.h"
#include "ui/Alert.h"
#include "ui/askToBuy.h"
#include "ui/tell.h"

namespace mirevale::maze {

namespace {

std::string words(int number) { return std::string(maze_lang.list("content")[number]); }

enum Result { Done = 1, Wall = 2, NoSteps = 3, NoDiamonds = 4, NoResets = 5, Cleared = 6 };
/// The messages of the hero's steps, and of buying more.
constexpr int stepId = 41002, purchase = 41003;

/// Tells somebody who has left the maze what it has brought.
void tellRewards(const std::vector<Reward>& rewards) {
	for (const auto& reward : rewards) showOrTell({.goods = BaseGoods(reward.type_id, reward.num)}, false);
}

} // namespace

MazeMapView::MazeMapView()
    : ScreenView("maze/mazeMapView.xml", {.tabs = false})
    , told(41001, maze_lang)
    , terms(41009, maze_lang)
    , deeds(maze_lang)
    , board(make<MazeBoard>([this](Field field) { tapField(field); })) {
	find("board")->add(board);
	root->add(clock);
	onTap("btnAdd", [this] {
		// Nobody buys more before it's shown what the last purchase has brought.
		if (!board->walks() && told.isCurrent() && !Orders::isOrdering(purchase)) buySteps();
	});
	onTap("btnReset", [this] { reset(); });
	onTap("btnClose", [this] { askToLeave(); });
	keep(told.watch([this] { return isShown(); }, [this](const MazeMapVo& now) { show(now); }));
	// Each reset has terms of its own: they are known by the time that the next one is thought of.
	shows(terms, [](const ResetTerms&) {});
}

void MazeMapView::onEnter() {
	ScreenView::onEnter();
	if (!std::exchange(fighting, false)) resetMap();
	// Behind a battle it may have become another one.
	if (!told.isCurrent()) askForMap();
}

void MazeMapView::onExit() {
	if (!fighting) resetMap();
	ScreenView::onExit();
}

void MazeMapView::resetMap() {
	board->removeAll();
	clock->stopActions();
	find("goal")->setVisible(false);
	awaited = 0;
	next.reset();
	fighting = false;
	told.forget();
}

void MazeMapView::show(const MazeMapVo& now) {
	clock->stopActions();
	const bool wasOnTheWay = board->walks();
	board->lay(now);
	awaited = 0;
	times = now.times;
	setSteps(now.step);
	showGoal(now.bossTypeID, now.caught);
	find<Button>("btnReset")->setTitle(formatText(words(8), now.lastResetTimes, now.totalResetTimes));
	wasOnTheWay ? arrive() : goOn();
}

void MazeMapView::showGoal(int guardian, bool caught) {
	// Some servers don't name one that has gone.
	find("goal")->setVisible(guardian != firstGuardian);
	find<Picture>("guardian")->setPath(fmt::format("icon/head/kami/{}.png", guardian));
	setText("goalText", std::string(maze_lang[caught ? "tamed" : "sought"]));
}

void MazeMapView::setSteps(int left) {
	// A step whose answer is still to come was told later.
	step = std::max(0, left - (awaited == stepId));
	setText("labStep", std::to_string(step));
}

// ---- The hero ----

void MazeMapView::tapField(Field field) {
	const bool isAwaited = awaited != 0 && Orders::isOrdering(awaited);
	if (board->walks() || isAwaited || !told.isCurrent()) {
		next = field;
		return;
	}
	if (awaited != 0) {
		// The answer to the last deed was lost.
		next = field;
		return askForMap();
	}
	if (step <= 0) {
		refuse(words(4));
		return buySteps();
	}
	if (board->isBesideHero(field)) walk(field);
}

void MazeMapView::walk(Field to) {
	auto isThere = [](MessageReader& answer, bool) {
		// Whatever else the server may say, the hero has gone there.
		const int result = answer.read<"c">();
		return result != Wall && result != NoSteps;
	};
	if (!tellDeed(MessageWriter(stepId).write<"CC">(to.x, to.y), isThere)) return;
	setText("labStep", std::to_string(--step));
	board->walk(to, [this] { arrive(); });
}

void MazeMapView::arrive() {
	if (board->walks() || awaited != 0) return;
	const auto found = board->take();
	switch (found.state) {
	case MazeMapVo::Box:
		return openChest(found.key);
	case MazeMapVo::Step:
		return takeSteps(found.key);
	case MazeMapVo::Boss:
		return catchGuardian(found.key);
	case MazeMapVo::Monster:
		return fight(found.key);
	case MazeMapVo::Block:
	case MazeMapVo::Grass:
		return goOn();
	}
}

void MazeMapView::goOn() {
	if (const auto tapped = std::exchange(next, std::nullopt)) tapField(*tapped);
}

void MazeMapView::askForMap() {
	told.forget();
	told.ask();
	clock->stopActions();
}

bool MazeMapView::tellDeed(const MessageWriter& deed, std::function<bool(MessageReader&, bool here)> done) {
	auto answered = [this, done = std::move(done)](MessageReader& answer, bool here) {
		if (here) awaited = 0;
		const bool agrees = done(answer, here);
		if (here) agrees ? arrive() : askForMap();
	};
	if (!deeds.order({.message = deed, .answered = std::move(answered)})) return false;
	awaited = deed.id();
	return true;
}

bool MazeMapView::succeeded(MessageReader& answer) const {
	const int code = answer.read<"c">();
	if (code != Done) deeds.refuse(code);
	return code == Done;
}

void MazeMapView::openChest(int key) {
	tellDeed(MessageWriter(41004).write<"h">(key), [this](MessageReader& answer, bool here) {
		if (!succeeded(answer)) return false;
		if (const auto rewards = answer.list<Reward>(); !rewards.empty())
			showOrTell({.line = std::string(maze_lang.list("BoxContent")[the<Random>().between(1, 2)]),
			            .goods = BaseGoods(rewards.front().type_id, rewards.front().num)},
			           here);
		return true;
	});
}

void MazeMapView::takeSteps(int key) {
	tellDeed(MessageWriter(41005).write<"h">(key), [this](MessageReader& answer, bool here) {
		if (!succeeded(answer)) return false;
		auto [gained, left] = answer.read<"ch">();
		if (here) setSteps(left);
		showOrTell({.line = formatText(maze_lang.list("RewardContent")[1], gained),
		            .gain = formatText(maze_lang["steps"], gained)},
		           here);
		return true;
	});
}

void MazeMapView::catchGuardian(int key) {
	tellDeed(MessageWriter(41007).write<"h">(key), [this](MessageReader& answer, bool here) {
		const int result = answer.read<"c">();
		const BossCatch caught{sum(answer.read<"i">(), firstGuardian), answer.list<Reward>()};
		if (result != Done) return false;
		if (here) {
			next.reset();
			showGoal(caught.type_id, true);
			open<MazeMapPlayView>(caught);
		} else {
			tellRewards(caught.list);
		}
		return true;
	});
}

void MazeMapView::fight(int key) {
	tellDeed(MessageWriter(41008).write<"h">(key), [this](MessageReader& answer, bool here) {
		answer.read<"c">();
		const auto rewards = answer.list<Reward>();
		auto report = FightUtils::analysisReport();
		// A battle without anybody was refused.
		if (report.attackers.empty() || report.defensers.empty()) return false;
		std::vector<BaseGoods> won;
		for (const auto& reward : rewards) won.emplace_back(reward.type_id, reward.num);
		if (here) {
			next.reset();
			fighting = true;
			// Whoever has lost finds the monster there again.
			if (report.rewards.result != Done) told.expire();
		}
		playOrTell({.report = std::move(report),
		            .attackers = std::string(maze_lang["explorer"]),
		            .defenders = std::string(maze_lang["monsters"]),
		            .title = words(5),
		            .skip = skipForVeterans,
		            .won = std::move(won),
		            .ground = "mazeMap/resnew/ground.png"},
		           here);
		if (!here) tellRewards(rewards);
		return true;
	});
}

// ---- What the player is asked ----

void MazeMapView::buySteps() {
	if (board->isCleared()) return deeds.refuse(Cleared);
	constexpr int storeEdition = 30;
	const int price = the<Edition>().MIREVALE_IS_SPECIAL == storeEdition ? 100 : 10;
	askToBuy(formatText(words(1), times, price), [this](int more) {
		deeds.order(
		    {.message = MessageWriter(purchase).write<"h">(more), .done = [this](MessageReader& answer, bool here) {
			     auto [left, bought] = answer.read<"hh">();
			     if (!here) return;
			     times = bought;
			     setSteps(left);
		     }});
	});
}

void MazeMapView::reset() {
	terms.order({.message = MessageWriter(41006),
	             .price = [](const ResetTerms& now) { return Price(now.diamonds); },
	             .question =
	                 [](const ResetTerms& now) {
		                 return AlertRequest{.content = formatText(words(6), now.vip, now.times, now.diamonds),
		                                     .title = "提  示"};
	                 },
	             .answered =
	                 [this](MessageReader& answer, bool here) {
		                 if (!succeeded(answer)) return;
		                 tell(maze_lang.result(1));
		                 if (!here) return;
		                 resetMap();
		                 askForMap();
	                 }});
}

void MazeMapView::askToLeave() {
	the<Alert>().showAlert({.content = words(7), .title = "提  示", .confirm = [] { back(); }});
}

void enterMaze() {
	the<MazeMapView>().resetMap();
	open<MazeMapView>();
}

} // namespace mirevale::maze
