#pragma once

#include "core/engine.h"
#include "engine/scene/Node.h"
#include "modules/challenges/teamBattle/BattleVo.h"

namespace mirevale::teamBattle {

/// Two teams that met, and who won. A tap on a name shows that team.
class PandemoniumResultItem : public Node {
public:
	explicit PandemoniumResultItem(const Ref<Node>& list);

	/// Shows a round with its result; that of the player's own team is marked.
	void setInfo(const RoundVo& newRound, int newTeam);
	/// The same without the result: the teams clash first.
	void playAnimate(const RoundVo& newRound, int newTeam);

private:
	void showNames();
	/// Has the names push each other back and forth so many times more.
	void clash(int bumps);
	void showResultAnimate();

	RoundVo round;
	/// The player's; 0 without one.
	int team = 0;
};

} // namespace mirevale::teamBattle
