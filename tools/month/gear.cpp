/*
 * Looks after what pets wear: equipment, its strengthening, and runes. Each routine chooses by the
 * role's state, sends a request and looks at the state again, since a request may change both the
 * bag and what is worn. `equip` is meant to run before `smelt`, which gives away all ordinary
 * equipment still in the bag, and can run again afterwards for the forge's new pieces.
 */
#include "tools/month/gear.h"

#include "config/Equipment.h"
#include "localserver/items/equip/worth.h"
#include "localserver/items/furnace/Furnace.h"
#include "localserver/pets/pet/Pets.h"
#include "localserver/pets/pet/runes.h"
#include "pieces/EquipFireUtils.h"
#include "player/petGates.h"

namespace month {

namespace Config = mirevale::Config;
using engine::MessageWriter;
using localserver::countOf;
using localserver::Item;
using localserver::Pet;
using localserver::Place;

namespace {

bool isEquipment(const Item& item) { return rowOf(item).type == 1 && !rowOf(item).fashion; }
int valueOf(const Item& item) { return localserver::powerOf(localserver::worthOf(item)); }

/// Passes the god properties of pieces in the bag on to what is worn, and forges such pieces as long as prestige lasts.
void blessEquipment(Gamer& gamer) {
	gamer.doing = "god equipment";
	// Copies, because the requests below may change the items in the state.
	std::vector<Item> plain;
	for (const Item& item : gamer.role().state<localserver::BagState>().items)
		if (item.place == Place::OnPet && item.gear.god.empty()) plain.push_back(item);
	const int tier = mirevale::EquipFireUtils::sortBuildGodEquipLv(gamer.role().level);
	for (const Item& worn : plain) {
		const int slot = rowOf(worn).subtype;
		auto fits = [&](const Item& item) { return !item.gear.god.empty() && rowOf(item).subtype == slot; };
		// Forges only while the bag has no god piece for this slot. The bag is read again for each
		// candidate, so one success keeps the others from being made. The request stands last in
		// the condition and is sent only if all the rest holds; a refusal ends the whole blessing.
		for (const auto& piece : Config::GodGoods[tier].pieces)
			if (piece.god_type == 1 && Config::Goods[piece.type_id].subtype == slot &&
			    std::ranges::none_of(bagOf(gamer), fits) && !gamer.does<"ic">(16013, piece.type_id, piece.god_type))
				return gamer.lack("prestige for god equipment");
		// Read after the forging, so that a new piece is found. The copy has to outlive `blessed`,
		// which points into it.
		const auto bag = bagOf(gamer);
		const auto blessed = std::ranges::find_if(bag, fits);
		if (blessed == bag.end()) continue;
		MessageWriter request(16014);
		// The order of the keys counts: first the piece that gives, then the one that receives.
		request.write<"k">(blessed->key);
		request.write<"k">(worn.key);
		gamer.does(request);
	}
}

} // namespace

// Returns copies, so callers can send requests while they go through the list; what a request adds
// shows only in a new call.
std::vector<Item> bagOf(Gamer& gamer) {
	std::vector<Item> items;
	for (const auto& item : gamer.role().state<localserver::BagState>().items)
		if (item.place == Place::Bag) items.push_back(item);
	return items;
}

void equip(Gamer& gamer) {
	gamer.doing = "equipment";
	// The bag is read anew for each position, so a piece that one pet has put on isn't offered to
	// the next. Lower positions choose first.
	for (int position = 1; position <= 6; ++position) {
		if (!gamer.role().state<localserver::PetState>().at(position)) continue;
		// The value worn in each slot. A slot with nothing in it reads as 0.
		std::map<int, int> worn;
		for (const auto& item : gamer.role().state<localserver::BagState>().items)
			if (item.place == Place::OnPet && item.pet == position) worn[rowOf(item).subtype] = valueOf(item);
		std::map<int, std::pair<int, engine::Key>> better;
		for (const Item& item : bagOf(gamer)) {
			constexpr int ahead = 20;
			if (!isEquipment(item) || rowOf(item).lv > gamer.role().level + ahead) continue;
			auto& best = better[rowOf(item).subtype];
			// Must beat both the best so far and what is worn: with 300 worn and 280, 350 and 340
			// in the bag, 350 is taken.
			if (valueOf(item) > std::max(best.first, worn[rowOf(item).subtype])) best = {valueOf(item), item.key};
		}
		// Looking up a slot above made an entry even when nothing was better; those have no key
		// and must not be sent.
		std::erase_if(better, [](const auto& each) { return !each.second.second; });
		MessageWriter request(50003);
		request.write<"c">(position).list(better, [&](const auto& each) { request.write<"k">(each.second.second); });
		if (!better.empty()) gamer.does(request);
	}
}

void smelt(Gamer& gamer) {
	gamer.doing = "smelting";
	MessageWriter request(16002);
	std::vector<Item> old;
	// God pieces are kept, because `blessEquipment` needs them to pass their properties on.
	for (const Item& item : bagOf(gamer))
		if (isEquipment(item) && item.gear.god.empty()) old.push_back(item);
	request.list(old, [&](const Item& item) { request.write<"k">(item.key); });
	if (!old.empty()) gamer.does(request);
	constexpr int firstOfGods = 60, pointsForGods = 20'000;
	const bool strong = gamer.role().level >= firstOfGods;
	if (strong) blessEquipment(gamer);
	// Set again, since `blessEquipment` put its own name there.
	gamer.doing = "smelting";
	// Each round asks for the offer, tries 16011 and, while the first byte is above 0, sends 16012
	// and goes on. With 2, 1 and 0 in that byte there are three tries of 16011 and two of 16012.
	// From level 60 on it stops below 20,000 points.
	for (bool free = true; free;) {
		if (strong && gamer.role().state<localserver::FurnaceState>().points < pointsForGods) break;
		const std::string offer = gamer.ask(MessageWriter(16010));
		free = offer[0] > 0;
		if (!gamer.does(16011) && !free) break;
		if (free) gamer.does(16012);
	}
}

void strengthen(Gamer& gamer) {
	gamer.doing = "strengthening";
	constexpr int stone = 61001, refineStone = 61004;
	for (int tries = 0; tries < 300; ++tries) {
		// Sought anew for every try, since the last one may have changed which piece is least
		// worked. The pointer leads into the state and mustn't be kept beyond the request.
		const Item* least = nullptr;
		for (const auto& item : gamer.role().state<localserver::BagState>().items)
			if (item.place == Place::OnPet && (!least || item.gear.strength < least->gear.strength)) least = &item;
		if (!least) return;
		// Ten times the cost assumed for a step, so a reserve stays. At strength 7 and item level
		// 40 it is 10 * (500 * 8 + 20 * 40) = 48,000. Having less ends the function, refining
		// included.
		const int64_t share = 10 * (500 * (least->gear.strength + 1) + 20 * rowOf(*least).lv);
		if (gamer.role().coins < share) return gamer.lack("coins for strengthening");
		// One stone more for every four levels of strength: 2 at strength 7, 3 at strength 8.
		// Missing stones end only this loop, as refining uses others.
		if (countOf(gamer.role(), stone) < 1 + least->gear.strength / 4) {
			gamer.lack("strengthening stones");
			break;
		}
		// The result stands in the first byte.
		gamer.does<"i">(16020, least->key.id);
	}
	// The same principle for refining, but only pieces from `refiningLevel` on are considered.
	for (int tries = 0; tries < 30 && countOf(gamer.role(), refineStone) >= 2; ++tries) {
		const Item* least = nullptr;
		for (const auto& item : gamer.role().state<localserver::BagState>().items)
			if (item.place == Place::OnPet && rowOf(item).lv >= mirevale::Config::refiningLevel &&
			    (!least || item.gear.refine < least->gear.refine))
				least = &item;
		if (!least || !gamer.does<"i">(16082, least->key.id)) break;
	}
}

void inlayRunes(Gamer& gamer) {
	gamer.doing = "runes";
	for (int position = 1; position <= 6; ++position)
		for (int place = 1; place <= 6; ++place) {
			// Looked up for each place, because the request for the place before may have changed
			// the pet's runes.
			const Pet* pet = gamer.role().state<localserver::PetState>().at(position);
			if (!pet || gamer.role().level < mirevale::runeGate(place)) continue;
			const bool taken = pet->runes.contains(place);
			const int now = taken ? pet->runes.at(place) : 0;
			const Item* best = nullptr;
			// Must live as long as `best`, which points into it.
			std::vector<Item> items = bagOf(gamer);
			for (const Item& item : items) {
				if (!localserver::isRune(item.type)) continue;
				// A pet isn't given two runes of one subtype. Its own place is left out, so a rune
				// may be replaced by a stronger one of the same subtype.
				const bool isDouble = std::ranges::any_of(pet->runes, [&](const auto& other) {
					return other.first != place && Config::Goods[other.second].subtype == rowOf(item).subtype;
				});
				auto power = [](int type) { return localserver::powerOf(Config::Goods[type]); };
				// An empty place counts as -1, so any rune will do there. A taken one must be
				// beaten: with 120 worn, another 120 changes nothing.
				if (!isDouble && power(item.type) > (best ? power(best->type) : taken ? power(now) : -1)) best = &item;
			}
			if (!best) continue;
			MessageWriter request(52001);
			request.write<"k">(pet->key);
			request.write<"h">(1).write<"c">(place);
			request.write<"k">(best->key);
			gamer.does(request);
		}
	// What is left over feeds the weakest stone that is worn.
	for (int tries = 0; tries < 6; ++tries) {
		std::vector<Item> food;
		for (const Item& item : bagOf(gamer))
			if (localserver::isRune(item.type)) food.push_back(item);
		// 0 means that no worn stone has been found yet. The weakest goes by level, and the search
		// is repeated on each try, as feeding may have raised the last one.
		int weakest = 0, where[2] = {};
		for (const Pet& pet : gamer.role().state<localserver::PetState>().pets)
			if (pet.position != 0)
				for (auto [place, stone] : pet.runes)
					if (weakest == 0 || Config::Goods[stone].lv < Config::Goods[weakest].lv)
						weakest = stone, where[0] = pet.position, where[1] = place;
		if (food.empty() || weakest == 0) return;
		// Only part is fed at once, so that later tries can turn to another stone: 12 stacks give
		// 3, and 5 give 1. The list must not be empty here, or this would add a blank item.
		food.resize(1 + food.size() / 6);
		MessageWriter request(52004);
		request.write<"i">(weakest).list(food, [&](const Item& item) {
			request.write<"k">(item.key);
			request.write<"i">(item.num);
		});
		request.write<"icc">(0, where[0], where[1]);
		gamer.does(request);
	}
}

} // namespace month
