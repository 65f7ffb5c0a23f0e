#pragma once

#include "core/engine.h"
#include "engine/scene/Node.h"
#include "modules/colosseum/ColosseumVo.h"

#include <optional>

namespace mirevale::colosseum {

/// The next match with its odds and the ways to bet on it; before the first one and after the last it tells what goes
/// on.
class NextMatchPanel {
public:
	explicit NextMatchPanel(const Ref<Node>& newRoot);

	void updateNextBattle(const NextMatch& newMatch);
	/// Tells how the player's bet on the match has ended that was shown before, once.
	void tellBet(const Bets& bets);

private:
	void showPlayer(size_t i);
	void showChampion();

	Ref<Node> root;
	NextMatch match;
	/// The match that has ended meanwhile, as long as the player wasn't told how.
	std::optional<NextMatch> ended;
};

} // namespace mirevale::colosseum
