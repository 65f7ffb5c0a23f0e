#pragma once

#include "pieces/GoodsRow.h"

namespace mirevale {

/// Has what lies in a row of cells fly into the bag on the lower bar.
void flyToBag(const GoodsRow& row);
/// The same with any cells.
void flyToBag(const std::vector<Ref<GoodsItem>>& cells);

} // namespace mirevale
