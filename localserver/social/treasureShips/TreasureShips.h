#pragma once

#include "localserver/Daily.h"
#include "localserver/items/bag/Bag.h"

#include <string>
#include <vector>

namespace localserver {

/// What a player has at sea, and what happened there.
struct SailingState {
	static constexpr const char* name = "escort";
	/// Voyages that were started today, and ships that were robbed.
	Daily voyages, robs;
	/// Until when nobody may rob the player.
	double protectedUntil = 0;
	/// Voyages that the server starts by itself, paid already.
	int trustKind = 0, trustGrade = 0, trustLeft = 0;

	struct Record {
		enum Type { Started = 1, Arrived, Attacked, Robbed, Rescued };
		int64_t time = 0;
		int type = Started;
		std::string content;
		FIELDS(time, type, content);
	};
	/// The latest first.
	std::vector<Record> records;

	FIELDS(voyages, robs, protectedUntil, trustKind, trustGrade, trustLeft, records);
};

/// Writes something into a player's log.
void note(const Game& game, Player& player, SailingState::Record::Type type, std::string content);
/// Whether nobody may rob the player now.
bool isProtected(const Game& game, const Player& player);
/// Whether an item is a card for sailing.
bool isSailingCard(int type);
/// What sailing answers; the codes of its cards are also those of the bag.
enum class VoyageResult;
/// Uses up such a card.
VoyageResult useSailingCard(Game& game, Player& player, int type);

} // namespace localserver
