#pragma once

#include "core/engine.h"
#include "engine/net/MessageReader.h"
#include "ui/RefusedAnswer.h"

#include <vector>

namespace mirevale::maze {

/// A field of the maze, counted from 1: its row from the top and its column from the left.
struct Field {
	int x = 0, y = 0;
	auto operator<=>(const Field&) const = default;
};

struct Reward {
	int type_id = 0, num = 0;

	void read(MessageReader& in) { std::tie(type_id, num) = in.read<"ii">(); }
};

/// A maze as the server lays it out.
struct MazeMapVo {
	enum Kind { Block = 0, Grass = 1, Box = 2, Boss = 3, Monster = 4, Step = 5 };
	struct Cell {
		Kind state = Grass;
		/// By which the server knows what lies there.
		int key = 0;
	};

	/// Times that steps were bought for this maze, and the steps that are left.
	int times = 0, step = 0;
	/// The number of rows and columns, with the walls at the end of both.
	int wBlock = 0, hBlock = 0;
	Field role;
	/// The item type of the guardian at the maze's end.
	int bossTypeID = 0;
	/// Whether it has been caught already.
	bool caught = false;
	int lastResetTimes = 0, totalResetTimes = 0;
	std::vector<Cell> map;

	bool holds(Field f) const { return f.x >= 1 && f.y >= 1 && f.x <= wBlock && f.y <= hBlock; }
	Cell& operator[](Field f) { return map[static_cast<size_t>((f.x - 1) * hBlock + f.y - 1)]; }

	/// Whether both have the same walls and the same guardian.
	bool isLike(const MazeMapVo& other) const;
	/// A maze without any sense ends the message as one that is too short does.
	void read(MessageReader& in);
};

/// What another maze takes.
struct ResetTerms {
	void read(MessageReader& in) {
		if (const int code = in.read<"c">(); code != success) throw RefusedAnswer{code};
		std::tie(vip, times, diamonds) = in.read<"cch">();
	}
	/// The player's VIP level, how often it is still possible today, and what it costs.
	int vip = 0, times = 0, diamonds = 0;
};

/// What a thrown charm has caught.
struct BossCatch {
	int type_id = 0;
	std::vector<Reward> list;
};

/// Guardians are told by their number among guardians.
inline constexpr int firstGuardian = 910'000;

} // namespace mirevale::maze
