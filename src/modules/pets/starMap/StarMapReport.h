#pragma once

#include "modules/pets/starMap/StarMapVo.h"
#include "ui/PopupView.h"

namespace mirevale::starMap {

/// Tells what came of many attempts at once.
class StarMapReport : public PopupView {
public:
	StarMapReport();

	void setInfo(const StarReport& report);
	/// What else is told waits until it was read.
	void onEnter() override;
	void onExit() override;
};

} // namespace mirevale::starMap
