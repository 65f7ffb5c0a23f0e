/*
 * Shows the ranking of winning streaks as a scrolling list, with the player's own row fixed in a
 * pane. Each answer rebuilds both, and both go through the same conversion, so they look and react
 * alike.
 */
#include "modules/tianGong/TianGongFightRank.h"

#include "common/ColorUtils.h"
#include "language/Texts.h"
#include "modules/pet/PetUtils.h"
#include "modules/role/RoleController.h"
#include "modules/role/servers.h"
#include "modules/tianGong/TianGongWords.h"

namespace mirevale::tianGong {

using ColorUtils::formatRichText;

namespace {

rank::Ranked ranked(const ArmyRankVo& vo) {
	// Rank 0 means no place: it shows as "--", rank 7 as "7".
	const std::string place = vo.rank > 0 ? std::to_string(vo.rank) : "--";
	return {.who = vo.who,
	        .place = vo.rank,
	        .job = vo.job,
	        .turn = vo.turnType,
	        .level = vo.level,
	        .name = role::withServer(vo.who.server, vo.name),
	        .guild = vo.guildName,
	        .line = formatRichText(3, arena_lang["content1"]) + formatRichText(12, place + "  ") +
	                formatRichText(3, TianGongWords["streak"]) + formatRichText(12, vo.winCount),
	        .tap = [who = vo.who] { the<role::RoleController>().request13004(who, true); }};
}

} // namespace

TianGongFightRank::TianGongFightRank()
    : ScreenView("tianGong/tianGongFightRank.xml", {.tab = 1})
    , ranking(38106, TianGongWords)
    , players(find<ScrollView>("scrollView"))
    , own(make<rank::PlayerRow>()) {
	auto pane = find("ownPane");
	// Half the pane's size puts the row at its middle.
	own->setPosition(pane->size().width / 2, pane->size().height / 2);
	pane->add(own);
	shows(ranking, [this](const ArmyRankingVo& now) { show(now); });
}

void TianGongFightRank::show(const ArmyRankingVo& now) {
	// The answer is read-only, so a copy is sorted; players of equal rank keep the order they came
	// in.
	auto ordered = now.players;
	std::ranges::stable_sort(ordered, {}, &ArmyRankVo::rank);
	std::vector<rank::Ranked> all;
	for (const ArmyRankVo& vo : ordered) all.push_back(ranked(vo));
	// This has to be asked before the rows are moved away in the next step.
	find("empty")->setVisible(all.empty());
	players.show(std::move(all));
	// Rank and wins come from the answer, the rest from the player's role; without a role the row
	// stays as it was.
	if (const auto* role = role::mainRole())
		own->setInfo(ranked({.rank = now.rank,
		                     .who = role->key,
		                     .turnType = role->turn,
		                     .level = role->turn_lv,
		                     .job = role->job,
		                     .capacity = static_cast<int>(pet::PetUtils::getFightTotal()),
		                     .winCount = now.wins,
		                     .name = role->name,
		                     .guildName = role->guild_name}));
}

} // namespace mirevale::tianGong
