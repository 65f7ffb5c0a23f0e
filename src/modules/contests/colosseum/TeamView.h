#pragma once

#include "modules/contests/colosseum/ColosseumVo.h"
#include "pieces/PetItem.h"
#include "ui/DragBoard.h"
#include "ui/ScreenView.h"

#include <memory>

namespace mirevale::colosseum {

/// With which pets somebody is entered. On the own line-up the player chooses which pet comes out when, and drags the
/// skills into another order.
class TeamView : public ScreenView {
public:
	TeamView();

	void setInfo(const Key& newPlayer);
	void onEnter() override;
	void onExit() override;

private:
	void show(const LineUp& now);
	void switchPet(size_t place);
	void showPet();
	void showSkills();
	/// Asks for another order of skills; false when nothing was asked.
	bool swapSkills(int from, int to);
	/// Unfolds the pets of which one can come out at a place.
	void openSelectMenu(int place);
	void closeSelectMenu();
	void choose(size_t pet);
	const std::vector<LineUpPet>& petList() const;
	const LineUpPet* pet() const { return shown < petList().size() ? &petList()[shown] : nullptr; }

	Key player;
	/// Whether the line-up is the player's own.
	bool flagSelf = false;
	Known<LineUp> lineUp;
	/// The skills change places on the screen: nothing else of the line-up has to be told anew.
	Orders skillOrders;
	/// The pet that is shown large.
	size_t shown = 0;
	std::vector<Ref<PetItem>> pets, fighters, choices;
	std::unique_ptr<DragBoard> skills;
	/// The place that a pet is being chosen for, from 1; 0 while none is.
	int chosenPlace = 0;
	/// Counts what happened to the cells of skills: an answer that comes after something else moves none of them.
	int drags = 0;
};

} // namespace mirevale::colosseum
