#pragma once

#include "base/ScreenView.h"
#include "common/RichLabel.h"
#include "modules/fund/FundListView.h"

#include <array>

namespace mirevale::fund {

/// The screen of the daily fund: what others won, the roller that turns to how many times the coins come back, and what
/// can be done now.
class FundView : public ScreenView {
public:
	FundView();
	void onEnter() override;
	void onExit() override;

private:
	void setInfo(bool withRoller);
	void showRecords();
	/// Writes the lines from one on; after the last comes the first.
	void writeRecords(size_t first);
	/// Turns the roller to a count, the units stopping first.
	void turnTo(int count);
	/// The roller has stopped: what the fund will bring is known now.
	void tellLuck(const std::string& amount);
	/// Has coins fly to the player's purse.
	void payOut();

	/// From the thousands to the units.
	std::array<Ref<FundListView>, 4> columns;
	std::vector<Ref<RichLabel>> lines;
};

} // namespace mirevale::fund
