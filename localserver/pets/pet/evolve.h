#pragma once

#include "config/ElvesForm.h"
#include "engine/net/MessageWriter.h"
#include "localserver/items/bag/Bag.h"
#include "localserver/pets/pet/Pets.h"

namespace localserver {

class Game;

/// The codes that the client has texts for.
enum class EvolveResult {
	Failed = 0,
	Done = 1,
	NoPet = 3,
	NoDiamonds = 8,
	NoCoins = 9,
	NoMaterial = 14,
	OtherStars = 18,
	Highest = 22,
	NotEvolved = 23,
	SuperEvolved = 24,
	NotSuperEvolved = 30,
	PurseIsFull = 31,
};

/// The levels of each form, and the forms that evolution leads to.
inline constexpr int lastLevel = 9, lastForm = 3;

/// What a step of evolution takes besides another pet.
struct EvolutionPrice {
	int coins = 0;
	std::vector<Config::ElvesNeed> goods;

	/// Takes everything or nothing.
	EvolveResult takeFrom(Player& player) const;
	/// Writes what is needed and what the player has of it.
	void write(engine::MessageWriter& out, const Player& player) const;
};
/// The price of a pet's next step, which leads from the last level of a form into the next form.
EvolutionPrice priceOf(const Pet& pet);

/// Answers what evolves pets with others, and what takes such a step back.
void answerPetEvolutions(Game& game);
/// Answers what super-evolves pets, and what gives them other talents.
void answerPetMutations(Game& game);

} // namespace localserver
