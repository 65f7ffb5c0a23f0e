#pragma once

#include <algorithm>
#include <cmath>
#include <concepts>
#include <cstdint>
#include <numbers>
#include <vector>

/// The building blocks of the game's sounds: waves, noise, filters, plucked strings, and a mix with an echoing room.
namespace synth {

constexpr double rate = 44100, turn = 2 * std::numbers::pi;

/// One voice, from about -1 to 1.
using Wave = std::vector<double>;

inline int samplesIn(double seconds) { return static_cast<int>(std::lround(seconds * rate)); }

/// Always the same numbers, so that the files don't change when nothing was changed.
class Dice {
public:
	explicit Dice(uint32_t seed)
	    : state(seed * 2654435761u + 1) {}
	/// From 0 to 1.
	double next() {
		state ^= state << 13, state ^= state >> 17, state ^= state << 5;
		return state / 4294967296.0;
	}
	double between(double low, double high) { return low + (high - low) * next(); }

private:
	uint32_t state;
};

/// Moves from one value to another over a time, evenly for the ear: for pitches and brightness.
inline auto glide(double from, double to, double seconds) {
	return [=](double t) { return from * std::pow(to / from, std::clamp(t / seconds, 0.0, 1.0)); };
}

/// A loudness that rises for a time and then fades, to a third after each `fade` seconds.
inline auto struck(double rise, double fade) {
	return [=](double t) { return t < rise ? t / rise : std::exp((rise - t) / fade); };
}

/// A loudness that swells up to its middle and away again.
inline auto swell(double seconds, double sharpness = 1) {
	return
	    [=](double t) { return std::pow(std::sin(std::numbers::pi * std::clamp(t / seconds, 0.0, 1.0)), sharpness); };
}

/// A tone of a pitch that may change, with overtones of the given strengths.
Wave tone(double seconds, auto pitch, const std::vector<double>& overtones = {1}) {
	Wave wave(static_cast<size_t>(samplesIn(seconds)));
	double phase = 0;
	for (size_t i = 0; i < wave.size(); ++i) {
		phase += pitch(static_cast<double>(i) / rate) / rate;
		for (size_t k = 0; k < overtones.size(); ++k)
			wave[i] += overtones[k] * std::sin(turn * phase * static_cast<double>(k + 1));
	}
	return wave;
}

inline Wave noise(double seconds, Dice& dice) {
	Wave wave(static_cast<size_t>(samplesIn(seconds)));
	for (double& value : wave) value = dice.between(-1, 1);
	return wave;
}

Wave shaped(Wave wave, auto loudness) {
	for (size_t i = 0; i < wave.size(); ++i) wave[i] *= loudness(static_cast<double>(i) / rate);
	return wave;
}

enum class Keep { Low, Band, High };

/// Keeps what lies below, around or above a pitch that may change; a higher resonance rings more.
template <std::invocable<double> Pitch>
Wave filtered(Wave wave, Keep keep, Pitch pitch, double resonance = 0.7) {
	double first = 0, second = 0;
	for (size_t i = 0; i < wave.size(); ++i) {
		double g = std::tan(std::numbers::pi * std::min(pitch(static_cast<double>(i) / rate), 18000.0) / rate);
		double k = 1 / resonance;
		double high = (wave[i] - (g + k) * first - second) / (1 + g * (g + k));
		double band = high * g + first, low = band * g + second;
		first = band + high * g;
		second = low + band * g;
		wave[i] = keep == Keep::Low ? low : keep == Keep::Band ? band * k : high;
	}
	return wave;
}

inline Wave filtered(Wave wave, Keep keep, double pitch, double resonance = 0.7) {
	return filtered(
	    std::move(wave), keep, [=](double) { return pitch; }, resonance);
}

/// A plucked string. The softer the touch (0 to 1), the rounder its sound; a bend starts it off its pitch by so many
/// half tones.
inline Wave pluck(double pitch, double seconds, double softness, Dice& dice, double bend = 0) {
	auto length = [=](double t) { return rate / (pitch * std::exp2(bend * std::exp(-t / 0.06) / 12)) - 0.5; };
	std::vector<double> string(static_cast<size_t>(rate / pitch * 1.3) + 4);
	double smooth = 0, sum = 0, power = 0;
	for (double& value : string) {
		smooth += (dice.between(-1, 1) - smooth) * (1.05 - softness);
		value = smooth;
		sum += smooth;
	}
	// It swings around its rest.
	for (double& value : string) {
		value -= sum / static_cast<double>(string.size());
		power += value * value;
	}
	// Every touch is equally strong, however soft it sounds.
	double factor = 0.45 / std::sqrt(power / static_cast<double>(string.size()));
	for (double& value : string) value *= factor;
	Wave wave(static_cast<size_t>(samplesIn(seconds)));
	size_t head = 0, count = string.size();
	double keep = std::pow(0.001, 1 / (pitch * seconds * 1.1)), last = 0;
	for (size_t i = 0; i < wave.size(); ++i) {
		double back = length(static_cast<double>(i) / rate);
		auto whole = static_cast<size_t>(back);
		double part = back - static_cast<double>(whole);
		double value =
		    string[(head + count - whole) % count] * (1 - part) + string[(head + count - whole - 1) % count] * part;
		string[head] = keep * (value + last) / 2;
		last = value;
		wave[i] = value * std::min(1.0, static_cast<double>(i) / (0.0015 * rate));
		head = (head + 1) % count;
	}
	return wave;
}

/// A small bell: overtones that don't fit each other, the high ones gone first.
inline Wave bell(double pitch, double fade) {
	constexpr double overtones[][2] = {{1, 1}, {2.01, 0.45}, {2.76, 0.3}, {4.07, 0.14}, {5.4, 0.07}};
	Wave wave(static_cast<size_t>(samplesIn(fade * 5)));
	for (auto [factor, strength] : overtones)
		for (size_t i = 0; i < wave.size(); ++i) {
			double t = static_cast<double>(i) / rate;
			wave[i] += strength * std::sin(turn * pitch * factor * t) * std::exp(-t * factor / fade) *
			           std::min(1.0, t / 0.002);
		}
	return wave;
}

/// A bubble that rises and bursts.
inline Wave bubble(double pitch, double seconds) {
	return shaped(tone(seconds, glide(pitch, pitch * 1.9, seconds)), struck(0.004, seconds / 4));
}

/// Voices put together on two channels. A loop lets what rings beyond its end go on at its start.
class Mix {
public:
	explicit Mix(double seconds, bool isLoop = false)
	    : left(static_cast<size_t>(samplesIn(seconds)))
	    , right(left.size())
	    , loop(isLoop) {}

