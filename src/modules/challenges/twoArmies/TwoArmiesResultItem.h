#pragma once

#include "core/engine.h"
#include "engine/scene/Node.h"
#include "modules/challenges/twoArmies/DuelVo.h"

#include <functional>
#include <optional>

namespace mirevale::twoArmies {

/// The steps in which the hit points of both sides sink in a duel; a single one when one blow decides.
struct DuelCourse {
	std::vector<int> sides[2];
	bool decisive() const { return sides[0].size() == 1; }
};
DuelCourse getUtilVo(const DuelVo& duel);

/// A duel: who met, what they had left, and who won. A tap on its button plays it back.
class TwoArmiesResultItem : public Node {
public:
	explicit TwoArmiesResultItem(const Ref<Node>& list);

	/// Shows one of the player's own duels, without hit points.
	void updateView(const DuelVo& newDuel);
	/// Shows a duel that is over. The player's army tells it from a namesake in the other one.
	void updateView(const DuelVo& newDuel, int ownArmy);
	/// Lets the duel run before the player's eyes; the function is called behind it.
	void playEffect(const DuelVo& newDuel, int ownArmy, std::function<void()> onEnd);

private:
	void showSides(const int* blood);
	/// Takes another duel, and lets that of the player stand out among those of others.
	void take(const DuelVo& newDuel, int ownArmy);
	void showResultView(bool shown);
	void playStep(DuelCourse course, size_t step, std::function<void()> onEnd);

	DuelVo duel;
	/// The player's side, if this is its duel.
	std::optional<size_t> own;
};

} // namespace mirevale::twoArmies
