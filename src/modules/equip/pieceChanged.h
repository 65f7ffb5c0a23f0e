#pragma once

#include "modules/bag/GoodsVo.h"

namespace mirevale::equip {

/// Something was done to a piece: whoever shows it knows at once what it is now, and so does the pet that wears it.
void pieceChanged(const bag::GoodsVo& piece);

} // namespace mirevale::equip
