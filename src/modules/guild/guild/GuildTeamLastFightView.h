#pragma once

#include "modules/guild/guild/GuildTeamResultItem.h"
#include "modules/guild/guild/guild_lang.h"
#include "ui/PopupView.h"
#include "ui/RowList.h"

namespace mirevale::guild {

/// The bracket of the former tournament.
class GuildTeamLastFightView : public PopupView {
public:
	GuildTeamLastFightView()
	    : PopupView("guild/guildTeamLastFight.xml")
	    , former(18041, guild_lang)
	    , rows(find<ScrollView>("matches"), [this] { return make<GuildTeamResultItem>(find("matches")); },
	           {.gap = {0, 4}}) {
		shows(former, [this](const Bracket& now) {
			constexpr int kind = 2;
			const auto all = rowsOf(now);
			rows.show(all.size(), [&](GuildTeamResultItem& row, size_t i) { row.setRow(all[i], kind); });
		});
	}

private:
	Known<Bracket> former;
	RowList<GuildTeamResultItem> rows;
};

} // namespace mirevale::guild
