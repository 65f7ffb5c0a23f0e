#pragma once

#include "base/PopupView.h"
#include "modules/pet/PetMutate.h"

namespace mirevale::pet {

/// Shows the three forms that a super-evolved pet can have. open<PetNewMutateView>(review)
class PetNewMutateView : public PopupView {
public:
	PetNewMutateView();

	void setInfo(const MutateReview& review);
};

} // namespace mirevale::pet
