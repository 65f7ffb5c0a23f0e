#pragma once

#include "core/engine.h"
#include "engine/base/Clock.h"

namespace mirevale {

/// Tells presses that are meant from those that only go on while something else has come under the finger: the next
/// offer after one was bought, another question. Whoever goes on tapping hasn't looked yet.
class MeantPress {
public:
	/// Something else stands there now.
	void changed() { ready = the<Clock>().steady() + moment; }
	/// Whether a press is about what stands there.
	bool isMeant() {
		if (the<Clock>().steady() >= ready) return true;
		changed();
		return false;
	}

private:
	static constexpr double moment = 0.5;
	double ready = 0;
};

} // namespace mirevale
