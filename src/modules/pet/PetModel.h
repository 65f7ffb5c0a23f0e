#pragma once

#include "modules/pet/PetVo.h"

namespace mirevale::pet {

/// A skill that a pet could take into battle.
struct PetSkill {
	enum Sign { NotLearned = 1, Known = 2, Taken = 3 };
	int skill_id = 0, skill_lv = 0, skill_sign = 0;
};

/// A rune stone that a pet carries: its item type and what it gives.
struct PetRune {
	int pos = 0, id = 0, code = 0, value = 0;
};

/// How far a rune stone is: its experience, what its level needs, what it gives now and at the next level. A preview
/// tells the experience that it would have.
struct RuneState {
	int id = 0, current_exp = 0, all_exp = 0, new_exp = 0;
	int code = 0, value = 0, nextValue = 0;
};

/// What the server told of the player's pets.
struct PetModel {
	/// All pets, in the server's order.
	std::vector<PetVo> pet_list;
	/// Those that fight, by their positions: entry n is the n-th fighting pet, whatever its position.
	std::vector<PetVo> pet_fight_list;
	/// The reinforcements, and those that do neither.
	std::vector<PetVo> pet_troop_list, pet_unfight_list;

	/// The skills of each pet that was asked for, those that it takes into battle first in their order.
	std::map<Key, std::vector<PetSkill>> pet_skill_list;
	/// The same for rune stones, by their positions from 1 to 6.
	std::map<Key, std::map<int, PetRune>> pet_run_list;
	/// The same for other players' pets.
	std::map<Key, std::map<int, PetRune>> others_run_list;

	/// The pet with this key, or nothing.
	const PetVo* find(const Key& key) const;
	/// What a pet takes into battle.
	std::vector<PetSkill> takenSkills(const Key& pet) const;
};

} // namespace mirevale::pet
