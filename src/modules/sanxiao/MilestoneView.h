#pragma once

#include "base/PopupView.h"
#include "common/RowList.h"
#include "modules/sanxiao/SanXiaoVo.h"

namespace mirevale::sanxiao {

/// The scores of the week that bring a reward.
class MilestoneView : public PopupView {
public:
	MilestoneView();

	void onEnter() override;

private:
	void refresh();
	static void fill(Node& row, const Milestone& milestone, int score);

	RowList<> rows;
};

} // namespace mirevale::sanxiao
