#include "ui/DailyTabs.h"

#include "ui/Features.h"
#include "ui/Marks.h"

namespace mirevale {

namespace {
constexpr const char* features[] = {"signIn", "worship", "fund"};
}

DailyTabs::DailyTabs()
    : CustomTabbar({.titles = {"祈祷", "膜拜", "天天基金"}, .width = 160, .height = 66, .gap = 60}) {
	setCallback([this](int tab) {
		if (tab == own) return;
		changeIndex(own);
		the<Features>().open(features[tab - 1]);
	});
	for (size_t tab = 0; tab < std::size(features); ++tab)
		showMark(*tab_list()[tab], fmt::format("daily.{}", features[tab]), {.scale = 0.8f});
}

void DailyTabs::setTab(int tab) {
	own = tab;
	changeIndex(tab);
}

} // namespace mirevale
