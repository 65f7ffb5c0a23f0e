#pragma once

#include "modules/pets/pet/PetEvolve.h"
#include "pieces/GoodsRow.h"

namespace mirevale::pet {

/// What a change of a pet takes, for the row of cells that shows it.
inline std::vector<GoodsRow::Need> needsOf(const std::vector<Need>& needs) {
	std::vector<GoodsRow::Need> all;
	for (const Need& need : needs) all.push_back({need.type_id, need.owned(), need.num});
	return all;
}

} // namespace mirevale::pet
