#pragma once

#include "config/Goods.h"
#include "localserver/Player.h"

#include <array>

namespace localserver {

/// A share in per cent of something, not above what a message can carry.
inline int percent(int64_t whole, int64_t share) {
	return static_cast<int>(std::min<int64_t>(whole * share / 100, 2'000'000'000));
}

/// What somebody can do besides striking, each with its chance or its share in per cent. The effects of talents have
/// the same names.
struct Tricks {
	int field = 0;   ///< Stuns who is hit.
	int combo = 5;   ///< Strikes once more.
	int counter = 5; ///< Strikes back.
	int reflect = 0; ///< Gives back a share of the damage.
	int redeem = 0;  ///< Holds a friend who is about to fall, once a battle.
	int immune = 0;  ///< Resists harmful effects.
	int execute = 0; ///< Beats somebody weak with one blow.
	int revive = 0;  ///< Wakes up again in the next round, once a battle.
	int revenge = 0; ///< Gives the last blow's share back while falling.
	int leech = 0;   ///< Gains a share of the damage.
	/// From god equipment, in tenths of a per cent: ignores a share of all defence, of the resistance to bodies and to
	/// magic, and strikes harder with criticals or suffers less from them.
	int pierce = 0, piercePhysical = 0, pierceMagic = 0, criticalMore = 0, criticalLess = 0;
	std::array<int, 5> against{}, resist{}; ///< More damage to and less from each element.
};

/// Somebody who goes into battle. Make one from the tables, change whatever is different, and let it fight.
struct Fighter {
	enum class Kind { Role = 1, Monster, Pet, Guardian };
	static constexpr int full = -1;

	static Fighter pet(int type, int level, int star = 1, int evolution = 0);
	/// Somebody of the table Mon, as strong as its level and whether it is a boss make it.
	static Fighter monster(int id);
	/// A guardian beast stands behind its team, acts now and then and can't be hit.
	static Fighter guardian(int type, int level);
	static Fighter role(const Player& player);

	/// Takes over a talent: an attribute that grows or a trick.
	void learn(int talent);
	/// Takes over a property of god equipment by its number (GoodsPropArrKeyNum), in tenths of a per cent.
	void bless(int property, int tenths);

	Kind kind = Kind::Pet;
	/// Without an id it gets one for this battle.
	int id = 0, server = serverId, platform = platformId;
	/// Its row of Mon or Elves, or the number of the guardian.
	int model = 0;
	int job = 0, sex = 0;
	std::string name;
	int turn = 0, level = 1;
	int star = 0, evolution = 0;
	/// The level of the battle platform below it.
	int stage = 0;
	/// 1 to 3 in the front row, 4 to 6 behind; 0 takes the next free place.
	int pos = 0;
	int element = 1;
	/// 1 physical, 2 magic.
	int attackKind = 1;

	/// `hp_lim` and `mp_lim` are the most it can have of both; `hp` and `mp` in here don't count.
	Config::GoodsAttributes attributes;
	Tricks tricks;
	/// Rows of Skill. It uses any of them, or the first that it can.
	std::vector<int> skills;
	bool keepsOrder = false;
	/// What it begins with; nobody with 0 hit points fights.
	int hp = full, mp = full;
	/// What the battle left to it.
	int hpLeft = 0, mpLeft = 0;
};

/// Up to six fighters and a guardian.
using Team = std::vector<Fighter>;

} // namespace localserver
