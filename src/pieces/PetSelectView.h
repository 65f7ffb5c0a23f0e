#pragma once

#include "pieces/PetSelectItem.h"
#include "ui/RowList.h"
#include "ui/ScreenView.h"

namespace mirevale {

/// The choice of a pet that is to fight, at a free position or in place of another.
class PetSelectView : public ScreenView {
public:
	PetSelectView();

	/// The pet that is to be replaced, or nothing and the position that is to be filled.
	void setInfo(const PetVo* replaced, int newPosition = 0);
	void onEnter() override;

private:
	void fill();
	void choose(const PetVo& pet);

	/// Empty when a free position is filled.
	Key replacedKey;
	int position = 0;
	std::vector<PetVo> shown;
	RowList<PetSelectItem> rows;
};

} // namespace mirevale
