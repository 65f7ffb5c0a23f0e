#pragma once

#include "player/GuardianVo.h"

#include <algorithm>
#include <optional>

/// The records of what guardians grow with, are made of, and leave behind.
namespace mirevale::guardian {

/// So many of an item in the bag, told by one of its stacks, which are fed to a guardian or refine it.
struct Portion {
	int id = 0, num = 0;
};

/// What a meal would bring.
struct UpLevelPreview {
	void read(engine::MessageReader& message);
	/// Whether the guardian is as high as guardians become.
	bool full() const { return result == 5; }

	int result = 0;
	/// Experience that the guardian would have, which may be more than a level takes.
	int exp = 0;
	int coins = 0;
	std::vector<Portion> goods_list;
	/// The guardian as it would be; without food as it is a level higher. Who is refused may not be told.
	std::optional<GuardianVo> guardian;
};

/// What a star more takes, and the guardian with it.
struct UpStarPreview {
	void read(engine::MessageReader& message);
	/// Whether it has all stars.
	bool full() const { return result == 10; }

	int result = 0;
	struct Need {
		int type_id = 0, num = 0;
	};
	int coins = 0;
	std::vector<Need> goods_list;
	std::optional<GuardianVo> guardian;
};

/// What a stage of refinement brings to the fighting pets.
struct KamiStage {
	void read(engine::MessageReader& message);

	int level = 0;
	/// Which pets it reaches: see kamiCover.h.
	int attr_type = 0;
	struct Line {
		/// A place in battle, 1 to 6; 0 for the whole team, whose number is a percentage.
		int pos = 0;
		/// The attribute; 0 for a place that gets nothing.
		int code = 0;
		int num = 0;
	};
	std::vector<Line> attr_list;
};

/// How far a guardian is refined, and what the next stage would bring.
struct UpKamiPreview {
	void read(engine::MessageReader& message);
	/// The experience that is missing; 0 at the last stage.
	int exp_need() const { return std::max(0, std::max(0, exp_max) - std::max(0, exp)); }

	int fight_num = 0, kami_lv = 0;
	int exp = 0, exp_max = 0;
	KamiStage pre, after;
};

/// The chips of one kind of guardian.
struct ChipVo {
	void read(engine::MessageReader& message);

	/// Their item type, and that of the guardian.
	int chip_id = 0, type_id = 0;
	int num_need = 0, num = 0, coins = 0;
	enum Status { Owned = 2 };
	/// `Owned` when the player has such a guardian already.
	int status = 0;
};

/// What comes out of a guardian that is taken apart.
struct DecomposeVo {
	void read(engine::MessageReader& message);

	struct Reward {
		int type_id = 0, num = 0;
	};
	std::vector<Reward> rewards;
};

} // namespace mirevale::guardian
