#include "modules/mazeMap/MazeMapView.h"

#include "common/Alert.h"
#include "common/AudioManager.h"
#include "common/askToBuy.h"
#include "common/lightBurst.h"
#include "common/tell.h"
#include "core/Edition.h"
#include "engine/base/Random.h"
#include "engine/ui/Panel.h"
#include "language/formatText.h"
#include "modules/exploration/FoundView.h"
#include "modules/fight/ReplayView.h"
#include "modules/guardian/GuardianFigure.h"
#include "modules/mazeMap/MazeMapControl.h"
#include "modules/mazeMap/MazeMapEvents.h"
#include "modules/mazeMap/MazeMapPlayView.h"
#include "modules/mazeMap/MazeMapWords.h"
#include "modules/role/RoleController.h"

namespace mirevale::mazeMap {

namespace {

constexpr double moveTime = 0.5;
constexpr float across = 115, down = 125;
/// How far below the middle of its field the hero stands, and its arrows around that.
constexpr float offsetRole = 50, offsetArrow = 100;
/// From the upper left corner of the board, which is where its places count from.
Vec2 middleOf(Field f) {
	return {across * static_cast<float>(f.y - 1) + 60, -down * static_cast<float>(f.x - 1) - 200};
}
Vec2 feetOf(Field f) { return middleOf(f) - Vec2{0, offsetRole}; }
constexpr Vec2 corner{0, 1136};
/// Behind the third row and column the board slides below the hero, who stays where the fourth ones are drawn.
Vec2 boardPlace(Field hero) {
	return corner + Vec2{-across * static_cast<float>(std::max(0, hero.y - 4)),
	                     down * static_cast<float>(std::max(0, hero.x - 4))};
}

enum Layer { Ground = 1, Thing = 2, Fog = 3, Pointer = 4 };

Action floating() { return forever(sequence(moveBy(0.5, {0, 10}), moveBy(0.5, {0, -10}))); }

MazeMapControl& controller() { return MazeMapControl::getInstance(); }

std::string words(int number) { return std::string(MazeMapWords.list("content")[number]); }

} // namespace

MazeMapView::MazeMapView()
    : ScreenView("mazeMap/mazeMapView.xml", {.tabs = false})
    , board(find("board")) {
	onTap("btnAdd", [this] {
		if (!touchProtect) buySteps();
	});
	onTap("btnReset", [this] { askForReset(); });
	onTap("btnClose", [this] { askToLeave(); });
	listen(MazeMapEventType::MapUpdate, [this](const MazeMapVo& newMaze) {
		if (isShown()) lay(newMaze);
	});
	listen(MazeMapEventType::TimesUpdate, [this] { setText("labStep", std::to_string(controller().model.step)); });
	listen(MazeMapEventType::BoxType, [this](const std::vector<Reward>& rewards) {
		if (!isShown() || rewards.empty()) return;
		open<exploration::FoundView>(
		    exploration::Found{.line = std::string(MazeMapWords.list("BoxContent")[the<Random>().between(1, 2)]),
		                       .goods = bag::BaseGoods(rewards.front().type_id, rewards.front().num)});
	});
	listen(MazeMapEventType::RewardType, [this](int gained) {
		if (isShown())
			open<exploration::FoundView>(
			    exploration::Found{.line = formatText(MazeMapWords.list("RewardContent")[1], gained),
			                       .gain = formatText(MazeMapWords["steps"], gained)});
	});
	listen(MazeMapEventType::BossType, [this](const BossCatch& caught) {
		if (isShown()) open<MazeMapPlayView>(caught);
	});
}

void MazeMapView::onEnter() {
	ScreenView::onEnter();
	if (std::exchange(fighting, false) && !maze.map.empty()) return;
	resetMap();
	controller().request41001();
	awaitMap();
}

void MazeMapView::onExit() {
	if (!fighting) resetMap();
	ScreenView::onExit();
}

void MazeMapView::resetMap() {
	touchProtect = fighting = false;
	next.reset();
	find("goal")->setVisible(false);
	board->stopActions();
	board->removeChildren();
	board->setPosition(corner);
	maze = {};
	things.clear();
	fogs.clear();
	monsters.clear();
	hero.reset();
	dirArrow = {};
}

void MazeMapView::awaitMap() {
	constexpr double patience = 5;
	board->every(patience, [] { controller().request41001(); });
}

// ---- The board ----

void MazeMapView::lay(const MazeMapVo& newMaze) {
	// What the hero has seen of this maze stays clear when the server tells it anew.
	std::vector<Field> clear;
	if (newMaze.isLike(maze))
		for (int x = 1; x <= maze.wBlock; ++x)
			for (int y = 1; y <= maze.hBlock; ++y)
				if (!fogs[indexOf({x, y})]) clear.push_back({x, y});
	resetMap();
	maze = newMaze;
	auto ground = make<Panel>();
	ground->setColor({16, 44, 38});
	ground->setSize({126 * static_cast<float>(maze.hBlock) + 400, 135 * static_cast<float>(maze.wBlock) + 600});
	ground->setAnchor({0, 1});
	board->add(ground);
	things.resize(maze.map.size());
	fogs.resize(maze.map.size());
	for (int x = 1; x <= maze.wBlock; ++x)
		for (int y = 1; y <= maze.hBlock; ++y) layField({x, y});
	// Behind the maze the mist never lifts, as far as a hero at its end can see.
	for (int x = 1; x <= maze.wBlock + 4; ++x)
		for (int y = 1; y <= maze.hBlock + 2; ++y)
			if (!maze.holds({x, y})) addFog({x, y});
	board->setPosition(boardPlace(maze.role));
	addHero();
	addArrows();
	for (Field field : clear) lift(field, true);
	removeFog();
	showArrows(true);
	showGoal();
	find<Button>("btnReset")->setTitle(formatText(words(8), maze.lastResetTimes, maze.totalResetTimes));
	if (!monsters.empty()) board->every(4 * moveTime, [this] { moveMonsters(); });
}

void MazeMapView::layField(Field field) {
	const auto& cell = maze[field];
	const Vec2 middle = middleOf(field);
	const bool wall = cell.state == MazeMapVo::Block;
	auto ground = make<Picture>(wall ? "mazeMap/resnew/wall.png" : "mazeMap/resnew/caodi2.png");
	ground->setName(fmt::format("field_{}_{}", field.x, field.y));
	ground->setPosition(middle);
	board->add(ground, Ground);
	if (!wall) UITools::addSpriteEvent(ground, true, [this, field] { tapField(field); });

	Ref<Node>& thing = thingOn(field);
	auto put = [&](Ref<Node> node, float scale, float higher, bool shown) {
		thing = std::move(node);
		thing->setScale(scale);
		thing->setPosition(middle + Vec2{0, higher});
		thing->setVisible(shown);
		board->add(thing, Thing);
	};
	switch (cell.state) {
	case MazeMapVo::Block:
		put(make<Picture>(fmt::format("mazeMap/resnew/block{}.png", the<Random>().between(1, 4))), 1, 4, true);
		break;
	case MazeMapVo::Box:
		put(make<Picture>("mazeMap/resnew/baoxiang.png"), 0.8f, 20, false);
		break;
	case MazeMapVo::Step:
		put(make<Picture>("mazeMap/resnew/reward.png"), 0.7f, 20, false);
		break;
	case MazeMapVo::Boss: {
		auto guardian = make<guardian::GuardianFigure>();
		guardian->setGuardian(maze.bossTypeID);
		put(guardian, 0.4f, 50, false);
		break;
	}
	case MazeMapVo::Monster: {
		put(make<Picture>("icon/head/pet/600237.png"), 0.4f, 0, true);
		thing->run(forever(sequence(scaleTo(0.4, Vec2{0.42f, 0.38f}), scaleTo(0.4, Vec2{0.38f, 0.42f}))));
		monsters.push_back(field);
		break;
	}
	case MazeMapVo::Grass:
		break;
	}

	fogs[indexOf(field)] = addFog(field);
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
	if (maze.map.empty()) return;
	if (touchProtect) {
		next = field;
		return;
	}
	if (controller().model.step <= 0) {
		refuse(words(4));
		return buySteps();
	}
	for (int way = Up; way <= Right; ++way)
		if (beside(maze.role, way) == field) return walk(way);
}

void MazeMapView::walk(int way) {
	const Field to = beside(maze.role, way);
	if (!controller().request41002(to)) return;
	touchProtect = true;
	showArrows(false);
	maze.role = to;
	removeFog();
	setText("labStep", std::to_string(--controller().model.step));
	face(way, true);
	board->run(moveTo(moveTime, boardPlace(to)));
	hero->run(sequence(moveTo(moveTime, feetOf(to)), call([this, way] {
		                   touchProtect = false;
		                   face(way, false);
		                   showArrows(true);
		                   const auto tapped = std::exchange(next, std::nullopt);
		                   if (maze[maze.role].state != MazeMapVo::Grass) return checkState();
		                   if (tapped) tapField(*tapped);
	                   })));
}

void MazeMapView::face(int way, bool walking) {
	constexpr const char* views[] = {"back", "front", "side", "side"};
	hero->removeChildren();
	const std::string sheet = std::string("mazeMap/hero_") + views[way];
	// Who rests breathes on one spot.
	auto figure = UITools::createAnimate(sheet, "hero_", 1, walking ? 8 : 1, {.delay = 0.06, .forever = true});
	constexpr float size = 0.8f, feet = 62;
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
		arrow->stopActions();
		arrow->setVisible(open);
		if (!open) continue;
		const Vec2 out{static_cast<float>(steps[size_t(way)].y), static_cast<float>(-steps[size_t(way)].x)};
		arrow->setPosition(middleOf(maze.role) + out * offsetArrow);
		arrow->run(forever(sequence(moveBy(0.5, out * 20), moveBy(0.5, out * -20))));
	}
}

