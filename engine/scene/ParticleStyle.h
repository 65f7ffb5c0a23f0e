#pragma once

#include "engine/base/Color.h"
#include "engine/base/Geometry.h"

#include <string>
#include <string_view>

namespace engine {

/// How an emitter throws its particles. Set in code, or read from a JSON file with the same names, where only what
/// differs from here stands: {"picture": "effect/ps/petal.png", "rate": 20, "life": [4, 1], "gravity": [0, -30]}.
struct ParticleStyle {
	/// Each particle takes its own value, up to the spread away from the middle one.
	struct Range {
		float middle = 0, spread = 0;
	};

	/// What each particle shows; without one, a soft light.
	std::string picture;
	/// Particles a second, and how many there may be at once.
	float rate = 30;
	int most = 200;
	/// Seconds after which no more are thrown; 0 goes on until stop().
	float duration = 0;
	/// Seconds that a particle lives.
	Range life{1, 0};
	/// How far from the emitter particles begin, to either side.
	Vec2 area;
	/// Where they fly, in degrees: 0 right, 90 up. Units a second.
	Range angle{90, 0}, speed{100, 0};
	/// Moves with every so many steps, when it has no end; smoke may take its time.
	unsigned pace = 2;
	/// Changes the speed by so much a second.
	Vec2 gravity;
	/// Width at the beginning and at the end of their life.
	Range startSize{32, 0}, endSize{32, 0};
	/// How they are turned at first, and degrees a second, clockwise.
	Range turn, spin;
	Color startColor, endColor{255, 255, 255, 0};
	/// Adds its light to what lies below.
	bool additive = false;
	/// What has been thrown stays where it is when the emitter moves on.
	bool trail = false;

	/// Reads a style; one that can't be read is reported and throws nothing.
	static ParticleStyle read(std::string_view name);
};

} // namespace engine
