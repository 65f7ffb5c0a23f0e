#pragma once

#include "base/BaseController.h"
#include "modules/escortGoods/EscortVo.h"
#include "modules/fight/AskedReplay.h"

namespace mirevale::escortGoods {

inline constexpr TextTable EscortGoodsLang{"EscortGoodsLang"};

/// Leads the treasure ships: their voyages, who robs whom, and the cards that help.
class EscortGoodsController : public Controller<EscortGoodsController> {
public:
	EscortGoodsController();

	struct Trusteeship {
		int kind = GoldShip, grade = 1, times = 0;
	};
	struct Model {
		/// Nothing while it isn't known: before it came, and after something that changes it.
		std::optional<EscortVo> state;
		std::vector<ShipVo> other;
		std::vector<RecordVo> record;
		/// Only friends who can still be helped.
		std::vector<RescueVo> rescues;
		Trusteeship trust;
		/// Whether only ships that can be robbed now are shown, and none of friends.
		bool ifgrab = false, isfriendgoods = false;
	} model;

	void onEnter();

	void request62000() { AskGame(62000); }
	/// Has a ship set sail.
	void request62001(int kind, int grade);
	void request62002() { AskGame(62002); }
	/// Robs a ship, or saves a friend's.
	void request62003(const Key& owner, bool rescue);
	void request62004() { AskGame(62004); }
	void request62005() { AskGame(62005); }
	/// Asks how strong a ship's owner is.
	void request62006(const Key& owner);
	/// Hands the day's voyages to the server.
	void request62007(int kind, int grade);
	/// Uses a card of the card pop-up, from the bag or for diamonds.
	void useCard(int slot, bool fromBag);

private:
	void response62000();
	void response62001();
	void response62002();
	void response62003();
	void response62004();
	void response62005();
	void response62006();
	void response62007();
	void response62008();
	void response62009() { cardUsed(1); }
	void response62010() { cardUsed(2); }
	void response62011() { cardUsed(3); }
	/// Tells what a card has done, by the place of its text.
	void cardUsed(int text);
	/// What was known costs something else now.
	void changed();

	Pending<Key> askedOwner;
	fight::AskedReplay battle;
};

} // namespace mirevale::escortGoods
