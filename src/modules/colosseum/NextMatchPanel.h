#pragma once

#include "core/engine.h"
#include "engine/scene/Node.h"
#include "modules/colosseum/ColosseumVo.h"

namespace mirevale::colosseum {

/// The next match with its odds and the ways to bet on it; before the first one and after the last it tells what goes
/// on.
class NextMatchPanel {
public:
	explicit NextMatchPanel(const Ref<Node>& newRoot);

	void updateNextBattle(const NextMatch& newMatch);

private:
	void showPlayer(size_t i);
	void showChampion();

	Ref<Node> root;
	NextMatch match;
};

} // namespace mirevale::colosseum
