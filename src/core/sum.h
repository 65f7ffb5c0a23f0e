#pragma once

#include <climits>

namespace mirevale {

/// The sum of two numbers of which one comes from a message. What an int can't hold becomes the largest or the
/// smallest.
constexpr int sum(int one, int other) {
	int result = 0;
	if (!__builtin_add_overflow(one, other, &result)) return result;
	return one > 0 ? INT_MAX : INT_MIN;
}

} // namespace mirevale
