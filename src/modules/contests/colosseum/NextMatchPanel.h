#pragma once

#include "core/engine.h"
#include "engine/scene/Node.h"
#include "modules/contests/colosseum/ColosseumVo.h"

#include <optional>

namespace mirevale::colosseum {

/// The next match with its odds and the ways to bet on it; before the first one and after the last it tells what goes
/// on.
class NextMatchPanel {
public:
	explicit NextMatchPanel(const Ref<Node>& newRoot);

	/// Returns whether the match that was shown before has ended: how the player's bets on it went can be asked.
	bool updateNextBattle(const NextMatch& newMatch);
	/// Tells how they went, once.
	void tellBet(const Bets& bets);

private:
	void showTime();
	void showPlayer(size_t i);
	void showChampion();

	Ref<Node> root;
	NextMatch match;
	/// The match that has ended meanwhile, as long as the player wasn't told how.
	std::optional<NextMatch> ended;
};

} // namespace mirevale::colosseum
