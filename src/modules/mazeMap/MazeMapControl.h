#pragma once

#include "base/BaseController.h"
#include "modules/mazeMap/MazeMapVo.h"

#include <optional>

namespace mirevale::mazeMap {

/// The maze in the mist: the server keeps it, and hears of every step and of everything that the hero comes upon.
class MazeMapControl : public Controller<MazeMapControl> {
public:
	MazeMapControl();
	/// Steps may have been lost with the link.
	void onReconnect() override;
	/// Opens the maze to trainers who are ready for it.
	void onEnter();

	struct Model {
		/// Times that steps were bought for this maze, and the steps that are left.
		int times = 0, step = 0;
		/// What a new maze takes; unknown after each until the server has told it.
		struct Terms {
			int vip, reset_times, reset_diamond;
		};
		std::optional<Terms> terms;
	} model;

	/// Asks for the maze.
	void request41001() { AskGame(41001); }
	/// The hero goes to a field beside its own.
	bool request41002(Field to);
	/// Buys steps, once or ten times.
	void request41003(int times) { SendFmtToGame<"h">(41003, times); }
	/// What the hero has come upon: a chest, steps, the guardian, a monster.
	void request41004(int key) { SendFmtToGame<"h">(41004, key); }
	void request41005(int key) { SendFmtToGame<"h">(41005, key); }
	void request41007(int key) { SendFmtToGame<"h">(41007, key); }
	void request41008(int key) { SendFmtToGame<"h">(41008, key); }
	/// Has another maze laid out.
	void request41006();
	/// Asks what that takes.
	void request41009() { AskGame(41009); }

private:
	void response41001();
	void response41002();
	void response41003();
	void response41004();
	void response41005();
	void response41006();
	void response41007();
	void response41008();
	void response41009();
	/// Reads a result like succeeded. When something was refused, the maze here isn't the server's any more.
	bool done();
	/// Takes over the steps that the server tells, less those that it hadn't heard of yet.
	void setSteps(int left);

	/// The hero's steps without an answer.
	int underway = 0;
};

} // namespace mirevale::mazeMap
