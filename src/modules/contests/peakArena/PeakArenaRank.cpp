#include "modules/contests/peakArena/PeakArenaRank.h"

#include "language/Texts.h"
#include "modules/contests/peakArena/peakArena_lang.h"
#include "player/RoleController.h"
#include "player/servers.h"
#include "ui/ColorUtils.h"
#include "ui/withOpenings.h"

namespace mirevale::peakArena {

using ColorUtils::formatRichText;

PeakArenaRank::PeakArenaRank()
    : ScreenView("peakArena/peakArenaRank.xml")
    , ranking(38003, peakArena_lang)
    , players(find<ScrollView>("scrollView"))
    , own(make<PlayerRow>()) {
	auto pane = find("ownPane");
	own->setPosition(pane->size().width / 2, pane->size().height / 2);
	own->setVisible(false);
	pane->add(own);
	setText("hours", withOpenings("{peakArena.days} {peakArena.from} 开启"));
	shows(ranking, [this](const TowerRanking& now) { show(now); });
}

void PeakArenaRank::onEnter() {
	ScreenView::onEnter();
	find<ScrollView>("scrollView")->scrollToStart();
}

void PeakArenaRank::show(const TowerRanking& now) {
	std::vector<Ranked> all;
	for (const auto& entry : now.players) all.push_back(asRanked(entry));
	find("nobody")->setVisible(all.empty());
	players.show(std::move(all));
	const auto* role = mainRole();
	own->setVisible(role != nullptr);
	if (!role) return;
	own->setInfo(asRanked({.rank = now.place,
	                       .who = role->key,
	                       .turnType = role->turn,
	                       .level = role->turn_lv,
	                       .job = role->job,
	                       .score = now.score,
	                       .floor = now.floor,
	                       .name = role->name,
	                       .guildName = role->guild_name}));
}

Ranked PeakArenaRank::asRanked(const LadderRank& entry) {
	enum { Blue = 3, Yellow = 12 };
	const auto words = peakArena_lang.list("content");
	const auto numeral = numeralOf(entry.floor);
	std::string floor = entry.rank == 0 ? std::string(words[23]) : numeral.empty() ? "" : formatText(words[0], numeral);
	if (!floor.empty()) floor += "  ";
	return {.who = entry.who,
	        .place = entry.rank,
	        .job = entry.job,
	        .turn = entry.turnType,
	        .level = entry.level,
	        .name = withServer(entry.who.server, entry.name),
	        .guild = entry.guildName,
	        .line = formatRichText(Blue, floor + std::string(words[15])) + formatRichText(Yellow, entry.score),
	        .tap = [who = entry.who] { the<RoleController>().request13004(who, true); }};
}

} // namespace mirevale::peakArena
