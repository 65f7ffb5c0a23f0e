#pragma once

#include "modules/pay/fund/FundListView.h"
#include "modules/pay/fund/FundVo.h"
#include "ui/RichLabel.h"
#include "ui/ScreenView.h"

#include <array>

namespace mirevale::fund {

/// The daily fund takes coins, and gives some times as many back later. The screen shows what others won, the roller
/// that turns to how many times the coins come back, and what can be done now.
class FundView : public ScreenView {
public:
	FundView();
	void onExit() override;

private:
	void invest();
	void collect();
	void show(const FundState& now);
	/// Shows how many coins go in or come out, and how many times.
	void showLuck(const FundState& now);
	void showRecords();
	/// Writes the lines from one on; after the last comes the first.
	void writeRecords(size_t first);
	/// Turns the roller to a count, the units stopping first. While it turns, nothing tells where it will stop.
	void turnTo(int count);
	/// The roller has stopped: what the fund will bring is known now.
	void tellLuck();
	/// Has coins fly to the player's purse.
	void payOut();

	Known<FundState>& fund;
	Known<std::vector<FundRecord>> records;
	/// From the thousands to the units.
	std::array<Ref<FundListView>, 4> columns;
	std::vector<Ref<RichLabel>> lines;
	bool isTurning = false;
};

} // namespace mirevale::fund
