#pragma once

#include "modules/bag/GoodsRow.h"
#include "modules/pet/PetEvolve.h"

namespace mirevale::pet {

/// What a change of a pet takes, for the row of cells that shows it.
inline std::vector<bag::GoodsRow::Need> needsOf(const std::vector<Need>& needs) {
	std::vector<bag::GoodsRow::Need> all;
	for (const Need& each : needs) all.push_back({each.type_id, each.own, each.num});
	return all;
}

} // namespace mirevale::pet
