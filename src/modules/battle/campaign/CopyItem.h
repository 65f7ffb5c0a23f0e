#pragma once

#include "core/engine.h"
#include "engine/scene/Node.h"

namespace mirevale::campaign {

/// A town in the list of maps, or the one behind the newest boss.
class CopyItem : public Node {
public:
	/// The list is for its taps.
	explicit CopyItem(const Ref<Node>& list);

	/// Shows a town that is open. The light behind its boss says that the player can beat it.
	void setInfo(int map, bool shine);
	/// Tells players, and guides, that the idle battle brings more here than where it runs.
	void recommend(bool best);
	/// Shows a town that isn't open yet.
	void setNext(int map);

private:
	int copy_id = 0;
	double pressedAt = 0;
	Ref<Node> open, next;
};

} // namespace mirevale::campaign
