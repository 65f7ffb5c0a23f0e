#pragma once

#include "modules/bag/GoodsRow.h"

namespace mirevale::bag {

/// Has what lies in a row of cells fly into the bag on the lower bar.
void flyToBag(const GoodsRow& row);

} // namespace mirevale::bag
