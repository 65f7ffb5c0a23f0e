#include "modules/battle/fight/FightGround.h"

#include "config/Scene.h"
#include "engine/base/Clock.h"
#include "engine/scene/Stage.h"

namespace mirevale::fight {

namespace {

/// Points a second.
constexpr float pace = 120;

} // namespace

FightGround::FightGround(Ref<Node> newRoot)
    : root(std::move(newRoot))
    , near(make<Picture>())
    , far(make<Picture>())
    , bossPlace(make<Picture>()) {
	for (const auto& picture : {near, far, bossPlace}) {
		picture->setAnchor({0.5f, 0});
		root->add(picture);
	}
	near->setPosition(root->size().width / 2, 0);
	far->setPosition(root->size().width / 2, root->size().height);
	bossPlace->setVisible(false);
}

void FightGround::showMap(int map) {
	constexpr int firstLandscape = 100;
	const int number = Config::Scene[map].icon - firstLandscape + 1;
	for (const auto& picture : {near, far}) picture->setPath(fmt::format("scene/copy/runbg{}.jpg", number));
	bossPlace->setPath(fmt::format("scene/copy/runbg{}_2.png", number));
}

void FightGround::walk(std::optional<double> secondsToBoss) {
	arrival = secondsToBoss ? the<Clock>().steady() + *secondsToBoss : 0;
	bossPlace->setVisible(secondsToBoss.has_value());
	if (secondsToBoss) placeBoss(*secondsToBoss);
	the<Runner>().AddRunObj(*this, 3);
}

void FightGround::placeBoss(double left) {
	bossPlace->setPosition(root->size().width / 2,
	                       root->size().height - bossPlace->size().height + pace * static_cast<float>(left));
}

void FightGround::rest() { the<Runner>().RemoveRunObj(*this); }

void FightGround::Update(double now, double elapsed) {
	if (!root->visibleOnScreen()) return;
	// The whole screen moves, for hours: every second step is enough.
	waited += std::min(elapsed, 1.0);
	if (waited < 1.5 * Stage::stepLength) return;
	const float way = pace * static_cast<float>(std::exchange(waited, 0));
	if (bossPlace->visible()) {
		const double left = std::max(0.0, arrival - now);
		placeBoss(left);
		if (left == 0) rest();
	}
	for (const auto& picture : {near, far}) picture->setPosition(picture->position() - Vec2{0, way});
	if (near->position().y > -root->size().height) return;
	near->setPosition(far->position() + Vec2{0, root->size().height});
	std::swap(near, far);
}

} // namespace mirevale::fight
