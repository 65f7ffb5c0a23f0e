#pragma once

#include <algorithm>
#include <cstdint>

namespace localserver {

/// How many of so many things are of use to somebody who lacks some experience, when each gives so much. Whoever eats
/// takes no more.
inline int usefulOf(int count, int64_t each, int64_t missing) {
	each = std::max<int64_t>(1, each);
	return static_cast<int>(std::clamp<int64_t>((missing + each - 1) / each, 0, count));
}

} // namespace localserver
