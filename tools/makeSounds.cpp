// Makes all sounds of the game below res/sounds: makeSounds [NAME ...]. Wants oggenc (Debian package vorbis-tools).
#include "engine/files/Files.h"
#include "tools/sounds/effects.h"
#include "tools/sounds/music.h"
#include "tools/sounds/voice.h"

#include <cstdio>
#include <filesystem>
#include <functional>
#include <map>
#include <string>

using namespace synth;

namespace {

/// How loud the loudest fifth of a second is, with low notes counting less, as for the ear.
double loudnessOf(const Mix& mix) {
	Wave heard(mix.left.size());
	for (size_t i = 0; i < heard.size(); ++i) heard[i] = (mix.left[i] + mix.right[i]) / 2;
	heard = filtered(std::move(heard), Keep::High, 110, 0.6);
	size_t window = std::min(heard.size(), static_cast<size_t>(samplesIn(0.2)));
	double sum = 0, most = 1e-9;
	for (size_t i = 0; i < heard.size(); ++i) {
		sum += heard[i] * heard[i];
		if (i >= window) sum -= heard[i - window] * heard[i - window];
		most = std::max(most, sum);
	}
	return std::sqrt(most / static_cast<double>(window));
}

/// Takes away what only moves a loudspeaker's cone without being heard.
Wave withoutSwing(const Wave& wave, bool loop) {
	constexpr double lowest = 30;
	Wave heard = wave;
	// The end of a loop leads into its start.
	if (loop) heard.insert(heard.end(), wave.begin(), wave.end());
	heard = filtered(std::move(heard), Keep::High, lowest);
	return {heard.end() - static_cast<ptrdiff_t>(wave.size()), heard.end()};
}

/// Writes the mix at an even loudness; peaks are rounded, never cut.
bool save(Mix mix, const std::filesystem::path& file, double loudness, int quality, bool stereo) {
	for (Wave* side : {&mix.left, &mix.right}) *side = withoutSwing(*side, mix.loop);
	double factor = loudness / loudnessOf(mix);
	auto level = [&](double value) {
		value *= factor;
		double size = std::abs(value);
		if (size > 0.5) value = std::copysign(0.5 + 0.3 * std::tanh((size - 0.5) / 0.3), value);
		return static_cast<int16_t>(std::lround(value * 32767));
	};
	if (!mix.loop) {
		// What still rings at the end fades away.
		size_t tail = mix.left.size() / 6;
		for (size_t i = 0; i < tail; ++i)
			for (Wave* side : {&mix.left, &mix.right})
				(*side)[side->size() - 1 - i] *= static_cast<double>(i) / static_cast<double>(tail);
	}
	std::vector<int16_t> samples;
	for (size_t i = 0; i < mix.left.size(); ++i) {
		if (stereo) {
			samples.push_back(level(mix.left[i]));
			samples.push_back(level(mix.right[i]));
		} else {
			samples.push_back(level((mix.left[i] + mix.right[i]) / 2));
		}
	}
	std::filesystem::create_directories(file.parent_path());
	std::string command = "oggenc -Q -r -R 44100 -B 16 -C " + std::to_string(stereo ? 2 : 1) + " -q " +
	                      std::to_string(quality) + " -s 1 -o '" + file.string() + "' -";
	FILE* encoder = popen(command.c_str(), "w");
	if (!encoder) return false;
	size_t written = std::fwrite(samples.data(), sizeof(int16_t), samples.size(), encoder);
	return pclose(encoder) == 0 && written == samples.size();
}

} // namespace

int main(int count, char** arguments) {
	std::vector<std::string> wanted(arguments + 1, arguments + count);
	auto folder = engine::Files().root() / "res/sounds";
	bool good = true;
	auto make = [&](const std::string& name, const std::function<Mix()>& sound, double loudness = 0.2, int quality = 2,
	                bool stereo = false) {
		if (!wanted.empty() && std::find(wanted.begin(), wanted.end(), name) == wanted.end()) return;
		good = save(sound(), folder / (name + ".ogg"), loudness, quality, stereo) && good;
	};
	make("background", music::background, 0.2, 3, true);
	for (const auto& [name, sound] : effects::all) make(name, sound.make, sound.loudness);
	for (size_t line = 0; line < std::size(voice::lines); ++line)
		make(
		    "guild/guide_voice" + std::to_string(line + 1), [=] { return voice::speak(line); }, 0.08, 0);
	if (!good) std::fputs("Some sounds could not be written: is oggenc installed?\n", stderr);
	return good ? 0 : 1;
}
