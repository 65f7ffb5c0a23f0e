#pragma once

#include "modules/challenges/teamBattle/PandemoniumResultItem.h"
#include "ui/RowList.h"
#include "ui/ScreenView.h"

namespace mirevale::teamBattle {

/// The fights of teams: before they begin the player finds a team, then looks on as round follows round.
class PandemoniumView : public ScreenView {
public:
	PandemoniumView();

	void onEnter() override;
	void onExit() override;

private:
	void show(const BattleVo& now);
	/// Sets the buttons to what the player can do before the fights.
	void showPlace(const BattleVo& now);
	void showRound(const BattleVo& now);
	/// Shows a number that pulses in the middle, or none.
	void showCount(int left);
	void join();
	/// Founds a team, looks after it, or gives up what the player is doing.
	void act();

	Known<BattleVo> battle;
	/// Whether the player's own team was fighting when the screen was drawn last.
	bool fought = false;
	/// The fights that have been seen already.
	std::vector<RoundVo> seen;
	/// Until the next round, also for who comes back.
	TimeLeft next;
	RowList<PandemoniumResultItem> rounds;
	/// Carries everything that waits.
	Ref<Node> clock = make<Node>();
};

} // namespace mirevale::teamBattle
