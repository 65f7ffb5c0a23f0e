#pragma once

#include "base/PopupView.h"
#include "common/RowList.h"
#include "modules/guild/GuildBossVo.h"

namespace mirevale::guild {

/// What the help of the divine beast adds.
class GuildAttView : public PopupView {
public:
	GuildAttView();

private:
	void show(const GuildBossVo& beast);

	RowList<> rows;
};

} // namespace mirevale::guild
