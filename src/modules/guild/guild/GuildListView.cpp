/*
 * Shows the guilds it is handed as rows and lets the player join one, ask for others, or open the
 * view for searching and founding. The list arrives from outside through setItemInfo; the view
 * itself remembers just the time of the last refresh. Refreshing and joining both go on to
 * GuildController, joining only after a confirmation.
 */
#include "modules/guild/guild/GuildListView.h"

#include "engine/base/Clock.h"
#include "modules/guild/guild/GuildController.h"
#include "modules/guild/guild/GuildCreateOrSearchView.h"
#include "modules/guild/guild/guild_lang.h"
#include "player/other_lang.h"
#include "ui/Alert.h"
#include "ui/fillWith.h"
#include "ui/tell.h"

namespace mirevale::guild {

GuildListView::GuildListView()
    : content(loadLayout("guild/guildList.xml"))
    , rows(content->find<ScrollView>("guilds"), "guild/guildListItem.xml", {.gap = {0, 8}}) {
	fillWith(*this, content);
	UITools::initButton(content->find("refreshBtn"), [this] { refresh(); });
	UITools::initButton(content->find("searchBtn"),
	                    [] { open<GuildCreateOrSearchView>(GuildCreateOrSearchView::Search); });
	UITools::initButton(content->find("createBtn"),
	                    [] { open<GuildCreateOrSearchView>(GuildCreateOrSearchView::Create); });
}

void GuildListView::refresh() {
	constexpr int pause = 4;
	const double now = the<Clock>().steady();
	// Four seconds must lie between two requests: after one at 10.0 a tap at 13.5 is refused, one
	// at 14.0 goes through. A refused tap returns before the time is stored, so it does not
	// lengthen the wait.
	if (refreshed && now - *refreshed < pause) return refuse(other_lang["timeContent1"]);
	refreshed = now;
	UITools::btnShowCD(*content->find<Button>("refreshBtn"), pause);
	the<GuildController>().askForOthers();
}

void GuildListView::setItemInfo(const std::vector<GuildListVo>& guilds) {
	rows.show(guilds.size(), [&](Node& row, size_t i) {
		// The tap handlers run after this call, so they keep a copy of the guild and not a
		// reference into the caller's list.
		const GuildListVo guild = guilds[i];
		row.find<Label>("level")->setText(fmt::format("Lv.{}", guild.guildLv));
		row.find<Label>("name")->setText(guild.guildName);
		row.find<Label>("id")->setText(fmt::format("ID {}", guild.key.id));
		row.find<Label>("people")->setText(fmt::format("{}/{}", guild.guildPeopleNum, guild.guildPeopleMax));
		UITools::initListTap(row.find("joinBtn"), content->find("guilds"), [guild] {
			the<Alert>().showAlert({.content = std::string(guild_lang["content18"]),
			                        .confirm = [guild] { the<GuildController>().join(guild); }});
		});
	});
}

} // namespace mirevale::guild
