#pragma once

#include "engine/net/MessageWriter.h"

#include <cstdint>
#include <vector>

namespace mirevale {

/// What was sent to the game server and is not answered yet: a button waits for the answer to its last press, and a
/// question whose answer was lost with the link is asked again.
class Requests {
public:
	/// For how many seconds a button waits at most.
	static constexpr double patience = 4;

	/// Notes what went out at a time. A question changes nothing at the server and may be repeated.
	void sent(const engine::MessageWriter& message, bool question, double now);
	/// An answer has come.
	void answered(int messageId);
	/// Forgets everything but the questions, which are to be asked again.
	void linkLost();
	/// The questions without an answer, for sending them again: they are no longer noted here.
	std::vector<engine::MessageWriter> takeQuestions();
	void clear() { open.clear(); }

	/// The number of the latest request; each has the next one.
	uint64_t latest() const { return number; }
	/// Whether a button has to wait for the answer to a request behind the first number and up to the last.
	bool waiting(uint64_t behind, uint64_t last, double now) const;

private:
	struct Request {
		uint64_t number;
		double time;
		bool question;
		engine::MessageWriter message;
	};

	std::vector<Request> open;
	uint64_t number = 0;
};

} // namespace mirevale
