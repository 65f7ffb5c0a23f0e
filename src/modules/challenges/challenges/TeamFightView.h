#pragma once

#include "modules/challenges/challenges/TeamFightItem.h"
#include "ui/ScreenView.h"

namespace mirevale::challenges {

/// The hub of all challenges that follow the clock or ask for a grown team: a tile for each leads there.
class TeamFightView : public ScreenView {
public:
	TeamFightView();

	void onEnter() override;

private:
	void refresh();

	std::vector<Ref<TeamFightItem>> tiles;
};

} // namespace mirevale::challenges
