#include "modules/battle/fight/LogPanel.h"

namespace mirevale::fight {

void LogPanel::add(std::string markup) {
	// The oldest line's label serves the new one.
	Ref<RichLabel> label;
	if (lines.size() == most) {
		label = std::move(lines.front().label);
		lines.pop_front();
	}
	lines.push_back({std::move(markup), std::move(label)});
	show();
}

void LogPanel::setLast(std::string markup) {
	if (lines.empty()) return;
	lines.back().markup = std::move(markup);
	show();
}

void LogPanel::setVisible(bool visible) {
	panel->setVisible(visible);
	show();
}

void LogPanel::show() {
	if (!panel->visibleOnScreen()) return;
	const Size room = panel->size();
	float height = 0;
	for (Line& line : lines) {
		if (!line.label) {
			line.label = make<RichLabel>(RichLabelParams{.fontSize = 22, .dimensions = {room.width, 0}});
			panel->add(line.label);
		}
		line.label->setLabelString(line.markup);
		height += line.label->getLabelHeight();
	}
	// From the top down while there is room, then with the newest line at the bottom.
	float top = std::max(room.height, height);
	for (const Line& line : lines) {
		line.label->setPosition(room.width / 2, top);
		// No half lines at the upper edge.
		line.label->setVisible(top <= room.height);
		top -= line.label->getLabelHeight();
	}
}

} // namespace mirevale::fight
