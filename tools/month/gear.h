#pragma once

#include "config/Goods.h"
#include "localserver/items/bag/Bag.h"
#include "tools/month/Gamer.h"

namespace month {

/// What the player carries, apart from what is worn.
std::vector<localserver::Item> bagOf(Gamer& gamer);
inline const mirevale::Config::GoodsRow& rowOf(const localserver::Item& item) {
	return mirevale::Config::Goods[item.type];
}

/// Gives each pet the best pieces of the bag.
void equip(Gamer& gamer);
/// Smelts what nobody wears, and has the forge make new pieces of it; later it makes god equipment.
void smelt(Gamer& gamer);
/// Strengthens the least worked piece first, as far as stones last, and leaves coins for other things.
void strengthen(Gamer& gamer);
/// Has the pets wear the best rune stones, and feeds the rest to the weakest of them.
void inlayRunes(Gamer& gamer);

} // namespace month
