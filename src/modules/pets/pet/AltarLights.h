#pragma once

#include "core/engine.h"
#include "engine/scene/Picture.h"

#include <array>

namespace mirevale::pet {

/// Little lights that come and go around the altar on which pets are merged. In layouts: <AltarLights at="320 544"/>.
class AltarLights : public Node {
public:
	AltarLights();

private:
	void twinkle();

	std::array<Ref<Picture>, 3> lights;
	int step = 0;
};

} // namespace mirevale::pet
