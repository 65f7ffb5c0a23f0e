#pragma once

#include "pieces/PetFigure.h"
#include "ui/RowList.h"
#include "ui/ScreenView.h"

namespace mirevale::pet {

/// Gives a super-evolved pet other talents for diamonds. open<PetRefineView>(pet)
class PetRefineView : public ScreenView {
public:
	PetRefineView();

	void setInfo(const PetVo& pet) { info = pet; }
	void onEnter() override;

private:
	/// Shows the pet and its talents, and lights those that it didn't have before.
	void refresh(const std::vector<int>& before);
	void showPrice();
	void refine();
	void refined(const PetVo& pet, bool here);

	PetVo info;
	Ref<PetFigure> figure;
	RowList<> rows;
};

} // namespace mirevale::pet
