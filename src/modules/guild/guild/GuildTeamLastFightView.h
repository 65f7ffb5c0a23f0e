#pragma once

#include "modules/guild/guild/GuildTeamResultItem.h"
#include "ui/PopupView.h"
#include "ui/RowList.h"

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
