#pragma once

#include "modules/pets/pet/PetMutate.h"
#include "player/PetVo.h"
#include "ui/RowList.h"
#include "ui/ScreenView.h"

namespace mirevale::pet {

/// Super-evolves pets of seven stars that have come to the end of their evolution. A strip shows what they can become.
class PetMutateView : public ScreenView {
public:
	PetMutateView();

	void onEnter() override;
	void onExit() override;

private:
	void select(size_t kind);
	void showKinds(const std::vector<MutateKind>& now);
	/// Puts in the first pet that can become what is selected.
	void putIn();
	void refresh();
	void showPrice();
	void start();
	void evolve(const Key& chosen);
	/// Has lights flow together, and then shows who came of it.
	void celebrate(const PetVo& pet);
	void endFlight();

	Known<std::vector<MutateKind>> known;
	/// Those that are shown.
	std::vector<MutateKind> kinds;
	size_t selected = 0;
	/// What the selected kind becomes and takes.
	Known<MutateReview> review;
	/// The pet that is put in.
	std::optional<PetVo> pet;
	RowList<> cells;
};

} // namespace mirevale::pet
