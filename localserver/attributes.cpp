#include "localserver/attributes.h"

#include "localserver/battle/fight/Fighter.h"
#include "player/GoodsUtils.h"

namespace localserver {

using Config::GoodsAttributes;
using mirevale::GoodsUtils::baseProperties;

int& valueOf(GoodsAttributes& all, int number) { return all.*baseProperties.at(static_cast<size_t>(number - 1)).value; }

void add(GoodsAttributes& sum, const GoodsAttributes& more) {
	for (const auto& kind : baseProperties) sum.*kind.value += more.*kind.value;
}

GoodsAttributes percentOf(GoodsAttributes all, int percent) {
	for (const auto& kind : baseProperties) all.*kind.value = localserver::percent(all.*kind.value, percent);
	return all;
}

GoodsAttributes everyAttribute(int amount) {
	GoodsAttributes all;
	for (const auto& kind : baseProperties) all.*kind.value = amount;
	return all;
}

int powerOf(const GoodsAttributes& all) {
	double power = 0;
	for (const auto& kind : baseProperties) power += all.*kind.value * kind.power;
	return static_cast<int>(std::min(power, 2e9));
}

void writeAttributes(engine::MessageWriter& out, const GoodsAttributes& all, const GoodsAttributes& also) {
	std::vector<std::pair<int, int>> lines;
	int number = 0;
	for (const auto& kind : baseProperties)
		if (++number; all.*kind.value != 0 || also.*kind.value != 0) lines.push_back({number, all.*kind.value});
	out.list<"ci">(lines);
}

} // namespace localserver
