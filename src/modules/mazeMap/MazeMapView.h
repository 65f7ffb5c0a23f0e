#pragma once

#include "base/ScreenView.h"
#include "engine/scene/FrameAnimation.h"
#include "engine/scene/Picture.h"
#include "modules/fight/FightReport.h"
#include "modules/mazeMap/MazeMapVo.h"

#include <array>

namespace mirevale::mazeMap {

/// The maze: the hero walks a field a tap, the ground slides below, and the mist goes where it comes. The server hears
/// of every step and knows what lies where; the monsters wander here alone.
class MazeMapView : public ScreenView {
public:
	MazeMapView();

	void onEnter() override;
	void onExit() override;
	/// Clears everything away; the maze is asked for when the screen opens.
	void resetMap();
	/// Has the battle with a monster seen, and comes back to the maze as it is.
	void playFight(fight::FightReport report, const std::vector<Reward>& rewards);

private:
	enum Way { Up, Down, Left, Right };
	static constexpr std::array<Field, 4> steps{{{-1, 0}, {1, 0}, {0, -1}, {0, 1}}};
	static Field beside(Field f, int way) { return {f.x + steps[size_t(way)].x, f.y + steps[size_t(way)].y}; }

	/// Asks again for a maze that doesn't come.
	void awaitMap();

	// The board.
	void lay(const MazeMapVo& newMaze);
	void layField(Field field);
	Ref<Node> addFog(Field field);
	void addHero();
	void addArrows();
	/// What lies on a field above its ground.
	Ref<Node>& thingOn(Field field) { return things[indexOf(field)]; }
	size_t indexOf(Field field) const { return static_cast<size_t>((field.x - 1) * maze.hBlock + field.y - 1); }

	// The hero.
	void tapField(Field field);
	void walk(int way);
	void face(int way, bool walking);
	void showArrows(bool shown);
	/// Lifts the mist around the hero.
	void removeFog();
	/// Lifts the mist of a field and shows what it hid; at once, where it had been lifted before.
	void lift(Field field, bool atOnce = false);
	/// Tells which guardian the maze hides, or that it is caught.
	void showGoal();
	void checkState();

	void moveMonsters();

	// What the player is asked.
	void buySteps();
	void askForReset();
	void askToLeave();

	MazeMapVo maze;
	Ref<Node> board;
	std::vector<Ref<Node>> things, fogs;
	std::vector<Field> monsters;
	Ref<Node> hero;
	std::array<Ref<Node>, 4> dirArrow;
	/// Whether the hero walks: taps wait until it has arrived.
	bool touchProtect = false;
	/// The field that was tapped meanwhile.
	std::optional<Field> next;
	/// Whether the screen has made room for a battle, and the maze waits for it.
	bool fighting = false;
};

} // namespace mirevale::mazeMap
