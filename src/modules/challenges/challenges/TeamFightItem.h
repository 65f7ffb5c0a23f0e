#pragma once

#include "core/engine.h"
#include "engine/scene/Node.h"
#include "modules/challenges/challenges/Mode.h"

namespace mirevale::challenges {

/// The way to one of the challenges: its name and sign on a landscape, when it is open, and whether it runs right now.
class TeamFightItem : public Node {
public:
	/// Stands in a list, whose drags are no taps.
	TeamFightItem(const Mode& newMode, const Ref<Node>& list);

	/// Brings everything that changes with the time and the player up to date.
	void refresh();

private:
	/// Opens the challenge, which says by itself when the player has to wait.
	void enter();
	/// The box of the world boss that has the player join by itself.
	void chooseAutoJoin(bool join);

	const Mode& mode;
};

} // namespace mirevale::challenges
