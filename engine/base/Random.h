#pragma once

#include <iterator>
#include <random>
#include <utility>

namespace engine {

/// The program's one source of chance, reached as the<Random>(). The same seed gives the same course.
class Random {
public:
	Random()
	    : generator(std::random_device{}()) {}

	explicit Random(uint64_t seed)
	    : generator(seed) {}

	void seed(uint64_t value) { generator.seed(value); }
	/// A whole number from low to high, both included.
	int between(int low, int high) {
		return high <= low ? low : low + static_cast<int>(generator() % (static_cast<uint64_t>(high - low) + 1));
	}
	/// A number from low up to high.
	float between(float low, float high) { return low + (high - low) * unit(); }
	/// A number from 0 up to 1.
	float unit() { return static_cast<float>(generator() >> 40) / static_cast<float>(1u << 24); }
	/// One of some things, of which there is at least one.
	auto& pick(auto& things) { return *any(things); }
	/// Takes one of some things out of their list, which isn't empty.
	auto draw(auto& things) {
		auto drawn = any(things);
		auto thing = std::move(*drawn);
		things.erase(drawn);
		return thing;
	}
	void shuffle(auto& things) {
		for (int i = static_cast<int>(std::size(things)) - 1; i > 0; --i)
			std::swap(std::begin(things)[i], std::begin(things)[between(0, i)]);
	}

private:
	auto any(auto& things) {
		return std::next(std::begin(things), between(0, static_cast<int>(std::size(things)) - 1));
	}

	std::mt19937_64 generator;
};

} // namespace engine
