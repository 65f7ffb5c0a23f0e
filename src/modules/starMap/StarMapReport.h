#pragma once

#include "base/PopupView.h"
#include "modules/starMap/StarMapVo.h"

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
