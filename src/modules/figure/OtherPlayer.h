#pragma once

#include "modules/bag/GoodsVo.h"
#include "modules/guardian/GuardianVo.h"
#include "modules/pet/PetVo.h"
#include "modules/role/RoleVo.h"

#include <optional>

namespace mirevale::figure {

/// A pet of another player, with what it wears by slots, the skills that it takes into battle, and who protects it.
struct OtherPet : pet::PetVo {
	void read(engine::MessageReader& message);

	std::map<int, bag::GoodsVo> equipVoList;
	/// Rows of Config::Skill.
	std::vector<int> skillVoList;
	std::optional<guardian::GuardianVo> guardian;
};

/// What the server tells of another player: the trainer first, with no level but `turn_lv`, no money and no experience,
/// then the team.
struct OtherPlayer : role::RoleVo {
	/// Reads the trainer alone.
	void read(engine::MessageReader& message);

	/// What the trainer wears, by slots.
	std::map<int, bag::GoodsVo> equip_list;
	/// The stage of its magic treasure.
	int magic_jewel_lv = 0;
	/// Whether it plays on another server.
	bool isCross = false;

	/// The team; empty until it has come.
	std::vector<OtherPet> pets;
	/// The guardian that fights with it.
	std::optional<guardian::GuardianVo> guardian;
};

} // namespace mirevale::figure
