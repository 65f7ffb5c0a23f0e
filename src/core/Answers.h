#pragma once

#include "core/engine.h"
#include "engine/net/MessageReader.h"
#include "engine/net/MessageWriter.h"

#include <deque>
#include <functional>
#include <map>
#include <vector>

namespace mirevale {

/// The orders that wait for their answers, each with a function that knows what was asked. Of each message id one is on
/// its way at a time and the others wait behind it, so that no answer is taken for that of another order.
class Answers {
public:
	/// Is given the answer, or nothing when it won't come any more: the link was lost, or others have waited long
	/// enough.
	using Handler = std::function<void(MessageReader* answer)>;
	using Send = std::function<bool(const MessageWriter&)>;
	/// For how many seconds an answer is waited for: so long an order holds up the same one, and others of its id.
	static constexpr double patience = 5;

	explicit Answers(Send newSend)
	    : send(std::move(newSend)) {}

	/// Sends an order, or has it wait behind others of its id; false when it can't go out.
	bool order(const MessageWriter& message, Handler handler, double now);
	/// Whether this very order, or any of an id, still waits for its answer. An answer that takes very long may come
	/// all the same, but holds nobody up.
	bool awaits(const MessageWriter& message, double now) const;
	bool awaits(int messageId, double now) const;
	/// Hands an answer to whoever waits for it; false when nobody does.
	bool handle(int messageId, MessageReader& answer, double now);
	/// Sends what has waited long enough behind an order that gets no answer.
	void update(double now);
	/// The link is lost, and all answers with it.
	void linkLost();
	/// Nobody waits any more.
	void clear() { orders.clear(); }

private:
	struct Order {
		/// When it was given, and when it went out; below 0 before that.
		double given, sent;
		MessageWriter message;
		Handler handler;
	};
	/// Sends the first order of a queue if it hasn't gone out yet, and forgets those that can't.
	void sendNext(std::deque<Order>& queue, double now);

	Send send;
	std::map<int, std::deque<Order>> orders;
};

} // namespace mirevale
