#pragma once

#include "localserver/Daily.h"
#include "localserver/bag/Bag.h"

#include <string>
#include <vector>

namespace localserver {

/// What a player has at sea, and what happened there.
struct EscortState {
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
		void fields(auto&& field) {
			field("time", time);
			field("type", type);
			field("content", content);
		}
	};
	/// The latest first.
	std::vector<Record> records;

	void fields(auto&& field) {
		field("voyages", voyages);
		field("robs", robs);
		field("protectedUntil", protectedUntil);
		field("trustKind", trustKind);
		field("trustGrade", trustGrade);
		field("trustLeft", trustLeft);
		field("records", records);
	}
};

/// Everything that sails, and what is going on around it.
struct Sea {
	static constexpr const char* name = "sea";
	struct Ship {
		int owner = 0;
		int grade = 1;
		/// What it carries.
		int goods = 1000, amount = 0;
		double until = 0;
		/// How often it can still be robbed, and when it was attacked last.
		int robs = 2;
		double attacked = 0;
		void fields(auto&& field) {
			field("owner", owner);
			field("grade", grade);
			field("goods", goods);
			field("amount", amount);
			field("until", until);
			field("robs", robs);
			field("attacked", attacked);
		}
	};
	std::vector<Ship> ships;

	/// A ship that was robbed, for as long as friends can get the loot back.
	struct Robbery {
		int victim = 0, robber = 0;
		int64_t time = 0;
		int goods = 1000, amount = 0;
		void fields(auto&& field) {
			field("victim", victim);
			field("robber", robber);
			field("time", time);
			field("goods", goods);
			field("amount", amount);
		}
	};
	std::vector<Robbery> robberies;

	/// Until when the cards work that somebody has used for all, and the days on which they were used.
	double sunshineUntil = 0, doubleUntil = 0;
	int sunshineDay = 0, doubleDay = 0;

	Ship* find(int owner);
	void fields(auto&& field) {
		field("ships", ships);
		field("robberies", robberies);
		field("sunshineUntil", sunshineUntil);
		field("doubleUntil", doubleUntil);
		field("sunshineDay", sunshineDay);
		field("doubleDay", doubleDay);
	}
};

/// Has a player's ship set sail. The kinds are 1 for coins and 2 for crystals, the grades 1 to 3.
void setSail(Game& game, Player& player, int kind, int grade);
/// Has one player rob another's ship, after the battle was won, and tells what it gets; the friends of the robbed one
/// can help.
Goods rob(Game& game, Player& robber, Sea::Ship& ship);

} // namespace localserver
