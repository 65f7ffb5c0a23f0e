#pragma once

#include "language/TextTable.h"

namespace mirevale::redPacket {

inline constexpr TextTable redPacket_lang{"redPacket_lang"};

} // namespace mirevale::redPacket
