#pragma once

#include "config/Goods.h"

namespace localserver {

/// An attribute of items, pets and roles, and what one of it adds to the power.
struct AttributeKind {
	int mirevale::Config::GoodsAttributes::*value;
	double power;
};

/// In the order of their numbers in messages, which count from 1.
inline constexpr AttributeKind attributeKinds[] = {
    {&mirevale::Config::GoodsAttributes::forza, 0},    {&mirevale::Config::GoodsAttributes::wit, 0},
    {&mirevale::Config::GoodsAttributes::agile, 0},    {&mirevale::Config::GoodsAttributes::thew, 0},
    {&mirevale::Config::GoodsAttributes::hp_lim, 0.5}, {&mirevale::Config::GoodsAttributes::mp_lim, 0},
    {&mirevale::Config::GoodsAttributes::att, 4.2},    {&mirevale::Config::GoodsAttributes::def, 1.8},
    {&mirevale::Config::GoodsAttributes::hit, 1.5},    {&mirevale::Config::GoodsAttributes::dodge, 0.75},
    {&mirevale::Config::GoodsAttributes::crit, 1.5},   {&mirevale::Config::GoodsAttributes::ten, 0.75},
    {&mirevale::Config::GoodsAttributes::def_p, 0.75}, {&mirevale::Config::GoodsAttributes::def_m, 0.75},
    {&mirevale::Config::GoodsAttributes::speed, 1.75},
};

/// The power that clients show for something with these attributes.
int powerOf(const mirevale::Config::GoodsAttributes& attributes);

} // namespace localserver
