#include "engine/base/Clock.h"

#include <chrono>

namespace engine {

double Clock::now() const {
	if (source) return source();
	return std::chrono::duration<double>(std::chrono::system_clock::now().time_since_epoch()).count();
}

} // namespace engine
