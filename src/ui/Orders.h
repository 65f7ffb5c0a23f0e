#pragma once

#include "core/GameNet.h"
#include "language/TextTable.h"
#include "ui/RefusedAnswer.h"

#include <concepts>
#include <memory>

namespace mirevale {

/// What is done with an answer: a function that takes nothing, the answer, or also whether the player is still where
/// the order was given. Elsewhere a toast tells what has come of it, and no show or battle begins.
class AnswerAction {
public:
	AnswerAction() = default;
	template <class Function>
	requires(!std::same_as<std::remove_cvref_t<Function>, AnswerAction>) AnswerAction(Function newFunction) {
		if constexpr (std::invocable<Function&, MessageReader&, bool>)
			function = std::move(newFunction);
		else if constexpr (std::invocable<Function&, MessageReader&>)
			function = [inner = std::move(newFunction)](MessageReader& answer, bool) mutable { inner(answer); };
		else
			function = [inner = std::move(newFunction)](MessageReader&, bool) mutable { inner(); };
	}
	explicit operator bool() const { return bool(function); }
	void operator()(MessageReader& answer, bool here) const {
		if (function) function(answer, here);
	}

private:
	std::function<void(MessageReader&, bool here)> function;
};

/// Something that the server is to do for the player.
struct Order {
	MessageWriter message;
	/// Whether nothing else with its id goes out before it is answered, as for a fight, which the player wants to see.
	bool alone = false;
	/// Called after a success, with what follows the result code 1. What stands there is read first, and then the model
	/// is changed.
	AnswerAction done = {};
	/// Called with any other code, in place of telling the feature's text for it.
	std::function<void(int code)> refused = nullptr;
	/// Called in place of all that with the whole answer, where it has no result code or much is done whatever it says.
	AnswerAction answered = {};
	/// The id of its answer, where that isn't its own, as for a fight whose report is all that comes.
	int answerId = 0;
};

/// Gives orders to the server. Each goes out once, however often the player taps; its answer knows what was asked for
/// and is told wherever the player is by then; refusals are told in the feature's words.
///
/// Orders orders{mail_lang};
/// orders.order({.message = MessageWriter(19003).write<"i">(mail), .done = [this] { tell("领取成功"); }});
///
/// What changes something that is shown is an order of that Known.
class Orders {
public:
	/// The texts, and their list that tells what result codes mean.
	explicit Orders(const TextTable& newTexts, std::string_view newResults = "result")
	    : texts(&newTexts)
	    , results(newResults) {}
	virtual ~Orders() = default;
	Orders(const Orders&) = delete;
	Orders& operator=(const Orders&) = delete;

	/// Sends an order. False when a press comes too early, or when it can't go out.
	bool order(Order order);
	/// Whether an order with this message id waits for its answer.
	static bool isOrdering(int messageId) { return the<GameNet>().awaits(messageId); }
	/// Tells the player why something can't be done.
	void refuse(int code) const;

protected:
	/// The question that shows what has come of an order, if there is one.
	virtual int shownBy() const { return 0; }
	/// An order went out; its answer has come, or never will.
	virtual void ordered() {}
	virtual void orderEnded(bool /*isAnswered*/) {}
	/// Ends with this object: what still waits then is answered to nobody.
	std::weak_ptr<void> lifetime() const { return life; }

private:
	const TextTable* texts;
	std::string results;
	std::shared_ptr<char> life = std::make_shared<char>();
};

} // namespace mirevale
