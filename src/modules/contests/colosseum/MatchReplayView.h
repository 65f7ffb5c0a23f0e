#pragma once

#include "modules/contests/colosseum/ColosseumVo.h"
#include "ui/ScreenView.h"

namespace mirevale::colosseum {

/// A match that is over: who has won which battle, and the way to watch each.
class MatchReplayView : public ScreenView {
public:
	MatchReplayView();

	void setInfo(int newMatch);

private:
	void show(const MatchReplay& newReplay);
	void showPlayer(size_t i);
	void showBattle(size_t i);
	void replayFight(size_t i);
	/// Who attacked in a battle, as a place in the list of players.
	size_t attackerOf(const MatchReplay::Battle& battle) const;

	int match = 0;
	Known<MatchReplay> known;
	/// As it stands on the screen.
	MatchReplay replay;
};

} // namespace mirevale::colosseum
