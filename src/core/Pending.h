#pragma once

#include "core/GameNet.h"
#include "engine/base/Clock.h"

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

protected:
	/// For how many seconds an answer may still come when something else was asked since.
	static constexpr double patience = 10;
	static double now() { return the<Clock>().steady(); }
};

/// Remembers what was asked, for replies that don't say what they answer: the server answers in order. Add what a
/// request is about when it really went out, and take it first of all in the reply's handler, so that a reply which
/// can't be read leaves nothing behind for the next one.
template <class Question>
class Pending : public PendingBase {
public:
	void add(Question question) { questions.push_back({now(), std::move(question)}); }
	/// The oldest question without an answer. One that never gets any doesn't take those of all later ones.
	std::optional<Question> take() {
		if (questions.empty()) return std::nullopt;
		while (questions.front().time < questions.back().time - patience) questions.pop_front();
		Question first = std::move(questions.front().question);
		questions.pop_front();
		return first;
	}
	void clear() override { questions.clear(); }

private:
	struct Asked {
		double time;
		Question question;
	};
	std::deque<Asked> questions;
};

} // namespace mirevale
