#pragma once

#include "base/PopupView.h"
#include "common/RowList.h"

namespace mirevale::guild {

/// What the help of the divine beast adds.
class GuildAttView : public PopupView {
public:
	GuildAttView();
	void onEnter() override;

private:
	void refresh();

	RowList<> rows;
};

} // namespace mirevale::guild
