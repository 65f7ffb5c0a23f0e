#pragma once

#include "base/ScreenView.h"
#include "common/RowList.h"
#include "modules/morvCodex/MorvCodexVo.h"

namespace mirevale::morvCodex {

/// The gifts that complete teams pay.
class TeamGiftView : public ScreenView {
public:
	TeamGiftView();

private:
	void show(std::vector<TeamGift> gifts);
	void fill(Node& row, const TeamGift& gift);
	RowList<> rows;
};

} // namespace mirevale::morvCodex
