#pragma once

#include "modules/home/guide/Guide.h"
#include "ui/PopupView.h"

namespace mirevale::guide {

/// The gift that waits for the player on the next day.
class FirstGetNextGift : public PopupView {
public:
	FirstGetNextGift();

	/// Shows it as a step of a guide, or without one when the player wants to see it.
	void setInfo(const GuideStep* step);

private:
	/// Has it fly to its place on the home screen.
	void flyHome();
};

} // namespace mirevale::guide
