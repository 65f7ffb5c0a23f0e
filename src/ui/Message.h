#pragma once

#include "core/Runner.h"
#include "engine/base/Color.h"

#include <optional>
#include <string>
#include <vector>

namespace mirevale {

/// One line of a toast. Without a colour it is green.
struct MessageRow {
	std::string text;
	std::optional<Color> color = std::nullopt;
	float size = 32;
	/// What it tells of, as large as the letters and in front of them.
	std::string picture = {};
};

/// The toasts: short texts that pop up in the middle of the screen, one group after another.
class Message : public Runnable {
public:
	Message();
	~Message() override;

	/// Shows one line.
	void showMsg(std::string text, float size = 32, std::optional<Color> color = std::nullopt);
	void showMsg(const char* text) { showMsg(std::string(text)); }
	/// Shows a line in the red of what can't be done or has failed. Without a text it says so in general.
	void refuse(std::string_view text);
	/// Shows several lines together; no lines show nothing.
	void showMsgs(std::vector<MessageRow> rows);
	/// Keeps what is told from now on for so many seconds, so that it doesn't lie over a show; 0 lets it go on.
	void pause(double seconds);
	bool isPaused() const;
	/// Whether something is told now, or will be in a moment.
	bool isTelling() const;

	void Update(double now, double elapsed) override;

private:
	struct Inside;
	std::unique_ptr<Inside> inside;
};

} // namespace mirevale
