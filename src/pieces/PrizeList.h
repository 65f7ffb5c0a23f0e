#pragma once

#include "player/BaseGoods.h"
#include "ui/RowList.h"

#include <functional>
#include <string>
#include <vector>

namespace mirevale {

/// A step of something that pays in steps. Messages tell in several codings how it stands with one: they are turned
/// into a State where they are read.
struct Prize {
	enum State {
		NotYet,
		Ready,
		Taken,
		/// For others alone: nothing is said of it.
		ForOthers
	};

	/// What has to be reached for it.
	std::string title;
	std::vector<BaseGoods> goods;
	State state = NotYet;
	/// Called by the button of a prize that is ready.
	std::function<void()> take;
	/// Stands at the right of the title, as how many are left.
	std::string note = {};
	/// Leads to where a prize that isn't ready can be earned, with a button of this title.
	std::function<void()> earn = nullptr;
	std::string earnTitle = "去充值";
};

/// A scrolling list of prizes: PrizeList(scrollView).show(prizes). It begins at what can be taken, and what was taken
/// flies into the bag.
class PrizeList {
public:
	/// Where the list goes when there is something new: to the first prize that is ready, else to the first that isn't
	/// reached yet or to the top; or it stays where it is.
	enum Focus { ReadyOrNext, ReadyOrTop, Stay };
	struct Params {
		Focus focus = ReadyOrNext;
		/// How long it takes to get there.
		double seconds = 1;
	};

	explicit PrizeList(const Ref<ScrollView>& scrollView)
	    : PrizeList(scrollView, Params{}) {}
	PrizeList(const Ref<ScrollView>& scrollView, Params newParams);

	/// Returns whether the prizes or their states are others than before.
	bool show(const std::vector<Prize>& prizes);
	/// Other prizes come next, as those of another tab: what is being taken doesn't fly from among them.
	void forget() {
		takingRow.reset();
		shown.clear();
	}

private:
	Ref<ScrollView> view;
	Params params;
	RowList<> rows;
	/// The titles of the prizes and their states.
	std::vector<std::pair<std::string, Prize::State>> shown;
	/// The prize that is being taken; it flies into the bag when the list says that it was.
	std::string taking;
	std::weak_ptr<Node> takingRow;
};

/// For sorting: ready prizes come first, taken ones last.
inline int orderOf(const Prize& prize) {
	return prize.state == Prize::Ready ? 0 : prize.state == Prize::NotYet ? 1 : 2;
}

/// Whether something can be taken, for the mark of a tab.
inline bool anyReady(const std::vector<Prize>& prizes) {
	return std::ranges::find(prizes, Prize::Ready, &Prize::state) != prizes.end();
}

/// Turns the coding of a message into a state: the numbers that stand for ready and for taken.
constexpr Prize::State prizeState(int code, int ready, int taken) {
	return code == ready ? Prize::Ready : code == taken ? Prize::Taken : Prize::NotYet;
}

} // namespace mirevale
