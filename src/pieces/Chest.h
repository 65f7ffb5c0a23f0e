#pragma once

#include "engine/net/MessageReader.h"

namespace mirevale {

/// What waits for the player at a threshold, as a ChestBar shows it.
struct Chest {
	enum State { Closed, Taken, Ready };
	/// Turns the coding of a message into a state: the numbers that stand for ready and for taken.
	static constexpr State stateOf(int code, int ready, int taken) {
		return code == ready ? Ready : code == taken ? Taken : Closed;
	}
	/// Reads a chest as most messages have it.
	void read(engine::MessageReader& message) {
		int code = 0;
		std::tie(threshold, goods, code) = message.read<"hic">();
		state = stateOf(code, Ready, Taken);
	}

	/// What has to be reached.
	int threshold = 0;
	State state = Closed;
	/// The item that stands for what is in it.
	int goods = 0;
	/// Names it to the server where its threshold doesn't.
	int id = 0;
};

} // namespace mirevale