	/// The place runs from 0 (left) to 1 (right).
	void add(const Wave& wave, double at = 0, double loudness = 1, double place = 0.5) {
		double toLeft = std::cos(place * turn / 4) * loudness * std::numbers::sqrt2;
		double toRight = std::sin(place * turn / 4) * loudness * std::numbers::sqrt2;
		auto start = static_cast<size_t>(samplesIn(at));
		for (size_t i = 0; i < wave.size(); ++i) {
			size_t to = start + i;
			if (to >= left.size()) {
				if (!loop) break;
				to %= left.size();
			}
			left[to] += wave[i] * toLeft;
			right[to] += wave[i] * toRight;
		}
	}

	/// Lets a loop begin somewhere else, where it is quiet.
	void startAt(double seconds) {
		for (Wave* side : {&left, &right}) std::rotate(side->begin(), side->begin() + samplesIn(seconds), side->end());
	}

	/// A room that sounds on for about so many seconds; strength is its share.
	void echo(double seconds, double strength) {
		constexpr int delays[] = {1433, 1601, 1867, 2053, 2251, 2399, 2617, 2797};
		std::vector<double> lines[8];
		double dark[8] = {};
		for (int i = 0; i < 8; ++i) lines[i].resize(static_cast<size_t>(delays[i]));
		Wave dryLeft = left, dryRight = right;
		// A loop is heard twice, so that the room already rings when it starts.
		for (size_t i = 0, count = left.size() * (loop ? 2 : 1); i < count; ++i) {
			size_t at = i % left.size();
			double sum = 0, heard[8];
			for (int k = 0; k < 8; ++k) {
				double value = lines[k][i % lines[k].size()];
				dark[k] += (value - dark[k]) * 0.35;
				heard[k] = dark[k] * std::pow(0.001, delays[k] / rate / seconds);
				sum += heard[k];
			}
			for (int k = 0; k < 8; ++k)
				lines[k][i % lines[k].size()] = heard[k] - sum / 4 + (k % 2 ? dryRight[at] : dryLeft[at]) * 0.35;
			left[at] = dryLeft[at] + strength * (heard[0] + heard[2] + heard[4] + heard[6]);
			right[at] = dryRight[at] + strength * (heard[1] + heard[3] + heard[5] + heard[7]);
		}
	}

	Wave left, right;
	bool loop;
};

} // namespace synth
