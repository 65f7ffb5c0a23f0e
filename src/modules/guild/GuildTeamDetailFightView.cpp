/*
 * Lists the duels of one team and lets the player watch one. setInfo() has to run before
 * onEnter(), which shows the stored name, clears the list and requests the duels; the event then
 * fills the rows.
 */
#include "modules/guild/GuildTeamDetailFightView.h"

#include "modules/guild/GuildController.h"

namespace mirevale::guild {

GuildTeamDetailFightView::GuildTeamDetailFightView()
    : PopupView("guild/guildTeamDetailFight.xml")
    , rows(find<ScrollView>("duels"), [this] { return make<GuildTeamResultItem>(find("duels")); }, {.gap = {0, 4}}) {
	listen(GuildEventType::GUILD_ROLE_FIGHT_LIST, [this](const std::vector<RoleDuel>& duels) {
		if (!isShown()) return;
		find("empty")->setVisible(duels.empty());
		rows.show(duels.size(), [&](GuildTeamResultItem& row, size_t i) {
			// The duel is copied, because the button may be pressed long after this event has
			// passed.
			row.setDuel(duels[i], [this, duel = duels[i]] {
				onExit();
				the<GuildController>().request18052(duel);
			});
		});
	});
}

void GuildTeamDetailFightView::setInfo(const GuildTeamInfoVo& newWho) { who = newWho; }

void GuildTeamDetailFightView::onEnter() {
	PopupView::onEnter();
	setText("name", who.name);
	// Neither old duels nor the sign for an empty list should show while the answer is awaited.
	find("empty")->setVisible(false);
	rows.show(0, [](GuildTeamResultItem&, size_t) {});
	the<GuildController>().request18051(who);
}

} // namespace mirevale::guild
