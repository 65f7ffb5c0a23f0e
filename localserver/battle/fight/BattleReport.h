#pragma once

#include "engine/net/MessageWriter.h"
#include "localserver/battle/fight/Fighter.h"

namespace localserver {

/// How an action went, as the client shows it. The first meaning is that of who acts, the second that of who is acted
/// on.
enum class Outcome {
	Plain = 0,
	Critical = 1,
	Dodged = 2,
	Stunned = 3, ///< Loses its turn; is stunned by this.
	Silenced = 4,
	Counter = 5, ///< This strikes back; it strikes back at once.
	Execution = 6,
	Reflection = 7, ///< This gives damage back.
	Redemption = 8, ///< This helps a friend who nearly fell; it was held by a friend.
	IgnoresSilence = 9,
	IgnoresStun = 10,
};

/// Hit points that somebody loses or gains.
struct Hurt {
	enum class Kind {
		Blow = 0, ///< What a strike takes; on who acts, what the counter of its last target takes.
		Gain = 1, ///< On who acts, before it does.
		Loss = 2, ///< The same: burns and poison.
		Leech = 3,
		OwnHealing = 4, ///< What a skill for the whole side gives to who uses it.
		Reflected = 5,
		Revenge = 6,
	} kind;
	int amount;
};

struct ActiveBuff {
	int id, rounds;
};

/// One fighter in one action: what happened to it and what it has afterwards.
struct FighterRecord {
	int id = 0, server = 0, platform = 0;
	int hpMax = 0, hp = 0, mpMax = 0, mp = 0;
	Outcome outcome = Outcome::Plain;
	/// Whether the hurts of the only target are the blows of one combo.
	bool combo = false;
	/// A row of Skill, or 0.
	int skill = 0;
	/// Whether it has fallen and will wake up in the next round, with three tenths of its strength.
	bool wakes = false;
	std::vector<Hurt> hurts;
	std::vector<ActiveBuff> buffs;
	/// The types of the buffs that it resisted, except those that the outcome tells.
	std::vector<int> resisted;
};

struct BattleAction {
	int round = 1;
	FighterRecord actor;
	/// Without targets somebody is stunned.
	std::vector<FighterRecord> targets;
};

/// What the attackers get.
struct BattleRewards {
	/// Items; a chest that was opened at once tells what was in it.
	struct Thing {
		int type, count, inside = 0, insideCount = 0;
	};
	struct Sold {
		int type, count, coins;
	};
	int exps = 0, coins = 0;
	std::vector<Thing> goods;
	std::vector<Sold> sold;
	/// How many pieces of equipment were found of each quality, also of those that were sold at once.
	std::array<int, 5> equipment{};
};

/// A whole battle as it went, for the client to play back.
struct BattleReport {
	/// Whether the attackers won.
	bool won = false;
	/// Both teams as they began; `hpLeft` and `mpLeft` tell how they ended.
	Team attackers, defenders;
	std::vector<BattleAction> actions;
	BattleRewards rewards;
	/// For the idle battle: how many of its battles the player wins, in per cent, and seconds to wait before the next.
	int rate = 0, interval = 0;

	/// Adds the block that a client reads to a message.
	void write(engine::MessageWriter& out) const;
};

} // namespace localserver
