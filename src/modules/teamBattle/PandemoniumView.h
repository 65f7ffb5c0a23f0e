#pragma once

#include "base/ScreenView.h"
#include "common/RowList.h"
#include "modules/teamBattle/PandemoniumResultItem.h"

namespace mirevale::teamBattle {

/// The fights of teams: before they begin the player finds a team, then looks on as round follows round.
class PandemoniumView : public ScreenView {
public:
	PandemoniumView();

	void onEnter() override;
	void onExit() override;

private:
	void setInfo();
	/// Sets the buttons to what the player can do before the fights.
	void showPlace();
	void showRound();
	/// Shows a number that pulses in the middle, or none.
	void showCount(int left);
	void left();
	void right();

	/// Whether the player's own team was fighting when the screen was drawn last.
	bool fought = false;
	RowList<PandemoniumResultItem> rounds;
	/// Carries everything that waits.
	Ref<Node> clock;
};

} // namespace mirevale::teamBattle
