/*
 * Draws the maze as a sliding board and plays the hero's steps ahead of the server's answers. A
 * maze comes through told and is laid by lay; a tap goes through tapField to walk, and arrive
 * settles what lies on the field by a deed sent with tellDeed. An answer that agrees leads back to
 * arrive, any other has the maze asked for anew. Between these, walks marks a step being played,
 * awaited the message without an answer, and next a tap kept for later. Leaving for a battle keeps
 * the board, other exits clear it.
 */
#include "modules/mazeMap/MazeMapView.h"

#include "common/Alert.h"
#include "common/AudioManager.h"
#include "common/askToBuy.h"
#include "common/lightBurst.h"
#include "common/tell.h"
#include "core/Edition.h"
#include "engine/base/Random.h"
#include "engine/ui/Panel.h"
#include "language/Texts.h"
#include "modules/exploration/FoundView.h"
#include "modules/fight/FightUtils.h"
#include "modules/fight/playOrTell.h"
#include "modules/guardian/GuardianFigure.h"
#include "modules/mazeMap/MazeMapPlayView.h"
#include "modules/mazeMap/MazeMapWords.h"
#include "modules/role/RoleController.h"
#include "utils/sum.h"

namespace mirevale::mazeMap {

namespace {

constexpr double moveTime = 0.5;
constexpr float across = 115, down = 125;
/// How far below the middle of its field the hero stands, and its arrows around that.
constexpr float offsetRole = 50, offsetArrow = 100;
/// From the upper left corner of the board, which is where its places count from.
Vec2 middleOf(Field f) {
	// x counts rows downwards and y counts columns, both from 1, so they swap on the screen: field
	// {1, 1} lies at (60, -200) and field {3, 2} at (175, -450).
	return {across * static_cast<float>(f.y - 1) + 60, -down * static_cast<float>(f.x - 1) - 200};
}
Vec2 feetOf(Field f) { return middleOf(f) - Vec2{0, offsetRole}; }
constexpr Vec2 corner{0, 1136};
/// Behind the third row and column the board slides below the hero, who stays where the fourth ones are drawn.
Vec2 boardPlace(Field hero) {
	// With the hero on {6, 5} the board moves 115 to the left and 250 up. Column 5 lies at 520 on
	// the board, so the hero is drawn at 405, just where column 4 is without sliding.
	return corner + Vec2{-across * static_cast<float>(std::max(0, hero.y - 4)),
	                     down * static_cast<float>(std::max(0, hero.x - 4))};
}

// The fog lies over the things, which hides a monster whose picture is visible from the start; the
// arrows lie over the fog.
enum Layer { Ground = 1, Thing = 2, Fog = 3, Pointer = 4 };

Action floating() { return forever(sequence(moveBy(0.5, {0, 10}), moveBy(0.5, {0, -10}))); }

std::string words(int number) { return std::string(MazeMapWords.list("content")[number]); }

enum Result { Done = 1, Wall = 2, NoSteps = 3, NoDiamonds = 4, NoResets = 5 };
/// The message of the hero's steps.
constexpr int stepId = 41002;
/// For how many seconds a maze is awaited before it's asked for again.
constexpr double patience = 5.1;

/// Tells somebody who has left the maze what it has brought.
void tellRewards(const std::vector<Reward>& rewards) {
	for (const auto& reward : rewards)
		exploration::showOrTell({.goods = bag::BaseGoods(reward.type_id, reward.num)}, false);
}

} // namespace

MazeMapView::MazeMapView()
    : ScreenView("mazeMap/mazeMapView.xml", {.tabs = false})
    , told(41001, MazeMapWords)
    , terms(41009, MazeMapWords)
    , deeds(MazeMapWords)
    , board(find("board")) {
	root->add(clock);
	onTap("btnAdd", [this] {
		if (!walks) buySteps();
	});
	onTap("btnReset", [this] { askForReset(); });
	onTap("btnClose", [this] { askToLeave(); });
	keep(told.watch([this] { return isShown(); }, [this](const MazeMapVo& now) { lay(now); }));
}

void MazeMapView::onEnter() {
	ScreenView::onEnter();
	// Coming back from a battle keeps the board. The flag is used up here, so the next entry
	// starts from an empty one.
	if (!std::exchange(fighting, false)) resetMap();
	// Behind a battle it may have become another one.
	if (!told.isCurrent()) askForMap();
}

void MazeMapView::onExit() {
	if (!fighting) resetMap();
	ScreenView::onExit();
}

// Forgets the seen fields and the kept tap as well, which clearBoard leaves alone because lay
// needs both after it.
void MazeMapView::resetMap() {
	clearBoard();
	seen.clear();
	next.reset();
	fighting = false;
	told.forget();
}

void MazeMapView::clearBoard() {
	walks = false;
	awaited = 0;
	find("goal")->setVisible(false);
	// Ends the repeated asking for a maze, which runs on this node. lay comes through here too, so
	// the asking stops once a maze has arrived.
	clock->stopActions();
	board->stopActions();
	board->removeChildren();
	board->setPosition(corner);
	// An empty map is the sign that no maze is laid: tapField and arrive do nothing then.
	maze = {};
	things.clear();
	fogs.clear();
	monsters.clear();
	hero.reset();
	dirArrow = {};
}

// ---- What the server says ----

void MazeMapView::askForMap() {
	// Once forgotten, the maze isn't current, so taps are kept in next until the new one is laid.
	told.forget();
	told.ask();
	clock->stopActions();
	clock->every(patience, [this] { told.ask(); });
}

// Sends a deed and notes its id in awaited. When the answer comes, done reads it and says whether
// the board here still agrees with the server: if so arrive goes on, otherwise the maze is asked
// for. With here false the player has left, and the state of the board stays untouched. Returns
// false when the deed wasn't sent, and then nothing is awaited.
bool MazeMapView::tellDeed(const MessageWriter& deed, std::function<bool(MessageReader&, bool here)> done) {
	auto answered = [this, done = std::move(done)](MessageReader& answer, bool here) {
		// Cleared before done and arrive run: setSteps would still take off a step, and arrive
		// would return at once.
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
		// An empty list counts as done too; there is just nothing to show.
		if (const auto rewards = answer.list<Reward>(); !rewards.empty())
			exploration::showOrTell({.line = std::string(MazeMapWords.list("BoxContent")[the<Random>().between(1, 2)]),
			            .goods = bag::BaseGoods(rewards.front().type_id, rewards.front().num)},
			           here);
		return true;
	});
}

