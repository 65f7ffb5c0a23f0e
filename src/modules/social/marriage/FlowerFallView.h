#pragma once

#include "engine/scene/Particles.h"
#include "ui/BaseView.h"

namespace mirevale::marriage {

/// Petals that fall over the whole screen and keep no touches from it.
class FlowerFallView : public BaseView {
public:
	FlowerFallView();

	/// Has them fall for some seconds, from the beginning if they do already.
	void play(double seconds = 10);

private:
	Ref<Particles> petals;
};

} // namespace mirevale::marriage
