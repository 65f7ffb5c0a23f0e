#pragma once

#include "base/BaseView.h"
#include "core/GameNet.h"
#include "language/Texts.h"

#include <string>
#include <vector>

namespace mirevale::activity {

/// A page has nothing (more) to show and has closed itself.
inline constexpr EventId<> PAGE_ENDED;

/// What the activity hub shows of one activity, below its tabs: 640 wide and 800 high. A page talks to the server
/// itself, and is made when it is first opened; README.md shows a whole one.
class ActivityPage : public BaseView {
public:
	~ActivityPage() override;

	/// Shows the page in the middle of a node.
	void enterIn(Node& holder);
	void onEnter() override;
	void onExit() override;
	/// Asks the server for everything that the page shows: when it is entered, after each success, and when the hub's
	/// list has come anew.
	virtual void ask();

	/// The page of the help that explains the activity; empty without one.
	std::string help;
	/// Whether the list of activities, when it comes anew, has the page ask again.
	bool followsList = true;

protected:
	/// The questions are messages without a body.
	explicit ActivityPage(std::string_view layout, std::vector<int> newQuestions = {});

	/// Handles the answers and pushes of this id. They count only while the page is shown.
	void answers(int messageId, std::function<void()> handle);

	/// Handles the answers of this id that begin with a result code. After a success the page asks anew, and so does
	/// the hub, whose marks may have to go; the function is called before that. Refusals are told with a list of texts;
	/// no list keeps quiet.
	void does(int messageId, std::string_view results = "result", std::function<void()> done = nullptr,
	          const TextTable& texts = activity_lang);

	/// Sends something; false when it can't go out.
	template <MessageFormat format, class... Values>
	bool send(int messageId, const Values&... values) {
		MessageWriter message(messageId);
		message.write<format>(values...);
		return the<GameNet>().SendToGame(message);
	}
	bool send(int messageId) { return the<GameNet>().SendToGame(MessageWriter(messageId)); }
	/// The message that is being handled.
	MessageReader& message() { return the<GameNet>().message(); }

	/// Counts down in the label "time" until the activity is over; -1 is for ever.
	void showTime(int seconds, std::string ended = "0", const std::string& before = "剩余时间：");
	/// Closes the page, which has nothing to show, and leaves the hub open.
	void end();

private:
	std::vector<int> questions;
	/// Whether the answer that first fills the page hasn't come yet: until then it isn't seen.
	bool awaited = false;
};

} // namespace mirevale::activity
