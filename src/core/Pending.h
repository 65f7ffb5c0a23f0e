#pragma once

#include "core/GameNet.h"

#include <deque>
#include <optional>

namespace mirevale {

/// What all kinds of Pending share: they are emptied when the connection ends.
class PendingBase {
public:
	PendingBase() { the<GameNet>().pending.push_back(this); }
	virtual ~PendingBase() {
		if (auto* net = Singletons::current().find<GameNet>()) std::erase(net->pending, this);
	}
	PendingBase(const PendingBase&) = delete;
	PendingBase& operator=(const PendingBase&) = delete;
	virtual void clear() = 0;
};

/// Remembers what was asked, for replies that don't say what they answer: the server answers in order. Add what a
/// request is about when it really went out, and take it first of all in the reply's handler, so that a reply which
/// can't be read leaves nothing behind for the next one.
template <class Question>
class Pending : public PendingBase {
public:
	void add(Question question) { questions.push_back(std::move(question)); }
	/// The oldest question without an answer.
	std::optional<Question> take() {
		if (questions.empty()) return std::nullopt;
		Question first = std::move(questions.front());
		questions.pop_front();
		return first;
	}
	bool waiting() const { return !questions.empty(); }
	void clear() override { questions.clear(); }

private:
	std::deque<Question> questions;
};

} // namespace mirevale
