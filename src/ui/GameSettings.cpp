#include "ui/GameSettings.h"

#include "engine/ui/CheckBox.h"
#include "engine/ui/Slider.h"
#include "ui/AudioManager.h"
#include "ui/UITools.h"

namespace mirevale {

namespace {
enum SettingsTag {
	Close = 56,
	Cancel = 59,
	Confirm = 60,
	MusicVolume = 65,
	EffectVolume = 66,
	Music = 67,
	Effects = 68
};
} // namespace

GameSettings::GameSettings()
    : PopupView("figure/gameSettings.xml") {
	// Closing keeps what is heard; only cancelling takes it back.
	closeWith(Close);
	UITools::initButton(root->find(Cancel), [this] {
		the<AudioManager>().restoreVolumes();
		onExit();
	});
	UITools::initButton(root->find(Confirm), [this] { confirm(); });
	root->find<Slider>(MusicVolume)->onChange([](double percent) {
		the<AudioManager>().setMusicVolume(percent / 100);
	});
	root->find<Slider>(EffectVolume)->onChange([](double percent) {
		the<AudioManager>().setEffectsVolume(percent / 100);
	});
}

void GameSettings::onEnter() {
	PopupView::onEnter();
	const auto& audio = the<AudioManager>();
	root->find<Slider>(MusicVolume)->setPercent(audio.background_volume * 100);
	root->find<Slider>(EffectVolume)->setPercent(audio.effect_volume * 100);
	root->find<CheckBox>(Music)->setChecked(audio.background_play);
	root->find<CheckBox>(Effects)->setChecked(audio.effect_play);
}

void GameSettings::confirm() {
	auto& audio = the<AudioManager>();
	audio.background_play = root->find<CheckBox>(Music)->checked();
	audio.effect_play = root->find<CheckBox>(Effects)->checked();
	audio.background_volume = root->find<Slider>(MusicVolume)->percent() / 100;
	audio.effect_volume = root->find<Slider>(EffectVolume)->percent() / 100;
	audio.storeSettings();
	audio.playMusic(AudioManager::gameMusic, true);
	onExit();
}

} // namespace mirevale
