#pragma once

#include "player/GoodsVo.h"
#include "player/PetController.h"
#include "ui/PopupView.h"
#include "ui/RowList.h"

namespace mirevale::pet {

/// Raises a rune stone, in the bag or with a pet, by feeding others to it. A tap chooses a whole stack, a finger that
/// stays on it feeds one stone after another; a bar shows what the food would bring.
class PetEquipStoneUpView : public PopupView {
public:
	PetEquipStoneUpView();

	/// The stone as a meal without food.
	void setInfo(const RuneMeal& stone);
	void onEnter() override;
	void onExit() override;

private:
	/// A finger that rests on a stack.
	struct Hold {
		size_t index;
		double time = 0;
		int fed = 0;
	};

	void refreshFood();
	void showCount(size_t index);
	void touched(size_t index, TouchPhase phase);
	void feed(size_t index, Vec2 from);
	void fill();
	/// Asks what the food would bring.
	void viewUp();
	void raise();
	void showState();
	/// The type of the stone that the pet carries there now, 0 for none.
	int inlaid() const;
	RuneMeal meal() const;
	int64_t chosenExp() const;

	RuneMeal target;
	/// How far the stone is, and how far it would be with the food.
	Known<RuneState> before;
	Known<FedRune> after;
	std::vector<GoodsVo> info_list;
	/// How many of each stack are chosen, by the stack's id.
	std::map<Key, int> select_list;
	std::optional<Hold> hold;
	RowList<> rows;
};

} // namespace mirevale::pet
