#pragma once

#include "core/engine.h"
#include "player/PetVo.h"
#include "ui/RefusedAnswer.h"

namespace mirevale {

/// A skill that a pet could take into battle.
struct PetSkill {
	/// Any other sign tells of one that is known.
	enum Sign { NotLearned = 1, Known = 2, Taken = 3 };

	void read(engine::MessageReader& message) { std::tie(skill_id, skill_lv, skill_sign) = message.read<"icc">(); }
	bool isSpare() const { return skill_sign != NotLearned && skill_sign != Taken; }

	int skill_id = 0, skill_lv = 0, skill_sign = 0;
};

/// The rune stones that a pet carries at its positions, 1 to 6.
struct PetRunes {
	void read(engine::MessageReader& message) {
		for (auto [position, type, attribute, value] : message.list<"cici">()) types[position] = type;
	}
	/// The type of the stone at a position, 0 for none.
	int at(int position) const {
		const auto found = types.find(position);
		return found == types.end() ? 0 : std::max(0, found->second);
	}

	std::map<int, int> types;
};

/// How far a rune stone is: its experience, what its level needs, what it gives now and at the next level.
struct RuneState {
	void read(engine::MessageReader& message) {
		std::tie(id, current_exp, all_exp, code, value, nextValue) = message.read<"iiicii">();
	}

	int id = 0, current_exp = 0, all_exp = 0;
	int code = 0, value = 0, nextValue = 0;
};

/// What a rune stone would be if it were fed.
struct FedRune {
	void read(engine::MessageReader& message) {
		if (const int result = message.read<"c">(); result != 1) throw RefusedAnswer{result};
		std::tie(id, std::ignore, all_exp, new_exp, std::ignore, std::ignore, nextValue) = message.read<"iiiicii">();
	}

	int id = 0, all_exp = 0, new_exp = 0, nextValue = 0;
};

/// The player's pets, sorted by what they do.
struct PetModel {
	/// All pets, in the server's order.
	std::vector<PetVo> pet_list;
	/// Those that fight, by their positions: entry n is the n-th fighting pet, whatever its position.
	std::vector<PetVo> pet_fight_list;
	/// The reinforcements, and those that do neither.
	std::vector<PetVo> pet_troop_list, pet_unfight_list;

	/// The skills of each pet that was asked for, those that it takes into battle first in their order.
	std::map<Key, std::vector<PetSkill>> pet_skill_list;
	/// The same for rune stones.
	std::map<Key, PetRunes> pet_run_list;

	/// Sorts the pets anew.
	void setPets(const std::vector<PetVo>& pets);
	/// The pet with this key, or nothing.
	const PetVo* find(const Key& key) const;
	/// A pet's skills and its rune stones; nothing until the server has told them.
	const std::vector<PetSkill>* skillsOf(const Key& pet) const;
	const PetRunes* runesOf(const Key& pet) const;
	/// What a pet takes into battle.
	std::vector<PetSkill> takenSkills(const Key& pet) const;
};

} // namespace mirevale
