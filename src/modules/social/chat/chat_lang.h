#pragma once

#include "language/TextTable.h"

namespace mirevale::chat {

inline constexpr TextTable chat_lang{"chat_lang"};

} // namespace mirevale::chat
