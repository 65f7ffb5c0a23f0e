#pragma once

#include "core/EventSystem.h"
#include "core/display.h"
#include "engine/base/Color.h"

#include <functional>
#include <optional>
#include <string>
#include <vector>

namespace mirevale {

/// What an alert shows and does. Only the content is needed:
/// the<Alert>().showAlert({.content = "确定出售？", .confirm = [this] { sell(); }});
struct AlertRequest {
	/// A plain text, or a text in the markup of ColorUtils when rich is set.
	std::string content;
	/// Several lines in markup in place of the content.
	std::vector<std::string> lines;
	bool rich = false;
	std::string title = "提 示";
	/// Run after the box has closed.
	std::function<void()> confirm, cancel;
	/// Confirms by itself after so many seconds.
	int countdown = 0;
	std::string cancelLabel = "取 消", confirmLabel = "确 认";
	/// Shows only the confirm button.
	bool single = false;
	/// A third button on the right, for a second way to agree; without a label there is none.
	std::function<void()> more = nullptr;
	std::string moreLabel = {};
	/// Names a question that the player may switch off for the rest of the login.
	std::string tickKey;
	/// Called on every touch of a button while the box is ticked.
	std::function<void()> touchHook;
	/// For the connection's own alerts: ordinary questions wait behind them, and they wait for each other.
	bool urgent = false;
	/// Asked when an urgent one had to wait and its turn comes: whether it still has a reason.
	std::function<bool()> needed = nullptr;
};

/// Where a box of questions appears, and what tells it from others.
struct AlertLook {
	Ref<Node> Display::*layer = &Display::TOP_GROUP;
	std::optional<Color> titleColor = {};
};

/// The one modal question or message, above every other screen.
class Alert : public Listener {
public:
	explicit Alert(AlertLook look = {});
	~Alert();

	/// Shows the box; a question on the screen is replaced, an urgent one keeps its place. The text of a long one is
	/// scrolled.
	void showAlert(AlertRequest request);
	bool isShown() const;

private:
	/// Forgets the questions that were switched off and those that wait for an answer.
	void endLogin();

	struct Box;
	std::unique_ptr<Box> box;
};

} // namespace mirevale
