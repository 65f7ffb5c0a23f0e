/*
 * Composes the background loop from tables: a row of chords, one to a bar, and two melodies timed
 * in beats. For each bar, background lays down a bass note, held ground tones and a plucked
 * pattern, then adds the melodies over the whole. Filter, echo and the shift of the starting point
 * follow in that order, once all notes are in. A single Dice runs through everything, so a change
 * early in the piece also changes the chance in later notes.
 */
#pragma once

#include "tools/sounds/synth.h"

#include <string_view>

/// The music behind the whole game: slow plucked strings over a warm ground, a flute now and then, 66 seconds in a
/// loop.
namespace music {

using namespace synth;

constexpr double beat = 60.0 / 72, bar = 4 * beat;

/// The pitch of a note written like "F#4".
inline double pitchOf(std::string_view note) {
	// Half tones above C, listed from A to G. "F#4" gives 5 + 1 = 6, three below A, so 440 *
	// 2^(-3/12) = 370. Notes need a capital letter, at most a sharp, and a single digit for the
	// octave.
	constexpr int steps[] = {9, 11, 0, 2, 4, 5, 7};
	int step = steps[note[0] - 'A'] + (note[1] == '#');
	return 440 * std::exp2((step - 9) / 12.0 + (note.back() - '4'));
}

struct Chord {
	const char* bass;
	const char* ground[4];
	/// What the strings walk up and down.
	const char* steps[5];
};

constexpr Chord D{"D2", {"A3", "D4", "E4", "F#4"}, {"D3", "A3", "D4", "E4", "F#4"}};
constexpr Chord Bm{"B1", {"F#3", "B3", "D4", "A4"}, {"B2", "F#3", "B3", "D4", "F#4"}};
constexpr Chord G{"G2", {"G3", "B3", "D4", "F#4"}, {"G3", "B3", "D4", "F#4", "A4"}};
constexpr Chord A{"A1", {"E3", "A3", "B3", "E4"}, {"A2", "E3", "A3", "B3", "E4"}};
constexpr Chord Em{"E2", {"G3", "B3", "D4", "E4"}, {"E3", "B3", "D4", "E4", "B4"}};
constexpr Chord DoverF{"F#2", {"F#3", "A3", "D4", "E4"}, {"F#3", "A3", "D4", "E4", "A4"}};

// Twenty bars make 80 beats. The melodies count beats from the start, so a bar put in or taken out
// shifts the chords beneath them.
constexpr Chord song[] = {D, Bm, G, A, D, DoverF, G, A, Bm, G, D, A, Em, G, DoverF, A, G, A, D, D};
/// Which step of the chord each eighth plays; -1 rests. Bars take turns.
constexpr int patterns[][8] = {
    {0, 2, 3, 4, -1, 3, 2, 1}, {0, 1, 2, 4, 3, -1, 2, -1}, {0, 2, 4, 3, -1, 2, 3, 1}, {0, 1, 3, -1, 4, 3, 2, -1}};

struct Note {
	double at; ///< In beats from the start.
	const char* pitch;
	// In beats. It sets how long a flute note sounds; a string rings for 3.2 s anyway, and there
	// it only decides about the bend.
	double length;
};

constexpr Note strings[] = {{10, "B4", 2},    {12, "A4", 1},    {13, "F#4", 1},  {14, "E4", 2},     {18, "F#5", 1.5},
                            {19.5, "E5", .5}, {20, "D5", 2},    {23, "B4", 1},   {24, "D5", 1.5},   {25.5, "B4", .5},
                            {26, "A4", 2},    {28.5, "B4", .5}, {29, "D5", 1},   {30, "E5", 2},     {48, "E5", 1.5},
                            {49.5, "D5", .5}, {50, "B4", 2},    {53, "D5", 1},   {54, "A4", 2},     {64, "D5", 1},
                            {65, "B4", 1},    {66, "D5", 2},    {68, "E5", 1.5}, {69.5, "F#5", .5}, {70, "E5", 2},
                            {72, "D5", 4},    {77, "A4", 1},    {78, "D5", 2}};

constexpr Note flute[] = {{32, "F#4", 2}, {34, "A4", 1}, {35, "B4", 1},  {36, "D5", 3}, {39, "B4", 1},
                          {40, "A4", 4},  {45, "E4", 1}, {46, "F#4", 1}, {47, "A4", 1}, {55, "D5", 1},
                          {56, "E5", 2},  {58, "D5", 2}, {60, "B4", 3},  {63, "A4", 1}};

/// A breath-blown note whose vibrato comes late.
inline Wave blown(double pitch, double seconds, Dice& dice) {
	auto sway = [=](double t) {
		// No vibrato for 0.35 s, then it grows until it is full at 0.95 s.
		double late = std::clamp((t - 0.35) / 0.6, 0.0, 1.0);
		return pitch * (1 - 0.02 * std::exp(-t / 0.05) + 0.006 * late * std::sin(turn * 4.8 * t));
	};
	auto loudness = [=](double t) {
		return std::min({1.0, t / 0.12, (seconds - t) / 0.25}) * (0.85 + 0.15 * std::sin(turn * 0.4 * t));
	};
	Wave wave = tone(seconds, sway, {1, 0.28, 0.12, 0.04});
	Wave breath = filtered(noise(seconds, dice), Keep::Band, pitch * 2, 3);
	for (size_t i = 0; i < wave.size(); ++i) wave[i] += 0.12 * breath[i];
	return shaped(std::move(wave), loudness);
}

inline Mix background() {
	Mix mix(std::size(song) * bar, true);
	Dice dice(7);
	for (size_t number = 0; number < std::size(song); ++number) {
		const Chord& chord = song[number];
		double start = static_cast<double>(number) * bar;
		mix.add(pluck(pitchOf(chord.bass), 4.5, 0.95, dice), start, 0.3);
		for (const char* note : chord.ground) {
			double pitch = pitchOf(note), seconds = bar * 1.5;
			// Two copies slightly apart, one on each side, beat slowly against each other: 440
			// becomes 439.34 and 440.66. They last one and a half bars, so each chord melts into
			// the next, and the last one wraps round to the start.
			for (double detune : {0.9985, 1.0015}) {
				Wave held = tone(seconds, [=](double) { return pitch * detune; }, {1, 0.35, 0.16, 0.06});
				mix.add(shaped(std::move(held), swell(seconds, 1.3)), start, 0.024, detune < 1 ? 0.2 : 0.8);
			}
		}
		// The last bar breathes: only its first notes sound.
		int eighths = number + 1 == std::size(song) ? 3 : 8;
		for (int i = 0; i < eighths; ++i) {
			int step = patterns[number % std::size(patterns)][i];
			if (step < 0) continue;
			double touch = (i == 0 ? 0.34 : 0.22) * dice.between(0.75, 1.1);
			mix.add(pluck(pitchOf(chord.steps[step]), 2.6, 0.82, dice), start + i * beat / 2 + dice.between(0, 0.018),
			        touch, 0.3 + 0.1 * step);
		}
	}
	// Notes of two beats or more start 0.8 half tones low and slide up to their pitch.
	for (const Note& note : strings)
		mix.add(pluck(pitchOf(note.pitch), 3.2, 0.74, dice, note.length >= 2 ? -0.8 : 0), note.at * beat, 0.32, 0.62);
	// The extra 0.2 s lets a note fade while the next one already begins.
	for (const Note& note : flute)
		mix.add(blown(pitchOf(note.pitch), note.length * beat + 0.2, dice), note.at * beat, 0.1, 0.4);
	mix.left = filtered(std::move(mix.left), Keep::Low, 5200);
	mix.right = filtered(std::move(mix.right), Keep::Low, 5200);
	mix.echo(2.6, 0.3);
	// The loop now begins 0.5 s before the first bar, in the quiet end of the last. This comes
	// last because every time above counts from the first bar.
	mix.startAt((std::size(song) - 0.15) * bar);
	return mix;
}

} // namespace music
