/*
 * Shows the outcome of a batch of attempts: setInfo fills in the counts, the cost and the ten
 * gains. While it is open other messages are held back for up to five seconds, and closing it lets
 * them go.
 */
#pragma once

#include "language/formatText.h"
#include "modules/pets/starMap/StarMapVo.h"
#include "modules/pets/starMap/starMap_lang.h"
#include "ui/Message.h"
#include "ui/PopupView.h"

namespace mirevale::starMap {

/// Tells what came of many attempts at once.
class StarMapReport : public PopupView {
public:
	StarMapReport()
	    : PopupView("starMap/report.xml") {}

	void setInfo(const StarReport& report) {
		constexpr int times = 5;
		setText("txt_total", formatText(starMap_lang.list("txt")[times], report.times_total));
		setText("txt_cost", std::to_string(report.cost));
		setText("txt_success", std::to_string(report.times_success));
		setText("txt_fail", std::to_string(report.times_fail));
		constexpr const char* gains[] = {"txt_hp", "txt_atk",    "txt_def",  "txt_hit",  "txt_hide",
		                                 "txt_ct", "txt_afford", "txt_defp", "txt_defm", "txt_spd"};
		// Label i takes gain i, so the labels must keep the order of a Bonus. A gain of 0 reads +0
		// and leaves its row dimmed.
		for (size_t i = 0; i < std::size(gains); ++i) {
			setText(gains[i], fmt::format("{:+}", report.gains[i]));
			find(gains[i])->parent()->setOpacity(report.gains[i] > 0 ? 255 : 110);
		}
	}
	/// What else is told waits until it was read.
	void onEnter() override {
		PopupView::onEnter();
		constexpr double reading = 5;
		the<Message>().pause(reading);
	}
	void onExit() override {
		// Leaving a popup that isn't shown must not end a pause that somebody else has asked for.
		if (isShown()) the<Message>().pause(0);
		PopupView::onExit();
	}
};

} // namespace mirevale::starMap
