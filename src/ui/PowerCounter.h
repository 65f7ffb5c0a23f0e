#pragma once

#include "core/engine.h"
#include "engine/scene/Label.h"

#include <cstdint>

namespace mirevale {

/// The power of a team, in large figures. It runs to each new value while the change flies off; the first one stands
/// there at once. In layouts: <PowerCounter name="total" at="322 988"/>, where its left end is.
class PowerCounter : public Node {
public:
	PowerCounter();

	void show(int64_t power);
	/// The next one is that of somebody else, and stands there at once.
	void reset();

private:
	void setShown(int64_t power);
	void fly(int64_t change);

	Ref<Label> figures;
	/// What stands there, and where it runs to.
	int64_t shown = 0, total = 0;
};

} // namespace mirevale
