#include "modules/social/marriage/FlowerFallView.h"

namespace mirevale::marriage {

FlowerFallView::FlowerFallView() {
	root = make<Node>();
	root->setPosition(320, 1136);
	addToTopGroup(root);
}

void FlowerFallView::play(double seconds) {
	if (petals) petals->remove();
	petals = make<Particles>("effect/couple/yinhua_a1.json");
	root->add(petals);
	// It removes itself when the last one has fallen.
	petals->after(seconds, [this] { petals->finish(); });
}

} // namespace mirevale::marriage
