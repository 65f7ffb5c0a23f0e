#pragma once

#include "engine/audio/Audio.h"
#include "engine/base/Ref.h"

#include <atomic>
#include <map>
#include <memory>
#include <unordered_map>

struct Mix_Chunk;
struct _Mix_Music;

namespace engine {

/// Plays music and sound effects on the machine's loudspeakers; silent when there are none.
class SdlAudio final : public Audio {
public:
	SdlAudio();
	~SdlAudio() override;

protected:
	void startMusic(const std::optional<std::filesystem::path>& file, bool loop) override;
	void holdMusic(bool hold) override;
	void endMusic() override;
	void startEffect(int id, const std::optional<std::filesystem::path>& file) override;
	void endEffect(int id) override;
	void applyVolumes(float music, float effects) override;

private:
	using Sound = std::unique_ptr<Mix_Chunk, void (*)(Mix_Chunk*)>;

	bool open();
	void close();
	/// Goes on with the device that is there now; without one it is tried again a little later.
	void reopen();
	Mix_Chunk* load(const std::filesystem::path& file);
	void makeRoom();

	bool works = false;
	/// Whether the device has gone, as when the sound server is started anew.
	std::atomic<bool> lost = false;
	double nextTry = 0;
	Ref<void> turns;
	std::unique_ptr<_Mix_Music, void (*)(_Mix_Music*)> playing;
	std::unordered_map<std::string, Sound> loaded;
	size_t loadedBytes = 0;
	/// As the mixer counts.
	int effectsVolume = 0;
	/// The effect that each channel of the mixer played last.
	std::map<int, int> channels;
};

} // namespace engine
