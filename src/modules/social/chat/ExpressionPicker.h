#pragma once

#include "core/engine.h"
#include "engine/scene/Node.h"

#include <functional>

namespace mirevale::chat {

/// The board of emoticons. It is closed at first and closes when one is chosen.
class ExpressionPicker : public Node {
public:
	ExpressionPicker();

	void onChoose(std::function<void(int number)> newListener) { chosen = std::move(newListener); }
	void toggle() { show(!isOpen); }
	void close() { show(false); }

private:
	void show(bool open);

	bool isOpen = false;
	std::function<void(int)> chosen;
};

} // namespace mirevale::chat
