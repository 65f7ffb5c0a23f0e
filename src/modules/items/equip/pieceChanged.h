#pragma once

#include "player/GoodsVo.h"

namespace mirevale::equip {

/// Something was done to a piece: whoever shows it knows at once what it is now, and so does the pet that wears it.
void pieceChanged(const GoodsVo& piece);

} // namespace mirevale::equip
