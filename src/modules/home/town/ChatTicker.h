#pragma once

#include "core/engine.h"
#include "engine/scene/Node.h"

#include <deque>
#include <string>

namespace mirevale {
class RichLabel;
}

namespace mirevale::town {

/// The board of the home screen that tells what is said in the chat, a line after the other. It unfolds when somebody
/// speaks and folds up when all has been read.
class ChatTicker {
public:
	/// Takes the board, which holds a "window" for the lines.
	explicit ChatTicker(Ref<Node> newBoard);

	/// Shows a line in markup after those that wait; of a flood only the latest.
	void insertChat(std::string line);

private:
	enum class State { Hidden, Opening, Showing, Closing };

	void open();
	void next();
	void close();

	Ref<Node> board, window;
	Ref<RichLabel> label;
	std::deque<std::string> lines;
	State state = State::Hidden;
};

} // namespace mirevale::town
