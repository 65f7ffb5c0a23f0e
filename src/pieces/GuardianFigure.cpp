#include "pieces/GuardianFigure.h"

#include "config/Guardian.h"
#include "engine/scene/Action.h"
#include "ui/UITools.h"

namespace mirevale {

namespace {
constexpr Vec2 guardianMiddle{100, 100};
constexpr int kindsOfWings = 5;
} // namespace

GuardianFigure::GuardianFigure()
    : wings(make<Node>())
    , body(make<Node>())
    , picture(make<Picture>()) {
	setSize({200, 200});
	setAnchor({0.5f, 0.5f});
	auto shine = make<Picture>("copy/res/shine.png");
	shine->setPosition(guardianMiddle);
	shine->setScale(1.7f);
	shine->setOpacity(90);
	shine->run(forever(rotateBy(24, 360)));
	add(shine);
	body->setPosition(guardianMiddle);
	add(body);
	body->add(wings);
	body->add(picture);
	body->run(
	    forever(sequence(eased(Ease::SineInOut, moveBy(1.6, {0, 9})), eased(Ease::SineInOut, moveBy(1.6, {0, -9})))));
}

void GuardianFigure::setGuardian(int typeId) { show(typeId, Config::Guardian[typeId].quality); }

void GuardianFigure::setWings(float newSize) {
	wingSize = newSize;
	wings->setScale(wingSize);
}

void GuardianFigure::show(int typeId, int quantity) {
	if (std::exchange(shownType, typeId) != typeId) picture->setPath(fmt::format("icon/head/kami/{}.png", typeId));
	int kind = std::clamp(quantity, 1, kindsOfWings);
	if (std::exchange(shownWings, kind) == kind) return;
	wings->removeChildren();
	for (float side : {-1.f, 1.f}) {
		auto wing =
		    UITools::createAnimate(fmt::format("guardian/wing_{}", kind), fmt::format("guardian_wing_{}_00", kind), 0,
		                           7, {.delay = 0.15, .forever = true});
		// The wings grow out behind the shoulders.
		wing->setPosition(side * 104, 34);
		wing->setScale({side, 1});
		wings->add(wing);
	}
}

void GuardianFigure::rejoice() {
	auto light = UITools::createAnimate("relife", "relife_", 1, 13, {.delay = 0.07});
	light->setPosition(guardianMiddle);
	light->setScale(1.8f);
	light->run(sequence(delay(1), removeSelf()));
	add(light, 1);
	wings->stopActions();
	wings->setScale(wingSize);
	wings->run(sequence(eased(Ease::SineOut, scaleTo(0.25, wingSize * 1.25f)),
	                    eased(Ease::SineInOut, scaleTo(0.5, wingSize))));
	picture->stopActions();
	picture->setScale(1);
	picture->run(sequence(eased(Ease::SineOut, scaleTo(0.2, 1.18f)), eased(Ease::SineInOut, scaleTo(0.4, 1))));
}

} // namespace mirevale
