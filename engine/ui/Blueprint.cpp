/*
 * Builds a tree of nodes from a blueprint, from the outside in: a node gets its size, then its
 * settings, then its children, which are measured against the finished area. A table then lines
 * the children up and replaces their own places. The node's own position comes last, because it
 * depends on the anchor and size that the earlier steps leave behind.
 */
#include "engine/ui/Blueprint.h"

#include "engine/ui/ScrollList.h"

namespace engine {

namespace {

// With share 1, distance -10 and flush in a parent 200 wide, a widget 40 wide with anchor 0.5 gets
// 190 + (0.5 - 1) * 40 = 170, so its right edge stands at 190.
float position(const Blueprint::Measure& measure, float parentSide, float anchor, float side) {
	float place = parentSide * measure.share + measure.distance;
	return measure.flush ? place + (anchor - measure.share) * side : place;
}

Size shownSize(const Node& node) {
	Rect frame = node.frame();
	return {std::abs(frame.width), std::abs(frame.height)};
}

void arrange(Node& node, const std::vector<Ref<Node>>& inside, const Blueprint::Table& table, bool sized) {
	if (inside.empty()) return;
	// No more columns are kept than there are children, and rows are rounded up: 5 children in 2
	// columns make (5 + 1) / 2 = 3 rows.
	size_t columns = table.columns > 0 ? static_cast<size_t>(table.columns) : inside.size();
	std::vector<float> widths(std::min(columns, inside.size())), heights((inside.size() + columns - 1) / columns);
	for (size_t i = 0; i < inside.size(); ++i) {
		Size size = shownSize(*inside[i]);
		widths[i % columns] = std::max(widths[i % columns], size.width);
		heights[i / columns] = std::max(heights[i / columns], size.height);
	}

	Size taken;
	for (float width : widths) taken.width += width;
	for (float height : heights) taken.height += height;
	auto spread = [](float free, size_t count) { return count > 1 ? free / static_cast<float>(count - 1) : 0; };
	Vec2 gap = table.gap.value_or(Vec2{});
	// Three columns of 80 in a width of 300 leave 60 free, which makes two gaps of 30. The gap
	// turns negative when the children need more than there is.
	if (!table.gap && sized)
		gap = {spread(node.size().width - taken.width, widths.size()),
		       spread(node.size().height - taken.height, heights.size())};
	taken.width += gap.x * static_cast<float>(widths.size() - 1);
	taken.height += gap.y * static_cast<float>(heights.size() - 1);
	if (!sized) node.setSize(taken);

	// y grows upwards, so rows are laid from the top edge down, and a block smaller or larger than
	// the node is centred on it.
	float top = (node.size().height + taken.height) / 2;
	for (size_t row = 0; row < heights.size(); ++row) {
		float left = (node.size().width - taken.width) / 2;
		for (size_t column = 0; column < widths.size() && row * columns + column < inside.size(); ++column) {
			Node& child = *inside[row * columns + column];
			Size size = shownSize(child);
			Vec2 corner{left + (widths[column] - size.width) * table.align.x,
			            top - heights[row] + (heights[row] - size.height) * table.align.y};
			child.setPosition(corner + Vec2{size.width * child.anchor().x, size.height * child.anchor().y});
			left += widths[column] + gap.x;
		}
		top -= heights[row] + gap.y;
	}
}

} // namespace

Ref<Node> Blueprint::build(Size parent) const {
	Ref<Node> node = make();
	if (size) {
		resize(*node, {parent.width * size->first.share + size->first.distance,
		               parent.height * size->second.share + size->second.distance});
	}
	for (const auto& setting : settings) setting(*node);

	// This has to follow the settings, since they may change the inner size that the children of a
	// scrolling view are measured against.
	auto* view = dynamic_cast<ScrollView*>(node.get());
	Size area = view ? view->innerSize() : node->size();
	std::vector<Ref<Node>> inside;
	for (const Blueprint& child : children) {
		inside.push_back(child.build(area));
		node->add(inside.back(), child.z);
	}
	if (table) arrange(*node, inside, *table, size.has_value());

	Size own = shownSize(*node);
	node->setPosition(position(place.first, parent.width, node->anchor().x, own.width),
	                  position(place.second, parent.height, node->anchor().y, own.height));
	return node;
}

} // namespace engine
