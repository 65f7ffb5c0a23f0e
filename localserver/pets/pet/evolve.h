#pragma once

#include "config/ElvesForm.h"
#include "engine/net/MessageWriter.h"
#include "localserver/items/bag/Bag.h"
#include "localserver/pets/pet/Pets.h"

namespace localserver {

class Game;

/// What a step of evolution takes besides another pet.
struct EvolutionPrice {
	int coins = 0;
	std::vector<Config::ElvesNeed> goods;

	/// Takes everything or nothing. The result is a code that the client has a text for, 1 when it was paid.
	int takeFrom(Player& player) const;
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
