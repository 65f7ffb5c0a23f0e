#pragma once

#include "engine/net/MessageReader.h"

namespace mirevale::perPet {

/// A level of the trial.
struct LevelVo {
	int level = 1;
	/// Above 0 when it is cleared.
	int state = 0;
	/// How many groups wait there.
	int attackNum = 0;
	int canEnter = 0;

	void read(engine::MessageReader& in) { std::tie(level, state, attackNum, canEnter) = in.read<"cccc">(); }
};

/// A group of monsters in a level.
struct GroupVo {
	enum Drop { Nothing, Achieve, Gift };
	int ishit = 0, dropstate = 0;
	/// The picture and the element of who leads it.
	int showID = 0, race = 0;
	int pos = 0;

	void read(engine::MessageReader& in) { std::tie(ishit, dropstate, showID, race, pos) = in.read<"ccicc">(); }
};

/// What a pet has left in the trial.
struct PetStateVo {
	enum State { Dead, Fit, Tired };
	int petstate = Fit;
	engine::Key pet;
	int hp = 0, mp = 0, hpmax = 0, mpmax = 0;

	void read(engine::MessageReader& in) { std::tie(petstate, pet, hp, mp, hpmax, mpmax) = in.read<"ckiiii">(); }
};

/// Somebody in the group that stands next.
struct MonsterVo {
	int monsterPos = 0, monsterID = 0, monsterrace = 1;
	int hp = 0, hpmax = 0;

	void read(engine::MessageReader& in) {
		std::tie(monsterPos, monsterID, monsterrace, hp, hpmax) = in.read<"cicii">();
	}
};

} // namespace mirevale::perPet
