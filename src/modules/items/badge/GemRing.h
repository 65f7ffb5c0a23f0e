#pragma once

#include "core/engine.h"
#include "engine/scene/Node.h"
#include "modules/items/badge/BadgeVo.h"

namespace mirevale::badge {

/// The three gems of a badge on their ring. The one that is raised next stands at the lower right, larger than the
/// others; the ring turns until it does.
class GemRing {
public:
	/// For how long that flies.
	static constexpr double flying = 0.35;

	explicit GemRing(Ref<Node> newRoot);

	/// Shows a badge, with the gems where they stand.
	void show(int number, const BadgeVo& badge);
	/// Turns the gem in a slot, counted from 0, to the front; flying in, all gems come out of the middle.
	void turnTo(size_t slot, bool flyIn);
	/// The light of stones flies into the gem in a slot from a place on the screen. With a new level it bursts into
	/// light.
	void feed(size_t slot, Vec2 from, bool newLevel);

private:
	/// Places the gems: how far the ring has turned, in slots, and its radius.
	void place(float newTurn, float newRadius);
	void burst(Node& gem);
	/// All sockets light up in the badge's new colour.
	void colour(int tier);

	Ref<Node> root, wheel;
	std::array<Ref<Node>, gemSlots> gems;
	float turn = 0, radius = 0;
	size_t front = 0;
	int shownBadge = 0, shownTier = 0;
};

} // namespace mirevale::badge
