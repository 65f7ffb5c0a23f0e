#include "modules/games/maze/MazeBoard.h"

#include "engine/base/Random.h"
#include "pieces/GuardianFigure.h"
#include "ui/AudioManager.h"
#include "ui/UITools.h"
#include "ui/lightBurst.h"

namespace mirevale::maze {

namespace {

constexpr double moveTime = 0.5;
constexpr float across = 115, down = 125;
/// How far below the middle of its field the hero stands, and its arrows around that.
constexpr float offsetRole = 50, offsetArrow = 100;
Vec2 middleOf(Field f) {
	return {across * static_cast<float>(f.y - 1) + 60, -down * static_cast<float>(f.x - 1) - 200};
}
Vec2 feetOf(Field f) { return middleOf(f) - Vec2{0, offsetRole}; }
/// The board slides below the hero, who stays in the middle of what the bars leave free.
Vec2 boardPlace(Field hero) { return Vec2{320, -530} - middleOf(hero); }

enum Way { Up, Down, Left, Right };
constexpr std::array<Field, 4> steps{{{-1, 0}, {1, 0}, {0, -1}, {0, 1}}};
Field beside(Field f, int way) { return {f.x + steps[size_t(way)].x, f.y + steps[size_t(way)].y}; }

/// The mist of each row lies over the one above.
enum Layer { Ground = 1, Thing = 2, Fog = 100, Pointer = 10'000 };

/// The mist is brighter here and deeper there, in patches that are larger than the screen's half.
Color mistOf(Field f) {
	constexpr Color bright{255, 246, 255}, deep{172, 160, 224};
	const double shade = std::sin(0.5 * f.x + 0.35 * f.y) + std::sin(0.45 * f.y - 0.3 * f.x + 2);
	return bright.toward(deep, static_cast<float>(0.5 - shade / 4));
}

Action floating() { return forever(sequence(moveBy(0.5, {0, 10}), moveBy(0.5, {0, -10}))); }

} // namespace

void MazeBoard::lay(const MazeMapVo& newMaze) {
	// What the hero has seen of this maze stays clear when the server tells it anew.
	auto clear = newMaze.isLike(maze) ? seen : std::set<Field>();
	removeAll();
	seen = std::move(clear);
	maze = newMaze;
	things.resize(maze.map.size());
	for (int x = 1; x <= maze.wBlock; ++x)
		for (int y = 1; y <= maze.hBlock; ++y) layThing({x, y});
	for (Field field : seen) reveal(field, true);
	setPosition(boardPlace(maze.role));
	addHero();
	addArrows();
	layAround(maze.role);
	removeFog();
	showArrows(true);
	if (!monsters.empty()) every(4 * moveTime, [this] { moveMonsters(); });
}

void MazeBoard::removeAll() {
	stopActions();
	removeChildren();
	setPosition(0, 0);
	isWalking = false;
	maze = {};
	things.clear();
	fogs.clear();
	seen.clear();
	monsters.clear();
	hero.reset();
	dirArrow = {};
}

bool MazeBoard::isCleared() const {
	return isLaid() && std::ranges::none_of(maze.map, [](const MazeMapVo::Cell& cell) {
		       return cell.state == MazeMapVo::Box || cell.state == MazeMapVo::Boss || cell.state == MazeMapVo::Monster;
	       });
}

void MazeBoard::layAround(Field middle) {
	constexpr int rows = 6, columns = 4;
	for (int x = middle.x - rows; x <= middle.x + rows; ++x)
		for (int y = middle.y - columns; y <= middle.y + columns; ++y) {
			const Field field{x, y};
			if (fogs.contains(field)) continue;
			if (maze.holds(field)) layField(field);
			fogs[field] = seen.contains(field) ? nullptr : addFog(field);
		}
}

void MazeBoard::layField(Field field) {
	auto put = [&](Ref<Node> picture, Layer layer, float higher) {
		picture->setPosition(middleOf(field) + Vec2{0, higher});
		add(picture, layer);
	};
	const bool wall = maze[field].state == MazeMapVo::Block;
	auto ground = make<Picture>(wall ? "mazeMap/resnew/wall.png" : "mazeMap/resnew/caodi2.png");
	ground->setName(fmt::format("field_{}_{}", field.x, field.y));
	put(ground, Ground, 0);
	// It looks the same whenever the maze is told anew.
	const int kind = 1 + (field.x * field.x + field.y) % 4;
	if (wall)
		put(make<Picture>(fmt::format("mazeMap/resnew/block{}.png", kind)), Thing, 4);
	else
		UITools::addSpriteEvent(ground, true, [this, field] { onTap(field); });
}

void MazeBoard::layThing(Field field) {
	auto put = [&](Ref<Node> thing, float scale, float higher, bool shown) {
		thing->setScale(scale);
		thing->setPosition(middleOf(field) + Vec2{0, higher});
		thing->setVisible(shown);
		add(thing, Thing);
		thingOn(field) = std::move(thing);
	};
	switch (maze[field].state) {
	case MazeMapVo::Box:
		return put(make<Picture>("mazeMap/resnew/baoxiang.png"), 0.8f, 20, false);
	case MazeMapVo::Step:
		return put(make<Picture>("mazeMap/resnew/reward.png"), 0.7f, 20, false);
	case MazeMapVo::Boss: {
		auto guardian = make<GuardianFigure>();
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

Ref<Node> MazeBoard::addFog(Field field) {
	// Of two kinds, and every other one is mirrored, so that the mist has no pattern.
	auto fog = make<Picture>(fmt::format("mazeMap/resnew/fog{}.png", the<Random>().between(1, 2)));
	fog->setScale(Vec2{the<Random>().between(0, 1) ? 1.5f : -1.5f, 2});
	fog->setPosition(middleOf(field));
	fog->setTint(mistOf(field));
	add(fog, Fog + field.x);
	return fog;
}

void MazeBoard::addHero() {
	hero = make<Node>();
	hero->setName("hero");
	hero->setPosition(feetOf(maze.role));
	add(hero, Thing);
	face(Down, false);
}

void MazeBoard::addArrows() {
	constexpr float angles[] = {0, 180, 270, 90};
	for (int way = Up; way <= Right; ++way) {
		auto arrow = UITools::createAnimate("mazeMap/arrow", "arrow_", 1, 8, {.forever = true});
		arrow->setRotation(angles[way]);
		arrow->setScale(0.75f);
		// What bobs is around it, so that it can be stopped.
		dirArrow[size_t(way)] = make<Node>();
		dirArrow[size_t(way)]->add(arrow);
		add(dirArrow[size_t(way)], Pointer);
	}
}

// ---- The hero ----

void MazeBoard::walk(Field to, std::function<void()> arrived) {
	int way = Up;
	while (beside(maze.role, way) != to) ++way;
	isWalking = true;
	showArrows(false);
	maze.role = to;
	layAround(to);
	removeFog();
	face(way, true);
	run(moveTo(moveTime, boardPlace(to)));
	hero->run(sequence(moveTo(moveTime, feetOf(to)), call([this, way, arrived = std::move(arrived)] {
		                   isWalking = false;
		                   face(way, false);
		                   showArrows(true);
		                   arrived();
	                   })));
}

MazeMapVo::Cell MazeBoard::take() {
	if (!isLaid()) return {};
	if (auto thing = std::exchange(thingOn(maze.role), nullptr)) {
		thing->stopActions();
		thing->run(sequence(together(fadeOut(0.2), scaleTo(0.2, 0.9f)), removeSelf()));
	}
	std::erase(monsters, maze.role);
	return std::exchange(maze[maze.role], {});
}

bool MazeBoard::isBesideHero(Field field) const {
	return std::abs(field.x - maze.role.x) + std::abs(field.y - maze.role.y) == 1;
}

void MazeBoard::face(int way, bool walking) {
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

void MazeBoard::showArrows(bool shown) {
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

void MazeBoard::removeFog() {
	constexpr double time = moveTime / 2;
	for (int x = maze.role.x - 1; x <= maze.role.x + 1; ++x)
		for (int y = maze.role.y - 1; y <= maze.role.y + 1; ++y) {
			const Field field{x, y};
			if (!maze.holds(field) || !seen.insert(field).second) continue;
			auto fog = std::exchange(fogs[field], nullptr);
			fog->run(sequence(together(fadeOut(time), scaleTo(time, fog->scale() * 1.25f)), removeSelf()));
			reveal(field, false);
		}
}

void MazeBoard::reveal(Field field, bool atOnce) {
	const int kind = maze[field].state;
	if (kind != MazeMapVo::Box && kind != MazeMapVo::Step && kind != MazeMapVo::Boss) return;
	auto& thing = thingOn(field);
	thing->setVisible(true);
	thing->run(floating());
	if (kind != MazeMapVo::Boss || atOnce) return;
	lightBurst(*this, middleOf(field), 2);
	the<AudioManager>().playEffect("sounds/ui_card_get.ogg");
}

void MazeBoard::moveMonsters() {
	for (Field& monster : monsters) {
		const Field to = beside(monster, the<Random>().between(int(Up), int(Right)));
		if (!maze.holds(to) || maze[to].state != MazeMapVo::Grass || to == maze.role) continue;
		std::swap(maze[monster], maze[to]);
		auto& picture = thingOn(to) = std::exchange(thingOn(monster), nullptr);
		picture->run(moveTo(2 * moveTime, middleOf(to)));
		monster = to;
	}
}

} // namespace mirevale::maze
