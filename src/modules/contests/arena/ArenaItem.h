#pragma once

#include "core/engine.h"
#include "engine/scene/Node.h"
#include "modules/contests/arena/ArenaVo.h"

namespace mirevale::arena {

/// Somebody in the arena: who it is, its place, and what that brings every night. The player's own block at the top and
/// the opponents in the list look the same.
class ArenaItem : public Node {
public:
	/// An opponent's row in a list; without one the player's own block, which can't be challenged.
	explicit ArenaItem(const Ref<Node>& list = nullptr);

	void initInfo(const ArenaRole& newRole);

private:
	ArenaRole role;
};

} // namespace mirevale::arena
