#pragma once

#include "localserver/Game.h"

#include <span>

namespace localserver {

/// Something that a stall may sell, and what it costs there.
struct Ware {
	int type = 0, num = 1, price = 0;
};

/// What a shop with changing offers sells to one player: some of its wares, drawn by chance, each of them once. Lies in
/// the state of whose shop it is.
struct Stall {
	struct Offer {
		/// Names the offer in messages, from 1.
		int slot = 0;
		Ware ware;

		void fields(auto&& field) {
			field("slot", slot);
			field("type", ware.type);
			field("num", ware.num);
			field("price", ware.price);
		}
	};

	/// There are other offers every day.
	void open(Game& game, std::span<const Ware> wares, int count) {
		if (day != game.today()) restock(game, wares, count);
	}
	/// Draws so many other offers.
	void restock(Game& game, std::span<const Ware> wares, int count);
	/// What is sold under a number; nothing when it isn't there any more.
	std::optional<Ware> find(int slot) const;
	/// It was sold.
	void remove(int slot) {
		std::erase_if(offers, [&](const Offer& offer) { return offer.slot == slot; });
	}

	int day = 0;
	std::vector<Offer> offers;
	FIELDS(day, offers);
};

} // namespace localserver
