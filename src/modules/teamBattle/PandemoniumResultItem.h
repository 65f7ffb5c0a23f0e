#pragma once

#include "core/engine.h"
#include "engine/scene/Node.h"
#include "modules/teamBattle/BattleVo.h"

namespace mirevale::teamBattle {

/// Two teams that met, and who won. A tap on a name shows that team.
class PandemoniumResultItem : public Node {
public:
	explicit PandemoniumResultItem(const Ref<Node>& list);

	/// Shows a round with its result; the player's own one is marked.
	void setInfo(const RoundVo& newRound, bool own);
	/// The same without the result: the teams clash first.
	void playAnimate(const RoundVo& newRound, bool own);

private:
	void showNames(bool own);
	/// Has the names push each other back and forth so many times more.
	void clash(int bumps);
	void showResultAnimate();

	RoundVo round;
};

} // namespace mirevale::teamBattle
