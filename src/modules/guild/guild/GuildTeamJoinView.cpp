#include "modules/guild/guild/GuildTeamJoinView.h"

#include "modules/guild/guild/GuildTeamList.h"
#include "modules/guild/guild/TournamentController.h"
#include "modules/guild/guild/guild_lang.h"
#include "ui/RichLabel.h"
#include "ui/countDown.h"

namespace mirevale::guild {

GuildTeamJoinView::GuildTeamJoinView()
    : ScreenView("guild/guildTeamJoin.xml", {.tab = 1})
    , teams(find<ScrollView>("teams"), "guild/guildTeamJoinItem.xml", {.gap = {0, 8}}) {
	onTap("rosterBtn", [] { open<GuildTeamList>(GuildTeamList::Query{}); });
	shows(the<TournamentController>().state, [this](const TeamFightState& now) { showTime(now); });
	shows(the<TournamentController>().teams, [this](const OwnTeams& now) { show(now); });
}

void GuildTeamJoinView::showTime(const TeamFightState& state) {
	auto time = find<Label>("time");
	stopCountDown(*time);
	if (const double left = state.left; left > 0)
		countDown(*time, left,
		          {.format = [](double left) { return formatDownTime2(left, left < 3600); },
		           .before = "距离开战：",
		           .ended = "正在开战"});
	else
		time->setText(championOf(state.fight_list_now)    ? "本届比赛已经结束"
		              : state.fight_list_now.isFighting() ? "正在开战"
		                                                  : "等待开战");
}

void GuildTeamJoinView::show(const OwnTeams& now) {
	// Servers may leave out the teams that nobody has joined yet.
	constexpr size_t usual = 3;
	teams.show(std::max(usual, now.teams.size()), [&](Node& card, size_t i) {
		constexpr size_t most = 7;
		const int number = static_cast<int>(i) + 1;
		const auto found = now.teams.find(number);
		const size_t count = found == now.teams.end() ? 0 : found->second.size();
		card.find<Picture>("picture")->setPath(fmt::format("guild/res/team_{}.png", number));
		card.find<RichLabel>("text")->setLabelString(guild_lang.list("guildTeamFightContent2")[number]);
		card.find<Label>("count")->setText(fmt::format("{}/{}", count, most));
		const bool own = now.own == number;
		card.find("own")->setVisible(own);
		card.find("hint")->setVisible(!own);
		card.find<Picture>("row")->setPath(own ? "commonUI/panel/row_selected.png" : "commonUI/panel/row.png");
		UITools::initListTap(card.shared_from_this(), find("teams"), [number] {
			the<TournamentController>().teams.order({.message = MessageWriter(18044).write<"c">(number)});
		});
	});
}

} // namespace mirevale::guild
