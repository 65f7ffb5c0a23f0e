#pragma once

#include "base/PopupView.h"
#include "modules/firstPlay/Guide.h"

namespace mirevale::firstPlay {

/// The gift that welcomes a new player.
class FirstGetView : public PopupView {
public:
	FirstGetView();

	/// Shows the gifts of a step.
	void setInfo(const GuideStep& step);
};

} // namespace mirevale::firstPlay
