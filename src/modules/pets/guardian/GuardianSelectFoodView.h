#pragma once

#include "modules/pets/guardian/FoodItem.h"
#include "ui/PopupView.h"

#include <array>

namespace mirevale::guardian {

/// What guardians eat: items 930001 to 930005.
inline constexpr int foodKinds = 5, firstFood = 930'001;

/// The choice of one kind of food.
struct FoodChoice {
	/// Kinds that the guardian is given already.
	std::vector<int> taken;
	std::function<void(int typeId)> chosen;
	/// Takes back what lies in the place already; nothing for an empty one.
	std::function<void()> takenOut;
};

/// Lets the player choose a kind of food from the bag, all of it, or take back what was chosen for the same place.
class GuardianSelectFoodView : public PopupView {
public:
	GuardianSelectFoodView();

	void setInfo(FoodChoice newChoice);

private:
	void refresh();
	/// How much of a kind can still be given.
	int64_t left(int typeId) const;

	FoodChoice choice;
	std::array<Ref<FoodItem>, foodKinds> items;
};

} // namespace mirevale::guardian
