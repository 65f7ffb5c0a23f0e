#include "engine/base/Clock.h"

#include <chrono>
#include <ctime>

namespace engine {

double Clock::now() const {
	if (calendar) return calendar();
	return std::chrono::duration<double>(std::chrono::system_clock::now().time_since_epoch()).count();
}

double Clock::steady() const {
	if (steadySource) return steadySource();
#ifdef CLOCK_BOOTTIME
	// The standard's steady clock stands still here while the device sleeps.
	timespec time{};
	if (::clock_gettime(CLOCK_BOOTTIME, &time) == 0)
		return static_cast<double>(time.tv_sec) + static_cast<double>(time.tv_nsec) * 1e-9;
#endif
	return std::chrono::duration<double>(std::chrono::steady_clock::now().time_since_epoch()).count();
}

} // namespace engine
