#include "ui/DailyTabs.h"

#include "ui/Features.h"

namespace mirevale {

DailyTabs::DailyTabs()
    : CustomTabbar({.titles = {"祈祷", "膜拜", "天天基金"}, .width = 160, .height = 66, .gap = 60}) {
	setCallback([this](int tab) {
		if (tab == own) return;
		changeIndex(own);
		constexpr const char* features[] = {"signIn", "worship", "fund"};
		the<Features>().open(features[tab - 1]);
	});
}

void DailyTabs::setTab(int tab) {
	own = tab;
	changeIndex(tab);
}

} // namespace mirevale