void MazeMapView::removeFog() {
	for (int x = maze.role.x - 1; x <= maze.role.x + 1; ++x)
		for (int y = maze.role.y - 1; y <= maze.role.y + 1; ++y) {
			const Field field{x, y};
			if (maze.holds(field) && fogs[indexOf(field)]) lift(field);
		}
}

void MazeMapView::lift(Field field, bool atOnce) {
	const double time = atOnce ? 0 : moveTime / 2;
	auto fog = std::exchange(fogs[indexOf(field)], nullptr);
	fog->run(sequence(together(fadeOut(time), scaleTo(time, fog->scale() * 1.25f)), removeSelf()));
	const int kind = maze[field].state;
	if (kind != MazeMapVo::Box && kind != MazeMapVo::Step && kind != MazeMapVo::Boss) return;
	auto& thing = thingOn(field);
	thing->setVisible(true);
	thing->run(floating());
	if (kind != MazeMapVo::Boss || atOnce) return;
	lightBurst(*board, middleOf(field), 2);
	the<AudioManager>().playEffect("sounds/ui_card_get.ogg");
}

void MazeMapView::showGoal() {
	find("goal")->setVisible(true);
	find<Picture>("guardian")->setPath(fmt::format("icon/head/kami/{}.png", maze.bossTypeID));
	setText("goalText", std::string(MazeMapWords[maze.caught ? "tamed" : "sought"]));
}

