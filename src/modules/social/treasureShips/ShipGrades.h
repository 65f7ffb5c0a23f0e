#pragma once

#include "core/engine.h"
#include "engine/scene/Node.h"
#include "modules/social/treasureShips/SeaVo.h"

#include <functional>

namespace mirevale::treasureShips {

/// The three grades of a kind of ship side by side, with what they bring and cost; one of them is chosen.
class ShipGrades : public Node {
public:
	ShipGrades();

	void show(int kind, const SeaVo& state);
	void choose(int grade);
	int chosen() const { return grade; }
	/// Called when the player has chosen another one.
	void onChoose(std::function<void()> newListener) { listener = std::move(newListener); }
	/// Whether the player may choose.
	void setOpen(bool open);

private:
	int grade = 1;
	std::function<void()> listener;
};

} // namespace mirevale::treasureShips
