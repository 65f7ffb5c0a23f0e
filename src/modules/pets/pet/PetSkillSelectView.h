#pragma once

#include "player/PetModel.h"
#include "ui/RowList.h"
#include "ui/ScreenView.h"

namespace mirevale::pet {

/// The choice of the skills that a pet takes into battle: as many as its level allows, in the order in which they were
/// ticked.
class PetSkillSelectView : public ScreenView {
public:
	PetSkillSelectView();

	void setInfo(const PetVo& pet);
	void onEnter() override;

private:
	void refresh();
	void tick(int skill, bool ticked);

	PetVo info;
	/// What the pet took as it was told last, and what it is to take.
	std::vector<int> taken, chosen;
	RowList<> rows;
};

} // namespace mirevale::pet
