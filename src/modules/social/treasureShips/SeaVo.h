#pragma once

#include "core/TimeLeft.h"
#include "engine/net/MessageReader.h"
#include "ui/Price.h"

#include <array>
#include <string>
#include <vector>

namespace mirevale::treasureShips {

/// What a ship carries.
enum ShipKind { GoldShip = 1, EnergyShip = 2 };
inline constexpr int grades = 3;

/// How things stand for the player at sea.
struct SeaVo {
	struct Cargo {
		int goods = 0, amount = 0;
	};

	void read(engine::MessageReader& message);
	/// What a ship of this kind and grade brings.
	Cargo cargo(int kind, int grade) const;
	/// What one voyage of a grade costs, and all that are left today.
	Price price(int grade) const { return costs[static_cast<size_t>(grade - 1)]; }
	Price cardPrice(int slot) const { return cardPrices[static_cast<size_t>(slot - 1)]; }
	Price priceOfAll(int grade) const { return int64_t{costs[static_cast<size_t>(grade - 1)]} * escortTimes; }

	/// Voyages and robberies that are left today.
	int escortTimes = 0, grabTimes = 0;
	/// Whether one of the player's ships is on its way, and for how long.
	bool sails = false;
	TimeLeft lefttime;
	/// What a voyage of each grade costs in diamonds; 0 is free.
	std::array<int, grades> costs{};
	/// Of the gold ship's grades and then of the energy ship's.
	std::vector<Cargo> cargoes;
	bool trusted = false;
	/// What one use of each card costs, in the order of the card pop-up.
	std::array<int, 4> cardPrices{};
	/// For how long the cards still work.
	TimeLeft sunshine, doubled, protection;
};

/// A ship on the sea.
struct ShipVo {
	enum State { Open = 0, Cooling = 1, Protected = 2 };

	void read(engine::MessageReader& message) {
		int value;
		std::tie(owner, name, goodslevel, goodsID, value) = message.read<"kschi">();
		std::tie(lefttime, goodsstate, achieve, times) = message.read<"hcic">();
	}
	/// Nothing else can be carried.
	bool isKnown() const { return isGold() || (goodsID >= 1005 && goodsID <= 1010); }
	bool isGold() const { return goodsID == 1000; }
	std::string picture() const;
	std::string cargo() const;

	engine::Key owner;
	std::string name;
	int goodslevel = 1, goodsID = 0, lefttime = 0;
	int goodsstate = Open;
	/// What is on board.
	int achieve = 0;
	/// How often it can still be robbed.
	int times = 0;
};

/// Something that happened to the player's ships.
struct RecordVo {
	void read(engine::MessageReader& message) { std::tie(time, type, content) = message.read<"ics">(); }
	int64_t time = 0;
	int type = 0;
	std::string content;
};

/// A friend whose ship is being robbed.
struct RescueVo {
	void read(engine::MessageReader& message) { std::tie(time, friendKey, name, lefttime) = message.read<"iksh">(); }
	int64_t time = 0;
	engine::Key friendKey;
	std::string name;
	TimeLeft lefttime;
};

/// The voyages that the server makes for the player.
struct Trusteeship {
	void read(engine::MessageReader& message) { std::tie(kind, grade, times) = message.read<"ccc">(); }
	int kind = GoldShip, grade = 1, times = 0;
};

/// How strong a ship's owner is.
struct OwnerVo {
	void read(engine::MessageReader& message) {
		std::tie(level, power) = message.read<"hi">();
		level = std::abs(level);
	}
	int level = 0, power = 0;
};

/// The picture of a ship.
std::string shipPicture(int kind, int grade);

} // namespace mirevale::treasureShips
