#pragma once

#include "modules/guild/guild/GuildBossVo.h"
#include "ui/PopupView.h"
#include "ui/RowList.h"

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
