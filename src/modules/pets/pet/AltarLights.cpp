#include "modules/pets/pet/AltarLights.h"

namespace mirevale::pet {

AltarLights::AltarLights() {
	for (auto& light : lights) {
		light = make<Picture>(&light == &lights[0] ? "pet/newres/light1.png" : "pet/newres/light2.png");
		light->setAdditive(true);
		light->setVisible(false);
		add(light);
	}
	every(0.1, [this] { twinkle(); });
}

void AltarLights::twinkle() {
	struct Light {
		int step;
		size_t light;
		Vec2 place;
	};
	constexpr Light course[] = {{1, 0, {107, -11}},  {5, 2, {82, -99}},  {5, 1, {19, -77}},
	                            {8, 0, {-108, -33}}, {9, 1, {-45, 122}}, {11, 0, {107, 78}}};
	constexpr int steps = 21;
	step = (step + 1) % steps;
	for (const auto& light : lights) light->setVisible(false);
	for (const auto& one : course) {
		if (one.step != step) continue;
		lights[one.light]->setVisible(true);
		lights[one.light]->setPosition(one.place);
	}
}

} // namespace mirevale::pet
