#include "modules/games/matchThree/MatchThreeView.h"

#include "core/sum.h"
#include "engine/scene/Particles.h"
#include "language/formatText.h"
#include "modules/games/matchThree/MatchThreeController.h"
#include "modules/games/matchThree/MilestoneView.h"
#include "player/servers.h"
#include "ui/Alert.h"
#include "ui/AudioManager.h"
#include "ui/ColorUtils.h"
#include "ui/askToBuy.h"
#include "ui/lightBurst.h"
#include "ui/runTo.h"

namespace mirevale::matchThree {

namespace {

constexpr float tileScale = 0.8f, pitch = 100;
constexpr float above = 700;
constexpr Vec2 scorePlace{164, 785};

Vec2 pointOf(Spot p) { return {pitch * static_cast<float>(p.x) - 32, 765 - pitch * static_cast<float>(p.y)}; }
std::string pictureOf(int value) { return fmt::format("sanXiao/{}.png", value); }

} // namespace

void ScoreRanking::read(MessageReader& message) {
	WeekRanking::read(message, [&] {
		Ranked one;
		int score = 0, power = 0, title = 0;
		std::tie(one.place, score) = message.read<"hi">();
		std::tie(one.who, one.name, power, title, one.turn, one.level, one.job) = message.read<"ksihchc">();
		one.name += regionOf(one.who.server);
		one.line = ColorUtils::formatRichText(Palette::White, formatText(matchThree_lang["power"], power)) +
		           ColorUtils::formatRichText(Palette::Gold, formatText(matchThree_lang["content8"], score));
		return one;
	});
}

MatchThreeView::MatchThreeView()
    : ScreenView("matchThree/matchThree.xml", {.tabs = false})
    , game(57001, matchThree_lang)
    , week(57005, matchThree_lang, matchThree_lang["ranking"], matchThree_lang["points"])
    , steps(matchThree_lang)
    , map(MatchThreeAlgorithm::randomMap(6, MatchThreeAlgorithm::kinds, the<Random>())) {
	root->add(clock);
	root->add(idle);
	auto board = find("board");
	for (int y = 1; y <= map.size(); ++y)
		for (int x = 1; x <= map.size(); ++x) {
			auto picture = make<Picture>();
			icons.push_back(picture);
			board->add(picture, 1);
			makeCell({x, y});
		}
	// Also in the middle of a move: an answer that never comes must not keep anybody here.
	onTap("add", [this] {
		if (!touchProtect) buySteps();
	});
	onTap("rewardBtn", [] { open<MilestoneView>(); });
	onTap("rankBtn", [this] { week.open(); });
	shows(game, [this](const GameInfo& now) { show(now); });
	shows(the<MatchThreeController>().milestones, [this](const PrizeSteps& now) { showMilestones(now); });
	find("headLight")->run(forever(rotateBy(12, 360)));
	constexpr int greeting = 9;
	dialog = greeting;
	setText("speech", std::string(matchThree_lang.list("Dialog")[greeting]));
}

void MatchThreeView::onEnter() {
	touchProtect = true;
	waiting = -1;
	refusals = 0;
	find("cheer")->setOpacity(0);
	ScreenView::onEnter();
}

void MatchThreeView::onExit() {
	// The server knows the rest.
	game.forget();
	// The score may have reached the next prize.
	the<MatchThreeController>().milestones.ask();
	clock->stopActions();
	idle->stopActions();
	awaited.reset();
	crossed.reset();
	release();
	ScreenView::onExit();
}

// ---- What the player does ----

void MatchThreeView::makeCell(Spot place) {
	auto cell = make<Node>();
	cell->setName(fmt::format("Button_{}_{}", place.y, place.x));
	cell->setSize({pitch, pitch});
	cell->setAnchor({0.5f, 0.5f});
	cell->setPosition(pointOf(place));
	cell->setEndsAnywhere(true);
	cell->onTouch([this, place](Node& sender, TouchPhase phase, Touch& touch) {
		if (phase == TouchPhase::Began) began(touch);
		if (phase == TouchPhase::Ended) ended(place, touch, sender.covers(touch.position));
	});
	find("board")->add(cell, 2);
}

void MatchThreeView::began(const Touch& touch) {
	start.reset();
	if (info.step <= 0) return askForMore();
	if (!touchProtect) start = touch.position;
}

void MatchThreeView::ended(Spot place, const Touch& touch, bool inside) {
	if (!start || touchProtect) return;
	const auto [x, y] = *std::exchange(start, std::nullopt);
	if (inside) return choose(place);
	release();
	constexpr float least = 25;
	const float dx = touch.position.x - x, dy = touch.position.y - y;
	Spot to = place;
	if (std::abs(dx) > std::abs(dy) && std::abs(dx) > least) to.x += dx > 0 ? 1 : -1;
	if (std::abs(dy) > std::abs(dx) && std::abs(dy) > least) to.y += dy < 0 ? 1 : -1;
	if (to != place && map.holds(to)) move(place, to);
}

void MatchThreeView::choose(Spot place) {
	if (!chosen) {
		chosen = place;
		the<AudioManager>().playEffect("sounds/buttoneffect.wav");
		auto light = find("chosen");
		light->setPosition(pointOf(place));
		light->setVisible(true);
		icon(place)->run(forever(sequence(scaleTo(0.25, tileScale * 1.12f), scaleTo(0.25, tileScale))));
		return;
	}
	const Spot first = *chosen;
	release();
	if (std::abs(first.x - place.x) + std::abs(first.y - place.y) == 1)
		move(first, place);
	else if (first != place)
		settle();
}

void MatchThreeView::release() {
	if (chosen) {
		icon(*chosen)->stopActions();
		icon(*chosen)->setScale(tileScale);
		icon(*chosen)->setRotation(0);
	}
	chosen.reset();
	find("chosen")->setVisible(false);
}

void MatchThreeView::move(Spot from, Spot to) {
	// Nothing frees the board any more before this move has ended.
	clock->stopActions();
	touchProtect = true;
	refusals = 0;
	crossed = {from, to};
	cross(from, to, [this, from, to] {
		Step step{.after = map};
		auto done = MatchThreeAlgorithm::swap(step.after, from, to, the<Random>());
		if (!done)
			return cross(from, to, [this] {
				crossed.reset();
				settle();
			});
		step.done = std::move(*done);
		const int direction = to.y < from.y ? 1 : to.y > from.y ? 2 : to.x < from.x ? 3 : 4;
		tell(from, direction, std::move(step));
	});
}

void MatchThreeView::askForMore() {
	the<Alert>().showAlert({.content = std::string(matchThree_lang.list("content")[2]),
	                        .confirm = [this] { buySteps(); },
	                        .cancel = [this] { endGame(); },
	                        .cancelLabel = "结束该局",
	                        .confirmLabel = "前去购买"});
}

void MatchThreeView::endGame() {
	// Whatever still moves belongs to the game that ends.
	clock->stopActions();
	awaited.reset();
	crossed.reset();
	touchProtect = true;
	game.order({.message = MessageWriter(57008), .done = [this, score = info.score](MessageReader&, bool here) {
		            if (here && score > 0) cheer(formatText(matchThree_lang["final"], score), 2.5f);
		            // Some servers count the score of one game.
		            the<MatchThreeController>().milestones.ask();
	            }});
}

void MatchThreeView::buySteps() {
	const int cost = info.cost;
	askToBuy(formatText(matchThree_lang.list("content")[1], info.chargeTimes, cost), [this, cost](int times) {
		game.order({.message = MessageWriter(57003).write<"c">(times),
		            .stands = [cost](const GameInfo& now) { return now.cost <= cost; },
		            .done =
		                [this](MessageReader& answer) {
			                std::tie(info.step, info.cost, info.costTimes, info.chargeTimes) = answer.read<"hihh">();
			                showInfo();
		                }});
	});
}

// ---- What the server says ----

void MatchThreeView::show(const GameInfo& now) {
	info = now;
	Board board = map;
	for (const auto& tile : now.tiles)
		if (map.holds({tile.x, tile.y}) && tile.v >= 1 && tile.v <= MatchThreeAlgorithm::kinds)
			board[{tile.x, tile.y}] = {tile.v, std::clamp<int>(tile.ex, Ordinary, ColourBomb)};
	// The step that is being played leads there, or nothing has changed under the player's finger or move.
	if (awaited ? awaited->plays && awaited->after == board : (crossed || !touchProtect) && map == board)
		return showInfo();
	map = board;
	clock->stopActions();
	awaited.reset();
	crossed.reset();
	release();
	resetView();
	showInfo();
	settle();
}

void MatchThreeView::showInfo() {
	setText("step", std::to_string(info.step));
	setText("dailyScore", std::to_string(info.dailyScore));
	setText("weekScore", std::to_string(info.weekScore));
	showGoal();
	// Points count when their light lands.
	scoreWaits = shownScore >= 0 && info.score != 0 && info.score != shownScore && awaited;
	if (scoreWaits) return;
	shownScore = info.score;
	runTo(*find<Label>("score"), shownScore, shownScore);
}

void MatchThreeView::showScore() {
	if (!std::exchange(scoreWaits, false)) return;
	runTo(*find<Label>("score"), std::exchange(shownScore, info.score), info.score);
}

void MatchThreeView::tell(Spot from, int direction, Step step) {
	MessageWriter message(57002);
	message.write<"ccc">(from.x, from.y, direction);
	message.list(step.done.removed,
	             [&](const Removed& tile) { message.write<"cccc">(tile.x, tile.y, tile.v, tile.ex); });
	const Board& after = step.after;
	message.write<"h">(after.size() * after.size());
	for (int y = 1; y <= after.size(); ++y)
		for (int x = 1; x <= after.size(); ++x) message.write<"cccc">(x, y, after[{x, y}].value, after[{x, y}].ex);
	// The board may have been replaced meanwhile.
	auto waits = [this, number = sent + 1] { return awaited && number == sent; };
	auto done = [this, waits, byItself = direction == 0](MessageReader& answer) {
		if (waits()) accepted(byItself, answer);
	};
	auto refused = [this, waits, byItself = direction == 0](int code) {
		if (waits()) takeBack(byItself, code);
	};
	if (!steps.order({.message = std::move(message), .done = done, .refused = refused})) {
		// Without a link nothing happens; the board comes anew with the next one.
		if (auto places = std::exchange(crossed, std::nullopt))
			cross(places->first, places->second, [this] { touchProtect = false; });
		else
			touchProtect = false;
		return;
	}
	++sent;
	awaited = std::move(step);
	if (!game.isCurrent()) {
		// A board that is on its way is older than this step.
		game.forget();
		game.ask();
	}
	clock->stopActions();
}

void MatchThreeView::accepted(bool byItself, MessageReader& answer) {
	auto [score, step, weekScore, dailyScore] = answer.read<"ihii">();
	gained += std::max(0, weekScore - info.weekScore);
	info.score = score;
	info.step = step;
	info.weekScore = weekScore;
	info.dailyScore = dailyScore;
	showInfo();
	playStep(byItself);
}

void MatchThreeView::takeBack(bool byItself, int code) {
	refusals += byItself;
	steps.refuse(code);
	// The board that follows tells how to go on.
	awaited.reset();
	if (auto places = std::exchange(crossed, std::nullopt)) cross(places->first, places->second, nullptr);
	game.ask();
	clock->stopActions();
}

void MatchThreeView::playStep(bool byItself) {
	refusals = 0;
	awaited->plays = true;
	followed = byItself ? followed + 1 : 0;
	if (followed > 0)
		cheer(formatText(matchThree_lang["again"], followed + 1), 0.7f * static_cast<float>(std::min(followed, 4)));
	clock->stopActions();
	crossed.reset();
	headSwitcher(awaited->done.featured);
	deletePoints(0);
}

// ---- What moves ----

void MatchThreeView::cross(Spot a, Spot b, std::function<void()> then) {
	constexpr double time = 0.2;
	std::swap(icon(a), icon(b));
	icon(a)->run(moveTo(time, pointOf(a)));
	icon(b)->run(moveTo(time, pointOf(b)));
	if (then) clock->after(time, std::move(then));
}

void MatchThreeView::deletePoints(size_t level) {
	const auto& done = awaited->done;
	auto isCleared = [&](const Removed& tile) {
		return std::ranges::any_of(
		    done.levels, [&](const auto& cleared) { return std::ranges::find(cleared, tile) != cleared.end(); });
	};
	bool any = false;
	for (const Removed& tile : level == 0 ? done.removed : done.levels[level - 1]) {
		if (level == 0 && isCleared(tile)) continue;
		any = true;
		burst(tile, level);
	}
	if (any) the<AudioManager>().playEffect(level == 0 ? "sounds/equip.ogg" : "sounds/ui_equip_rankup.ogg");
	constexpr double fading = 0.1;
	auto next = [this, level] { level < awaited->done.levels.size() ? deletePoints(level + 1) : moveItems(); };
	// What special tiles clear is seen one after another.
	clock->after(any ? fading + 0.05 * static_cast<double>(level > 0) : 0, next);
}

void MatchThreeView::burst(const Removed& tile, size_t level) {
	const Spot place{tile.x, tile.y};
	const Vec2 at = pointOf(place);
	icon(place)->run(together(fadeOut(0.1), scaleTo(0.1, tileScale * 1.25f)));
	auto effects = find("effects");
	auto play = [&](const std::string& name, Vec2 where, float angle = 0) {
		auto frames = UITools::createAnimate("sanXiao/" + name, name + "_", 0, 3, {.delay = 0.12}, true);
		frames->setPosition(where);
		frames->setRotation(angle);
		frames->run(sequence(delay(0.48), removeSelf()));
		effects->add(frames);
	};
	play(level == 0 ? "green" : tile.ex < Blast ? "blue" : "orange", at);
	if (tile.ex >= Blast) lightBurst(*effects, at, tile.ex == Blast ? 1.6f : 2.4f);
	if (tile.ex == RowClearer) play("del", {320, at.y});
	if (tile.ex == ColumnClearer) play("del", {at.x, 415}, 90);
	flyToScore(at);
}

void MatchThreeView::flyToScore(Vec2 from) {
	auto light = make<Particles>("effect/sanXiao/lizi.json");
	light->setPosition(from);
	light->run(sequence(scaleTo(0.3, 5), scaleTo(0.5, 1)));
	light->run(sequence(moveTo(0.8, scorePlace), call([this] { showScore(); })));
	find("effects")->add(light);
}

void MatchThreeView::moveItems() {
	constexpr double time = 0.25;
	const Step step = std::move(*awaited);
	awaited.reset();
	map = step.after;
	resetView();
	size_t i = 0;
	for (int y = 1; y <= map.size(); ++y)
		for (int x = 1; x <= map.size(); ++x) {
			const int from = step.done.fallen[i++];
			if (from == y) continue;
			auto& tile = icon({x, y});
			const Vec2 place = pointOf({x, y});
			tile->setPosition(place.x, from == 0 ? above : pointOf({x, from}).y);
			tile->run(sequence(eased(Ease::SineIn, moveTo(time, place)), moveBy(0.05, {0, 7}), moveBy(0.05, {0, -7})));
			if (from == 0) {
				tile->setOpacity(0);
				tile->run(fadeIn(0.12));
			}
		}
	clock->after(time + 0.1, [this] { settle(); });
}

void MatchThreeView::resetView() {
	for (int y = 1; y <= map.size(); ++y)
		for (int x = 1; x <= map.size(); ++x) showTile({x, y});
}

void MatchThreeView::showTile(Spot place) {
	const Tile& tile = map[place];
	auto& picture = icon(place);
	picture->stopActions();
	picture->removeChildren();
	picture->setPath(pictureOf(tile.value));
	picture->setPosition(pointOf(place));
	picture->setRotation(0);
	picture->setScale(tileScale);
	picture->setOpacity(255);
	if (tile.ex == Ordinary) return;
	const int kind = tile.ex == ColumnClearer ? RowClearer : tile.ex;
	const std::string name = fmt::format("ex{}", kind);
	auto marker = UITools::createAnimate("sanXiao/" + name, name + "_", 0, 5, {.forever = true});
	marker->setPosition(picture->size().width / 2, picture->size().height / 2);
	if (tile.ex == ColumnClearer) marker->setRotation(90);
	picture->add(marker);
}

void MatchThreeView::settle() {
	if (awaited) return;
	const int state = MatchThreeAlgorithm::checkValid(map);
	// What the server doesn't want isn't told for ever.
	constexpr int mostRefusals = 2;
	if (state == 1 && refusals < mostRefusals) {
		touchProtect = true;
		Step step{.after = map};
		step.done = MatchThreeAlgorithm::updateMap(step.after, the<Random>());
		return tell({}, 0, std::move(step));
	}
	if (state == -1)
		the<Alert>().showAlert(
		    {.content = std::string(matchThree_lang.list("content")[3]), .confirm = [this] { endGame(); }});
	clock->after(0.5, [this] { touchProtect = false; });
	constexpr double thought = 7;
	idle->stopActions();
	idle->every(thought, [this] { hint(); });
}

void MatchThreeView::hint() {
	if (touchProtect || chosen || info.step <= 0) return;
	for (int y = 1; y <= map.size(); ++y)
		for (int x = 1; x <= map.size(); ++x)
			for (Spot to : {Spot{x + 1, y}, Spot{x, y + 1}}) {
				if (MatchThreeAlgorithm::canSwap(map, {x, y}, to) <= 0) continue;
				for (Spot place : {Spot{x, y}, to})
					icon(place)->run(
					    sequence(rotateBy(0.1, 10), rotateBy(0.2, -20), rotateBy(0.2, 20), rotateBy(0.1, -10)));
				return;
			}
}

void MatchThreeView::cheer(const std::string& words, float light) {
	auto label = find<Label>("cheer");
	label->stopActions();
	label->setText(words);
	label->setOpacity(255);
	label->setScale(0.3f);
	label->setPosition(320, 440);
	label->run(
	    sequence(scaleTo(0.12, 1.25f), scaleTo(0.08, 1), delay(0.8), together(fadeOut(0.3), moveBy(0.3, {0, 60}))));
	lightBurst(*find("effects"), label->position(), light);
	the<AudioManager>().playEffect("sounds/ui_card_get.ogg");
}

void MatchThreeView::showMilestones(const PrizeSteps& now) {
	gained = 0;
	showGoal();
	const int before = std::exchange(waiting, now.ready());
	if (before < 0 || waiting <= before) return;
	auto button = find("rewardBtn");
	lightBurst(*find("effects"), button->position(), 2);
	button->run(sequence(scaleTo(0.15, 1.15f), scaleTo(0.15, 1)));
	the<AudioManager>().playEffect("sounds/ui_equip_rankup.ogg");
}

void MatchThreeView::showGoal() {
	auto& milestones = the<MatchThreeController>().milestones;
	if (!milestones) return;
	const int score = sum(milestones->reached, gained);
	auto next = std::ranges::find(milestones->steps, Prize::NotYet, &PrizeStep::state);
	if (next == milestones->steps.end()) return setText("goal", std::to_string(score));
	setText("goal", formatText(matchThree_lang["content3"], score, next->amount));
	// Only the server says what is reached.
	if (gained > 0 && score >= next->amount) milestones.ask();
}

void MatchThreeView::headSwitcher(int value) {
	auto head = find<Picture>("head");
	head->stopActions();
	head->run(sequence(scaleTo(0.2, 0.1f), call([picture = head.get(), value] {
		                   picture->setPath(fmt::format("sanXiao/big{}.png", value));
	                   }),
	                   scaleTo(0.3, 1)));
	constexpr int lines = 14;
	int next = dialog;
	while (next == dialog) next = the<Random>().between(1, lines);
	dialog = next;
	setText("speech", std::string(matchThree_lang.list("Dialog")[next]));
}

} // namespace mirevale::matchThree
