#pragma once

#include "config/Equipment.h"

namespace localserver {

struct Player;

/// What a player's furnace has gathered, and what its forge offers.
struct FurnaceState {
	static constexpr const char* name = "furnace";
	int points = 0;
	/// The type of the offered piece; 0 before the first offer.
	int offer = 0;
	/// New offers for nothing that were taken on a day.
	int fresh = 0, day = 0;

	FIELDS(points, offer, fresh, day);
};

/// Puts a piece of god equipment with its properties into a player's bag, without a word to the client.
void putGod(Player& player, const mirevale::Config::GodPiece& piece);

} // namespace localserver
