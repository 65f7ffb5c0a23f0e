/*
 * Lists one fighter's duels and plays the report of the one tapped. setInfo must come before
 * onEnter, because the request for the duels takes its key from `who` only when it is written. A
 * tap closes the pop-up and calls watch, which fetches the report and returns to the tournament
 * afterwards.
 */
#include "modules/guild/guild/GuildTeamDetailFightView.h"

#include "modules/guild/guild/TournamentController.h"
#include "modules/guild/guild/guild_lang.h"
#include "playback/playOrTell.h"

namespace mirevale::guild {

GuildTeamDetailFightView::GuildTeamDetailFightView()
    : PopupView("guild/guildTeamDetailFight.xml")
    , duels(
          18051, [this](MessageWriter& out) { out.write<"k">(who.key); }, guild_lang)
    , rows(find<ScrollView>("duels"), [this] { return make<GuildTeamResultItem>(find("duels")); }, {.gap = {0, 4}}) {
	shows(duels, [this](const std::vector<RoleDuel>& now) {
		rows.show(now.size(), [&](GuildTeamResultItem& row, size_t i) {
			// The handler takes its own copy, as the list behind `now` may be replaced before the
			// tap.
			row.setDuel(now[i], [this, duel = now[i]] {
				onExit();
				watch(duel);
			});
		});
	});
}

void GuildTeamDetailFightView::setInfo(const GuildTeamInfoVo& newWho) { who = newWho; }

void GuildTeamDetailFightView::onEnter() {
	setText("name", who.name);
	// Rows of the person looked at before are removed, so that they don't stand under the new name
	// until the answer comes.
	rows.clear();
	PopupView::onEnter();
}

void GuildTeamDetailFightView::watch(const RoleDuel& duel) {
	// Finishing and leaving the playback both lead back to the tournament.
	auto leave = [] { the<TournamentController>().open(); };
	duels.order({.message = MessageWriter(18052).write<"i">(duel.report),
	             .alone = true,
	             .answered = [duel, leave](MessageReader& answer, bool here) {
		             playOrTell({.report = answer.read<FightReport>(),
		                         .attackers = duel.one.name,
		                         .defenders = duel.two.name,
		                         .title = std::string(guild_lang.list("guildTeamFightContent5")[6]),
		                         .skip = skipAlways,
		                         .watched = true,
		                         .onEnd = leave,
		                         .onLeave = leave},
		                        here);
	             }});
}

} // namespace mirevale::guild
