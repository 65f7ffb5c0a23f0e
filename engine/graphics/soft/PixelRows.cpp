/*
 * Mixes and samples rows of pixels, with each channel widened to 16 bits so that products of two
 * bytes fit. Both mix() functions go through byFours(), which hands four pixels at a time to
 * layOver() or addLight(). sample() fills a row with colours from between a texture's pixels,
 * which a caller can then pass to mix(). No state is kept between calls.
 */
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

// Newer processors take all of them in one instruction. What these functions call has to become part of them.
#if defined(__x86_64__) && defined(__linux__)
#define FOR_EACH_PROCESSOR __attribute__((target_clones("arch=x86-64-v3", "default"), flatten))
#else
#define FOR_EACH_PROCESSOR
#endif

/// Divides products of two bytes by 255.
inline void divide(Words& products) {
	// Rounds to the nearest without a division, and stays within 16 bits: 255 * 255 = 65025
	// becomes 65153, then (65153 + 254) >> 8 = 255. So a factor of 255 leaves a channel exactly as
	// it was.
	products += 128;
	products = (products + (products >> 8)) >> 8;
}

inline uint8_t product(int one, int other) { return static_cast<uint8_t>((one * other + 127) / 255); }

/// Calls a function with each four pixels of two rows; the last ones are worked on in copies.
template <class Work>
inline void byFours(uint32_t* below, const uint32_t* above, int count, Work work) {
	// With a count of 10, two rounds work in place and the last two pixels go through the copies.
	// Working on them in place would read and write beyond the end of the row.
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
	// Spreads the opacity of each pixel, its fourth channel, over all four of its channels.
	const Words opacity = __builtin_shufflevector(above, above, 3, 3, 3, 3, 7, 7, 7, 7, 11, 11, 11, 11, 15, 15, 15, 15);
	under *= 255 - opacity;
	divide(under);
	// The sum fits a byte only because no colour above exceeds its opacity. With an opacity and a
	// red of 128 over a red of 255, 255 * 127 / 255 + 128 = 255. A larger colour would wrap around
	// when it is stored.
	store(below, under + above);
}

inline void addLight(uint32_t* below, const Words& above) {
	Words sum;
	load(sum, below);
	sum += above;
	// Two bytes add up to 510 at most, which the wider channels hold, so the sum can be cut to 255
	// before it is narrowed.
	const Words most = Words{} + 255;
	store(below, sum > most ? most : sum);
}

// True only if all four pixels are zero in every channel. Laying such pixels over others or adding
// them changes nothing, so mix() skips them.
inline bool isClear(const uint32_t* four) {
	uint64_t two[2];
	std::memcpy(two, four, sizeof(two));
	return (two[0] | two[1]) == 0;
}

} // namespace

// The colours are multiplied with the opacity here because the pixels they are applied to are too.
// Otherwise a tinted colour could exceed its opacity, which layOver() relies on not happening.
Tint::Tint(Color color, bool isAdditive)
    : factors{product(color.b, color.a), product(color.g, color.a), product(color.r, color.a), color.a}
    , plain(color == Color{})
    , additive(isAdditive) {}

