#pragma once

#include "modules/activities/activity/activity_lang.h"
#include "ui/BaseView.h"

#include <string>
#include <vector>

namespace mirevale::activity {

/// A page has nothing (more) to show and has closed itself.
inline constexpr EventId<> PAGE_ENDED;

/// What the activity hub shows of one activity, below its tabs: 640 wide and 800 high. A page talks to the server
/// itself, and is made when it is first opened; README.md shows a whole one.
class ActivityPage : public BaseView {
public:
	explicit ActivityPage(std::string_view layout);
	~ActivityPage() override;

	/// Shows the page in the middle of a node.
	void enterIn(Node& holder);
	void onEnter() override;
	void onExit() override;

	/// The page of the help that explains the activity; empty without one.
	std::string help;

protected:
	/// Shows something that the server knows: whenever it has told it, while the page is open, and perhaps one of its
	/// tabs. What a page shows is asked for when it opens and after every order, and the page isn't seen before the
	/// first answers.
	template <class State>
	void shows(Known<State>& known, std::type_identity_t<std::function<void(const State&)>> show,
	           const std::function<bool()>& isOpen = nullptr) {
		auto looks = [this, isOpen] { return isShown() && (!isOpen || isOpen()); };
		shown.push_back({&known, looks});
		keep(known.watch(looks, [this, show = std::move(show)](const State& now) {
			show(now);
			reveal();
		}));
	}
	/// Asks the server for everything that the page shows now.
	void ask();

	/// Counts down in a label until the activity is over; -1 is for ever.
	void showTime(int seconds, std::string ended = "0", const std::string& before = "剩余时间：",
	              std::string_view label = "time");
	/// Refuses a claim of which nobody knows what the codes mean.
	static void refuseClaim(int code);
	/// Closes the page, which has nothing to show, and leaves the hub open.
	void end();

private:
	struct Shown {
		KnownBase* known;
		std::function<bool()> isOpen;
	};
	/// Has the page seen as soon as all that it shows is known.
	void reveal();

	std::vector<Shown> shown;
	bool isRevealed = false;
};

} // namespace mirevale::activity