void MazeMapView::takeSteps(int key) {
	tellDeed(MessageWriter(41005).write<"h">(key), [this](MessageReader& answer, bool here) {
		if (!succeeded(answer)) return false;
		auto [gained, left] = answer.read<"ch">();
		// The count is for the board alone, while the message about the find is also told to
		// somebody who has left.
		if (here) setSteps(left);
		exploration::showOrTell({.line = formatText(MazeMapWords.list("RewardContent")[1], gained),
		            .gain = formatText(MazeMapWords["steps"], gained)},
		           here);
		return true;
	});
}

void MazeMapView::catchGuardian(int key) {
	tellDeed(MessageWriter(41007).write<"h">(key), [this](MessageReader& answer, bool here) {
		const int result = answer.read<"c">();
		// Braces are evaluated from left to right, so the id is read before the list, as they lie
		// in the message.
		const BossCatch caught{sum(answer.read<"i">(), firstGuardian), answer.list<Reward>()};
		if (result != Done) return false;
		if (here) {
			// A tap kept from before would otherwise send the hero on behind the opened view,
			// since arrive follows this answer and ends in goOn.
			next.reset();
			maze.caught = true;
			showGoal();
			open<MazeMapPlayView>(caught);
		} else {
			tellRewards(caught.list);
		}
		return true;
	});
}

void MazeMapView::fight(int key) {
	tellDeed(MessageWriter(41008).write<"h">(key), [this](MessageReader& answer, bool here) {
		// The result is skipped; whether there was a battle is judged by the report, which is read
		// after the rewards.
		answer.read<"c">();
		const auto rewards = answer.list<Reward>();
		auto report = fight::FightUtils::analysisReport();
		// A battle without anybody was refused.
		if (report.attackers.empty() || report.defensers.empty()) return false;
		std::vector<bag::BaseGoods> won;
		for (const auto& reward : rewards) won.emplace_back(reward.type_id, reward.num);
		if (here) {
			next.reset();
			// Has to be set before the battle opens, because onExit clears the board unless it
			// finds this flag.
			fighting = true;
		}
		fight::playOrTell({.report = std::move(report),
		                   .attackers = std::string(MazeMapWords["explorer"]),
		                   .defenders = std::string(MazeMapWords["monsters"]),
		                   .title = words(5),
		                   .skip = fight::skipForVeterans,
		                   .won = std::move(won)},
		                  here);
		if (!here) tellRewards(rewards);
		return true;
	});
}

