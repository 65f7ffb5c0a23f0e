/*
 * Fills a scrolling view with reused rows, at once or a few per step. show() resets the count of
 * filled rows, go() makes or reuses rows in order and has arrange() place them, and the last go()
 * stops the repeated action and drops the fill function.
 */
#include "ui/RowList.h"

namespace mirevale {

namespace {

/// What stands beside a list in the layout, as <Node style="empty" text="..."/>, says that there is nothing in it.
void showHint(const Node& list, bool shown) {
	if (!list.parent()) return;
	for (const auto& beside : list.parent()->children())
		if (beside->name() == "empty") beside->setVisible(shown);
}

} // namespace

// The repeated action holds a bare pointer to this list, and the view may outlive it.
RowListBase::~RowListBase() { view->stop(filling); }

void RowListBase::show(size_t count, std::function<void(Node&, size_t)> newFill, size_t perTick) {
	view->stop(filling);
	entries = count;
	filled = 0;
	fill = std::move(newFill);
	for (size_t i = count; i < rows.size(); ++i) rows[i]->setVisible(false);
	showHint(*view, count == 0);
	if (perTick == 0) {
		go(count);
		return;
	}
	// Rows of the former entries stay until their turn comes.
	go(perTick);
	// Ten entries at four a step come as 4 now, then 4, then 2.
	if (filled < entries) filling = view->every(params.pace, [this, perTick] { go(perTick); });
}

void RowListBase::go(size_t more) {
	for (; more > 0 && filled < entries; --more) {
		if (filled == rows.size()) {
			rows.push_back(make());
			view->add(rows.back());
		}
		Node& row = *rows[filled];
		row.setVisible(true);
		fill(row, filled++);
	}
	arrange();
	if (filled < entries) return;
	view->stop(filling);
	fill = nullptr;
}

void RowListBase::clear() {
	show(0, nullptr, 0);
	// show() has just turned the hint on for a count of 0; not yet known isn't the same as empty,
	// so it goes off again.
	showHint(*view, false);
}

void RowListBase::fitView() {
	bool sideways = view->direction() == Direction::Horizontal;
	view->setSize(sideways ? Size{taken, view->size().height} : Size{view->size().width, taken});
	arrange();
}

void RowListBase::arrange() {
	bool sideways = view->direction() == Direction::Horizontal;
	float along = 0, line = 0, across = 0;
	std::vector<Vec2> corners;
	for (size_t i = 0; i < rows.size() && rows[i]->visible(); ++i) {
		Rect frame = rows[i]->frame();
		if (i % static_cast<size_t>(std::max(1, params.columns)) == 0) {
			if (i > 0) along += line + (sideways ? params.gap.x : params.gap.y);
			line = across = 0;
		}
		// Two columns of 100 x 50 cells with gaps of 10 and 5, scrolling down, start at (0, 0),
		// (110, 0) and (0, 55); taken becomes 105.
		corners.push_back(sideways ? Vec2{along, across} : Vec2{across, along});
		line = std::max(line, sideways ? frame.width : frame.height);
		across += sideways ? frame.height + params.gap.y : frame.width + params.gap.x;
	}
	taken = along + line;
	view->setInnerSize(sideways ? Size{taken, 0} : Size{0, taken});
	// Corners count downwards but positions upwards, hence the subtraction from the top. Moving
	// each row by its frame's distance to the goal makes this independent of its anchor.
	float top = view->innerSize().height;
	for (size_t i = 0; i < corners.size(); ++i) {
		Rect frame = rows[i]->frame();
		rows[i]->setPosition(rows[i]->position() +
		                     Vec2{corners[i].x - frame.x, top - corners[i].y - frame.height - frame.y});
	}
}

} // namespace mirevale
