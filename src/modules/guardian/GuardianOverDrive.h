#pragma once

#include "core/EventSystem.h"
#include "engine/ui/LoadingBar.h"
#include "modules/guardian/FoodItem.h"
#include "modules/guardian/GuardianGrowthVo.h"
#include "modules/guardian/GuardianInfo.h"
#include "modules/guardian/refineStones.h"

#include <optional>

namespace mirevale::guardian {

/// What a guardian grows with, on a page each: food for levels, chips for stars, stones for its refinement. Its screen
/// hands it the guardian and the answers to what it asks.
class GuardianOverDrive : public Node, public Listener {
public:
	GuardianOverDrive();

	void setGuardian(const GuardianVo& newGuardian);
	/// Turns to a page and asks what growing there would bring.
	void turnTo(GuardianInfo::Page newPage);
	/// Takes back all food that was chosen.
	void resetView();

	void setLevelInfo(const UpLevelPreview& preview);
	void setStarInfo(const UpStarPreview& preview);
	void setKamiInfo(const UpKamiPreview& preview);
	/// Has what was given last fly to a point of the screen.
	void flyTo(Vec2 point);

private:
	static constexpr size_t foodCells = 5;

	void chooseFood(size_t cell);
	/// Puts all that the bag has of a kind into a cell; 0 empties it.
	void putFood(size_t cell, int type);
	/// Has the bag hold what is chosen, also after something else used it up.
	void checkFood();
	void showFood();
	void feed();
	void showNeeds();
	void showStones();
	/// Refines with these stones; tells when there are none.
	void refine(const Stones& stones);
	Stones ownedStones() const;
	/// Remembers what is given and where it lies, for flyTo.
	void give(const FoodItem& cell);

	GuardianVo guardian;
	GuardianInfo::Page page = GuardianInfo::Level;

	/// The chosen food and the cell of each kind, which is 0 until the bag tells it.
	struct Food {
		size_t cell;
		int type_id;
		Portion portion;
	};
	std::vector<Food> request_goods_list;
	/// Whether the server has chosen it; whether it was asked to.
	bool is_onekey = false, asked = false;
	/// Whether the guardian is as high as guardians become.
	bool full = false;
	/// The latest answers for this guardian.
	std::optional<UpStarPreview> star;
	std::optional<UpKamiPreview> kami;

	std::array<Ref<FoodItem>, foodCells> foods;
	/// A cell for each thing that the next star takes.
	std::vector<Ref<FoodItem>> needs;
	std::array<Ref<FoodItem>, 3> stones;
	struct Gift {
		Vec2 place;
		std::string picture;
	};
	std::vector<Gift> given;
};

} // namespace mirevale::guardian
