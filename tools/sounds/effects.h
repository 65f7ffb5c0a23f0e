/*
 * Builds the short sounds out of waves: an effect opens a Mix of fixed length, adds its voices at
 * their times, loudnesses and places, and returns it. Small helpers supply the blows, swishes,
 * sparks and stones that several effects share. Random values come in sequence from a Dice with a
 * fixed seed, so an extra draw changes the random parts after it in that effect, but no other
 * effect. These mixes don't loop and drop what reaches past their end, so starts and lengths have
 * to fit. The table at the end ties names to effects.
 */
#pragma once

#include "tools/sounds/synth.h"

#include <utility>

/// The short sounds: touches, prizes and fights.
namespace effects {

using namespace synth;

/// A dull blow that one feels more than hears, and a slap above it for the small loudspeakers of phones.
inline Wave thump(double from, double to, double fade) {
	// Five fades on, struck has sunk below 1%, so the end doesn't click. For a fade of 0.06 that
	// is 0.3 s, and the pitch arrives after 0.072 s.
	Wave wave = shaped(tone(fade * 5, glide(from, to, fade * 1.2), {1, 0.3}), struck(0.003, fade));
	// Its own dice leave the caller's sequence untouched. Two thumps that start at the same pitch
	// draw the same noise.
	Dice dice(static_cast<uint32_t>(from));
	Wave slap =
	    shaped(filtered(noise(fade * 5, dice), Keep::Band, glide(1400, 700, fade), 1.2), struck(0.002, fade * 0.6));
	// Both waves last five fades and so have equally many samples; one index serves both.
	for (size_t i = 0; i < wave.size(); ++i) wave[i] += 3.2 * slap[i];
	return wave;
}

/// Air that is cut, from one pitch to another.
inline Wave swish(double from, double to, double seconds, Dice& dice) {
	// Filter and swell share the same seconds, so the pitch arrives just as the sound has faded to
	// nothing.
	return shaped(filtered(noise(seconds, dice), Keep::Band, glide(from, to, seconds), 2), swell(seconds, 1.6));
}

/// Many small clicks: sparks, embers, stones.
inline void scatter(Mix& mix, int count, double from, double to, double low, double high, double loudness, Dice& dice) {
	// A draw of 0.5 lands at 0.35 of the span, so about half of the clicks fall into its first
	// third. A click may start close to the end of the span and lasts 0.03 s, which the mix must
	// still hold.
	for (int i = 0; i < count; ++i) {
		// More of them at the start.
		double at = from + (to - from) * std::pow(dice.next(), 1.5);
		Wave click = filtered(noise(0.03, dice), Keep::Band, dice.between(low, high), 4);
		mix.add(shaped(std::move(click), struck(0.001, 0.005)), at, 3 * loudness * dice.between(0.4, 1), dice.next());
	}
}

inline Mix button() {
	Mix mix(0.14);
	mix.add(shaped(tone(0.1, glide(700, 560, 0.03), {1, 0.2}), struck(0.002, 0.016)));
	mix.add(shaped(tone(0.13, [](double) { return 1174.7; }), struck(0.003, 0.03)), 0.008, 0.28);
	return mix;
}

// ---- The five elements: first the cast, then the hit.

inline Mix electricCast() {
	Mix mix(0.75);
	Dice dice(11);
	// Ten overtones reach up to 700 at the start and to 1500 at the end, so the band around 900
	// lets more through as the pitch climbs.
	Wave buzz = tone(0.5, glide(70, 150, 0.5), {1, 0.8, 0.7, 0.6, 0.5, 0.45, 0.4, 0.35, 0.3, 0.25});
	mix.add(shaped(filtered(std::move(buzz), Keep::Band, 900, 0.9), swell(0.5, 0.7)), 0, 0.8);
	scatter(mix, 34, 0.02, 0.6, 1300, 3200, 2.2, dice);
	mix.add(shaped(filtered(tone(0.3, glide(1500, 160, 0.2), {1, 0.6, 0.4, 0.3, 0.2}), Keep::Low, 2600),
	               struck(0.004, 0.08)),
	        0.4, 0.7);
	return mix;
}

inline Mix electricHit() {
	Mix mix(0.6);
	Dice dice(12);
	mix.add(shaped(filtered(noise(0.2, dice), Keep::Low, glide(5000, 900, 0.1)), struck(0.001, 0.03)), 0, 1.6);
	mix.add(shaped(filtered(tone(0.3, glide(1100, 90, 0.12), {1, 0.7, 0.5, 0.4, 0.3}), Keep::Low, 2400),
	               struck(0.002, 0.06)),
	        0, 0.9);
	mix.add(thump(130, 55, 0.06));
	scatter(mix, 26, 0.05, 0.5, 1200, 3000, 1.6, dice);
	return mix;
}

inline Mix fireCast() {
	Mix mix(0.9);
	Dice dice(21);
	Wave flame = filtered(
	    noise(0.85, dice), Keep::Low, [](double t) { return 260 + 1500 * std::pow(t / 0.85, 2); }, 1.1);
	Wave flicker = filtered(noise(0.85, dice), Keep::Low, 14);
	// Noise kept below 14 Hz wavers slowly but is very faint; the factor 9 makes it strong enough
	// to stir the flame.
	for (size_t i = 0; i < flame.size(); ++i) flame[i] *= 1 + 9 * flicker[i];
	// The first factor rises to about 1 at 0.71 s; from there the second pulls the flame down to
	// zero at 0.85 s, where its noise ends.
	mix.add(
	    shaped(std::move(flame), [](double t) { return std::pow(t / 0.7, 1.4) * std::min(1.0, (0.85 - t) / 0.14); }), 0,
	    1.6);
	scatter(mix, 12, 0.1, 0.8, 500, 1400, 0.9, dice);
	return mix;
}

inline Mix fireHit() {
	Mix mix(0.95);
	Dice dice(22);
	// A rise of 12 ms, against 1 ms in electricHit, makes this a puff and not a crack.
	mix.add(shaped(filtered(noise(0.8, dice), Keep::Low, glide(2600, 180, 0.5), 1.1), struck(0.012, 0.14)), 0, 2.2);
	mix.add(thump(110, 42, 0.11), 0, 1.1);
	scatter(mix, 22, 0.08, 0.85, 500, 1600, 1, dice);
	return mix;
}

inline Mix waterCast() {
	Mix mix(0.85);
	Dice dice(31);
	mix.add(shaped(filtered(noise(0.8, dice), Keep::Band, glide(320, 1300, 0.7), 1.2), swell(0.8, 1.5)), 0, 1.3);
	for (int i = 0; i < 9; ++i)
		mix.add(bubble(dice.between(260, 620), dice.between(0.05, 0.11)), 0.04 + i * 0.075, 0.5, dice.next());
	return mix;
}

inline Mix waterHit() {
	Mix mix(0.9);
	Dice dice(32);
	mix.add(shaped(filtered(noise(0.6, dice), Keep::Band, glide(1700, 480, 0.4), 0.8), struck(0.006, 0.1)), 0, 1.9);
	mix.add(thump(150, 70, 0.06), 0, 0.7);
	// The loudness falls from 0.5 to 0.14. With more than 13 bubbles it would go below zero, which
	// turns a wave over and makes it louder again.
	for (int i = 0; i < 10; ++i)
		mix.add(bubble(dice.between(380, 1000), dice.between(0.04, 0.09)), 0.1 + 0.07 * i, 0.5 - 0.04 * i, dice.next());
	return mix;
}

/// Stone on stone.
inline Wave clack(double pitch, Dice& dice) {
	// The second overtone is silent and the third outweighs the pitch itself: a clack at 420
	// sounds at 420 and 1260, with its grit around 924.
	Wave wave = shaped(tone(0.09, [=](double) { return pitch; }, {0.7, 0, 0.9}), struck(0.001, 0.018));
	Wave grit = shaped(filtered(noise(0.09, dice), Keep::Band, pitch * 2.2, 2), struck(0.001, 0.01));
	for (size_t i = 0; i < wave.size(); ++i) wave[i] += 1.5 * grit[i];
	return wave;
}

inline Mix earthCast() {
	Mix mix(0.9);
	Dice dice(41);
	mix.add(shaped(filtered(noise(0.85, dice), Keep::Low, 170, 1.6), swell(0.85)), 0, 2.2);
	double at = 0.04;
	// The gap is worked out after i was raised, so gaps shrink from 0.121 to 0.058 s. The last
	// stone falls at 0.756 s, and its 0.09 s still fit.
	for (int i = 0; i < 9; ++i, at += 0.13 - i * 0.009)
		mix.add(clack(dice.between(240, 520), dice), at, 0.3 + i * 0.05, dice.next());
	return mix;
}

inline Mix earthHit() {
	Mix mix(0.95);
	Dice dice(42);
	mix.add(thump(140, 40, 0.14), 0, 1.5);
	mix.add(shaped(filtered(noise(0.4, dice), Keep::Low, glide(1800, 260, 0.2)), struck(0.002, 0.06)), 0, 2);
	// The spread grows with i: the second stone falls between 0.116 and 0.137 s, the last between
	// 0.62 and 0.83 s, so late stones may overtake each other.
	for (int i = 0; i < 11; ++i)
		mix.add(clack(dice.between(220, 620), dice), 0.06 + 0.07 * i * dice.between(0.8, 1.1), 0.55 - i * 0.042,
		        dice.next());
	return mix;
}

inline Mix poisonCast() {
	Mix mix(0.95);
	Dice dice(51);
	for (double pitch : {196.0, 207.65}) {
		// The sway widens with time, to about 8% at 0.9 s. Both pitches sway in step and so stay a
		// rough half tone apart.
		auto sway = [=](double t) { return pitch * (1 + 0.09 * t * std::sin(turn * 6.5 * t)); };
		mix.add(shaped(tone(0.9, sway, {0.6, 0.5, 0.4, 0.4, 0.25}), swell(0.9)), 0, 0.35, pitch < 200 ? 0.25 : 0.75);
	}
	for (int i = 0; i < 7; ++i)
		mix.add(shaped(tone(0.12, glide(dice.between(330, 480), 140, 0.11), {0.7, 0.6, 0.4}), struck(0.01, 0.035)),
		        0.06 + i * 0.11, 0.55, dice.next());
	mix.add(shaped(filtered(noise(0.9, dice), Keep::Band, 1500, 2.5),
	               [](double t) {
		               return std::pow(std::sin(std::numbers::pi * t / 0.9), 2) * (0.6 + 0.4 * std::sin(turn * 11 * t));
	               }),
	        0, 0.5);
	return mix;
}

inline Mix poisonHit() {
	Mix mix(0.9);
	Dice dice(52);
	mix.add(shaped(filtered(noise(0.3, dice), Keep::Low, glide(1300, 220, 0.12), 2), struck(0.004, 0.05)), 0, 1.8);
	mix.add(thump(170, 60, 0.07), 0, 0.8);
	// All three sink by the same ratio, about three half tones, so they clash just as much on the
	// way down.
	for (double pitch : {174.61, 185.0, 261.63})
		mix.add(shaped(tone(0.8, glide(pitch, pitch * 0.84, 0.8), {0.6, 0.4, 0.4, 0.3}), struck(0.02, 0.16)), 0.03,
		        0.22);
	for (int i = 0; i < 6; ++i)
		mix.add(shaped(tone(0.12, glide(dice.between(420, 620), 170, 0.1), {0.8, 0.6, 0.3}), struck(0.008, 0.03)),
		        0.12 + i * 0.1, 0.5 - 0.06 * i, dice.next());
	return mix;
}

// ---- The rest of a fight

inline Mix clawCast() {
	Mix mix(0.36);
	Dice dice(61);
	// Each swish starts halfway through the one before and further to the right.
	for (int i = 0; i < 3; ++i) mix.add(swish(700, 2300, 0.13, dice), 0.065 * i, 1, 0.3 + 0.2 * i);
	return mix;
}

inline Mix clawHit() {
	Mix mix(0.35);
	Dice dice(62);
	mix.add(shaped(filtered(noise(0.15, dice), Keep::Low, glide(2600, 700, 0.06)), struck(0.001, 0.022)), 0, 1.6);
	mix.add(thump(190, 70, 0.045), 0, 1.1);
	return mix;
}

inline Mix miss() {
	Mix mix(0.4);
	Dice dice(63);
	mix.add(swish(500, 1700, 0.3, dice), 0, 1.2, 0.35);
	mix.add(shaped(tone(0.25, glide(420, 760, 0.2)), swell(0.25, 2)), 0.08, 0.12);
	return mix;
}

/// A beaten spirit gets sleepy: a yawn, and a small cloud.
inline Mix sleepy() {
	Mix mix(0.95);
	Dice dice(64);
	auto yawn = [](double t) { return 430 * std::pow(0.42, t / 0.65) * (1 + 0.02 * std::sin(turn * 6 * t)); };
	mix.add(shaped(filtered(tone(0.65, yawn, {0.7, 0.5, 0.45, 0.3}), Keep::Low, 1700), swell(0.65, 0.8)), 0, 0.6);
	mix.add(shaped(filtered(noise(0.35, dice), Keep::Low, glide(1100, 260, 0.3)), struck(0.03, 0.07)), 0.55, 0.9);
	return mix;
}

/// Plucked notes one after another, with a bell on the last.
inline Mix rising(std::initializer_list<double> pitches, double step, double seconds, uint32_t seed) {
	Mix mix(seconds);
	Dice dice(seed);
	double at = 0, place = 0.3;
	for (double pitch : pitches) {
		mix.add(pluck(pitch, 1.1, 0.72, dice), at, 0.8, place);
		at += step;
		place += 0.4 / static_cast<double>(pitches.size());
	}
	// After the loop, the time is one step past the last note, so the bell goes back by one to
	// sound with it. The list needs at least one pitch.
	mix.add(bell(*(pitches.end() - 1), 0.22), at - step, 0.3);
	// The room is worked out from what the mix holds now; a voice added afterwards would stay dry.
	mix.echo(0.9, 0.22);
	return mix;
}

inline Mix awake() { return rising({293.66, 369.99, 440, 587.33, 739.99, 880}, 0.07, 1.5, 65); }

// ---- Things and prizes

inline Mix equip() {
	Mix mix(0.7);
	Dice dice(71);
	mix.add(clack(420, dice), 0, 0.9);
	mix.add(bell(880, 0.07), 0.05, 0.5, 0.4);
	mix.add(bell(1318.5, 0.1), 0.12, 0.38, 0.6);
	mix.echo(0.5, 0.15);
	return mix;
}

inline Mix changeWeapon() {
	Mix mix(0.4);
	Dice dice(72);
	mix.add(swish(350, 1000, 0.16, dice), 0, 0.7);
	mix.add(clack(360, dice), 0.13, 0.9);
	mix.add(clack(540, dice), 0.2, 0.7);
	return mix;
}

inline Mix cardGet() {
	Mix mix(1.2);
	Dice dice(73);
	mix.add(swish(500, 1500, 0.16, dice), 0, 0.6);
	mix.add(bell(587.33, 0.18), 0.12, 0.6, 0.4);
	mix.add(bell(880, 0.24), 0.24, 0.6, 0.6);
	mix.echo(0.9, 0.22);
	return mix;
}

/// A new level: a run up to a chord that rings on, with sparks falling from it.
inline Mix newLevel() {
	Mix mix(2.6);
	Dice dice(77);
	double at = 0;
	for (double pitch : {440.0, 587.33, 739.99, 880.0}) {
		mix.add(pluck(pitch, 1.2, 0.7, dice), at, 0.8, 0.2 + at);
		at += 0.11;
	}
	mix.add(thump(160, 73, 0.1), at, 0.4);
	for (double pitch : {587.33, 739.99, 880.0, 1174.66}) {
		// Higher strings stand further right and their bells further left. A pitch above 1300
		// would leave the range from 0 to 1 for the place.
		mix.add(pluck(pitch, 2, 0.7, dice), at, 0.6, pitch / 1300);
		mix.add(bell(pitch, 0.45), at, 0.2, 1 - pitch / 1300);
	}
	for (double pitch : {2349.32, 1760.0, 2217.46, 1479.98, 1760.0, 1174.66}) {
		// The time moves on before each spark: the chord sounds at 0.44 s, the sparks from 0.66 to
		// 1.26 s.
		at += 0.12;
		mix.add(bell(pitch, 0.12), at + 0.1, 0.2, dice.next());
	}
	mix.echo(1.4, 0.25);
	return mix;
}

inline Mix rankUp() { return rising({440, 587.33, 739.99, 1174.66}, 0.09, 1.4, 74); }

/// Five friends become one: they come together, and the new one opens its eyes.
inline Mix compose() {
	Mix mix(2.4);
	Dice dice(75);
	int number = 0;
	for (double pitch : {293.66, 329.63, 369.99, 440.0, 493.88}) {
		mix.add(pluck(pitch, 1.2, 0.75, dice), 0.13 * number, 0.6, number % 2 ? 0.85 : 0.15);
		++number;
	}
	// The rush grows with the square of time to full strength at 0.9 s and stops there, 0.02 s
	// before the bells and the thump.
	mix.add(shaped(filtered(noise(0.8, dice), Keep::Band, glide(300, 1600, 0.8), 1.5),
	               [](double t) { return t * t * 1.6; }),
	        0.1, 0.6);
	for (double pitch : {293.66, 440.0, 587.33, 739.99}) mix.add(bell(pitch, 0.4), 0.92, 0.34, pitch / 900);
	mix.add(thump(150, 73, 0.1), 0.92, 0.6);
	mix.echo(1.3, 0.25);
	return mix;
}

inline Mix coins() {
	Mix mix(0.9);
	Dice dice(76);
	for (int i = 0; i < 9; ++i)
		mix.add(bell(dice.between(1250, 1900), 0.05), 0.055 * i * dice.between(0.8, 1.1), 0.5 - i * 0.03, dice.next());
	mix.echo(0.4, 0.12);
	return mix;
}

struct Effect {
	Mix (*make)();
	// The make functions don't apply this; they return their mix unscaled.
	double loudness;
};

// The elements are numbered in the order of the functions above, with attack for the cast and
// beattack for the hit. Names are plain pointers, so compare their text and not the pointers.
const std::pair<const char*, Effect> all[] = {
    {"buttoneffect", {button, 0.09}},
    {"skill_attack_1", {electricCast, 0.12}},
    {"skill_beattack_1", {electricHit, 0.14}},
    {"skill_attack_2", {fireCast, 0.12}},
    {"skill_beattack_2", {fireHit, 0.14}},
    {"skill_attack_3", {waterCast, 0.12}},
    {"skill_beattack_3", {waterHit, 0.14}},
    {"skill_attack_4", {earthCast, 0.12}},
    {"skill_beattack_4", {earthHit, 0.14}},
    {"skill_attack_5", {poisonCast, 0.12}},
    {"skill_beattack_5", {poisonHit, 0.14}},
    {"skill_attack_claw", {clawCast, 0.1}},
    {"skill_beattack_claw", {clawHit, 0.14}},
    {"skill_miss", {miss, 0.1}},
    {"skill_dead", {sleepy, 0.13}},
    {"skill_relive", {awake, 0.14}},
    {"equip", {equip, 0.14}},
    {"click_changeweapon", {changeWeapon, 0.14}},
    {"ui_card_get", {cardGet, 0.15}},
    {"ui_equip_rankup", {rankUp, 0.15}},
    {"pet_compose", {compose, 0.15}},
    {"coin_cat", {coins, 0.13}},
    {"new_level", {newLevel, 0.17}},
};

} // namespace effects