// The comparison counts as 1 or 0: a told 10 becomes 9 while a step is unanswered and stays 10
// while a chest is.
void MazeMapView::setSteps(int left) {
	// A step whose answer is still to come was told later.
	maze.step = std::max(0, left - (awaited == stepId));
	setText("labStep", std::to_string(maze.step));
}

// ---- The board ----

void MazeMapView::lay(const MazeMapVo& newMaze) {
	// What the hero has seen of this maze stays clear when the server tells it anew.
	if (!newMaze.isLike(maze)) seen.clear();
	// Kept before clearBoard resets it. The seen fields are compared above for the same reason, as
	// clearBoard also empties the old maze.
	const bool wasOnTheWay = walks;
	clearBoard();
	maze = newMaze;
	auto ground = make<Panel>();
	ground->setColor({16, 44, 38});
	// wBlock counts the rows and hBlock the columns, so the width comes from hBlock: ten columns
	// make 126 * 10 + 400 = 1660.
	ground->setSize({126 * static_cast<float>(maze.hBlock) + 400, 135 * static_cast<float>(maze.wBlock) + 600});
	ground->setAnchor({0, 1});
	board->add(ground);
	things.resize(maze.map.size());
	for (int x = 1; x <= maze.wBlock; ++x)
		for (int y = 1; y <= maze.hBlock; ++y) layThing({x, y});
	// Things found earlier show again without the light and sound of a discovery.
	for (Field field : seen) reveal(field, true);
	board->setPosition(boardPlace(maze.role));
	addHero();
	addArrows();
	// Lays the fields around the hero before removeFog, which takes the fog of each unseen
	// neighbour from fogs and would find none there otherwise.
	layAround(maze.role);
	removeFog();
	showArrows(true);
	showGoal();
	setSteps(maze.step);
	find<Button>("btnReset")->setTitle(formatText(words(8), maze.lastResetTimes, maze.totalResetTimes));
	if (!monsters.empty()) board->every(4 * moveTime, [this] { moveMonsters(); });
	terms.ask();
	// The walk that was cut short can't call arrive any more, so what lies on the hero's field is
	// taken here. Without a walk only a kept tap is carried out.
	wasOnTheWay ? arrive() : goOn();
}

void MazeMapView::layAround(Field middle) {
	constexpr int rows = 6, columns = 5;
	// In the corner the hero doesn't stand in the middle of the screen.
	middle = {std::max(middle.x, 4), std::max(middle.y, 4)};
	// For a hero on {2, 9} the middle is {4, 9}, which covers rows 1 to 10 and columns 4 to 14.
	for (int x = std::max(1, middle.x - rows); x <= middle.x + rows; ++x)
		for (int y = std::max(1, middle.y - columns); y <= middle.y + columns; ++y) {
			const Field field{x, y};
			// An entry in fogs, even a null one, means that the field is laid already, so a step
			// adds only the fields that came within reach.
			if (fogs.contains(field)) continue;
			// Beyond the edge of the maze there is fog but no ground, so the mist goes on there.
			if (maze.holds(field)) layField(field);
			fogs[field] = seen.contains(field) ? nullptr : addFog(field);
		}
}

void MazeMapView::layField(Field field) {
	auto add = [&](Ref<Node> picture, Layer layer, float higher) {
		picture->setPosition(middleOf(field) + Vec2{0, higher});
		board->add(picture, layer);
	};
	// Only open ground gets a tap handler. walk relies on this, as it doesn't look for walls
	// itself.
	const bool wall = maze[field].state == MazeMapVo::Block;
	auto ground = make<Picture>(wall ? "mazeMap/resnew/wall.png" : "mazeMap/resnew/caodi2.png");
	ground->setName(fmt::format("field_{}_{}", field.x, field.y));
	add(ground, Ground, 0);
	if (wall)
		add(make<Picture>(fmt::format("mazeMap/resnew/block{}.png", the<Random>().between(1, 4))), Thing, 4);
	else
		UITools::addSpriteEvent(ground, true, [this, field] { tapField(field); });
}

