#pragma once

#include "modules/pets/guardian/FoodItem.h"
#include "modules/pets/guardian/GuardianGrowthVo.h"
#include "modules/pets/guardian/GuardianInfo.h"
#include "modules/pets/guardian/refineStones.h"
#include "pieces/GuardianFigure.h"
#include "ui/Known.h"

namespace mirevale::guardian {

/// What a guardian grows with, on a page each: food for levels, chips for stars, stones for its refinement. Its screen
/// hands it the guardian, and shows what the next step would bring.
class GuardianOverDrive : public Node, public Listener {
public:
	/// What is given flies to the figure.
	explicit GuardianOverDrive(Ref<GuardianFigure> newFigure);

	/// What growing would bring the guardian, on each page.
	Known<UpLevelPreview> level;
	Known<UpStarPreview> star;
	Known<UpKamiPreview> kami;

	void setGuardian(const GuardianVo& newGuardian);
	/// Turns to a page and asks what growing there would bring.
	void turnTo(GuardianInfo::Page newPage);
	/// Takes back all food that was chosen.
	void resetView();

private:
	static constexpr size_t foodCells = 5;

	void showLevel(const UpLevelPreview& preview);
	void showStar(const UpStarPreview& preview);
	/// Tells why a question was refused, if the player has asked it.
	void tellRefusal(int result);
	/// Has the guardian take a step, for which the order says what it is given.
	void grow(MessageWriter order);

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
	/// Remembers what is given and where it lies; after a success it flies to the guardian.
	void give(const FoodItem& cell);
	void flyThere();

	GuardianVo guardian;
	GuardianInfo::Page page = GuardianInfo::Level;

	/// The chosen food and the cell of each kind, which is 0 until the bag tells it.
	struct Food {
		size_t cell;
		int type_id;
		Portion portion;
	};
	std::vector<Food> request_goods_list;
	/// Whether the server has chosen it; whether the next question asks it to.
	bool is_onekey = false, letsChoose = false;
	/// Whether the player waits for the next answer.
	bool isAsked = false;
	Ref<GuardianFigure> figure;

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
