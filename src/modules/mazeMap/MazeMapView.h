#pragma once

#include "base/ScreenView.h"
#include "engine/scene/Picture.h"
#include "modules/mazeMap/MazeMapVo.h"

#include <array>
#include <map>
#include <set>

namespace mirevale::mazeMap {

/// The maze: the hero walks a field a tap, the ground slides below, and the mist goes where it comes. The server hears
/// of every step and of everything that the hero comes upon, and knows what lies where; the monsters wander here alone.
class MazeMapView : public ScreenView {
public:
	MazeMapView();

	void onEnter() override;
	void onExit() override;
	/// Clears everything away, also when a battle was left half seen: the next opening enters the maze anew.
	void resetMap();

private:
	enum Way { Up, Down, Left, Right };
	static constexpr std::array<Field, 4> steps{{{-1, 0}, {1, 0}, {0, -1}, {0, 1}}};
	static Field beside(Field f, int way) { return {f.x + steps[size_t(way)].x, f.y + steps[size_t(way)].y}; }

	// What the hero does.
	/// Has the hero wait for the maze as the server knows it, since the one here is another.
	void askForMap();
	/// Tells the server a deed of the hero, who waits for the answer; false when it can't go out. The function reads
	/// the answer and says whether the server agrees.
	bool tellDeed(const MessageWriter& deed, std::function<bool(MessageReader& answer, bool here)> done);
	/// Reads a result code, and tells what was refused.
	bool succeeded(MessageReader& answer) const;
	void openChest(int key);
	void takeSteps(int key);
	void catchGuardian(int key);
	void fight(int key);

	// The board.
	void clearBoard();
	void lay(const MazeMapVo& newMaze);
	/// Lays what can be seen from a field: a maze may be very large.
	void layAround(Field middle);
	void layField(Field field);
	void layThing(Field field);
	Ref<Node> addFog(Field field);
	void addHero();
	void addArrows();
	/// What lies on a field above its ground.
	Ref<Node>& thingOn(Field field) {
		return things[static_cast<size_t>((field.x - 1) * maze.hBlock + field.y - 1)];
	}

	// The hero.
	void tapField(Field field);
	void walk(int way);
	/// Takes what lies where the hero stands, once the server knows of the way there.
	void arrive();
	/// Goes where the player has tapped meanwhile.
	void goOn();
	void face(int way, bool walking);
	void showArrows(bool shown);
	/// Lifts the mist around the hero.
	void removeFog();
	/// Shows what the mist of a field has hidden; at once, where it had been lifted before.
	void reveal(Field field, bool atOnce);
	/// Tells which guardian the maze hides, or that it is caught.
	void showGoal();
	void setSteps(int left);

	void moveMonsters();

	// What the player is asked.
	void buySteps();
	void askForReset();
	/// Has another maze laid out, unless that costs more than was shown.
	void reset(const ResetTerms& shown);
	void askToLeave();

	/// The maze as the server has told it, and how it is here by now.
	Known<MazeMapVo> told;
	MazeMapVo maze;
	Known<ResetTerms> terms;
	Orders deeds;

	Ref<Node> board;
	std::vector<Ref<Node>> things;
	/// The mist of each field that was laid, also behind the maze; nothing where it has lifted.
	std::map<Field, Ref<Node>> fogs;
	/// Where it has lifted since the hero came into this maze.
	std::set<Field> seen;
	std::vector<Field> monsters;
	Ref<Node> hero;
	std::array<Ref<Node>, 4> dirArrow;
	/// Runs while a maze is awaited.
	Ref<Node> clock = make<Node>();

	bool walks = false;
	/// The message of the deed whose answer is still to come; 0 for none.
	int awaited = 0;
	/// The field that was tapped meanwhile.
	std::optional<Field> next;
	/// Whether the screen has made room for a battle, and the maze waits for it.
	bool fighting = false;
};

/// Opens the maze to trainers who are ready for it.
void enterMaze();

} // namespace mirevale::mazeMap
