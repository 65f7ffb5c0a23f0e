#pragma once

#include "playback/FightReportUtils.h"
#include "playback/Replay.h"
#include "ui/ScreenView.h"

namespace mirevale {

/// Plays any battle report, shows how it ended, and leads back to where it was opened:
///
///		open<ReplayView>(Replay{.report = report, .attackers = mine, .defenders = theirs, .title =
///"迷宫"});
///
/// The playback ends with its screen: who goes elsewhere meanwhile is never fetched back. A battle that the server is
/// asked for is opened through playOrTell.
class ReplayView : public ScreenView {
public:
	ReplayView();

	/// Takes the next battle, in place of one that still plays.
	void setInfo(Replay newReplay);
	void onEnter() override;
	void onExit() override;

private:
	/// Ends the battle if the player may.
	void skip();
	/// Goes back without an end if the player may, else skips.
	void leave();
	/// Whether the rule lets the player skip now; otherwise it says why not.
	bool maySkip() const;
	void showResult();
	/// Shows what the battle has brought, a lost one too; returns whether that is anything.
	bool showPrizes();
	void close();
	void setSpeed(bool fast);

	FightField field;
	FightReportUtils utils;
	/// Waiting: there is a battle to play when the screen opens.
	enum class State { Over, Waiting, Playing, Result } state = State::Over;
	Replay replay;
	bool fast = false;
	double began = 0;
};

} // namespace mirevale
