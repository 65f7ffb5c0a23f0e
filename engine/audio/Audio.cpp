#include "engine/audio/Audio.h"

#include "engine/base/Singletons.h"
#include "engine/files/Files.h"

namespace engine {

namespace {
constexpr size_t mostKept = 64;

/// The file of a sound; one that lies there in another format will do.
std::optional<std::filesystem::path> findSound(std::filesystem::path path) {
	auto& files = the<Files>();
	if (auto found = files.find(path.string())) return found;
	for (const char* format : {".ogg", ".wav", ".mp3"})
		if (auto found = files.find(path.replace_extension(format).string())) return found;
	return std::nullopt;
}
} // namespace

void Audio::playMusic(std::string path, bool loop) {
	track = std::move(path);
	startMusic(findSound(track), loop);
}

void Audio::stopMusic() {
	track.clear();
	endMusic();
}

int Audio::playEffect(std::string path) {
	if (latest.size() == mostKept) latest.erase(latest.begin());
	auto file = findSound(path);
	latest.push_back({++lastId, std::move(path), effectsLoudness});
	startEffect(lastId, file);
	return lastId;
}

void Audio::stopEffect(int id) {
	for (auto& effect : latest)
		if (effect.id == id) effect.stopped = true;
	endEffect(id);
}

void Audio::setMusicVolume(float volume) {
	musicLoudness = volume;
	applyVolumes();
}

void Audio::setEffectsVolume(float volume) {
	effectsLoudness = volume;
	applyVolumes();
}

void Audio::mute(bool on) {
	if (std::exchange(muted, on) != on) applyVolumes();
}

void Audio::applyVolumes() {
	const float most = muted ? 0 : 1;
	applyVolumes(std::clamp(musicLoudness, 0.f, most), std::clamp(effectsLoudness, 0.f, most));
}

} // namespace engine
