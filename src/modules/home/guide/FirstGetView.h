#pragma once

#include "modules/home/guide/Guide.h"
#include "ui/PopupView.h"

namespace mirevale::guide {

/// The gift that welcomes a new player.
class FirstGetView : public PopupView {
public:
	FirstGetView();

	/// Shows the gifts of a step.
	void setInfo(const GuideStep& step);
};

} // namespace mirevale::guide
