/*
 * Works out what a piece of equipment gives and turns that into one score. worthOf builds the
 * property values from the configured row and what was done to the piece, and scoreOf reduces them
 * to a number through powerOf. With an owner at hand, scoreOf also puts the god properties on a
 * model of the wearer and adds the power gained by that. Nothing here changes the item or its
 * owner.
 */
#include "localserver/items/equip/worth.h"

#include "config/Equipment.h"
#include "localserver/attributes.h"
#include "localserver/battle/fight/Fighter.h"
#include "localserver/pets/pet/Pets.h"
#include "player/GoodsUtils.h"

namespace localserver {

Config::GoodsAttributes worthOf(const Item& item) {
	Config::GoodsAttributes worth = Config::Goods[item.type];
	// The order matters: the refining percentage works on the strengthened value and leaves out
	// what washing and stones add. A strengthened 250 with an addition of 15 becomes 250 + 37 =
	// 287, as the division drops the fraction.
	const auto* refined = Config::Sacred.find(item.gear.refine);
	int number = 0;
	for (const auto& property : mirevale::GoodsUtils::baseProperties) {
		int& value = worth.*property.value;
		value = item.gear.strengthened(value);
		if (refined) value += value * refined->addition / 100;
		// Wash lines name a property by its place in baseProperties, counted from 1, so the count
		// must rise before they are compared.
		++number;
		for (const auto& line : item.gear.wash)
			if (line.property == number) value += line.value;
		for (int stone : item.gear.sockets)
			if (stone != 0) value += Config::Goods[stone].*property.value;
	}
	return worth;
}

namespace {

/// The god properties that a pet has through a piece, in tenths of a per cent. Without a strengthened one those of the
/// others fall asleep.
std::map<int, int> blessingsOf(const Item& item, const Player& owner) {
	std::map<int, int> tenths;
	for (const auto& line : item.gear.god) tenths[line.property] += item.gear.godValue(line);
	if (item.place == Place::OnPet && wholeStrength(owner, item.pet) >= Gear::awakening)
		for (const auto& worn : owner.state<BagState>().items)
			if (worn.place == Place::OnPet && worn.pet == item.pet)
				for (const auto& line : worn.gear.god) tenths[line.property] += worn.gear.awakened(line);
	return tenths;
}

// Null when no pet fights, or when the piece's pet isn't among those that do.
const Pet* wearerOf(const Item& item, const Player& owner) {
	const auto team = fightingPets(owner);
	auto found = item.place == Place::OnPet
	                 ? std::ranges::find(team, item.pet, &Pet::position)
	                 : std::ranges::min_element(team, {}, [&](const Pet* pet) { return powerOf(owner, *pet); });
	return found == team.end() ? nullptr : *found;
}

} // namespace

int scoreOf(const Item& item, const Player* owner) {
	const int plain = powerOf(worthOf(item));
	const auto blessings = owner ? blessingsOf(item, *owner) : std::map<int, int>();
	const Pet* pet = blessings.empty() ? nullptr : wearerOf(item, *owner);
	if (!pet) return plain;
	// Percents that strengthen whatever the pet wears don't count: they do so with every piece.
	Fighter wearer = Fighter::pet(pet->type, pet->level, pet->star, pet->evolution);
	const PetParts parts = partsOf(*owner, *pet);
	for (const auto* part :
	     {&parts.equipment, &parts.contract, &parts.badges, &parts.runes, &parts.trainer, &parts.place})
		add(wearer.attributes, *part);
	// Measured after all parts are added, so that the difference below holds nothing but the
	// effect of the blessings.
	const int before = powerOf(wearer.attributes);
	for (auto [property, tenths] : blessings) wearer.bless(property, tenths);
	return plain + powerOf(wearer.attributes) - before;
}

} // namespace localserver
