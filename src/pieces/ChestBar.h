#pragma once

#include "core/engine.h"
#include "engine/scene/Node.h"
#include "pieces/Chest.h"

#include <functional>
#include <string>
#include <vector>

namespace mirevale {

/// A bar that fills towards chests, which stand along it by their thresholds: closed, ready or taken. A tap on a closed
/// one tells what it holds. In layouts: <ChestBar name="chests" size="560x128"/>; with even="true", or once they would
/// cover one another, the chests stand equally far apart, and the bar fills from one to the next.
class ChestBar : public Node {
public:
	ChestBar();

	/// Shows the chests in the order of their thresholds and how far the player has come. A tap on one that is ready
	/// has it taken; when it is shown as taken then, it opens with a flash.
	void show(int64_t reached, std::vector<Chest> newChests, std::function<void(const Chest&)> newTake);
	void setEven(bool newEven) { even = newEven; }
	/// What a tap on a taken chest says.
	void setTaken(std::string text) { takenText = std::move(text); }
	void setSize(Size size) override;

private:
	/// The place of a chest on the bar, from 0 to 1.
	double placeOf(size_t chest) const;
	double filled(int64_t reached) const;
	/// Fills the cell of a chest, which opens with a flash if it has just been taken.
	void fill(size_t chest, bool opens);
	void tapped(const Chest& chest);

	Ref<Node> parts;
	std::vector<Ref<Node>> cells;
	std::vector<Chest> chests;
	std::function<void(const Chest&)> take;
	std::string takenText = "已领取";
	bool even = false;
};

} // namespace mirevale
