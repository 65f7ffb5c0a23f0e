#pragma once

#include "modules/pets/pet/PetCompose.h"
#include "pieces/PetFigure.h"
#include "pieces/PetItem.h"
#include "ui/ScreenView.h"

#include <array>
#include <optional>

namespace mirevale::pet {

/// Merges five resting pets of the same stars into a better one. open<PetComposeView>(pets) begins with these.
class PetComposeView : public ScreenView {
public:
	PetComposeView();

	void setInfo(std::vector<PetVo> pets);
	void onEnter() override;
	void onExit() override;

private:
	static constexpr size_t places = 5;

	/// Puts in the pets that the lowest stars have enough of.
	void autoSelect();
	void choose(size_t place);
	void refreshItems();
	std::vector<PetVo> chosen() const;
	void compose();
	void merge(const std::vector<PetVo>& pets);
	/// From the press until the outcome was seen.
	bool isBusy() const;
	/// Shows what the five would make and take, as far as that is known.
	void showReview();
	/// Has the five fly together, and then shows who came of it.
	void celebrate(std::vector<PetVo> pets);
	void endFlight();

	std::array<std::optional<PetVo>, places> auto_list;
	std::array<Ref<PetItem>, places> cells;
	Known<ComposeReview> review;
};

} // namespace mirevale::pet
