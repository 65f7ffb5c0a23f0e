#pragma once

#include "base/ScreenView.h"
#include "config/Contest.h"
#include "modules/answer/AnswerVo.h"

namespace mirevale::answer {

/// Asks the day's questions, one after the other, and shows after each what was right.
class AnswerView : public ScreenView {
public:
	AnswerView();

	void onEnter() override;
	void onExit() override;

private:
	void refresh();
	/// Counts down to the end of the evening, which asks anew.
	void showTime();
	void setInfo();
	/// Nothing is left to be asked today.
	void onAnswerAll();
	/// Ticks an option, or takes its tick away.
	void choose(int option);
	void submit();
	void afterAnswer();
	/// Marks an option as right or wrong.
	void mark(int option, bool right);

	AnswerInfo info;
	/// The option that is ticked, and the one that was sent; 0 for none.
	int lastChecked = 0, curAnswer = 0;
	/// Whether an answer is on its way or its solution is shown.
	bool waits = false;
};

} // namespace mirevale::answer
