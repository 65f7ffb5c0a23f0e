#pragma once

#include "ui/PopupView.h"

namespace mirevale::pet {

/// Explains where a pet's talents come from.
class PetTalentView : public PopupView {
public:
	PetTalentView()
	    : PopupView("pet/petTalent.xml") {
		closeWith("closeBtn");
	}
};

} // namespace mirevale::pet
