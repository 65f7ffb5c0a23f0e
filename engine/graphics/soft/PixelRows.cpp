#include "engine/graphics/soft/PixelRows.h"

#include <algorithm>
#include <cstring>

// Four pixels are worked on at once. The compiler turns these types into the instructions of the machine.

namespace engine::pixels {

namespace {

using Bytes = uint8_t __attribute__((vector_size(16)));
using Words = uint16_t __attribute__((vector_size(32)));
using HalfBytes = uint8_t __attribute__((vector_size(8)));
using HalfWords = uint16_t __attribute__((vector_size(16)));

constexpr int atOnce = 4;

/// Divides products of two bytes by 255.
inline void divide(Words& products) {
	products += 128;
	products = (products + (products >> 8)) >> 8;
}

inline uint8_t product(int one, int other) { return static_cast<uint8_t>((one * other + 127) / 255); }

/// Calls a function with each four pixels of two rows; the last ones are worked on in copies.
template <class Work>
inline void byFours(uint32_t* below, const uint32_t* above, int count, Work work) {
	int i = 0;
	for (; i + atOnce <= count; i += atOnce) work(below + i, above + i);
	if (i == count) return;
	uint32_t lastBelow[atOnce] = {}, lastAbove[atOnce] = {};
	const auto rest = static_cast<size_t>(count - i) * sizeof(uint32_t);
	std::memcpy(lastBelow, below + i, rest);
	std::memcpy(lastAbove, above + i, rest);
	work(lastBelow, lastAbove);
	std::memcpy(below + i, lastBelow, rest);
}

inline void load(Words& words, const uint32_t* four) {
	Bytes bytes;
	std::memcpy(&bytes, four, sizeof(bytes));
	words = __builtin_convertvector(bytes, Words);
}

inline void store(uint32_t* four, const Words& words) {
	const Bytes bytes = __builtin_convertvector(words, Bytes);
	std::memcpy(four, &bytes, sizeof(bytes));
}

/// What lies below, darkened by the opacity above, and then the light above.
inline void layOver(uint32_t* below, const Words& above) {
	Words under;
	load(under, below);
	const Words opacity = __builtin_shufflevector(above, above, 3, 3, 3, 3, 7, 7, 7, 7, 11, 11, 11, 11, 15, 15, 15, 15);
	under *= 255 - opacity;
	divide(under);
	store(below, under + above);
}

inline void addLight(uint32_t* below, const Words& above) {
	Words sum;
	load(sum, below);
	sum += above;
	const Words most = Words{} + 255;
	store(below, sum > most ? most : sum);
}

inline bool isClear(const uint32_t* four) {
	uint64_t two[2];
	std::memcpy(two, four, sizeof(two));
	return (two[0] | two[1]) == 0;
}

} // namespace

Tint::Tint(Color color, bool isAdditive)
    : factors{product(color.b, color.a), product(color.g, color.a), product(color.r, color.a), color.a}
    , plain(color == Color{})
    , additive(isAdditive) {}

void mix(uint32_t* below, const uint32_t* above, int count, const Tint& tint) {
	Words factors;
	for (int i = 0; i < 4 * atOnce; ++i) factors[i] = tint.factors[i % 4];
	auto tinted = [&factors](const uint32_t* four, Words& colors) {
		load(colors, four);
		colors *= factors;
		divide(colors);
	};
	if (tint.additive) {
		byFours(below, above, count, [&](uint32_t* to, const uint32_t* from) {
			if (isClear(from)) return;
			Words colors;
			tinted(from, colors);
			addLight(to, colors);
		});
	} else if (tint.plain) {
		byFours(below, above, count, [](uint32_t* to, const uint32_t* from) {
			if (isClear(from)) return;
			Words colors;
			load(colors, from);
			layOver(to, colors);
		});
	} else {
		byFours(below, above, count, [&](uint32_t* to, const uint32_t* from) {
			if (isClear(from)) return;
			Words colors;
			tinted(from, colors);
			layOver(to, colors);
		});
	}
}

void mix(uint32_t* below, uint32_t above, int count, bool additive) {
	if (!additive && above >> 24 == 255) {
		std::fill_n(below, count, above);
		return;
	}
	const uint32_t four[atOnce] = {above, above, above, above};
	Words colors;
	load(colors, four);
	auto work = [&](uint32_t* to, const uint32_t*) { additive ? addLight(to, colors) : layOver(to, colors); };
	byFours(below, below, count, work);
}

void sample(uint32_t* row, int count, const uint32_t* texture, ptrdiff_t stride, Place place, Place step, Place first,
            Place last) {
	for (int i = 0; i < count; ++i, place.x += step.x, place.y += step.y) {
		const int32_t x = std::max(first.x, std::min(last.x, place.x)),
		              y = std::max(first.y, std::min(last.y, place.y));
		const uint32_t* from = texture + (y >> 16) * stride + (x >> 16);
		HalfBytes bytes;
		std::memcpy(&bytes, from, sizeof(bytes));
		const HalfWords above = __builtin_convertvector(bytes, HalfWords);
		std::memcpy(&bytes, from + stride, sizeof(bytes));
		const HalfWords below = __builtin_convertvector(bytes, HalfWords);
		// Each step goes a share of the way from one colour to the other. What overflows on the way comes back.
		const auto right = static_cast<uint16_t>(x >> 8 & 255), down = static_cast<uint16_t>(y >> 8 & 255);
		const HalfWords both = ((above << 8) + (below - above) * down) >> 8;
		const HalfWords other = __builtin_shufflevector(both, both, 4, 5, 6, 7, 4, 5, 6, 7);
		const HalfWords mixed = ((both << 8) + (other - both) * right) >> 8;
		const HalfBytes color = __builtin_convertvector(mixed, HalfBytes);
		std::memcpy(row + i, &color, sizeof(*row));
	}
}

} // namespace engine::pixels
