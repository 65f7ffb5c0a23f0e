#pragma once

#include "base/PopupView.h"
#include "common/RowList.h"
#include "modules/guild/GuildTeamResultItem.h"

namespace mirevale::guild {

/// The bracket of the former tournament.
class GuildTeamLastFightView : public PopupView {
public:
	GuildTeamLastFightView();

private:
	Known<Bracket> former;
	RowList<GuildTeamResultItem> rows;
};

} // namespace mirevale::guild
