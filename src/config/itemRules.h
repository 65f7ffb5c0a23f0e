#pragma once

#include "config/Goods.h"

#include <fmt/args.h>
#include <nlohmann/json.hpp>

/// The items that follow a rule of the item table's data file instead of being written down one by one.
namespace mirevale::Config {

using Items = Rows<GoodsRow>;
using Rules = nlohmann::json;

/// A piece of equipment for each quality, slot and tier of levels.
void addEquipment(Items& items, const Rules& rules);
/// What the role itself wears, in sets; each piece has stages.
void addFashion(Items& items, const Rules& rules);
/// Rune stones: families of one attribute, each with all levels.
void addRunes(Items& items, const Rules& rules);
/// The inscriptions that teach the skills.
void addInscriptions(Items& items, const Rules& rules);
/// Pets as items, and the costumes in which the role looks like one.
void addPets(Items& items, const Rules& rules);
/// Guardians as items, and the chips that they are made of.
void addGuardians(Items& items, const Rules& rules);
/// Gifts. Most have no description: what they hold depends on who opens them.
void addGifts(Items& items);

/// Fills the named places of a text from the data file.
template <class... Args>
std::string fill(const Rules& text, const Args&... args) {
	return fmt::format(fmt::runtime(text.get_ref<const std::string&>()), args...);
}

/// The value of a + b x + c x², given as [a, b, c].
inline double curve(const Rules& factors, double x) {
	return factors.at(0).get<double>() + x * (factors.at(1).get<double>() + x * factors.at(2).get<double>());
}

} // namespace mirevale::Config
