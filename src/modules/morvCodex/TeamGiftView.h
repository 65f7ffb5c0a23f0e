#pragma once

#include "base/ScreenView.h"
#include "common/RowList.h"
#include "modules/morvCodex/MorvCodexVo.h"

namespace mirevale::morvCodex {

/// The gifts that complete teams pay.
class TeamGiftView : public ScreenView {
public:
	TeamGiftView();
	void onEnter() override;

private:
	void refresh();
	void fill(Node& row, const TeamGift& gift);

	/// Where the chest stood on the screen whose gift was asked for.
	Vec2 pressed;
	RowList<> rows;
};

} // namespace mirevale::morvCodex
