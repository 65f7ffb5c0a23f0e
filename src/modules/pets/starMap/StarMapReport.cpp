#include "modules/pets/starMap/StarMapReport.h"

#include "language/Texts.h"
#include "ui/Message.h"

namespace mirevale::starMap {

StarMapReport::StarMapReport()
    : PopupView("starMap/report.xml") {}

void StarMapReport::setInfo(const StarReport& report) {
	constexpr int times = 5;
	setText("txt_total", formatText(starMap_lang.list("txt")[times], report.times_total));
	setText("txt_cost", std::to_string(report.cost));
	setText("txt_success", std::to_string(report.times_success));
	setText("txt_fail", std::to_string(report.times_fail));
	constexpr const char* gains[] = {"txt_hp", "txt_atk",    "txt_def",  "txt_hit",  "txt_hide",
	                                 "txt_ct", "txt_afford", "txt_defp", "txt_defm", "txt_spd"};
	for (size_t i = 0; i < std::size(gains); ++i) {
		setText(gains[i], fmt::format("{:+}", report.gains[i]));
		find(gains[i])->parent()->setOpacity(report.gains[i] > 0 ? 255 : 110);
	}
}

void StarMapReport::onEnter() {
	PopupView::onEnter();
	constexpr double reading = 5;
	the<Message>().pause(reading);
}

void StarMapReport::onExit() {
	if (isShown()) the<Message>().pause(0);
	PopupView::onExit();
}

} // namespace mirevale::starMap
