#include "core/Answers.h"

#include <algorithm>

namespace mirevale {

bool Answers::order(const MessageWriter& message, Handler handler, double now) {
	auto& queue = orders[message.id()];
	const bool first = queue.empty();
	if (first && !send(message)) return false;
	queue.push_back({now, first ? now : -1, message, std::move(handler)});
	update(now);
	return true;
}

bool Answers::awaits(const MessageWriter& message, double now) const {
	const auto queue = orders.find(message.id());
	return queue != orders.end() && std::ranges::any_of(queue->second, [&](const Order& order) {
		       return now - order.given <= patience && order.message.body() == message.body();
	       });
}

bool Answers::awaits(int messageId, double now) const {
	const auto queue = orders.find(messageId);
	return queue != orders.end() && !queue->second.empty() && now - queue->second.back().given <= patience;
}

bool Answers::handle(int messageId, MessageReader& answer, double now) {
	const auto queue = orders.find(messageId);
	if (queue == orders.end() || queue->second.empty() || queue->second.front().sent < 0) return false;
	const Handler handler = std::move(queue->second.front().handler);
	queue->second.pop_front();
	sendNext(queue->second, now);
	handler(&answer);
	return true;
}

void Answers::update(double now) {
	std::vector<Handler> unanswered;
	for (auto& [id, queue] : orders) {
		if (queue.size() < 2 || now - queue.front().sent <= patience) continue;
		unanswered.push_back(std::move(queue.front().handler));
		queue.pop_front();
		sendNext(queue, now);
	}
	for (const auto& handler : unanswered) handler(nullptr);
}

void Answers::linkLost() {
	for (auto& [id, queue] : std::exchange(orders, {}))
		for (auto& order : queue) order.handler(nullptr);
}

void Answers::sendNext(std::deque<Order>& queue, double now) {
	while (!queue.empty() && queue.front().sent < 0) {
		queue.front().sent = now;
		if (send(queue.front().message)) return;
		queue.pop_front();
	}
}

} // namespace mirevale