void MazeMapView::checkState() {
	const auto cell = maze[maze.role];
	if (cell.state == MazeMapVo::Grass) return;
	maze[maze.role].state = MazeMapVo::Grass;
	if (auto& thing = thingOn(maze.role)) {
		thing->stopActions();
		thing->run(sequence(together(fadeOut(0.2), scaleTo(0.2, 0.9f)), removeSelf()));
		thing.reset();
	}
	switch (cell.state) {
	case MazeMapVo::Box:
		return controller().request41004(cell.key);
	case MazeMapVo::Step:
		return controller().request41005(cell.key);
	case MazeMapVo::Boss:
		maze.caught = true;
		showGoal();
		return controller().request41007(cell.key);
	case MazeMapVo::Monster:
		std::erase(monsters, maze.role);
		return controller().request41008(cell.key);
	default:
		return;
	}
}

void MazeMapView::moveMonsters() {
	for (Field& monster : monsters) {
		const Field to = beside(monster, the<Random>().between(int(Up), int(Right)));
		if (!maze.holds(to) || maze[to].state != MazeMapVo::Grass || to == maze.role) continue;
		std::swap(maze[monster], maze[to]);
		auto& picture = thingOn(to) = std::exchange(thingOn(monster), nullptr);
		picture->run(moveTo(2 * moveTime, middleOf(to)));
		monster = to;
	}
}

void MazeMapView::playFight(fight::FightReport report, const std::vector<Reward>& rewards) {
	std::vector<bag::BaseGoods> won;
	for (const auto& reward : rewards) won.emplace_back(reward.type_id, reward.num);
	fighting = true;
	open<fight::ReplayView>(fight::Replay{.report = std::move(report),
	                                      .attackers = std::string(MazeMapWords["explorer"]),
	                                      .defenders = std::string(MazeMapWords["monsters"]),
	                                      .title = words(5),
	                                      .skip = fight::skipForVeterans,
	                                      .won = std::move(won)});
}

// ---- What the player is asked ----

void MazeMapView::buySteps() {
	constexpr int storeEdition = 30;
	const int price = the<Edition>().MIREVALE_IS_SPECIAL == storeEdition ? 100 : 10;
	askToBuy(formatText(words(1), controller().model.times, price),
	         [](int times) { controller().request41003(times); });
}

void MazeMapView::askForReset() {
	const auto terms = controller().model.terms;
	// What it takes isn't known yet.
	if (!terms) return controller().request41009();
	Alert::getInstance().showAlert(
	    {.content = formatText(words(6), terms->vip, terms->reset_times, terms->reset_diamond),
	     .title = "提  示",
	     .confirm = [this, terms] {
		     if (terms->reset_times <= 0) return refuse(MazeMapWords.result(5));
		     if (!role::mainRole() || role::mainRole()->golds < terms->reset_diamond)
			     return refuse(MazeMapWords.result(4));
		     resetMap();
		     board->after(1, [] { controller().request41006(); });
		     awaitMap();
	     }});
}

void MazeMapView::askToLeave() {
	Alert::getInstance().showAlert({.content = words(7), .title = "提  示", .confirm = [] { back(); }});
}

} // namespace mirevale::mazeMap
