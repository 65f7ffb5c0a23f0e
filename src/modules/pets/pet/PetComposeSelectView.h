#pragma once

#include "pieces/PetSelectItem.h"
#include "ui/RowList.h"
#include "ui/ScreenView.h"

namespace mirevale::pet {

/// The choice of one pet that a growth screen is to use up or to change. It returns to that screen first and then hands
/// the pet over: open<PetComposeSelectView>(pets, [this](const PetVo& pet) { put(pet); })
class PetComposeSelectView : public ScreenView {
public:
	using Chosen = std::function<void(const PetVo&)>;

	PetComposeSelectView();

	/// The text stands in an empty list; without one it is about pets in general. The last is the title of the buttons.
	void setInfo(std::vector<PetVo> newPets, Chosen newChosen, const std::string& emptyText = {},
	             std::string newButton = "选 择");
	void onEnter() override;

private:
	void fill();

	std::vector<PetVo> pets;
	Chosen chosen;
	std::string button;
	RowList<PetSelectItem> rows;
};

} // namespace mirevale::pet
