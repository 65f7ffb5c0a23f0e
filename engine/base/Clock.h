#pragma once

#include <cstdint>
#include <functional>

namespace engine {

/// The calendar time. Reached as the<Clock>(); a test puts its own source in place of the system's.
class Clock {
public:
	/// Seconds with a fraction since 1970-01-01 UTC.
	double now() const;
	/// The same in whole seconds, as servers and platforms want it.
	int64_t seconds() const { return static_cast<int64_t>(now()); }
	/// Takes the time from the given function; without one, from the system again.
	void setSource(std::function<double()> newSource) { source = std::move(newSource); }

private:
	std::function<double()> source;
};

} // namespace engine
