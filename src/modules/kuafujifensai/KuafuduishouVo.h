#pragma once

#include "core/engine.h"
#include "engine/net/MessageReader.h"

#include <string>
#include <vector>

namespace mirevale::kuafujifensai {

/// What a victory brings.
inline constexpr std::string_view pointsGain = "积分 +%s";

/// Somebody in the points contest.
struct KuafuduishouVo {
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
	/// Points: of an opponent, those that a victory brings.
	int huodejifen = 0;
	int fashion_type = 0;
};

/// Where the player stands in the contest, and whom it can challenge.
struct ContestInfo {
	struct Opponent : KuafuduishouVo {
		void read(engine::MessageReader& message) {
			KuafuduishouVo::read(message);
			status = message.read<"c">();
		}
		/// 1 when it was challenged already.
		int status = 0;
	};
	void read(engine::MessageReader& message) {
		std::tie(endTime, jifen, xunzhang, shuaxin, tiaozhan, needGold, boughtTimes) = message.read<"iiihhih">();
		duishou = message.list<Opponent>();
	}

	/// Seconds until the contest is settled.
	int endTime = 0;
	/// Points and medals.
	int jifen = 0, xunzhang = 0;
	/// Free refreshes and challenges that are left.
	int shuaxin = 0, tiaozhan = 0;
	/// What one more challenge costs, and how many were bought today.
	int needGold = 0, boughtTimes = 0;
	std::vector<Opponent> duishou;
};

/// What so many victories bring.
struct WinTier {
	void read(engine::MessageReader& message) { std::tie(huoshengshu, giftId, status) = message.read<"iic">(); }

	enum Status { NotYet, Ready, Taken };
	int huoshengshu = 0, giftId = 0, status = NotYet;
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

} // namespace mirevale::kuafujifensai
