#pragma once

#include <random>

namespace engine {

/// The program's one source of chance, reached as the<Random>(). The same seed gives the same course.
class Random {
public:
	Random()
	    : generator(std::random_device{}()) {}

	void seed(uint64_t value) { generator.seed(value); }
	/// A whole number from low to high, both included.
	int between(int low, int high) {
		return high <= low ? low : low + static_cast<int>(generator() % (static_cast<uint64_t>(high - low) + 1));
	}
	/// A number from low up to high.
	float between(float low, float high) { return low + (high - low) * unit(); }
	/// A number from 0 up to 1.
	float unit() { return static_cast<float>(generator() >> 40) / static_cast<float>(1u << 24); }

private:
	std::mt19937_64 generator;
};

} // namespace engine
