#include "modules/challenges/challenges/TeamFightView.h"

#include "core/Edition.h"
#include "engine/ui/ScrollList.h"
#include "modules/challenges/challenges/TeamFightEvents.h"
#include "modules/challenges/worldBoss/WorldBossController.h"

namespace mirevale::challenges {

TeamFightView::TeamFightView()
    : ScreenView("challenges/teamFight.xml", {.tab = 1}) {
	auto list = find<ScrollList>("tiles");
	for (const Mode& mode : modes())
		if (mode.inReview || !the<Edition>().MIREVALE_EXAMINE) {
			tiles.push_back(make<TeamFightItem>(mode, list));
			list->add(tiles.back());
		}
	// What runs changes while the player looks.
	root->every(10, [this] {
		if (isShown()) refresh();
	});
	shows(the<worldBoss::WorldBossController>().boss, [this](const auto&) { refresh(); });
}

void TeamFightView::onEnter() {
	ScreenView::onEnter();
	refresh();
	fire(CHALLENGES_OPENED);
}

void TeamFightView::refresh() {
	for (const auto& tile : tiles) tile->refresh();
}

} // namespace mirevale::challenges
