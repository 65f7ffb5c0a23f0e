#pragma once

#include "base/ScreenView.h"
#include "modules/tianGong/DuelVo.h"

namespace mirevale::tianGong {

/// Before the armies meet: when that will be, and putting one's name down.
class TianGongJoinView : public ScreenView {
public:
	TianGongJoinView();

	void onEnter() override;
	void onExit() override;

private:
	void join();
	void showTime(int left);

	Known<EveningVo>& evening;
};

} // namespace mirevale::tianGong
