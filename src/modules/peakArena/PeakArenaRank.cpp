/*
 * Shows the ladder's ranking with the player's own row in a pane of its own. Entering asks the
 * controller for the ranking; its answer fills the model and fires PEAK_RANK, on which updateView
 * reads both from there. Each entry is turned into the common form of a ranking row by asRanked.
 */
#include "modules/peakArena/PeakArenaRank.h"

#include "common/ColorUtils.h"
#include "language/Texts.h"
#include "modules/peakArena/PeakArenaController.h"
#include "modules/peakArena/PeakArenaEvents.h"
#include "modules/peakArena/PeakArenaWords.h"
#include "modules/role/servers.h"

namespace mirevale::peakArena {

using ColorUtils::formatRichText;

PeakArenaRank::PeakArenaRank()
    : ScreenView("peakArena/peakArenaRank.xml")
    , players(find<ScrollView>("scrollView"))
    , own(make<rank::PlayerRow>()) {
	auto pane = find("ownPane");
	own->setPosition(pane->size().width / 2, pane->size().height / 2);
	// Hidden until the first ranking comes, as the row has nothing true to show before.
	own->setVisible(false);
	pane->add(own);
	listen(PEAK_RANK, [this] { updateView(); });
}

void PeakArenaRank::onEnter() {
	ScreenView::onEnter();
	find<ScrollView>("scrollView")->scrollToStart();
	PeakArenaController::getInstance().getRankVo();
}

void PeakArenaRank::updateView() {
	const auto& model = PeakArenaController::getInstance().model;
	std::vector<rank::Ranked> ranking;
	for (const auto& entry : model.rankVo) ranking.push_back(asRanked(entry));
	find("nobody")->setVisible(ranking.empty());
	players.show(std::move(ranking));
	own->setInfo(asRanked(model.ownRankVo));
	own->setVisible(true);
}

rank::Ranked PeakArenaRank::asRanked(const LadderRank& entry) {
	enum { Blue = 3, Yellow = 12 };
	const auto words = PeakArenaWords.list("content");
	// Rank 0 means no place, so text 23 stands instead of a floor. Otherwise the floor's number
	// picks its name: floor 3 puts text 3 into text 0.
	const std::string floor = entry.rank == 0 ? std::string(words[23]) : formatText(words[0], words[entry.floor]);
	return {.who = entry.who,
	        .place = entry.rank,
	        .job = entry.job,
	        .turn = entry.turnType,
	        .level = entry.level,
	        .name = role::withServer(entry.who.server, entry.name),
	        .guild = entry.guildName,
	        .line = formatRichText(Blue, floor + "  " + std::string(words[15])) + formatRichText(Yellow, entry.score)};
}

} // namespace mirevale::peakArena
