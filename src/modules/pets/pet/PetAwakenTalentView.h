#pragma once

#include "modules/pets/pet/PetAwaken.h"
#include "ui/PopupView.h"
#include "ui/RowList.h"

namespace mirevale::pet {

/// The talents that wake in a pet on its way, and which of them are awake. open<PetAwakenTalentView>(info)
class PetAwakenTalentView : public PopupView {
public:
	PetAwakenTalentView();

	void setInfo(const AwakenInfo& info);

private:
	RowList<> rows;
};

} // namespace mirevale::pet
