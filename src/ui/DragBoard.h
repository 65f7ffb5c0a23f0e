#pragma once

#include "core/engine.h"
#include "engine/scene/Node.h"

#include <functional>
#include <vector>

namespace mirevale {

/// Cells that the player drags onto each other's places, to have them change places there: a formation, skills in their
/// order. Who owns it asks the server and then tells finish how that went; until then nothing else can be dragged.
class DragBoard {
public:
	struct Params {
		/// Where the cells stand, in their parent.
		std::vector<Vec2> places;
		/// How far from a place, across and down, a cell may be dropped.
		float reach = 50;
		/// Whether the cell at a place can be dragged.
		std::function<bool(int place)> movable;
		/// A cell was dropped at another place. Returns whether the server was asked; if not, the cell glides back.
		std::function<bool(int from, int to)> onDrop;
		/// No answer to the last drop has come, so nobody knows whether the server did it: ask how things are.
		std::function<void()> onSilence;
		/// The cell at a place was tapped.
		std::function<void(int place)> onTap;
	};

	/// Takes over the touches of the cells. Places are counted from 0.
	DragBoard(std::vector<Ref<Node>> newCells, Params newParams);
	DragBoard(const DragBoard&) = delete;
	DragBoard& operator=(const DragBoard&) = delete;

	/// The cell that stands at a place now.
	Node& cell(int place) const { return *cells[static_cast<size_t>(place)]; }
	/// Whether a drop waits for its answer.
	bool waiting() const { return asked; }
	/// The answer to the last drop: both cells glide to their new places, or the dragged one back.
	void finish(bool accepted);
	/// Ends whatever goes on and puts every cell at its place.
	void reset();

private:
	void touched(Node& sender, TouchPhase phase, Touch& touch);
	int placeOf(const Node& cell) const;
	/// The place at which a point of the cells' parent lies, or -1.
	int placeAt(Vec2 point) const;
	void glide(int place);

	std::vector<Ref<Node>> cells;
	Params params;
	/// The finger that holds a cell, from where, and whether it has begun to drag.
	std::optional<int> finger;
	Node* held = nullptr;
	bool dragged = false;
	bool asked = false;
	int from = 0, to = 0;
	ActionId patience = 0;
};

} // namespace mirevale
