#include "localserver/battle/attributeKinds.h"

#include <algorithm>

namespace localserver {

int powerOf(const mirevale::Config::GoodsAttributes& attributes) {
	double power = 0;
	for (const auto& kind : attributeKinds) power += attributes.*kind.value * kind.power;
	return static_cast<int>(std::min(power, 2e9));
}

} // namespace localserver
