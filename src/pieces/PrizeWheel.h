#pragma once

#include "core/engine.h"
#include "engine/scene/Label.h"
#include "engine/scene/Picture.h"
#include "engine/ui/Button.h"
#include "pieces/GoodsItem.h"
#include "player/BaseGoods.h"

#include <functional>
#include <string>
#include <vector>

namespace mirevale {

/// A wheel with a prize in each sector and a pointer that turns to the one that was won: it runs up, slows down and
/// stops there. The button in its middle starts it. In layouts: <PrizeWheel name="wheel"/>, 480 wide.
class PrizeWheel : public Node {
public:
	PrizeWheel();

	/// Shows up to eight prizes, the first at the top, the others clockwise. A tap on one tells what it is.
	void show(const std::vector<BaseGoods>& goods);
	/// Shows words instead, in six sectors or eight.
	void showWords(const std::vector<std::string>& texts);
	/// What the button in the middle does.
	void onPress(TouchAction action);

	/// Has the pointer stand at a place, counted from 0.
	void pointAt(size_t place);
	/// Turns the pointer to a place; then the function is called, once. Another turn ends the former without a word.
	void spinTo(size_t place, std::function<void()> onStop);
	/// Breaks a turn off, where it is; nobody is told.
	void stop();
	bool turning() const { return turn != 0; }
	/// Whether the pointer goes to its place at once.
	void setSkips(bool newSkips) { skips = newSkips; }
	bool isSkipping() const { return skips; }
	/// Where the pointer stands, from 0 up to 360 degrees, clockwise from the top.
	float angle() const { return shownAngle; }

private:
	/// Takes away what stands in the sectors.
	void clear();
	void setSectors(size_t count);
	float angleOf(size_t place) const {
		return static_cast<float>(place % sectors) * 360 / static_cast<float>(sectors);
	}
	void pointTo(float degrees);
	void tick();

	Ref<Node> parts;
	Ref<Picture> pointer, lamps, light;
	std::vector<Ref<GoodsItem>> cells;
	std::vector<Ref<Label>> words;
	size_t sectors = 8;
	float shownAngle = 0;
	bool skips = false;

	/// The present turn: where it began, how far it goes, how far it has come, and its speed in degrees a tick.
	ActionId turn = 0;
	size_t target = 0;
	double from = 0, way = 0, done = 0, speed = 0, gain = 0;
	std::function<void()> stopped;
};

} // namespace mirevale
