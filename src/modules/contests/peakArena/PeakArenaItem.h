#pragma once

#include "core/engine.h"
#include "engine/scene/Node.h"
#include "modules/contests/peakArena/PeakArenaVo.h"

#include <optional>

namespace mirevale::peakArena {

/// Somebody on the player's floor, who can be challenged.
class PeakArenaItem : public Node {
public:
	explicit PeakArenaItem(const Ref<Node>& list);

	void updateView(const FloorPlayer& newPlayer);

private:
	void challenge();

	FloorPlayer player;
	/// When this row has sent the last challenge.
	std::optional<double> challenged;
};

} // namespace mirevale::peakArena
