#pragma once

#include "modules/pets/pet/PetMutate.h"
#include "ui/PopupView.h"

namespace mirevale::pet {

/// Shows the three forms that a super-evolved pet can have. open<PetNewMutateView>(review)
class PetNewMutateView : public PopupView {
public:
	PetNewMutateView();

	void setInfo(const MutateReview& review);
};

} // namespace mirevale::pet
