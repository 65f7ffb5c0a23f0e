#pragma once

#include "core/engine.h"
#include "engine/net/MessageReader.h"

#include <string>
#include <vector>

namespace mirevale::arena {

/// What a place in the arena brings every night.
struct NightPrize {
	int gold = 0, honor = 0, popu = 0;
};

/// Somebody in the arena, as its rows show it.
struct ArenaRole {
	void read(engine::MessageReader& message) {
		std::tie(who, turn, turn_lv, job, name, rank, fight_num) = message.read<"kchcsii">();
		std::tie(award.gold, award.honor, award.popu, title_id, badge_id, fashion_type) = message.read<"hhhccc">();
	}

	Key who;
	int turn = 0, turn_lv = 0, job = 1;
	std::string name;
	int rank = 0, fight_num = 0;
	NightPrize award;
	/// 0 for none.
	int title_id = 0, badge_id = 0;
	int fashion_type = 0;
};

/// The player's own place, and who can be challenged from there.
struct ArenaInfo {
	void read(engine::MessageReader& message) {
		std::tie(my_rank, award.gold, award.honor, award.popu, fight_num, buy_num, title_id, badge_id) =
		    message.read<"ihhhcccc">();
		array = message.list<ArenaRole>();
	}

	int my_rank = 0;
	NightPrize award;
	/// Challenges left today, and how many of today's were bought.
	int fight_num = 0, buy_num = 0;
	int title_id = 0, badge_id = 0;
	std::vector<ArenaRole> array;
};

/// What one more challenge costs.
struct TryPrice {
	void read(engine::MessageReader& message) { std::tie(diamonds, bought) = message.read<"hc">(); }
	int diamonds = 0;
	/// How many were bought today.
	int bought = 0;
};

/// What the honour shop offers.
struct HonorShop {
	struct Offer {
		void read(engine::MessageReader& message) { std::tie(id, type, num, price, name) = message.read<"cihhs">(); }
		/// The place in the shop, by which it is bought.
		int id = 0;
		int type = 0, num = 1, price = 0;
		std::string name;
		bool operator==(const Offer&) const = default;
	};
	void read(engine::MessageReader& message) {
		std::tie(honor, refresh_cost) = message.read<"ih">();
		info = message.list<Offer>();
	}

	int honor = 0, refresh_cost = 0;
	std::vector<Offer> info;
};

} // namespace mirevale::arena
