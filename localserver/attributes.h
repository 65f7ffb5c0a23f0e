#pragma once

#include "config/Goods.h"
#include "engine/net/MessageWriter.h"

namespace localserver {

/// An attribute by its number, by which lists and messages name it, from 1.
int& valueOf(mirevale::Config::GoodsAttributes& all, int number);
void add(mirevale::Config::GoodsAttributes& sum, const mirevale::Config::GoodsAttributes& more);
/// So many per cent of all attributes.
mirevale::Config::GoodsAttributes percentOf(mirevale::Config::GoodsAttributes all, int percent);
/// The same amount of every attribute.
mirevale::Config::GoodsAttributes everyAttribute(int amount);
/// The fight power that they bring.
int powerOf(const mirevale::Config::GoodsAttributes& all);
/// Writes the attributes that there are, or that the second ones have, as a counted list of numbers and amounts.
void writeAttributes(engine::MessageWriter& out, const mirevale::Config::GoodsAttributes& all,
                     const mirevale::Config::GoodsAttributes& also = {});

} // namespace localserver
