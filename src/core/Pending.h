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
	/// Sends what has waited long enough for the answer to an earlier question.
	virtual void goOn() = 0;

protected:
	/// For how many seconds an answer may still come when something else was asked since.
	static constexpr double patience = 10;
	static double now() { return the<Clock>().steady(); }
};

/// Remembers what was asked, for replies that don't say what they answer: the server answers in order, but some
/// questions it never answers.
///
/// void request24012(const GoodsVo& gift) { gifts.ask<"i">(gift, 24012, gift.id); }
/// void response24012() { auto gift = gifts.take(); ... }
template <class Question>
class Pending : public PendingBase {
public:
	/// Sends a message and remembers what it is about. While another one waits for its answer it is held back, so that
	/// no answer can be taken for that of another question. False when there is no connection.
	template <MessageFormat format, class... Values>
	bool ask(Question question, int id, const Values&... values) {
		MessageWriter message(id);
		message.write<format>(values...);
		return ask(std::move(question), message);
	}
	bool ask(Question question, const MessageWriter& message) {
		giveUp();
		if (!the<GameNet>().IsGameConnected()) return false;
		const bool free = questions.empty();
		if (free && !the<GameNet>().SendToGame(message)) return false;
		questions.push_back({now(), std::move(question), free ? std::nullopt : std::optional(message)});
		return true;
	}

	/// Remembers what was sent otherwise.
	void add(Question question) { questions.push_back({now(), std::move(question), std::nullopt}); }

	/// The oldest question without an answer, first of all in the reply's handler, so that a reply which can't be read
	/// leaves nothing behind for the next one. One that never gets any doesn't take those of all later ones.
	std::optional<Question> take() {
		if (questions.empty()) return std::nullopt;
		while (!questions.back().held && questions.front().time < questions.back().time - patience)
			questions.pop_front();
		Question first = std::move(questions.front().question);
		questions.pop_front();
		sendNext();
		return first;
	}
	/// Whether an answer is awaited that may still come.
	bool waits() const { return !questions.empty() && questions.back().time >= now() - patience; }
	void clear() override { questions.clear(); }
	void goOn() override {
		if (questions.size() > 1 && questions[1].held) giveUp();
	}

private:
	struct Asked {
		double time;
		Question question;
		/// What is still to be sent.
		std::optional<MessageWriter> held;
	};

	/// Nothing waits any longer for an answer that will never come.
	void giveUp() {
		while (!questions.empty() && questions.front().time < now() - patience) {
			questions.pop_front();
			sendNext();
		}
	}
	void sendNext() {
		while (!questions.empty() && questions.front().held) {
			auto message = *std::exchange(questions.front().held, std::nullopt);
			questions.front().time = now();
			if (the<GameNet>().SendToGame(message)) return;
			questions.pop_front();
		}
	}

	std::deque<Asked> questions;
};

} // namespace mirevale
