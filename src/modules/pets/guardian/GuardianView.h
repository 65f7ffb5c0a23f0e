#pragma once

#include "pieces/GuardianFigure.h"
#include "pieces/PetBar.h"
#include "ui/ScreenView.h"

namespace mirevale::guardian {

/// The guardian that fights, large and alive below the team that it fights with, and what it is worth.
class GuardianView : public ScreenView {
public:
	GuardianView();

	void onEnter() override;

private:
	void show(const GuardianVo& guardian);

	Ref<PetBar> bar;
	Ref<GuardianFigure> figure;
	/// The guardian whose power stands there.
	Key shown;
};

} // namespace mirevale::guardian
