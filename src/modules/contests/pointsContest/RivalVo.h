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

/// The ranking of the week.
struct ContestRanking {
	struct Place : RivalVo {
		void read(engine::MessageReader& message) {
			std::tie(place, wins) = message.read<"hh">();
			RivalVo::read(message);
		}
		int place = 0, wins = 0;
	};
	void read(engine::MessageReader& message) {
		std::tie(points, place, left) = message.read<"iii">();
		players = message.list<Place>();
	}

	/// The player's own; no place is 0, and below that it isn't known.
	int points = 0, place = -1;
	/// Until it is settled.
	TimeLeft left;
	std::vector<Place> players;
};

/// What the contest's shop offers.
struct PointsShop {
	struct Offer {
		void read(engine::MessageReader& message) { std::tie(id, typeId, num, price, name) = message.read<"cihis">(); }
		/// The place in the shop, by which it is bought.
		int id = 0;
		int typeId = 0, num = 1, price = 0;
		std::string name;
		bool operator==(const Offer&) const = default;
	};
	void read(engine::MessageReader& message) {
		std::tie(jifenxunzhang, shuaxinjifen) = message.read<"ih">();
		list = message.list<Offer>();
	}

	/// The player's medals, and the points that other offers cost.
	int jifenxunzhang = 0, shuaxinjifen = 0;
	std::vector<Offer> list;
};

} // namespace mirevale::pointsContest
