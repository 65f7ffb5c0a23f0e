#pragma once

#include "base/BaseController.h"
#include "common/SeenPrices.h"
#include "modules/fight/AskedReplay.h"
#include "modules/perPet/PerPetVo.h"

#include <map>

namespace mirevale::perPet {

/// Leads the trial: groups of monsters on a ring, each fought by one pet alone, that keeps its wounds until the level
/// is won.
class PerPetController : public Controller<PerPetController> {
public:
	PerPetController();

	struct Model {
		/// Attempts that are left today, and the levels in their order.
		int count = 0;
		std::vector<LevelVo> info;
		/// The chosen level, and the place of the group that is fought.
		int level = 1, group = 1;
		/// The place of the chosen pet in the team.
		size_t select = 0;
		/// Diamonds for the next chest.
		SeenPrices<int> cost{[] { the<PerPetController>().request65001(); }};
		/// How many groups are beaten, and whether the chest can be opened.
		int nowPos = 0, canopen = 0;
		std::vector<GroupVo> groups;
		std::map<Key, PetStateVo> fightPetlist;
		std::vector<MonsterVo> monster;
		/// Which of the lines about chests comes next, from 1.
		int rand = 1;
	} model;

	/// Shows the levels.
	void onEnter();
	/// The chosen level; nothing before the levels are known.
	const LevelVo* level() const;
	/// Shows the groups of the chosen level.
	void openGroups();
	/// Shows who waits in a group, told by its place from 1, and has a pet chosen.
	void openGroup(int place);

	void request65000() { AskGame(65000); }
	void response65000();
	void request65001() { AskGame<"c">(65001, model.level); }
	void response65001();
	/// What the pets have left.
	void request65002() { AskGame<"c">(65002, model.level); }
	void response65002();
	/// Who stands in the group that is fought.
	void request65003();
	void response65003();
	/// Sends a pet into the fight.
	void request65004(const Key& pet);
	void response65004();
	/// The day is over.
	void response65005();
	/// Leaves the level.
	void request65006() { SendFmtToGame(65006); }
	void response65006();
	/// Opens the chest for the price that was shown.
	void request65007() {
		model.cost.spend([this](int) { return SendFmtToGame<"c">(65007, model.level); });
	}
	void response65007();

private:
	/// Whether the player is in the trial now.
	bool mark() const;

	/// Whether the battle that plays, if one does, is one of the trial.
	bool fights = false;
	fight::AskedReplay battle;
};

} // namespace mirevale::perPet
