#pragma once

#include <filesystem>
#include <optional>
#include <string>
#include <vector>

namespace engine {

/// One track of music and any number of sound effects. Reached as the<Audio>(). This class itself makes no sound and
/// only keeps what is asked for, which is all that a program without a window needs; the one that sounds derives from
/// it. A missing file or device is never an error.
class Audio {
public:
	struct Effect {
		int id = 0;
		std::string path;
		float volume = 1;
		bool stopped = false;
	};

	virtual ~Audio() = default;

	/// Plays a track from its start, in place of the one before.
	void playMusic(std::string path, bool loop = true);
	void pauseMusic() { holdMusic(true); }
	void resumeMusic() { holdMusic(false); }
	void stopMusic();
	/// The path of the track that was started last and not stopped; empty without one.
	const std::string& music() const { return track; }

	/// Plays a sound once, beside all others; returns an id to stop it with.
	int playEffect(std::string path);
	/// Stops a sound; one that has ended does no harm.
	void stopEffect(int id);
	/// The latest sounds that were asked for, newest last.
	const std::vector<Effect>& effects() const { return latest; }

	/// 0 is silent, 1 as loud as it was recorded; more is kept as a value but sounds like 1.
	void setMusicVolume(float volume);
	void setEffectsVolume(float volume);
	float musicVolume() const { return musicLoudness; }
	float effectsVolume() const { return effectsLoudness; }
	/// Lets everything go on unheard, whatever the volumes.
	void mute(bool on);

protected:
	/// What the back end does; the file is nothing when no search path holds it.
	virtual void startMusic(const std::optional<std::filesystem::path>&, bool) {}
	virtual void holdMusic(bool) {}
	virtual void endMusic() {}
	virtual void startEffect(int, const std::optional<std::filesystem::path>&) {}
	virtual void endEffect(int) {}
	/// Volumes from 0 to 1.
	virtual void applyVolumes(float, float) {}

private:
	void applyVolumes();

	std::string track;
	int lastId = 0;
	std::vector<Effect> latest;
	float musicLoudness = 1, effectsLoudness = 1;
	bool muted = false;
};

} // namespace engine
