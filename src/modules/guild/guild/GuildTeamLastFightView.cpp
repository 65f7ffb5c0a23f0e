#include "modules/guild/guild/GuildTeamLastFightView.h"

#include "language/Texts.h"

namespace mirevale::guild {

GuildTeamLastFightView::GuildTeamLastFightView()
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

} // namespace mirevale::guild
