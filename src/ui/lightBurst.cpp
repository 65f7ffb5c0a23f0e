#include "ui/lightBurst.h"

#include "ui/UITools.h"

namespace mirevale {

void lightBurst(Node& around, Vec2 place, float size, double frame) {
	constexpr int last = 10, above = 10;
	auto light = UITools::createAnimate("evolution/evolution", "evolution_", 0, last, {.delay = frame}, true);
	light->setScale(size);
	light->setPosition(place);
	light->run(sequence(delay(frame * last), removeSelf()));
	around.add(light, above);
}

} // namespace mirevale
