#pragma once

#include "engine/ui/PageView.h"
#include "modules/pets/pet/PetEvolve.h"
#include "modules/pets/pet/PetForms.h"
#include "ui/ScreenView.h"

#include <optional>

namespace mirevale::pet {

/// Evolves the fighting pets of four stars and more, each with another one of its stars. It shows what that makes and
/// takes before anything is taken.
class PetEvolveView : public ScreenView {
public:
	PetEvolveView();

	/// Shows the n-th fighting pet, counted from 1, if it can evolve.
	void setInfo(int position);
	void onEnter() override;

private:
	/// The pet that is to evolve, or nothing.
	const PetVo* info() const;
	/// Brings everything up to date with the team.
	void refresh();
	void showPages();
	void turned(size_t page);
	void choose();
	void setSelectPet(std::optional<PetVo> pet);
	void showReview();
	/// Shows what is taken besides, and how much of it lies in the bag.
	void showNeeds();
	void showPrice();
	void evolve();
	/// Uses up the other pet, which the player has agreed to.
	void useUp(const PetVo& target, const PetVo& food);

	/// The pets of the pages, and which of them is shown.
	std::vector<PetVo> pet_vo_list;
	size_t select = 0;
	/// The pet that is to be used up, and what it would make.
	std::optional<PetVo> select_pet;
	Known<EvolveReview> pet_review;
	Ref<PageView> pages;
	std::vector<Ref<PetForms>> forms;
};

} // namespace mirevale::pet
