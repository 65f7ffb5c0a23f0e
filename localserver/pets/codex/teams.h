#pragma once

#include "localserver/items/bag/Bag.h"

#include <array>
#include <span>
#include <utility>
#include <vector>

namespace localserver {

/// Pets that make everybody who fights stronger once a player has owned them all.
struct PetTeam {
	/// The list that it stands in: 1 friends from everywhere, 2 divine pets.
	int list = 1;
	/// What it gives goes with how hard its pets are to find, from 1.
	int rank = 1;
	/// The numbers of two attributes that it gives beside life.
	int first = 0, second = 0;
	/// Its pets, counted from an item type; a short team ends in zeros.
	std::array<int, 5> pets{};
	static constexpr int noPet = 600'000;

	std::vector<int> members() const;
};

/// All teams; their ids count from 1.
std::span<const PetTeam> petTeams();

/// How far a team has been raised. Seven stars lead to the next stage.
struct TeamStep {
	int stage = 1, star = 0;

	static constexpr int mostStars = 7, mostStages = 5;
	bool isLast() const { return stage == mostStages && star == mostStars; }
	/// Whether the next step leads to another stage.
	bool breaks() const { return star == mostStars; }
	TeamStep next() const { return breaks() ? TeamStep{stage + 1, 0} : TeamStep{stage, star + 1}; }
	FIELDS(stage, star);
};

/// What a team gives on a step to a trainer of this level: numbers of attributes and their amounts.
std::vector<std::pair<int, int>> worthOf(const PetTeam& team, const TeamStep& step, int level);

/// What the step after this one takes: pets of seven stars, coins, and for a new stage materials.
struct StepPrice {
	int pets = 0, coins = 0;
	std::vector<Goods> materials;
};
StepPrice priceAfter(const PetTeam& team, const TeamStep& step);

} // namespace localserver
