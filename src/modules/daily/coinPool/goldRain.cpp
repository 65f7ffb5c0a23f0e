#include "modules/daily/coinPool/goldRain.h"

#include "core/display.h"
#include "engine/scene/Particles.h"

namespace mirevale::coinPool {

void goldRain(double seconds) {
	constexpr auto name = "goldRain";
	auto& top = *the<Display>().TOP_GROUP;
	if (top.has(name)) top.find(name)->remove();
	auto rain = make<Particles>(ParticleStyle::read("teamFight/res/gold2.json"));
	rain->setName(name);
	rain->setPosition(320, 936);
	rain->run(sequence(delay(seconds), removeSelf()));
	top.add(rain);
}

} // namespace mirevale::coinPool
