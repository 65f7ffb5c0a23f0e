#pragma once

#include "core/TimeLeft.h"
#include "modules/daily/powerTarget/powerTarget_lang.h"
#include "ui/BaseController.h"

#include <vector>

namespace mirevale::powerTarget {

/// Whether the server has set a target.
struct TargetSign {
	void read(engine::MessageReader& message) { runs = message.read<"c">() == 1; }
	bool runs = false;
};

/// A fight power to reach in time, and what it brings.
struct TargetVo {
	void read(engine::MessageReader& message);
	bool isReached() const { return my_fight >= tar_fight; }

	int my_fight = 0, tar_fight = 0;
	TimeLeft time;
	/// Who waits there: an item type.
	int pet_id = 0;
	/// Item types and counts.
	std::vector<std::pair<int, int>> goods_list;
};

/// Shows at home that there is a target for the player, and that it is reached.
class FightTargetController : public BaseController {
public:
	FightTargetController();

	/// Claiming a target and giving it up are orders of this one.
	Known<TargetSign> sign{65100, powerTarget_lang};
	Known<TargetVo> target{65101, powerTarget_lang};
};

} // namespace mirevale::powerTarget
