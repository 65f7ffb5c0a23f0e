#pragma once

#include "player/GoodsVo.h"
#include "player/GuardianVo.h"
#include "player/PetVo.h"
#include "player/RoleVo.h"

#include <optional>

namespace mirevale::figure {

/// A pet of another player, with what it wears by slots, the skills that it takes into battle, and who protects it.
struct OtherPet : PetVo {
	void read(engine::MessageReader& message);

	std::map<int, GoodsVo> equipVoList;
	/// Rows of Config::Skill.
	std::vector<int> skillVoList;
	std::optional<GuardianVo> guardian;
};

/// The pets that fight for another player, and the guardian that fights with them.
struct OtherTeam {
	void read(engine::MessageReader& message);

	std::vector<OtherPet> pets;
	std::optional<GuardianVo> guardian;
};

/// What the server tells of another player's trainer: no level but `turn_lv`, no money and no experience.
struct OtherPlayer : RoleVo {
	void read(engine::MessageReader& message);

	/// What the trainer wears, by slots.
	std::map<int, GoodsVo> equip_list;
	/// The stage of its magic treasure.
	int magic_jewel_lv = 0;
	/// Whether it plays on another server.
	bool isCross = false;
};

} // namespace mirevale::figure
