#pragma once

#include "modules/trainer/figure/OthersController.h"
#include "player/other_lang.h"
#include "ui/Known.h"

#include <array>

namespace mirevale::figure {

/// Something that is asked about the player who is looked at. Players of other servers have a message of their own for
/// it. Nobody promises under which of the two its answer comes, if there is one at all.
template <class State>
class AboutOther {
public:
	using Question = std::function<void(MessageWriter&)>;

	/// The messages, and what the question says; without that it names the player.
	AboutOther(int id, int foreignId, Question question = namePlayer)
	    : near(id, question, other_lang)
	    , foreign(foreignId, question, other_lang) {}

	/// It's about another player or thing from now on.
	void askAnew() {
		near.forget();
		foreign.forget();
		isForeign() ? foreign.ask() : near.ask();
	}
	/// What is known; nothing until the answer has come.
	const State* now() const {
		if (isForeign() && foreign) return &*foreign;
		return near ? &*near : nullptr;
	}
	/// Calls a function after each answer while somebody looks; for views, which keep the bindings.
	[[nodiscard]] std::array<Binding, 2> watch(const std::function<bool()>& looks, const std::function<void()>& show) {
		return {near.watch([this, looks] { return !(isForeign() && foreign) && looks(); },
		                   [show](const State&) { show(); }),
		        foreign.watch([looks] { return isForeign() && looks(); }, [show](const State&) { show(); })};
	}

private:
	static bool isForeign() { return the<OthersController>().player.isCross; }
	static void namePlayer(MessageWriter& message) { message.write<"k">(the<OthersController>().player.key); }

	Known<State> near, foreign;
};

} // namespace mirevale::figure
