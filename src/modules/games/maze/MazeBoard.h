#pragma once

#include "engine/scene/Picture.h"
#include "modules/games/maze/MazeMapVo.h"

#include <array>
#include <functional>
#include <map>
#include <set>

namespace mirevale::maze {

/// The maze as it is seen: its fields below the mist, what lies there, the monsters that wander, and the hero. It
/// slides below the hero, and its places count from its upper left corner.
class MazeBoard : public Node {
public:
	/// The function is told which field was tapped.
	explicit MazeBoard(std::function<void(Field)> newOnTap)
	    : onTap(std::move(newOnTap)) {}

	/// Lays out a maze. When it is told anew, what the hero has seen of it stays clear.
	void lay(const MazeMapVo& newMaze);
	void removeAll();
	bool isLaid() const { return !maze.map.empty(); }
	/// Whether nothing is left in it but steps.
	bool isCleared() const;

	/// Has the hero go to a field beside it, and calls the function there.
	void walk(Field to, std::function<void()> arrived);
	bool walks() const { return isWalking; }
	bool isBesideHero(Field field) const;
	/// Takes away what lies where the hero stands, and returns what it was.
	MazeMapVo::Cell take();

private:
	/// Lays what can be seen from a field: a maze may be very large.
	void layAround(Field middle);
	void layField(Field field);
	void layThing(Field field);
	Ref<Node> addFog(Field field);
	void addHero();
	void addArrows();
	/// What lies on a field above its ground.
	Ref<Node>& thingOn(Field field) { return things[static_cast<size_t>((field.x - 1) * maze.hBlock + field.y - 1)]; }

	void face(int way, bool walking);
	void showArrows(bool shown);
	/// Lifts the mist around the hero.
	void removeFog();
	/// Shows what the mist of a field has hidden; at once, where it had been lifted before.
	void reveal(Field field, bool atOnce);
	void moveMonsters();

	const std::function<void(Field)> onTap;
	MazeMapVo maze;
	std::vector<Ref<Node>> things;
	/// The mist of each field that was laid, also behind the maze; nothing where it has lifted.
	std::map<Field, Ref<Node>> fogs;
	/// Where it has lifted since the hero came into this maze.
	std::set<Field> seen;
	std::vector<Field> monsters;
	Ref<Node> hero;
	std::array<Ref<Node>, 4> dirArrow;
	bool isWalking = false;
};

} // namespace mirevale::maze
