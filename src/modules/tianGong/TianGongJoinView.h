#pragma once

#include "base/ScreenView.h"

namespace mirevale::tianGong {

/// Before the armies meet: when that will be, and putting one's name down.
class TianGongJoinView : public ScreenView {
public:
	TianGongJoinView();

	void onEnter() override;
	void onExit() override;

private:
	void updateButtonStatus();
	void showTime(int left);
};

} // namespace mirevale::tianGong
