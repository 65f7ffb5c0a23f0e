#pragma once

#include "modules/challenges/twoArmies/DuelVo.h"
#include "ui/ScreenView.h"

namespace mirevale::twoArmies {

/// Before the armies meet: when that will be, and putting one's name down.
class TwoArmiesJoinView : public ScreenView {
public:
	TwoArmiesJoinView();

	void onEnter() override;
	void onExit() override;

private:
	void join();
	void showTime(int left);

	Known<EveningVo>& evening;
};

} // namespace mirevale::twoArmies
