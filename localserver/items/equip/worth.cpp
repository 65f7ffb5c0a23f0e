#include "localserver/items/equip/worth.h"

#include "config/Equipment.h"
#include "localserver/attributes.h"
#include "localserver/battle/fight/Fighter.h"
#include "player/GoodsUtils.h"

namespace localserver {

Config::GoodsAttributes worthOf(const Item& item) {
	Config::GoodsAttributes worth = Config::Goods[item.type];
	const auto* refined = Config::Sacred.find(item.gear.refine);
	int number = 0;
	for (const auto& property : mirevale::GoodsUtils::baseProperties) {
		int& value = worth.*property.value;
		value = item.gear.strengthened(value) + (refined ? value * refined->addition / 100 : 0);
		++number;
		for (const auto& line : item.gear.wash)
			if (line.property == number) value += line.value;
		for (int stone : item.gear.sockets)
			if (stone != 0) value += Config::Goods[stone].*property.value;
	}
	return worth;
}

int scoreOf(const Item& item) {
	int tenths = 1000;
	for (const auto& line : item.gear.god) tenths += item.gear.godValue(line);
	return percent(int64_t{powerOf(worthOf(item))} * tenths / 10, 1);
}

} // namespace localserver
