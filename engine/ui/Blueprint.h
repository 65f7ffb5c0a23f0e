#pragma once

#include "engine/base/Geometry.h"
#include "engine/base/Ref.h"

#include <functional>
#include <optional>
#include <vector>

namespace engine {

class Node;

/// A description of a widget with everything in it, from which any number of them can be built quickly.
struct Blueprint {
	/// A place or a length along one side of the parent.
	struct Measure {
		/// The share of the parent's side that it is counted from.
		float share = 0;
		float distance = 0;
		/// Whether the widget's own edge (or middle) stands there, and not its anchor.
		bool flush = false;
	};
	/// How the widgets inside are lined up, instead of by their own places.
	struct Table {
		/// 0 puts all into one row.
		int columns = 0;
		/// Without a gap they are spread over the widget's size.
		std::optional<Vec2> gap;
		/// Where each stands in its cell, as a share of what is free there.
		Vec2 align{0.5f, 0.5f};
	};

	std::function<Ref<Node>()> make;
	std::vector<std::function<void(Node&)>> settings;
	std::optional<std::pair<Measure, Measure>> size;
	std::function<void(Node&, Size)> resize;
	std::pair<Measure, Measure> place{{0.5f, 0, true}, {0.5f, 0, true}};
	int z = 0;
	std::optional<Table> table;
	std::vector<Blueprint> children;

	/// Builds the widget for a parent of this size.
	Ref<Node> build(Size parent) const;
};

} // namespace engine
