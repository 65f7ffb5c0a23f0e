#pragma once

#include "core/TimeLeft.h"
#include "core/engine.h"
#include "engine/net/MessageReader.h"

#include <string>
#include <vector>

namespace mirevale::pointsContest {

/// Somebody in the points contest.
struct RivalVo {
	void read(engine::MessageReader& message) {
		std::tie(who, name, zhanli, title_type, turn_lv, lv, profession, huodejifen, fashion_type) =
		    message.read<"ksihchcic">();
	}

	Key who;
	std::string name;
	/// Power.
	int zhanli = 0;
	int title_type = 0, turn_lv = 0, lv = 0;
	/// The job.
	int profession = 1;
	/// Points.
	int huodejifen = 0;
	int fashion_type = 0;
};

/// Where the player stands in the contest, and whom it can challenge.
struct ContestInfo {
	struct Opponent : RivalVo {
		void read(engine::MessageReader& message) {
			RivalVo::read(message);
			status = message.read<"c">();
		}
		/// 1 when it was challenged already.
		int status = 0;
	};
	void read(engine::MessageReader& message) {
		std::tie(endTime, jifen, xunzhang, shuaxin, tiaozhan, needGold, boughtTimes) = message.read<"iiihhih">();
		duishou = message.list<Opponent>();
	}

	/// Until the contest is settled.
	TimeLeft endTime;
	/// Points and medals.
	int jifen = 0, xunzhang = 0;
	/// Free refreshes and challenges that are left.
	int shuaxin = 0, tiaozhan = 0;
	/// What one more challenge costs, and how many were bought today.
	int needGold = 0, boughtTimes = 0;
	std::vector<Opponent> duishou;
};

} // namespace mirevale::pointsContest
