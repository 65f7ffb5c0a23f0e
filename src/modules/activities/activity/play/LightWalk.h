#pragma once

#include "core/engine.h"
#include "engine/scene/Node.h"

#include <functional>

namespace mirevale::activity {

/// A light that walks around the sixteen cells of a square board: quick at first, slower and slower in the end.
class LightWalk {
public:
	static constexpr int places = 16;

	explicit LightWalk(Ref<Node> newLight);

	/// The middle of a place on the board, from 1 in the upper left corner clockwise.
	static Vec2 placeOf(int place);
	/// Walks to a place, after two or three rounds; then the function is called, once.
	void walkTo(int place, std::function<void()> onStop);
	/// Breaks the walk off without a word; the light stands where it was going.
	void stop();
	/// Whether it goes to its place at once.
	void setSkips(bool newSkips) { skips = newSkips; }
	int place() const { return at; }
	bool walks() const { return walking != 0; }

private:
	void tick();
	void end();
	void stand(int place);

	Ref<Node> light;
	int at = 1, target = 1;
	/// The steps of the whole walk and those that are done; the ticks since the last one.
	int steps = 0, done = 0, ticks = 0;
	bool skips = false;
	ActionId walking = 0;
	std::function<void()> stopped;
};

} // namespace mirevale::activity
