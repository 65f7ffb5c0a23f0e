#include "ui/sparkBurst.h"

namespace mirevale {

Ref<Particles> sparkBurst(Color color) {
	return make<Particles>(ParticleStyle{.rate = 150,
	                                     .duration = 0.3f,
	                                     .life = {0.9f, 0.3f},
	                                     .area = {40, 50},
	                                     .angle = {90, 180},
	                                     .speed = {170, 90},
	                                     .gravity = {0, -120},
	                                     .startSize = {30, 14},
	                                     .endSize = {4, 2},
	                                     .startColor = color,
	                                     .endColor = color.withAlpha(0),
	                                     .additive = true});
}

} // namespace mirevale
