#pragma once

#include "engine/net/MessageReader.h"

#include <vector>

namespace mirevale::stage {

/// The ways in which a battle platform grows. It has to be activated before it takes any of the others.
enum class Track { Activation, Level, Star, Strength };

/// The battle platform below one of the fighting pets.
struct StageVo {
	void read(engine::MessageReader& message) {
		std::tie(point, pet_type, result_id, stage_lv, std::ignore, strong_lv, strong_add) = message.read<"hcchhhh">();
		message.list<"ci">();
	}
	bool activated() const { return result_id > 0; }

	/// The entry of the team that stands on it, counted from 1, and that pet's element.
	int point = 0, pet_type = 0;
	/// Above 0 once it is activated.
	int result_id = 0;
	int stage_lv = 0, strong_lv = 0, strong_add = 0;
};

/// What the next step on one of a platform's tracks takes, and what it brings.
struct StageStep {
	/// Items of one type: how many are needed, and how many the player has.
	struct Need {
		int goods_id = 0, num = 0, own_num = 0;
	};
	/// An attribute now and after the step.
	struct Change {
		int nature_before = 0, nature_num = 0;
	};

	int point = 0;
	Track track = Track::Activation;
	/// How far the platform is on this track.
	int current_lv = 0;
	int coin_num = 0;
	std::vector<Need> needs;
	/// Attack, defence and life.
	std::vector<Change> changes;
	/// Strengthening also takes so many pets with so many stars.
	int sprite_num = 0, sprite_lv = 0;
};

} // namespace mirevale::stage
