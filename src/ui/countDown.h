#pragma once

#include "core/engine.h"
#include "core/utils.h"
#include "engine/scene/Label.h"

#include <functional>
#include <string>

namespace mirevale {

struct CountDownText {
	/// Writes the seconds that are left.
	std::function<std::string(double left)> format = formatDownTime;
	/// Stand before and behind the time.
	std::string before = {}, behind = {};
	/// Stands there in the end; without it the last time stays.
	std::string ended = {};
	/// Called a second after the end, when the server has surely noticed it, too.
	std::function<void()> onEnd = nullptr;
};

/// Shows in a label how many seconds are left, until they are over. A device that slept or whose calendar
/// was set shows the right time. Counting anew takes the place of what the label counted before.
void countDown(Label& label, double seconds, CountDownText text = {});
/// The same with a function that is told the whole seconds left, at once and then every second down to 0.
void countDown(Node& owner, double seconds, std::function<void(int left)> tell);
/// Ends what a node counts, without a word.
void stopCountDown(Node& owner);

} // namespace mirevale
