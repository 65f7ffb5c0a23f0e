#pragma once

#include "modules/pets/pet/PetMutate.h"
#include "pieces/PetFigure.h"
#include "ui/PopupView.h"

namespace mirevale::pet {

/// Shows the three forms that a super-evolved pet can have. open<PetNewMutateView>(review)
class PetNewMutateView : public PopupView {
public:
	PetNewMutateView()
	    : PopupView("pet/petNewMutate.xml") {}

	void setInfo(const MutateReview& review) {
		int number = 0;
		for (const auto& form : review.forms) {
			++number;
			find<PetFigure>(fmt::format("newPet{}", number))->setPet(form.typeId);
			setText(fmt::format("name{}", number), form.name);
		}
	}
};

} // namespace mirevale::pet
