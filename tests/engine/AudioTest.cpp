#include "engine/audio/Audio.h"

#include "engine/base/Singletons.h"
#include "engine/files/Files.h"
#include "tests/support/TempFolder.h"

#include <gtest/gtest.h>

using namespace engine;
namespace fs = std::filesystem;

namespace {
/// Notes what reaches the loudspeakers.
struct Loudspeaker : Audio {
	std::string heard;

	void startMusic(const std::optional<fs::path>& file, bool) override { heard += "music " + name(file); }
	void endMusic() override { heard += "quiet "; }
	void startEffect(int, const std::optional<fs::path>& file) override { heard += name(file); }
	void applyVolumes(float music, float effects) override { heard += fmt::format("{} {} ", music, effects); }
	static std::string name(const std::optional<fs::path>& file) {
		return (file ? file->filename().string() : "nothing") + " ";
	}
};
} // namespace

TEST(Audio, FindsSoundsAndLimitsVolumes) {
	Singletons program;
	TempFolder folder;
	fs::create_directories(folder / "sounds");
	for (const char* name : {"click.wav", "voice.ogg", "voice.wav"})
		ASSERT_TRUE(Files::writeSafely(folder / "sounds" / name, "."));
	the<Files>().setRoot(folder.path());
	the<Files>().setSearchPaths({"."});

	Loudspeaker audio;
	audio.playMusic("sounds/background.mp3");
	audio.playEffect("sounds/click.wav");
	int voice = audio.playEffect("sounds/voice.mp3");
	EXPECT_EQ(audio.heard, "music nothing click.wav voice.ogg ");
	EXPECT_EQ(audio.music(), "sounds/background.mp3");

	audio.heard.clear();
	audio.setEffectsVolume(2.8f);
	audio.setMusicVolume(-1);
	EXPECT_EQ(audio.heard, "1 1 0 1 ");
	EXPECT_EQ(audio.effectsVolume(), 2.8f);

	audio.heard.clear();
	audio.mute(true);
	audio.setMusicVolume(0.5f);
	audio.mute(false);
	EXPECT_EQ(audio.heard, "0 0 0 0 0.5 1 ");

	audio.stopEffect(voice);
	audio.stopEffect(99);
	audio.stopMusic();
	EXPECT_EQ(audio.music(), "");
	ASSERT_EQ(audio.effects().size(), 2u);
	EXPECT_FALSE(audio.effects()[0].stopped);
	EXPECT_TRUE(audio.effects()[1].stopped);
}
