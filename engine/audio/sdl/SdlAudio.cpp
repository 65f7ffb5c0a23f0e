#include "engine/audio/sdl/SdlAudio.h"

#include "engine/base/Clock.h"
#include "engine/base/Log.h"
#include "engine/base/Loop.h"
#include "engine/base/Singletons.h"

#include <SDL.h>
#include <SDL_mixer.h>

namespace engine {

namespace {
constexpr int channelCount = 32;
/// Decoded sounds are kept up to this size.
constexpr size_t mostBytes = 32 * 1024 * 1024;
/// Milliseconds in which music comes and goes, and in which a sound ends that is stopped: cut off, it would click.
constexpr int musicIn = 1000, musicOut = 400, soundOut = 60;

void freeMusic(Mix_Music* music) {
	// Otherwise this would wait until it has faded away.
	Mix_HaltMusic();
	Mix_FreeMusic(music);
}

/// Called in any thread. Devices that weren't open have no number.
int noteLoss(void* lost, SDL_Event* event) {
	if (event->type == SDL_AUDIODEVICEREMOVED && event->adevice.which != 0)
		*static_cast<std::atomic<bool>*>(lost) = true;
	return 0;
}
} // namespace

SdlAudio::SdlAudio()
    : playing(nullptr, freeMusic) {
	if (SDL_InitSubSystem(SDL_INIT_AUDIO) == 0 && SDL_GetNumAudioDevices(0) == 0) return;
	works = open();
	if (!works) log("The game is silent: {}", SDL_GetError());
	SDL_AddEventWatch(noteLoss, &lost);
	turns = the<Loop>().everyTurn([this] {
		if (lost) reopen();
	});
}

SdlAudio::~SdlAudio() {
	SDL_DelEventWatch(noteLoss, &lost);
	close();
	SDL_QuitSubSystem(SDL_INIT_AUDIO);
}

bool SdlAudio::open() {
	return Mix_OpenAudio(44100, MIX_DEFAULT_FORMAT, 2, 1024) == 0 && Mix_AllocateChannels(channelCount) > 0;
}

void SdlAudio::close() {
	playing.reset();
	loaded.clear();
	loadedBytes = 0;
	if (works) Mix_CloseAudio();
}

void SdlAudio::reopen() {
	constexpr double pause = 5;
	const double now = the<Clock>().steady();
	if (now < nextTry) return;
	nextTry = now + pause;
	close();
	// It may be lost again while it opens.
	lost = false;
	works = open();
	if (!works) return void(lost = true);
	setMusicVolume(musicVolume());
	playMusic(music());
}

void SdlAudio::startMusic(const std::optional<std::filesystem::path>& file, bool loop) {
	playing.reset();
	if (!works || !file) return;
	playing.reset(Mix_LoadMUS(file->c_str()));
	if (!playing || Mix_FadeInMusic(playing.get(), loop ? -1 : 1, musicIn) != 0)
		log("Cannot play {}: {}", file->string(), Mix_GetError());
}

void SdlAudio::holdMusic(bool hold) {
	if (!works) return;
	if (hold)
		Mix_PauseMusic();
	else
		Mix_ResumeMusic();
}

void SdlAudio::endMusic() {
	if (works) Mix_FadeOutMusic(musicOut);
}

void SdlAudio::startEffect(int id, const std::optional<std::filesystem::path>& file) {
	if (!works || !file) return;
	Mix_Chunk* sound = load(*file);
	int channel = sound ? Mix_PlayChannel(-1, sound, 0) : -1;
	if (channel < 0) return;
	channels[channel] = id;
	// A sound that faded away there leaves the volume behind with which it began.
	Mix_Volume(channel, effectsVolume);
}

void SdlAudio::endEffect(int id) {
	for (auto [channel, effect] : channels)
		if (effect == id) Mix_FadeOutChannel(channel, soundOut);
}

void SdlAudio::applyVolumes(float music, float effects) {
	if (!works) return;
	Mix_VolumeMusic(static_cast<int>(std::lround(music * MIX_MAX_VOLUME)));
	effectsVolume = static_cast<int>(std::lround(effects * MIX_MAX_VOLUME));
	Mix_Volume(-1, effectsVolume);
}

Mix_Chunk* SdlAudio::load(const std::filesystem::path& file) {
	auto found = loaded.find(file.string());
	if (found != loaded.end()) return found->second.get();
	if (loadedBytes > mostBytes) makeRoom();
	Sound sound(Mix_LoadWAV(file.c_str()), Mix_FreeChunk);
	if (sound)
		loadedBytes += sound->alen;
	else
		log("Cannot play {}: {}", file.string(), Mix_GetError());
	return loaded.emplace(file.string(), std::move(sound)).first->second.get();
}

void SdlAudio::makeRoom() {
	std::erase_if(loaded, [this](const auto& entry) {
		Mix_Chunk* sound = entry.second.get();
		if (!sound) return false;
		for (int channel = 0; channel < channelCount; ++channel)
			if (Mix_Playing(channel) && Mix_GetChunk(channel) == sound) return false;
		loadedBytes -= sound->alen;
		return true;
	});
}

} // namespace engine
