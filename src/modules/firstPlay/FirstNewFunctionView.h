#pragma once

#include "base/PopupView.h"
#include "modules/firstPlay/Guide.h"

namespace mirevale::firstPlay {

/// Tells of a feature that the player's new level has opened, and leads there.
class FirstNewFunctionView : public PopupView {
public:
	FirstNewFunctionView();

	void setInfo(const GuideStep& step);

private:
	std::string feature;
};

} // namespace mirevale::firstPlay
