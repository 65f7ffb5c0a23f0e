/*
 * Names the text table that the milestone view and its controller share.
 */
#pragma once

#include "language/TextTable.h"

namespace mirevale::sanxiao {

inline constexpr TextTable SanXiaoWords{"SanXiaoWords"};

} // namespace mirevale::sanxiao
