#pragma once

#include "core/engine.h"

#include <map>
#include <string>

namespace mirevale {

/// The one way to music and sound effects: keeps the player's settings and honours them. Reached as
/// the<AudioManager>().
class AudioManager {
public:
	/// The music of the whole game: no screen has its own.
	static constexpr auto gameMusic = "sounds/background.mp3";

	/// Takes the stored settings, or stores the first ones, and applies the volumes.
	void initSettings();
	/// Stores the settings and applies them.
	void storeSettings();

	/// Plays a piece of music, unless the player has switched music off.
	void playMusic(const std::string& path, bool loop);
	void pauseMusic();
	void resumeMusic();
	void stopMusic();
	/// Plays a sound effect and returns its id; 0 when effects are switched off. What several things ask for in the
	/// same moment is heard once: together they would be far too loud.
	int playEffect(const std::string& path);
	void stopEffect(int id);

	/// Applies a volume for now; the settings stay.
	void setMusicVolume(double volume);
	void setEffectsVolume(double volume);
	/// Applies the volumes of the settings again.
	void restoreVolumes();

	bool background_play = true, effect_play = true;
	double background_volume = 0.3, effect_volume = 0.7;

private:
	/// The latest id of each sound, and when it began.
	std::map<std::string, std::pair<int, double>> started;
};

} // namespace mirevale
