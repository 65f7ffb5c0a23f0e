#pragma once

#include "modules/home/guide/Guide.h"
#include "ui/PopupView.h"

namespace mirevale::guide {

/// Tells of a feature that the player's new level has opened, and leads there.
class FirstNewFunctionView : public PopupView {
public:
	FirstNewFunctionView();

	void setInfo(const GuideStep& step);

private:
	std::string feature;
};

} // namespace mirevale::guide
