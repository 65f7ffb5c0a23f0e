#pragma once

#include "core/engine.h"
#include "engine/scene/Node.h"
#include "pieces/Ranked.h"

namespace mirevale {

/// One player on a ranking: the badge of the place, the head, the name, the level with the guild and one line about
/// what counts there. The player's own row is marked. Lists of them are a PlayerList.
class PlayerRow : public Node {
public:
	explicit PlayerRow(float width = 596);

	/// Shows somebody. In a list a tap opens the player's card, from which the way leads back; touches that drag the
	/// list are no taps.
	void setInfo(const Ranked& player, const Ref<Node>& list = nullptr);
	/// Shows the player, whose name and level are known: only the place and the line about it count here.
	void setOwn(Ranked own);

private:
	void showGoods(const std::vector<BaseGoods>& goods);
};

} // namespace mirevale