FOR_EACH_PROCESSOR void mix(uint32_t* below, const uint32_t* above, int count, const Tint& tint) {
	Words factors;
	// Repeats the four factors for each of the four pixels, in the order in which their bytes lie
	// in memory.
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

FOR_EACH_PROCESSOR void mix(uint32_t* below, uint32_t above, int count, bool additive) {
	// An opaque colour hides what lies below, so nothing has to be read. Added light still needs
	// it.
	if (!additive && above >> 24 == 255) {
		std::fill_n(below, count, above);
		return;
	}
	const uint32_t four[atOnce] = {above, above, above, above};
	Words colors;
	load(colors, four);
	auto work = [&](uint32_t* to, const uint32_t*) { additive ? addLight(to, colors) : layOver(to, colors); };
	// The row stands in for the one above, which the work doesn't look at: its colours were loaded
	// once before.
	byFours(below, below, count, work);
}

FOR_EACH_PROCESSOR void sample(uint32_t* row, int count, const Samples& samples, int columnOfFirst, int rowOfFirst) {
	const auto& [texture, stride, start, step, perRow, first, last] = samples;
	auto placeOf = [&](int32_t from, int32_t perX, int32_t perY) {
		// Counted from the start of the whole picture and not from the part that is drawn, so that
		// a row begun at its fifth pixel gets the same places as one drawn in full. The products
		// are made in 64 bits, since they may exceed 32 on the way.
		return static_cast<int32_t>(from + int64_t{perX} * columnOfFirst + int64_t{perY} * rowOfFirst);
	};
	Place place{placeOf(start.x, step.x, perRow.x), placeOf(start.y, step.y, perRow.y)};
	auto column = [&](int32_t x) { return std::max(first.x, std::min(last.x, x)); };
	auto line = [&](int32_t y) { return std::max(first.y, std::min(last.y, y)); };
	// Each step goes a share of the way from one colour to the other. What overflows on the way comes back.
	auto approach = [](auto& from, const auto& other, uint16_t share) {
		// From 200 to 100 with a share of 64, this is (51200 - 6400) >> 8 = 175. The difference
		// may wrap below zero, but the final sum fits 16 bits again.
		from = ((from << 8) + (other - from) * share) >> 8;
	};
	// The upper eight bits of the fraction: a place of 2.25 is 147456, which gives 64 of 256, a
	// quarter of the way.
	auto share = [](int32_t value) { return static_cast<uint16_t>(value >> 8 & 255); };
	auto across = [&](uint32_t& to, HalfWords both, int32_t x) {
		approach(both, __builtin_shufflevector(both, both, 4, 5, 6, 7, 4, 5, 6, 7), share(x));
		const HalfBytes color = __builtin_convertvector(both, HalfBytes);
		std::memcpy(&to, &color, sizeof(to));
	};
	auto pair = [](const uint32_t* from) {
		// Reads the pixel to the right as well, even if its share is 0. The texture's memory
		// therefore has to go on for one pixel after the last place.
		HalfBytes bytes;
		std::memcpy(&bytes, from, sizeof(bytes));
		return __builtin_convertvector(bytes, HalfWords);
	};

	const int32_t end = place.x + step.x * (count - 1);
	// The columns that the row reads, with one more for the right neighbour: places from 1.5 to
	// 4.2 give left 1 and width 5. A mirrored piece steps backwards, so either end may be the
	// lower one.
	const int32_t left = column(std::min(place.x, end)) >> 16,
	              width = (column(std::max(place.x, end)) >> 16) - left + 2;
	constexpr int most = 1024;
	// Mixing ahead pays only while the row uses most of these columns; when much is shrunk, it
	// would mix pixels that are never read. The width also has to fit the buffer.
	if (step.y == 0 && width <= std::min(2 * count, most)) {
		// A piece that isn't turned needs its two lines mixed only once.
		const uint32_t* above = texture + (line(place.y) >> 16) * stride + left;
		uint32_t mixed[most + atOnce];
		std::memcpy(mixed, above, static_cast<size_t>(width) * sizeof(*mixed));
		const uint16_t down = share(line(place.y));
		// Exactly on a line, the one below it is neither needed nor read.
		if (down != 0) {
			byFours(mixed, above + stride, width, [&](uint32_t* to, const uint32_t* below) {
				Words one, other;
				load(one, to);
				load(other, below);
				approach(one, other, down);
				store(to, one);
			});
		}
		for (int i = 0; i < count; ++i, place.x += step.x) {
			const int32_t x = column(place.x);
			across(row[i], pair(mixed + ((x >> 16) - left)), x);
		}
		return;
	}
	// Each pixel mixes its own four neighbours, first down and then across as above, so that both
	// ways give the same colours.
	for (int i = 0; i < count; ++i, place.x += step.x, place.y += step.y) {
		const int32_t x = column(place.x), y = line(place.y);
		const uint32_t* from = texture + (y >> 16) * stride + (x >> 16);
		HalfWords both = pair(from);
		approach(both, pair(from + stride), share(y));
		across(row[i], both, x);
	}
}

} // namespace engine::pixels
