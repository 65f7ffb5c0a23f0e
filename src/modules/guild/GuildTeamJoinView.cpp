/*
 * Shows the teams with which the guild enters the tournament, and the time left until it starts.
 * Opening draws from the model and requests the teams; GUILD_MINE_TEAM_LIST then redraws a shown
 * screen. A tap on a card sends a request to join, and the mark of the own team follows
 * mine_team_num in the model, not the tap.
 */
#include "modules/guild/GuildTeamJoinView.h"

#include "common/RichLabel.h"
#include "common/countDown.h"
#include "language/Texts.h"
#include "modules/guild/GuildController.h"
#include "modules/guild/GuildTeamList.h"
#include "modules/guild/GuildTeamResultItem.h"

namespace mirevale::guild {

namespace {

// Rows without a match are stage titles, so the pointer is tested before it is used.
bool isFighting() {
	const auto& state = the<GuildController>().model.team_fight_vo;
	return state && std::ranges::any_of(rowsOf(state->fight_list_now),
	                                    [](const BracketRow& row) { return row.match && row.match->isFighting(); });
}

} // namespace

GuildTeamJoinView::GuildTeamJoinView()
    : ScreenView("guild/guildTeamJoin.xml", {.tab = 1})
    , teams(find<ScrollView>("teams"), "guild/guildTeamJoinItem.xml", {.gap = {0, 8}}) {
	onTap("rosterBtn", [] { open<GuildTeamList>(GuildTeamList::Query{}); });
	listen(GuildEventType::GUILD_MINE_TEAM_LIST, [this] {
		if (isShown()) refresh();
	});
}

void GuildTeamJoinView::onEnter() {
	ScreenView::onEnter();
	refresh();
	the<GuildController>().request18043();
}

void GuildTeamJoinView::refresh() {
	const auto& model = the<GuildController>().model;
	auto time = find<Label>("time");
	// The label may still be counting from an earlier refresh, which would overwrite the text set
	// below.
	stopCountDown(*time);
	if (const double left = model.team_fight_vo ? model.team_fight_vo->secondsLeft() : 0; left > 0)
		countDown(*time, left,
		          {.format = [](double left) { return formatDownTime2(left, left < 3600); },
		           .before = "距离开战：",
		           .ended = "正在开战"});
	else
		time->setText(isFighting() ? "正在开战" : "本届比赛已经结束");
	teams.show(model.mine_team_list.size(), [&](Node& card, size_t i) {
		constexpr size_t most = 7;
		// Teams are numbered from 1 and rows from 0: the first card looks up key 1, team_1.png and
		// text 1. A number without an entry shows 0/7.
		const int number = static_cast<int>(i) + 1;
		const auto found = model.mine_team_list.find(number);
		const size_t count = found == model.mine_team_list.end() ? 0 : found->second.size();
		card.find<Picture>("picture")->setPath(fmt::format("guild/res/team_{}.png", number));
		card.find<RichLabel>("text")->setLabelString(guild_lang.list("guildTeamFightContent2")[number]);
		card.find<Label>("count")->setText(fmt::format("{}/{}", count, most));
		const bool own = model.mine_team_num == number;
		card.find("own")->setVisible(own);
		card.find("hint")->setVisible(!own);
		card.find<Picture>("row")->setPath(own ? "commonUI/panel/row_selected.png" : "commonUI/panel/row.png");
		UITools::initListTap(card.shared_from_this(), find("teams"),
		                     [number] { the<GuildController>().request18044(number); });
	});
}

} // namespace mirevale::guild
