#pragma once

#include "engine/scene/Node.h"
#include "modules/pets/summoning/DrawnPet.h"

#include "core/engine.h"

namespace mirevale::summoning {

/// A pet that was summoned: on its platform, with its name and stars, and with a glow when it is divine.
class LotteryItem : public Node {
public:
	LotteryItem();

	void setInfo(const DrawnPet& pet);
	/// How much larger than the rest name and stars are, so that they can be read in small cells.
	void setTextScale(float scale);
	/// The flash and the ring in which it steps out of the light.
	void arrive();

private:
	void showStars(int count);
};

} // namespace mirevale::summoning
