#pragma once

#include "base/BaseController.h"

#include <vector>

namespace mirevale::fightTarget {

inline constexpr TextTable fightTarget_lang{"fightTarget_lang"};

/// A fight power to reach in time, and what it brings.
struct TargetVo {
	void read(engine::MessageReader& message);

	int my_fight = 0, tar_fight = 0;
	/// Seconds left.
	int time = 0;
	/// Who waits there: an item type.
	int pet_id = 0;
	/// Item types and counts.
	std::vector<std::pair<int, int>> goods_list;
};

/// Shows the target that the server has set for the player, claims its reward and gives it up.
class FightTargetController : public Controller<FightTargetController> {
public:
	FightTargetController();

	/// Asks whether there is a target.
	void request65100() { AskGame(65100); }
	void response65100();
	/// Asks what it is.
	void request65101() { AskGame(65101); }
	void response65101();
	/// Gives it up.
	void request65102() { SendFmtToGame(65102); }
	void response65102();
	/// Claims the reward.
	void request65103() { SendFmtToGame(65103); }
	void response65103();
};

/// The server told the target.
inline constexpr EventId<const TargetVo&> MAIN_UPDATE;

} // namespace mirevale::fightTarget