// Puts the picture of what lies on a field. Chests, steps and the guardian stay invisible until
// reveal shows them; a monster is visible from the start and is listed in monsters, so that
// moveMonsters can move it.
void MazeMapView::layThing(Field field) {
	auto put = [&](Ref<Node> thing, float scale, float higher, bool shown) {
		thing->setScale(scale);
		thing->setPosition(middleOf(field) + Vec2{0, higher});
		thing->setVisible(shown);
		board->add(thing, Thing);
		thingOn(field) = std::move(thing);
	};
	switch (maze[field].state) {
	case MazeMapVo::Box:
		return put(make<Picture>("mazeMap/resnew/baoxiang.png"), 0.8f, 20, false);
	case MazeMapVo::Step:
		return put(make<Picture>("mazeMap/resnew/reward.png"), 0.7f, 20, false);
	case MazeMapVo::Boss: {
		auto guardian = make<guardian::GuardianFigure>();
		guardian->setGuardian(maze.bossTypeID);
		return put(guardian, 0.4f, 50, false);
	}
	case MazeMapVo::Monster: {
		auto monster = make<Picture>("icon/head/pet/600237.png");
		put(monster, 0.4f, 0, true);
		monster->run(forever(sequence(scaleTo(0.4, Vec2{0.42f, 0.38f}), scaleTo(0.4, Vec2{0.38f, 0.42f}))));
		monsters.push_back(field);
		return;
	}
	case MazeMapVo::Block:
	case MazeMapVo::Grass:
		return;
	}
}

Ref<Node> MazeMapView::addFog(Field field) {
	auto fog = make<Picture>("mazeMap/resnew/fog1.png");
	// Every other one is mirrored, so that the mist has no pattern.
	fog->setScale(Vec2{the<Random>().between(0, 1) ? 1.5f : -1.5f, 2});
	fog->setPosition(middleOf(field));
	board->add(fog, Fog);
	return fog;
}

void MazeMapView::addHero() {
	hero = make<Node>();
	hero->setName("hero");
	hero->setPosition(feetOf(maze.role));
	board->add(hero, Thing);
	face(Down, false);
}

void MazeMapView::addArrows() {
	// Indexed by way, like views in face and steps in showArrows: all of them have to keep the
	// order from Up to Right.
	constexpr float angles[] = {0, 180, 270, 90};
	for (int way = Up; way <= Right; ++way) {
		auto arrow = UITools::createAnimate("mazeMap/arrow", "arrow_", 1, 8, {.forever = true});
		arrow->setRotation(angles[way]);
		arrow->setScale(0.75f);
		// What bobs is around it, so that it can be stopped.
		dirArrow[size_t(way)] = make<Node>();
		dirArrow[size_t(way)]->add(arrow);
		board->add(dirArrow[size_t(way)], Pointer);
	}
}

// ---- The hero ----

void MazeMapView::tapField(Field field) {
	// Without a maze a tap is dropped. While the hero walks, a deed is unanswered or the maze
	// isn't current, it waits in next, where a later tap replaces it. goOn brings it back here.
	if (maze.map.empty()) return;
	// awaited alone doesn't tell whether an answer can still come, so the orders are asked too.
	const bool isAwaited = awaited != 0 && Orders::isOrdering(awaited);
	if (walks || isAwaited || !told.isCurrent()) {
		next = field;
		return;
	}
	if (awaited != 0) {
		// The answer to the last deed was lost.
		next = field;
		return askForMap();
	}
	if (maze.step <= 0) {
		refuse(words(4));
		return buySteps();
	}
	// Only the four neighbours can be reached; a tap on a field farther away does nothing.
	for (int way = Up; way <= Right; ++way)
		if (beside(maze.role, way) == field) return walk(way);
}

// Plays a step without waiting for its answer: the hero's field, the fog and the count change at
// once. If the server refuses, tellDeed has the real maze asked for, which puts all of this right.
void MazeMapView::walk(int way) {
	const Field to = beside(maze.role, way);
	auto isThere = [](MessageReader& answer, bool) {
		// Whatever else the server may say, the hero has gone there.
		const int result = answer.read<"c">();
		return result != Wall && result != NoSteps;
	};
	// Nothing has changed yet at this point, so a step that can't be sent leaves the board as it
	// was.
	if (!tellDeed(MessageWriter(stepId).write<"CC">(to.x, to.y), isThere)) return;
	walks = true;
	showArrows(false);
	maze.role = to;
	layAround(to);
	removeFog();
	// Counted down directly, because setSteps would take off the awaited step a second time.
	setText("labStep", std::to_string(--maze.step));
	face(way, true);
	// Board and hero move for the same time, so a hero beyond the fourth row or column seems to
	// stand still while the ground slides.
	board->run(moveTo(moveTime, boardPlace(to)));
	hero->run(sequence(moveTo(moveTime, feetOf(to)), call([this, way] {
		                   // Has to come before arrive, which returns while a walk is marked.
		                   walks = false;
		                   face(way, false);
		                   showArrows(true);
		                   arrive();
	                   })));
}

