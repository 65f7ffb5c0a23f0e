#pragma once

#include "tools/sounds/synth.h"

#include <string_view>

/// The guide's small voice: it murmurs in its own tongue, as long as the line that one reads meanwhile.
namespace voice {

using namespace synth;

/// The syllables of each part of a line and how the line ends: "!" glad, "?" asking, "." calm.
constexpr std::string_view lines[] = {"2 7 3 12 15 !", "10 9 9 12 .", "2 9 9 10 !", "1 2 9 5 11 !", "8 5 12 11 14 !",
                                      "9 9 3 4 7 !",   "5 4 12 !",    "2 10 12 !",  "8 9 !",        "13 9 4 7 !",
                                      "7 8 ?",         "5 14 !",      "2 7 6 17 !", "10 12 9 6 !"};

/// How the mouth stands for a vowel: the two pitches that it lets through.
constexpr double vowels[][2] = {{950, 1700}, {620, 2500}, {720, 1350}, {560, 1050}, {480, 2800}};

inline Wave syllable(double from, double to, double seconds, const double (&vowel)[2], Dice& dice) {
	Wave throat = tone(seconds, glide(from, to, seconds), {1, 0.7, 0.55, 0.42, 0.34, 0.28, 0.2, 0.14});
	Wave breath = noise(seconds, dice);
	for (size_t i = 0; i < throat.size(); ++i) throat[i] += 0.06 * breath[i];
	Wave first = filtered(throat, Keep::Band, glide(vowel[0] * 0.7, vowel[0], 0.04), 5);
	Wave second = filtered(throat, Keep::Band, vowel[1], 7);
	for (size_t i = 0; i < throat.size(); ++i) throat[i] = first[i] + 0.45 * second[i] + 0.12 * throat[i];
	return shaped(std::move(throat), swell(seconds, 0.6));
}

inline Mix speak(size_t line) {
	Dice dice(100 + static_cast<uint32_t>(line));
	std::vector<int> parts;
	char ending = '.';
	int number = 0;
	for (char c : lines[line]) {
		if (c >= '0' && c <= '9') {
			number = number * 10 + c - '0';
		} else if (c == ' ') {
			parts.push_back(number);
			number = 0;
		} else {
			ending = c;
		}
	}
	constexpr double step = 0.118, pause = 0.2;
	double seconds = 0.2;
	for (int part : parts) seconds += part * step + pause;
	Mix mix(seconds);
	double at = 0.03;
	for (size_t part = 0; part < parts.size(); ++part) {
		for (int i = 0; i < parts[part]; ++i) {
			bool last = i + 1 == parts[part], end = last && part + 1 == parts.size();
			// Each part starts high and sinks; the ending rises when the guide is glad or asks.
			double pitch = 500 * std::exp2((dice.between(-2.5, 3.5) - 3.0 * i / parts[part]) / 12);
			double bend = end && ending != '.' ? 1.35 : last ? 0.85 : std::exp2(dice.between(-3, 3) / 12);
			double length = step * (last ? 1.5 : dice.between(0.8, 1));
			const auto& vowel = vowels[static_cast<size_t>(dice.next() * std::size(vowels))];
			mix.add(syllable(pitch, pitch * bend, length, vowel, dice), at, dice.between(0.75, 1));
			at += step;
		}
		at += pause;
	}
	return mix;
}

} // namespace voice
