#pragma once

#include "base/BaseController.h"
#include "modules/talent/TalentModel.h"

namespace mirevale::talent {

/// The player's own tree has come, or another player's.
inline constexpr EventId<const TalentTree&> SELF_TALENT;
inline constexpr EventId<const TalentTree&> OTHERS_TALENT;

/// Asks for the talents of trainers, has the player's own learned, and lights "talent_new" while points are left.
class TalentController : public Controller<TalentController> {
public:
	TalentController();
	void onReconnect() override { request51000(); }

	/// Asks for the own tree.
	void request51000();
	/// Raises the talent with this id by a level.
	void request51001(int talent);
	/// Takes all points back.
	void request51002();
	/// Asks for another player's tree; the second is for players of other servers.
	void request51010(const Key& player) { AskGame<"k">(51010, player); }
	void request38011(const Key& player) { AskGame<"k">(38011, player); }

	/// Whether a change is under way and the tree that follows it hasn't come.
	bool isChanging() const { return the<GameNet>().isWaiting(latest - 1, latest); }

private:
	void response51000();
	/// The answer to a change of either kind.
	void response51001();
	void response51010();

	/// The request that a change waits for.
	uint64_t latest = 0;
};

} // namespace mirevale::talent
