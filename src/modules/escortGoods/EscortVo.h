#pragma once

#include "engine/net/MessageReader.h"

#include <array>
#include <optional>
#include <string>
#include <vector>

namespace mirevale::escortGoods {

/// What a ship carries.
enum ShipKind { GoldShip = 1, EnergyShip = 2 };
inline constexpr int grades = 3;

/// How things stand for the player at sea.
struct EscortVo {
	struct Cargo {
		int goods = 0, amount = 0;
	};

	void read(engine::MessageReader& message);
	/// What a ship of this kind and grade brings.
	Cargo cargo(int kind, int grade) const;

	/// Voyages and robberies that are left today.
	int escortTimes = 0, grabTimes = 0;
	/// Whether one of the player's ships is on its way, and for how many seconds.
	bool sails = false;
	int lefttime = 0;
	/// What a voyage of each grade costs in diamonds; 0 is free.
	std::array<int, grades> costs{};
	/// Of the gold ship's grades and then of the energy ship's.
	std::vector<Cargo> cargoes;
	bool trusted = false;
	/// What one use of each card costs, in the order of the card pop-up.
	std::array<int, 4> cardPrices{};
	/// Seconds for which the cards still work.
	int sunshine = 0, doubled = 0, protection = 0;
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
	int lefttime = 0;
};

/// The picture of a ship.
std::string shipPicture(int kind, int grade);

} // namespace mirevale::escortGoods
