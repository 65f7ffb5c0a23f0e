/*
 * Shows the guild tournament: the schedule with a countdown, the own guild's standing, and either
 * the entrants or the bracket. It draws on the state in TournamentController, which show lays out
 * anew when it changes. When the countdown ends, askSoon asks for the next state, which comes back
 * into show. A second watch on the same state looks for a champion and honours the own guild's
 * victory once.
 */
#include "modules/guild/guild/GuildTeamFightView.h"

#include "modules/guild/guild/GuildController.h"
#include "modules/guild/guild/GuildHonourView.h"
#include "modules/guild/guild/GuildTeamJoinView.h"
#include "modules/guild/guild/GuildTeamLastFightView.h"
#include "modules/guild/guild/TournamentController.h"
#include "modules/guild/guild/guild_lang.h"
#include "ui/countDown.h"
#include "ui/tell.h"

namespace mirevale::guild {

namespace {

std::string_view fightWord(int number) { return guild_lang.list("guildTeamFightContent5")[number]; }

/// "19:00", from the seconds after midnight.
std::string timeOfDay(int seconds) { return fmt::format("{}:{:02}", seconds / 3600, seconds % 3600 / 60); }

/// The stage in which the own guild was beaten, or 0.
int lostIn(const Bracket& bracket) {
	// A defeat needs a match that is neither running nor still ahead, in which the own guild took
	// part and another won; the winner is asked for last, once the match is known to be decided.
	// The first such stage is returned.
	for (const auto& [stage, matches] : bracket)
		for (const auto& match : matches)
			if (!match.isFighting() && !match.isAhead() && isOwnMatch(match) && !isOwnGuild(match.winner().guild))
				return stage;
	return 0;
}

} // namespace

GuildTeamFightView::GuildTeamFightView()
    : ScreenView("guild/guildTeamFight.xml", {.tab = 1})
    , entrants(find<ScrollView>("entrants"), "guild/guildTeamItem.xml", {.gap = {0, 4}})
    , matches(find<ScrollView>("matches"), [this] { return make<GuildTeamResultItem>(find("matches")); },
              {.gap = {0, 4}}) {
	onTap("formerBtn", [] { open<GuildTeamLastFightView>(); });
	onTap("teamBtn", [] {
		const auto& state = the<TournamentController>().state;
		if (!state) return;
		if (state->mine_sign != 1) return refuse(fightWord(1));
		open<GuildTeamJoinView>();
	});
	auto& state = the<TournamentController>().state;
	shows(state, [this](const TeamFightState& now) { show(now); });
	keep(state.watch([this] { return isShown(); },
	                 [this](const TeamFightState& now) { honour(championOf(now.fight_list_now)); }));
}

void GuildTeamFightView::onEnter() {
	// The panes stay hidden until show has a state to fill them, and with `brought` at 0 the
	// bracket can scroll again on each visit.
	for (const char* pane : {"state", "before", "bracket"}) find(pane)->setVisible(false);
	brought = 0;
	ScreenView::onEnter();
}

void GuildTeamFightView::show(const TeamFightState& state) {
	find("state")->setVisible(true);
	// The start is kept within one day: -60 reads 0:00, 68400 reads 19:00, and the upper end reads
	// 24:00.
	setText("schedule", formatText(fightWord(3), guild_lang.list("guildTeamFightContent1_1")[state.fight_type],
	                               guild_lang.list("guildTeamFightContent5_1")[state.day],
	                               timeOfDay(std::clamp(state.start_time, 0, 24 * 3600))));
	auto time = find<Label>("time");
	// An older countdown would otherwise go on writing over the text set below.
	stopCountDown(*time);
	if (const double left = state.left; left > 0)
		countDown(*time, left,
		          {.format = [](double left) { return formatDownTime2(left, left < 3600); },
		           .before = "倒计时：",
		           .ended = "正在开战",
		           .onEnd = [this] { askSoon(); }});
	else if (const auto* champion = championOf(state.fight_list_now))
		time->setText("冠军：" + champion->guild_name);
	else
		time->setText(state.fight_list_now.isFighting() ? "正在开战" : "等待开战");
	setText("power", std::to_string(state.mine_fight_num));
	setText("number", state.mine_num == 0 ? std::string(fightWord(7)) : std::to_string(state.mine_num));
	// Stage 0 stands for no defeat; the sign then picks the word, so a sign of 1 gives word 2.
	const int lost = lostIn(state.fight_list_now);
	setText("own",
	        lost == 0 ? std::string(fightWord(state.mine_sign + 1))
	                  : fmt::format("本公会在{}中惜败，下届再战！", guild_lang.list("guildTeamFightContent1_1")[lost]));
	find<Label>("own")->setColor(lost == 0 ? Color{0, 255, 0} : Color{180, 215, 235});
	find<Button>("teamBtn")->setBright(state.mine_sign == 1);

	const bool before = !state.fight_list_before.empty();
	find("before")->setVisible(before);
	find("bracket")->setVisible(!before);
	if (!before) return showBracket(state);
	entrants.show(state.fight_list_before.size(), [&](Node& row, size_t i) {
		const auto& guild = state.fight_list_before[i];
		// A number of 0 means that the own guild has none, so it must not match an entrant's.
		const bool own = state.mine_num != 0 && guild.num == state.mine_num;
		row.find<Picture>("row")->setPath(own ? "commonUI/panel/row_selected.png" : "commonUI/panel/row.png");
		row.find<Label>("number")->setText(std::string(guild_lang.list("guildTeamFightContent4")[guild.num]));
		row.find<Label>("name")->setText(guild.guild_name);
		row.find<Label>("leader")->setText(guild.manager_name);
		row.find<Label>("power")->setText(std::to_string(guild.fight_num));
		UITools::initListTap(row.shared_from_this(), find("entrants"),
		                     [] { refuse(guild_lang.list("guildTeamFightContent7")[1]); });
	});
}

void GuildTeamFightView::honour(const GuildTeamFightVo::Side* champion) {
	// The exchange comes last in the condition, so the flag is set only by the own guild's victory
	// and the view opens once; onEnter does not reset it.
	if (champion && isOwnGuild(champion->guild) && !std::exchange(honoured, true))
		open<GuildHonourView>(Honour{.title = "公会争霸赛",
		                             .picture = "guild/res/cup.png",
		                             .headline = champion->guild_name + " 夺得冠军！",
		                             .text = "奖杯摆进了公会大厅，\n每位队员都有一份功劳。"});
}

void GuildTeamFightView::askSoon() {
	// The server's clock may be a little behind.
	constexpr double patience = 1;
	root->after(patience, [this] {
		if (isShown()) the<TournamentController>().state.ask();
	});
}

void GuildTeamFightView::showBracket(const TeamFightState& state) {
	constexpr int present = 1;
	const auto rows = rowsOf(state.fight_list_now);
	matches.show(rows.size(), [&](GuildTeamResultItem& row, size_t i) { row.setRow(rows[i], present); });
	// Scrolling happens only when the number of rows has changed, so a refresh with the same 6
	// rows leaves the player's position alone. An empty bracket returns before `brought` is
	// touched.
	if (rows.empty() || std::exchange(brought, rows.size()) == rows.size()) return;
	constexpr float rowHeight = 70;
	// A stage past the last one listed falls back to the last: with fight_type 5 and a last stage
	// of 3, the first row of stage 3 is sought. Found at index 4, it is scrolled to at 4 * 70 =
	// 280.
	auto stage = std::ranges::find(rows, std::min(state.fight_type, rows.back().stage), &BracketRow::stage);
	if (stage != rows.end())
		find<ScrollView>("matches")->scrollTo({0, rowHeight * static_cast<float>(stage - rows.begin())}, 1);
}

} // namespace mirevale::guild
