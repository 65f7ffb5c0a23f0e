#pragma once

#include "core/Runner.h"
#include "engine/scene/Picture.h"

#include <optional>

namespace mirevale::fight {

/// The land that passes by while the player's pets look for somebody to fight. Where a boss waits, its place comes into
/// view and the walk ends there.
class FightGround : public Runnable {
public:
	/// Fills a node as large as one of its pictures, a little more than the screen.
	explicit FightGround(Ref<Node> newRoot);

	/// The land around the map's town.
	void showMap(int map);
	/// Walks on, for ever or until the boss's place is there, which takes so many seconds.
	void walk(std::optional<double> secondsToBoss);
	void rest();
	void Update(double now, double elapsed) override;

private:
	/// Puts the boss's place where it is so many seconds before the walk ends there.
	void placeBoss(double left);

	Ref<Node> root;
	Ref<Picture> near, far, bossPlace;
	/// Seconds of walking that don't show yet.
	double waited = 0;
	/// When the boss's place is reached, if there is one.
	double arrival = 0;
};

} // namespace mirevale::fight
