#pragma once

#include "config/Contest.h"
#include "modules/social/quiz/AnswerVo.h"
#include "pieces/ContestWeek.h"
#include "ui/ScreenView.h"

namespace mirevale::quiz {

/// Who has won the most points this week.
struct AnswerRanking : WeekRanking {
	void read(MessageReader& message);
};

/// Asks the day's questions, one after the other, and shows after each what was right.
class AnswerView : public ScreenView {
public:
	AnswerView();

	void onEnter() override;
	void onExit() override;

private:
	void show(const AnswerInfo& now);
	/// Counts down to the end of the evening, which asks anew.
	void showTime();
	void showQuestion();
	/// Nothing is left to be asked today.
	void onAnswerAll();
	/// Ticks an option, or takes its tick away.
	void choose(int option);
	void submit();
	/// Shows what was right, and then asks for the next question.
	void solve(int answer);
	/// Marks an option as right or wrong.
	void mark(int option, bool right);
	bool isWaiting() const { return solves || Orders::isOrdering(61301); }

	Known<AnswerInfo> quiz;
	ContestWeek<AnswerRanking> week;
	Orders answers;
	/// What stands on the screen; a refusal changes nothing there.
	AnswerInfo info;
	/// The option that is ticked; 0 for none.
	int lastChecked = 0;
	/// Whether a solution is shown, and whether what comes next is a new question even if it's the same.
	bool solves = false, isNew = true;
};

} // namespace mirevale::quiz
