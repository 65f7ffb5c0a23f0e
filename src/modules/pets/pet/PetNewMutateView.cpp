#include "modules/pets/pet/PetNewMutateView.h"

#include "pieces/PetFigure.h"

namespace mirevale::pet {

PetNewMutateView::PetNewMutateView()
    : PopupView("pet/petNewMutate.xml") {}

void PetNewMutateView::setInfo(const MutateReview& review) {
	int number = 0;
	for (const auto& form : review.forms) {
		++number;
		find<PetFigure>(fmt::format("newPet{}", number))->setPet(form.typeId);
		setText(fmt::format("name{}", number), form.name);
	}
}

} // namespace mirevale::pet
