#pragma once

#include <cstdint>
#include <functional>

namespace engine {

/// The calendar time, and a steady one for durations. Reached as the<Clock>(); a test puts its own source in place of
/// the system's.
class Clock {
public:
	/// Seconds with a fraction since 1970-01-01 UTC. The player and the system may set it forward and back.
	double now() const;
	/// The same in whole seconds, as servers and platforms want it.
	int64_t seconds() const { return static_cast<int64_t>(now()); }
	/// Seconds with a fraction since some moment before the start. Nobody sets it, and it goes on while the device
	/// sleeps.
	double steady() const;

	/// Takes both times from the given function, or the steady one from a second function; without any, from the system
	/// again.
	void setSource(std::function<double()> newCalendar, std::function<double()> newSteady = nullptr) {
		steadySource = newSteady ? std::move(newSteady) : newCalendar;
		calendar = std::move(newCalendar);
	}

private:
	std::function<double()> calendar, steadySource;
};

} // namespace engine
