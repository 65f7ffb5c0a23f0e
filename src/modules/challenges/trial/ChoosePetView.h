#pragma once

#include "modules/challenges/trial/TrialVo.h"
#include "pieces/PetItem.h"
#include "ui/RowList.h"
#include "ui/ScreenView.h"

namespace mirevale::trial {

/// Who waits in a group, and which pet the player sends there: each keeps what the fights before have left of it.
class ChoosePetView : public ScreenView {
public:
	ChoosePetView();

	/// Shows a group of a level: its place on the ring from 1, and its position as the server calls it.
	void setInfo(int newLevel, int newGroup, int newPosition);
	/// The first pet of the team is chosen again.
	void chooseFirst() { select = 0; }

private:
	/// A pet of the team with the sign of who can't fight.
	struct Cell : Node {
		Cell();
		Ref<PetItem> item = make<PetItem>();
		Ref<Picture> sign = make<Picture>();
	};

	void showMonsters(const std::vector<MonsterVo>& monsters);
	void showPets();
	/// What a pet of the team has left; nothing before it is known.
	const PetStateVo* stateOf(size_t place) const;
	/// Whether a pet can fight. One that the server doesn't name hasn't fought yet.
	int conditionOf(size_t place) const;
	void showChosen();
	void fight();
	void fought(MessageReader& answer, bool here);

	int level = 1, group = 1, position = 1;
	Known<std::vector<PetStateVo>> pets;
	Known<std::vector<MonsterVo>> monsters;
	/// The place of the chosen pet in the team.
	size_t select = 0;
	RowList<Cell> cells;
};

} // namespace mirevale::trial
