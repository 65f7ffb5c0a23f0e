#pragma once

#include "core/Edition.h"
#include "engine/ui/ScrollList.h"
#include "modules/challenges/challenges/TeamFightItem.h"
#include "modules/challenges/worldBoss/WorldBossController.h"
#include "ui/Marks.h"
#include "ui/ScreenView.h"

namespace mirevale::challenges {

/// The hub of all challenges that follow the clock or ask for a grown team: a tile for each leads there.
class TeamFightView : public ScreenView {
public:
	TeamFightView()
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

	void onEnter() override {
		ScreenView::onEnter();
		refresh();
		revealMarked(*find("tiles"));
	}

private:
	void refresh() {
		for (const auto& tile : tiles) tile->refresh();
	}

	std::vector<Ref<TeamFightItem>> tiles;
};

} // namespace mirevale::challenges
