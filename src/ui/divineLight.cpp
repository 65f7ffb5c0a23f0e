#include "ui/divineLight.h"

#include "ui/UITools.h"

namespace mirevale {

void divineLight(Node& aura, Divine kind) {
	aura.removeChildren();
	if (kind == Divine::None) return;
	auto put = [&](const char* effect, int last, Vec2 place, float scale) {
		auto animation = UITools::createAnimate(fmt::format("godPet/{}", effect), fmt::format("{}_", effect), 0, last,
		                                        {.delay = 0.15, .forever = true});
		animation->setPosition(place);
		animation->setScale(scale);
		aura.add(animation);
	};
	put("GodPet2", 7, {100, 104}, 1);
	put(kind == Divine::Golden ? "GodPet1" : "GodPet3", 4, {100, 100}, 2);
}

} // namespace mirevale
