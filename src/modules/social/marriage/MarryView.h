#pragma once

#include "ui/PopupView.h"

namespace mirevale::marriage {

/// What both sides of a proposal see: two heads, a heart that beats, and the time that is left. The time goes on while
/// the pop-up is closed.
class MarryView : public PopupView {
protected:
	MarryView();

	void showHeads(int sender, int receiver);
	void setLines(std::string first, std::string second);
	/// Counts down to the end of the proposal.
	void startCounting(int seconds);
	void stopCounting();
	bool isCounting() const { return counting; }
	/// The two are one: joy, and the number of the couple.
	void celebrate(std::string first, int number);
	/// Nobody has answered in time.
	virtual void timeIsUp();

private:
	bool counting = false;
};

} // namespace mirevale::marriage
