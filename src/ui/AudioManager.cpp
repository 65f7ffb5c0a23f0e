/*
 * Keeps the player's sound settings in step with the stored ones and passes requests on to the
 * audio engine. The volumes are pushed to the engine whenever settings are loaded or stored, while
 * the two switches are consulted when a sound is asked for. initSettings() has to run before the
 * stored choices count.
 */
#include "ui/AudioManager.h"

#include "engine/audio/Audio.h"
#include "engine/files/Settings.h"
#include "engine/scene/Stage.h"

namespace mirevale {

void AudioManager::initSettings() {
	auto& settings = the<Settings>();
	// Zero means that nothing was stored yet: the fields' defaults are written once, and the
	// marker keeps later starts from overwriting the player's choices.
	if (settings.number("audio_settings") == 0) {
		settings.setNumber("audio_settings", 1);
		storeSettings();
	}
	background_play = settings.flag("background_play", background_play);
	effect_play = settings.flag("effect_play", effect_play);
	background_volume = settings.real("background_volume", background_volume);
	effect_volume = settings.real("effect_volume", effect_volume);
	restoreVolumes();
}

void AudioManager::storeSettings() {
	auto& settings = the<Settings>();
	settings.setFlag("background_play", background_play);
	settings.setFlag("effect_play", effect_play);
	settings.setReal("background_volume", background_volume);
	settings.setReal("effect_volume", effect_volume);
	settings.flush();
	restoreVolumes();
}

void AudioManager::playMusic(const std::string& path, bool loop) {
	the<Audio>().playMusic(path, loop);
	if (!background_play) stopMusic();
}

void AudioManager::pauseMusic() { the<Audio>().pauseMusic(); }
void AudioManager::resumeMusic() { the<Audio>().resumeMusic(); }
void AudioManager::stopMusic() { the<Audio>().stopMusic(); }

int AudioManager::playEffect(const std::string& path) {
	if (!effect_play) return 0;
	constexpr double sameMoment = 0.05;
	const double now = the<Stage>().time();
	auto& [id, time] = started[path];
	// A sound begun at 10.00 and asked for at 10.03 gives back the same id; at 10.06 it plays
	// anew. Repeats don't move the time, so steady requests can't silence a sound. A new path has
	// id 0 and plays at once.
	if (id == 0 || now - time >= sameMoment) id = the<Audio>().playEffect(path), time = now;
	return id;
}
void AudioManager::stopEffect(int id) { the<Audio>().stopEffect(id); }

void AudioManager::setMusicVolume(double volume) { the<Audio>().setMusicVolume(static_cast<float>(volume)); }
void AudioManager::setEffectsVolume(double volume) { the<Audio>().setEffectsVolume(static_cast<float>(volume)); }

void AudioManager::restoreVolumes() {
	setMusicVolume(background_volume);
	setEffectsVolume(effect_volume);
}

} // namespace mirevale
