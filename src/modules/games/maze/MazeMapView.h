#pragma once

#include "modules/games/maze/MazeBoard.h"
#include "ui/ScreenView.h"

namespace mirevale::maze {

/// The maze: the hero walks a field a tap. The server hears of every step and of everything that the hero comes upon,
/// and says what comes of it.
class MazeMapView : public ScreenView {
public:
	MazeMapView();

	void onEnter() override;
	void onExit() override;
	/// Clears everything away, also when a battle was left half seen: the next opening enters the maze anew.
	void resetMap();

private:
	void show(const MazeMapVo& now);
	/// Tells which guardian the maze hides, or that it is caught.
	void showGoal(int guardian, bool caught);
	/// Takes over the steps that the server tells.
	void setSteps(int left);

	void tapField(Field field);
	void walk(Field to);
	/// Takes what lies where the hero stands, once the server knows of the way there.
	void arrive();
	/// Goes where the player has tapped meanwhile.
	void goOn();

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

	void buySteps();
	/// Has another maze laid out.
	void reset();
	void askToLeave();

	Known<MazeMapVo> told;
	Known<ResetTerms> terms;
	Orders deeds;

	Ref<MazeBoard> board;
	/// Runs while a maze is awaited.
	Ref<Node> clock = make<Node>();
	/// The steps that are left, and how often more were bought for this maze.
	int step = 0, times = 0;
	/// The message of the deed whose answer is still to come; 0 for none.
	int awaited = 0;
	/// The field that was tapped meanwhile.
	std::optional<Field> next;
	/// Whether the screen has made room for a battle, and the maze waits for it.
	bool fighting = false;
};

/// Opens the maze to trainers who are ready for it.
void enterMaze();

} // namespace mirevale::maze
