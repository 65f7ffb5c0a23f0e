#pragma once

#include "engine/ui/Panel.h"
#include "ui/RichLabel.h"

#include <deque>

namespace mirevale::fight {

/// Shows the latest lines of the battle's log, the newest at the bottom. While it is hidden it only remembers them.
class LogPanel {
public:
	/// Writes into a panel that cuts off what doesn't fit.
	explicit LogPanel(Ref<Panel> newPanel)
	    : panel(std::move(newPanel)) {}

	void add(std::string markup);
	/// Puts a text in place of the newest line.
	void setLast(std::string markup);
	void setVisible(bool visible);

private:
	static constexpr size_t most = 18;
	struct Line {
		std::string markup;
		Ref<RichLabel> label = nullptr;
	};
	void show();

	Ref<Panel> panel;
	std::deque<Line> lines;
};

} // namespace mirevale::fight