void MazeMapView::arrive() {
	// Called both at the end of the walk and by the answer to a deed. Whichever comes first
	// returns here, and the later one goes on, so nothing is taken up before the hero stands there
	// and the server agrees.
	if (maze.map.empty() || walks || awaited != 0) return;
	// The field turns to grass as it is read, so its thing is used once: when the deed's answer
	// calls arrive again, it finds grass and goes on to the kept tap.
	const auto found = std::exchange(maze[maze.role], {MazeMapVo::Grass, 0});
	if (found.state == MazeMapVo::Grass) return goOn();
	if (auto thing = std::exchange(thingOn(maze.role), nullptr)) {
		thing->stopActions();
		thing->run(sequence(together(fadeOut(0.2), scaleTo(0.2, 0.9f)), removeSelf()));
	}
	// moveMonsters must not find this field any more, as its picture was just taken out of things.
	std::erase(monsters, maze.role);
	if (found.state == MazeMapVo::Box) openChest(found.key);
	if (found.state == MazeMapVo::Step) takeSteps(found.key);
	if (found.state == MazeMapVo::Boss) catchGuardian(found.key);
	if (found.state == MazeMapVo::Monster) fight(found.key);
}

void MazeMapView::goOn() {
	// Emptied before the call, because tapField may keep the same tap again.
	if (const auto tapped = std::exchange(next, std::nullopt)) tapField(*tapped);
}

void MazeMapView::face(int way, bool walking) {
	constexpr const char* views[] = {"back", "front", "side", "side"};
	hero->removeChildren();
	const std::string sheet = std::string("mazeMap/hero_") + views[way];
	// Who rests breathes on one spot.
	auto figure = UITools::createAnimate(sheet, "hero_", 1, walking ? 8 : 1, {.delay = 0.06, .forever = true});
	constexpr float size = 0.8f, feet = 62;
	// Left and right share the side pictures. A negative width mirrors them for the right, and the
	// breathing below has to repeat the sign or the hero would turn round.
	figure->setScale(Vec2{way == Right ? -size : size, size});
	figure->setPosition(0, feet * size);
	if (!walking)
		figure->run(forever(sequence(scaleTo(0.6, Vec2{way == Right ? -size : size, size * 0.97f}),
		                             scaleTo(0.6, Vec2{way == Right ? -size : size, size}))));
	hero->add(figure);
}

void MazeMapView::showArrows(bool shown) {
	for (int way = Up; way <= Right; ++way) {
		const auto& arrow = dirArrow[size_t(way)];
		const Field to = beside(maze.role, way);
		const bool open = shown && maze.holds(to) && maze[to].state != MazeMapVo::Block;
		// Ends the bobbing before the arrow is placed anew; otherwise the old movement would go on
		// beside the new one.
		arrow->stopActions();
		arrow->setVisible(open);
		if (!open) continue;
		// Turns rows and columns into screen directions: a step of {1, 0}, one row down, becomes
		// (0, -1), and the arrow stands 100 below the middle of the field.
		const Vec2 out{static_cast<float>(steps[size_t(way)].y), static_cast<float>(-steps[size_t(way)].x)};
		arrow->setPosition(middleOf(maze.role) + out * offsetArrow);
		arrow->run(forever(sequence(moveBy(0.5, out * 20), moveBy(0.5, out * -20))));
	}
}

void MazeMapView::removeFog() {
	constexpr double time = moveTime / 2;
	for (int x = maze.role.x - 1; x <= maze.role.x + 1; ++x)
		for (int y = maze.role.y - 1; y <= maze.role.y + 1; ++y) {
			const Field field{x, y};
			// The insertion fails for a field that was seen before, so fog is lifted once. On {1,
			// 1} four of the nine fields lie in the maze.
			if (!maze.holds(field) || !seen.insert(field).second) continue;
			// The null entry stays behind, and layAround takes it as a sign that this field is
			// laid.
			auto fog = std::exchange(fogs[field], nullptr);
			fog->run(sequence(together(fadeOut(time), scaleTo(time, fog->scale() * 1.25f)), removeSelf()));
			reveal(field, false);
		}
}

