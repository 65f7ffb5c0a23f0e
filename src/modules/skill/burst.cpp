#include "modules/skill/burst.h"

#include "utils/UITools.h"

namespace mirevale::skill {

void burst(Node& around, Vec2 place, float size) {
	constexpr double frame = 0.05;
	constexpr int last = 10, above = 10;
	auto light = UITools::createAnimate("evolution/evolution", "evolution_", 0, last, {.delay = frame}, true);
	light->setScale(size);
	light->setPosition(place);
	light->run(sequence(delay(frame * last), removeSelf()));
	around.add(light, above);
}

} // namespace mirevale::skill
