#pragma once

#include "engine/ui/LoadingBar.h"
#include "engine/ui/PageView.h"
#include "pieces/PetFigure.h"
#include "player/PetUtils.h"
#include "ui/ScreenView.h"

namespace mirevale::pet {

/// A screen that feeds energy crystals for one level or for ten: pets on pages between the crystals of the bag, and
/// what a press takes above its button. Who derives from it says which pets, and what of them grows.
class CrystalView : public ScreenView {
public:
	/// Shows the n-th pet, counted from 1.
	void setInfo(int position) { select = position; }
	void onEnter() override;
	void onExit() override;

protected:
	/// What grows: its level, its experience within that, and what the level needs; 0 for the last one.
	struct Growth {
		int level = 0;
		int64_t exp = 0, need = 0;
		bool operator==(const Growth&) const = default;
	};

	explicit CrystalView(std::string_view layout);

	virtual const std::vector<PetVo>& pets() const = 0;
	virtual Growth growthOf(const PetVo& pet) const = 0;
	virtual void feed(const PetVo& pet, const std::vector<RuneMeal::Stack>& crystals) = 0;
	/// Shows what a level more brings; it would take these crystals, or there are none for it.
	virtual void showNext(const PetVo& pet, const std::vector<PetUtils::Crystals>& plan) = 0;

	/// The pet that is shown, or nothing when there is none.
	const PetVo* pet() const;
	/// Brings the screen up to date, and celebrates what has grown.
	void refresh();

private:
	/// Whether it can't grow before its trainer does.
	static bool isHeldBack(const Growth& growth);
	void showPages();
	void showHeader(const PetVo& pet);
	void showCrystals();
	void showExp(const Growth& growth, bool same);
	void upLevel(int levels);
	/// The crystals that so many levels take, or as many as the trainer's level allows: what is more would stay in the
	/// bag. Nothing at the highest level, which the player is told.
	static std::optional<std::vector<PetUtils::Crystals>> planFor(const Growth& growth, int levels);
	/// Has the crystals fly to the pet, which shines when it has a new level.
	void celebrate(bool newLevel);

	int select = 1;
	Ref<PageView> pages;
	std::vector<Ref<PetFigure>> figures;
	Ref<LoadingBar> bar;
	/// The crystals of the last press, with the number of the cell that each kind was in.
	std::vector<std::pair<int, int>> eaten;
	/// Whose growth was shown last, to see what has changed.
	Key shownPet;
	Growth shown;
};

} // namespace mirevale::pet