void MazeMapView::reveal(Field field, bool atOnce) {
	const int kind = maze[field].state;
	// Monsters are left out because they are visible already, and the other kinds have nothing to
	// uncover.
	if (kind != MazeMapVo::Box && kind != MazeMapVo::Step && kind != MazeMapVo::Boss) return;
	auto& thing = thingOn(field);
	thing->setVisible(true);
	thing->run(floating());
	// Light and sound belong to the guardian's first discovery, not to a board that is laid again.
	if (kind != MazeMapVo::Boss || atOnce) return;
	lightBurst(*board, middleOf(field), 2);
	the<AudioManager>().playEffect("sounds/ui_card_get.ogg");
}

void MazeMapView::showGoal() {
	find("goal")->setVisible(true);
	find<Picture>("guardian")->setPath(fmt::format("icon/head/kami/{}.png", maze.bossTypeID));
	setText("goalText", std::string(MazeMapWords[maze.caught ? "tamed" : "sought"]));
}

void MazeMapView::moveMonsters() {
	for (Field& monster : monsters) {
		// One random direction is tried; when that field isn't free, the monster rests until the
		// next turn.
		const Field to = beside(monster, the<Random>().between(int(Up), int(Right)));
		if (!maze.holds(to) || maze[to].state != MazeMapVo::Grass || to == maze.role) continue;
		// The whole entry moves with its key, which fight later sends. Map, picture and the list's
		// field must change together, or arrive would meet a monster without its picture or the
		// reverse.
		std::swap(maze[monster], maze[to]);
		auto& picture = thingOn(to) = std::exchange(thingOn(monster), nullptr);
		// The move takes 1 second and the turns come every 2, so it has ended before the next
		// begins.
		picture->run(moveTo(2 * moveTime, middleOf(to)));
		monster = to;
	}
}

// ---- What the player is asked ----

void MazeMapView::buySteps() {
	constexpr int storeEdition = 30;
	const int price = the<Edition>().MIREVALE_IS_SPECIAL == storeEdition ? 100 : 10;
	askToBuy(formatText(words(1), maze.times, price), [this](int times) {
		deeds.order(
		    {.message = MessageWriter(41003).write<"h">(times), .done = [this](MessageReader& answer, bool here) {
			     auto [step, bought] = answer.read<"hh">();
			     // The board's counts are of no use to somebody who has left; the next maze brings
			     // its own.
			     if (!here) return;
			     maze.times = bought;
			     setSteps(step);
		     }});
	});
}

void MazeMapView::askForReset() {
	// What it takes isn't known yet.
	if (!terms) return terms.ask();
	// The question holds a copy of the terms it shows, so the checks and the order go by what the
	// player agreed to, even if new terms arrive meanwhile.
	Alert::getInstance().showAlert(
	    {.content = formatText(words(6), terms->vip, terms->times, terms->diamonds),
	     .title = "提  示",
	     .confirm = [this, shown = *terms] {
		     if (shown.times <= 0) return deeds.refuse(NoResets);
		     if (!Price(shown.diamonds).isOwned()) return deeds.refuse(NoDiamonds);
		     resetMap();
		     // Must follow resetMap, whose clearBoard stops everything on the clock and would
		     // cancel this delay too.
		     clock->after(1, [this, shown] { reset(shown); });
	     }});
}

void MazeMapView::reset(const ResetTerms& shown) {
	terms.order({.message = MessageWriter(41006),
	             .stands = [shown](const ResetTerms& now) { return now.diamonds <= shown.diamonds; },
	             .answered =
	                 [this](MessageReader& answer, bool here) {
		                 if (succeeded(answer)) tell(MazeMapWords.result(1));
		                 // A refused one leaves the old maze, which was cleared away already.
		                 if (here) askForMap();
	                 }});
	// The board is empty by now, so the maze is asked for every 5.1 seconds until one is laid,
	// even if the order gets no answer.
	clock->every(patience, [this] { told.ask(); });
}

void MazeMapView::askToLeave() {
	Alert::getInstance().showAlert({.content = words(7), .title = "提  示", .confirm = [] { back(); }});
}

// Opens the maze for a role of sufficient level; without a main role it refuses as well. resetMap
// also clears the mark of a battle, as onEnter would otherwise keep the board of that earlier
// visit.
void enterMaze() {
	const int level = openLv_lang.number("mazeMap");
	if (!role::mainRole() || role::mainRole()->level < level)
		return refuse(formatText(MazeMapWords["openLevel"], level));
	the<MazeMapView>().resetMap();
	open<MazeMapView>();
}

} // namespace mirevale::mazeMap
