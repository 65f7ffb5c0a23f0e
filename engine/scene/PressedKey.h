#pragma once

namespace engine {

/// The keys that type no text, as Stage::pressKey and Node::keyPressed take them.
enum PressedKey {
	Backspace = 8,
	Tab = 9,
	Return = 13,
	Escape = 27,
	Delete = 127,
	Left = 256,
	Right,
	Up,
	Down,
	Home,
	End,
	SelectAll
};

} // namespace engine
