/*
 * Shows the former tournament's bracket, with stage titles and matches in one list. Opening
 * requests it, and the event draws the rows from the model.
 */
#include "modules/guild/GuildTeamLastFightView.h"

#include "modules/guild/GuildController.h"

namespace mirevale::guild {

GuildTeamLastFightView::GuildTeamLastFightView()
    : PopupView("guild/guildTeamLastFight.xml")
    , rows(find<ScrollView>("matches"), [this] { return make<GuildTeamResultItem>(find("matches")); },
           {.gap = {0, 4}}) {
	listen(GuildEventType::GUILD_FIGHT_LIST_PRE, [this] {
		constexpr int former = 2;
		const auto all = rowsOf(the<GuildController>().model.fight_list_pre);
		find("empty")->setVisible(all.empty());
		// The rows carry plain pointers to matches, so they are used at once and not kept.
		rows.show(all.size(), [&](GuildTeamResultItem& row, size_t i) { row.setRow(all[i], former); });
	});
}

void GuildTeamLastFightView::onEnter() {
	PopupView::onEnter();
	// Hidden until the answer shows whether there are matches.
	find("empty")->setVisible(false);
	the<GuildController>().request18041();
}

} // namespace mirevale::guild
