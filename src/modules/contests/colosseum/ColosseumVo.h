#pragma once

#include "core/TimeLeft.h"
#include "core/engine.h"
#include "engine/net/MessageReader.h"

#include <string>
#include <vector>

namespace mirevale::colosseum {

/// Matches 1 to 4 are the quarter-finals, 5 and 6 the semi-finals, 7 is the final.
inline constexpr int quarterFinals = 4, finalMatch = 7;

/// Whether there is a colosseum on this server. Other codes say that all is as usual.
struct ColosseumState {
	enum Code { Registration = 1, Closed = -1, Maintained = -2 };
	void read(engine::MessageReader& message) { code = static_cast<int8_t>(message.read<"c">()); }
	int code = 0;
};

/// A pet with which somebody is entered.
struct LineUpPet {
	struct Attribute {
		void read(engine::MessageReader& message) { std::tie(code, num) = message.read<"ci">(); }
		int code = 0, num = 0;
	};
	void read(engine::MessageReader& message);

	Key key;
	int type_id = 0, attr_type = 1;
	std::string name;
	int level = 1, star_lv = 0, fight_num = 0;
	/// Life, attack and the two resistances.
	std::vector<Attribute> attr_list;
	/// In the order in which it uses them.
	std::vector<int> skill_list;
	/// When it comes out, from 1; 0 when it doesn't fight.
	int fight_pos = 0;
};

/// The pets with which somebody is entered; without power there are none.
struct LineUp {
	void read(engine::MessageReader& message) {
		fight_num = message.read<"i">();
		pet_list = message.list<LineUpPet>();
	}
	/// The pet that comes out at a place; nothing when there is none.
	const LineUpPet* onFight(int place) const;

	int fight_num = 0;
	std::vector<LineUpPet> pet_list;
};

/// A match of the bracket.
struct Match {
	struct Side {
		void read(engine::MessageReader& message) { std::tie(who, name) = message.read<"ks">(); }
		/// Nobody's while it isn't known who comes.
		Key who;
		std::string name;
	};
	void read(engine::MessageReader& message) {
		id = message.read<"c">();
		for (auto& side : sides) side.read(message);
		winner_id = message.read<"i">();
	}

	int id = 0;
	Side sides[2];
	/// 0 while it isn't decided.
	int winner_id = 0;
};

/// Who has met whom.
struct Bracket {
	void read(engine::MessageReader& message) {
		matches = message.list<Match>();
		is_joined = message.read<"c">() == 1;
	}

	/// From the first on.
	std::vector<Match> matches;
	/// Whether the player takes part.
	bool is_joined = false;
};

/// The match that comes next, on which bets are taken.
struct NextMatch {
	struct Player {
		void read(engine::MessageReader& message) {
			std::tie(who, name, job, fashion_type, type_id, fight_num, coins, rate, supported) =
			    message.read<"kscciiiic">();
		}
		Key who;
		std::string name;
		int job = 1, fashion_type = 0, type_id = 0, fight_num = 0;
		/// What was bet on this player, and the odds in hundredths.
		int coins = 0, rate = 0;
		/// Above 0 when the own player has bet on this one.
		int supported = 0;
	};
	void read(engine::MessageReader& message) {
		std::tie(fight_id, time) = message.read<"ci">();
		player_list = message.list<Player>();
		coins_remain = message.read<"i">();
	}

	/// 0 before the first match of the day, 8 when all are over.
	int fight_id = 0;
	/// Until it begins.
	TimeLeft time;
	/// The two who meet; the champion when all is over.
	std::vector<Player> player_list;
	/// The player's guess coins.
	int coins_remain = 0;
};

/// Somebody who may become the champion.
struct Candidate {
	void read(engine::MessageReader& message) { std::tie(who, name, fight_num, coins, rate) = message.read<"ksiii">(); }

	Key who;
	std::string name;
	int fight_num = 0, coins = 0, rate = 0;
};

/// What the player has bet.
struct Bets {
	/// How a bet ended; any other value is open.
	enum Result { Lost = 0, Won = 1 };
	struct Champion {
		void read(engine::MessageReader& message) {
			std::tie(who, name, fashion_type, job, rate, coins_bet, coins_won, result) = message.read<"ksciiiic">();
		}
		Key who;
		std::string name;
		int fashion_type = 0, job = 1, rate = 0, coins_bet = 0, coins_won = 0, result = 2;
	};
	struct OnMatch {
		struct Side {
			void read(engine::MessageReader& message) {
				std::tie(name, type, job, fashion_type) = message.read<"sici">();
			}
			std::string name;
			int type = 0, job = 1, fashion_type = 0;
		};
		void read(engine::MessageReader& message) {
			for (auto& side : sides) side.read(message);
			std::tie(name_bet, coins_bet, rate, coins_won, result) = message.read<"siiic">();
		}
		Side sides[2];
		std::string name_bet;
		int coins_bet = 0, rate = 0, coins_won = 0, result = 2;
	};
	void read(engine::MessageReader& message) {
		cp_list = message.list<Champion>();
		bet_list = message.list<OnMatch>();
	}

	std::vector<Champion> cp_list;
	std::vector<OnMatch> bet_list;
};

/// What guess coins are exchanged for.
struct Exchange {
	struct Offer {
		void read(engine::MessageReader& message) {
			std::tie(id, goods_id, num, cost, limit_daily, limit, bought_daily, bought) = message.read<"iiiiiiii">();
		}
		bool isSoldOut() const { return bought_daily >= limit_daily || bought >= limit; }
		int id = 0, goods_id = 0, num = 1, cost = 0;
		/// How often it can be had a day and in all, and how often it was.
		int limit_daily = 0, limit = 0, bought_daily = 0, bought = 0;
	};
	void read(engine::MessageReader& message) {
		coins_own = message.read<"i">();
		list = message.list<Offer>();
		std::erase_if(list, [](const Offer& offer) { return offer.isSoldOut(); });
	}

	int coins_own = 0;
	std::vector<Offer> list;
};

/// A match that is over, battle by battle.
struct MatchReplay {
	struct Player {
		void read(engine::MessageReader& message) {
			std::tie(who, name, job, fashion_type, type_id, fight_num, result) = message.read<"kscciic">();
		}
		Key who;
		std::string name;
		int job = 1, fashion_type = 0, type_id = 0, fight_num = 0;
		/// 1 for who has won the match.
		int result = 0;
	};
	struct Battle {
		void read(engine::MessageReader& message) { std::tie(index, winner_id, attacker_id) = message.read<"cii">(); }
		int index = 0, winner_id = 0, attacker_id = 0;
	};
	void read(engine::MessageReader& message) {
		fight_id = message.read<"c">();
		player_list = message.list<Player>();
		battle_list = message.list<Battle>();
	}

	int fight_id = 0;
	std::vector<Player> player_list;
	std::vector<Battle> battle_list;
};

} // namespace mirevale::colosseum
