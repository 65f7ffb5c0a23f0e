#pragma once

#include "core/EventSystem.h"
#include "ui/Alert.h"
#include "ui/Orders.h"
#include "ui/Price.h"

#include <deque>
#include <optional>
#include <vector>

namespace mirevale {

/// What all kinds of Known share.
class KnownBase : public Orders, private Listener {
public:
	~KnownBase() override;

	/// Asks the server anew. That happens by itself when somebody begins to look, after each order, when a lost link is
	/// back, and on a new day, level or VIP level: only news that the server tells otherwise need it.
	void ask();
	/// Has it asked anew every so many seconds while somebody looks, for what changes without a word from the server.
	void askEvery(double seconds);
	/// Whether it is as the server told it after the latest order.
	bool isCurrent() const { return isKnown() && !isAsked && !isOld; }
	/// Whether the answer to its question is on its way.
	bool isAwaited() const { return isAsked && isWanted; }
	/// An order of something else may have changed it: it isn't current until it is asked for anew.
	void expire() { isOld |= !isAsked; }
	/// Asks unless it is current.
	void refresh() {
		if (!isCurrent()) ask();
	}
	/// Nothing is known any more, and what is on its way is about something else.
	void forget();

protected:
	/// Writes what the question says into its message, or nothing while there is nothing to ask about.
	using Question = std::function<void(MessageWriter&)>;
	KnownBase(int newId, Question newQuestion, const TextTable& newTexts, std::string_view newResults);

	/// An order, and what was said of its state.
	struct Deal : mirevale::Order {
		std::function<Price()> price;
		std::function<bool()> stands;
		std::function<AlertRequest()> question;
	};
	bool give(Deal deal);

	virtual bool isKnown() const = 0;
	virtual void clear() = 0;
	/// Reads an answer to the question.
	virtual void read(MessageReader& answer) = 0;
	/// Calls a function after each change while somebody looks; without the first one always, though nobody sees it.
	[[nodiscard]] Binding watch(std::function<bool()> looks, std::function<void()> show);
	void tellWatchers();

private:
	struct Watcher : Binding::Slot {
		explicit Watcher(const KnownBase& newKnown)
		    : known(newKnown) {}
		bool isLooking() const { return bound && (!looks || looks()); }
		bool isAwaiting() const override { return bound && known.isAwaited() && !known.isKnown() && looks && looks(); }
		const KnownBase& known;
		std::function<bool()> looks;
		std::function<void()> show;
	};

	void told(MessageReader& answer);
	void unanswered();
	/// Whether anybody wants to know it; whether the player sees it.
	bool isLookedAt() const;
	bool isSeen() const;
	void askAgain();
	void askOnceMore();
	/// The server may say something else from now on.
	void changed();
	int shownBy() const override { return id; }
	void ordered() override;
	void orderEnded(bool isAnswered) override;
	/// Gives an order at the price that the player has agreed to, as soon as it's known whether that still holds.
	bool giveAt(const Price& agreed, Deal deal);
	void askPlayer(Deal deal, bool again);
	/// Has an order wait for the answer that is on its way, with which it goes out or is forgotten; false when there is
	/// none, or the very same one waits already.
	bool hold(const Price& agreed, Deal deal);

	const int id;
	const Question question;
	/// What it was asked about last.
	std::string subject;
	std::vector<std::shared_ptr<Watcher>> watchers;
	/// Whether a question is on its way; and whether the server may say something else since it went out.
	bool isAsked = false, isOld = false;
	/// Whether it was ever asked for, and whether it still has to be told, on this link or on the next.
	bool wasAsked = false, isWanted = false;
	/// A question without a sure answer is asked once more, and then when there is a new reason.
	bool isRepeated = false;
	/// How many orders wait for their answers.
	int underWay = 0;
	/// An order that waits until its price is known anew.
	std::deque<std::pair<Price, Deal>> held;
};

/// Something that the server knows and the player sees, with the question that tells it and the orders that change it.
/// It lives in the view that shows it, or in a controller when several do or it is needed without a screen.
///
/// Known<GuildSkills> skills{18020, guild_lang};	// a record that reads itself, or a std::vector of such records
/// shows(skills, [this](const GuildSkills& now) { ... });	// in a view: at opening and after each change
/// skills.order({.message = MessageWriter(18019),
///               .price = &GuildSkills::price,
///               .done = [](MessageReader& answer) { tell(formatText(text, answer.read<"c">())); }});
///
/// The question is asked at the right moments by itself, and an older answer never takes the place of a newer one.
/// Nobody pays a price that wasn't seen. However often one taps, the very same order goes out again only when the
/// player sees what came of the first.
template <class State>
class Known : public KnownBase {
public:
	/// A question without a body.
	Known(int id, const TextTable& texts, std::string_view results = "result")
	    : Known(id, nullptr, texts, results) {}
	/// A question that says more. When that changes, what is known is forgotten as soon as ask() is called.
	Known(int id, Question question, const TextTable& texts, std::string_view results = "result")
	    : KnownBase(id, std::move(question), texts, results) {}

	explicit operator bool() const { return state.has_value(); }
	const State* operator->() const { return &*state; }
	const State& operator*() const { return *state; }
	/// What is known, or an empty one.
	State orEmpty() const { return state.value_or(State{}); }

	/// Changes what is known by what another message tells, and has it shown.
	template <class Function>
	void change(Function&& function) {
		if (!state) return;
		function(*state);
		tellWatchers();
	}

	/// An order that goes by what is shown. Only the message is needed.
	struct Order {
		MessageWriter message;
		/// Whether nothing else with its id goes out before it is answered.
		bool alone = false;
		/// What it costs. When that has risen since the player saw it, the player is asked first.
		std::function<Price(const State&)> price = nullptr;
		/// Whether what the player chose is still there as it was; when it isn't, the player is told to look again.
		std::function<bool(const State&)> stands = nullptr;
		/// A question to the player before it is given; what is confirmed is this order.
		std::function<AlertRequest(const State&)> question = nullptr;
		/// As those of any other Order.
		AnswerAction done = {};
		std::function<void(int code)> refused = nullptr;
		AnswerAction answered = {};
	};
	/// Gives an order: at once, or as soon as its price is known; when it never was, only if there is a question. False
	/// when nothing will come of it, also since the press comes too early or it can't go out.
	bool order(Order order) {
		return give({{std::move(order.message), order.alone, std::move(order.done), std::move(order.refused),
		              std::move(order.answered)},
		             bound<Price>(std::move(order.price)),
		             bound<bool>(std::move(order.stands)),
		             bound<AlertRequest>(std::move(order.question))});
	}

	/// For views and controllers, which call it through shows and follows: calls a function after each change while
	/// somebody looks; without the first one always, though nobody sees it.
	[[nodiscard]] Binding watch(std::function<bool()> looks, std::function<void(const State&)> show) {
		return KnownBase::watch(std::move(looks), [this, show = std::move(show)] { show(*state); });
	}

private:
	template <class Result>
	std::function<Result()> bound(std::function<Result(const State&)> function) {
		if (!function) return nullptr;
		return [this, function = std::move(function)] { return function(*state); };
	}
	bool isKnown() const override { return state.has_value(); }
	void clear() override { state.reset(); }
	void read(MessageReader& answer) override {
		if constexpr (requires(State now) { now.read(answer); })
			state = answer.read<State>();
		else
			state = answer.list<typename State::value_type>();
	}

	std::optional<State> state;
};

} // namespace mirevale
