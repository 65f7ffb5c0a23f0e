#include "modules/challenges/twoArmies/TwoArmiesRank.h"

#include "language/Texts.h"
#include "modules/challenges/twoArmies/twoArmies_lang.h"
#include "player/PetUtils.h"
#include "player/RoleController.h"
#include "player/servers.h"
#include "ui/ColorUtils.h"

namespace mirevale::twoArmies {

using ColorUtils::formatRichText;

namespace {

Ranked ranked(const ArmyRankVo& vo) {
	const std::string place = vo.rank > 0 ? std::to_string(vo.rank) : "--";
	return {.who = vo.who,
	        .place = vo.rank,
	        .job = vo.job,
	        .turn = vo.turnType,
	        .level = vo.level,
	        .name = withServer(vo.who.server, vo.name),
	        .guild = vo.guildName,
	        .line = formatRichText(3, arena_lang["content1"]) + formatRichText(12, place + "  ") +
	                formatRichText(3, twoArmies_lang["streak"]) + formatRichText(12, vo.winCount),
	        .tap = [who = vo.who] { the<RoleController>().request13004(who, true); }};
}

} // namespace

TwoArmiesRank::TwoArmiesRank()
    : ScreenView("twoArmies/rank.xml", {.tab = 1})
    , ranking(38106, twoArmies_lang)
    , players(find<ScrollView>("scrollView"))
    , own(make<PlayerRow>()) {
	auto pane = find("ownPane");
	own->setPosition(pane->size().width / 2, pane->size().height / 2);
	pane->add(own);
	shows(ranking, [this](const ArmyRankingVo& now) { show(now); });
}

void TwoArmiesRank::show(const ArmyRankingVo& now) {
	auto ordered = now.players;
	std::ranges::stable_sort(ordered, {}, &ArmyRankVo::rank);
	std::vector<Ranked> all;
	for (const ArmyRankVo& vo : ordered) all.push_back(ranked(vo));
	find("empty")->setVisible(all.empty());
	players.show(std::move(all));
	if (const auto* role = mainRole())
		own->setInfo(ranked({.rank = now.rank,
		                     .who = role->key,
		                     .turnType = role->turn,
		                     .level = role->turn_lv,
		                     .job = role->job,
		                     .capacity = static_cast<int>(PetUtils::getFightTotal()),
		                     .winCount = now.wins,
		                     .name = role->name,
		                     .guildName = role->guild_name}));
}

} // namespace mirevale::twoArmies
