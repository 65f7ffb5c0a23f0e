#pragma once

#include "engine/scene/FrameAnimation.h"
#include "engine/scene/Label.h"
#include "engine/scene/Particles.h"
#include "engine/scene/Picture.h"
#include "engine/ui/LoadingBar.h"
#include "playback/FightSettings.h"
#include "playback/FightVo.h"
#include "playback/FighterVo.h"

#include <map>

namespace mirevale {

using namespace engine;

/// Which side of a battle somebody stands on: the attackers in the lower half of the screen, the defenders above.
enum class Side { Attackers = 1, Defenders };

/// The figure of one fighter: portrait, platform, bars, name, buffs, and the numbers that fly off it. It only shows
/// what it is told. What takes a speed is that many times as quick.
class FightAvatar {
public:
	/// Stands in the parent as long as it lives.
	FightAvatar(Side newSide, Node& parent, int z = 1, const FighterLook& newLook = {});
	~FightAvatar() { root->remove(); }
	FightAvatar(const FightAvatar&) = delete;
	FightAvatar& operator=(const FightAvatar&) = delete;

	/// The picture of what a creature of an element stands on, finer when its platform has been raised.
	static std::string platformOf(int stage, int element);

	const Side side;
	const Ref<Node> root;
	/// The scales of the portrait and the platform at rest; a screen may change them before it shows a fighter.
	float img_scale = 0.6f, base_scale = 0.6f;
	/// Where flying labels stand in; the avatar itself unless a screen has a layer for them all.
	Ref<Node> labelLayer;

	// ---- The fighter ----

	/// Shows a fighter alive, with its bars as it begins.
	void setVo(const FighterVo& fighter);
	const FighterVo& vo() const { return shown; }
	/// Shows or hides everything.
	void setVisible(bool visible);
	/// Puts it where it belongs: there it returns after every movement, and what it throws starts there.
	void setDefaultPos(Vec2 place);
	Vec2 getDefaultPos() const { return home; }
	/// Marks a boss; one that fights alone is twice as large.
	void showBoss(bool alone);

	// ---- Bars and buffs ----

	void setBarVisible(bool visible);
	/// Both in per cent.
	void setBarValue(double hp, double mp);
	/// The bar behind the hit points, which shows what was lost just now.
	void setWhiteBar(double percent) { whiteBar->setPercent(percent); }
	/// Shows what works on the fighter, in words and signs; nothing works on who has fallen.
	void showBuffer(const std::vector<FightVo::ActiveBuff>& buffs);
	void clearBuffers();

	// ---- What flies off and plays on it ----

	/// A word or an amount in one of the fancy fonts rises, stays a moment and fades. "-0" is no amount.
	void flyLabel(const std::string& font, const std::string& text, std::optional<double> duration = {});
	/// Plays an effect on the fighter once, so high above its middle; the frames are called like their sheet.
	void playEffect(const std::string& name, int frames, double frameDelay, float scale, float height = 20, int z = 3);

	// ---- Movements ----

	/// Comes out of a narrow strip, and shows its bars.
	void appear();
	/// Breathes, or stands still.
	void upDownShake(bool on);
	static constexpr double leapTime = 0.28, gatherTime = 0.6, releaseTime = 0.28, recoilTime = 0.33;
	/// Leaps to strike.
	void leap(double speed);
	/// Gathers its strength for a skill, and then lets it go.
	void gather(double speed);
	void release(double speed);
	/// Is thrown back by a blow and comes home.
	void recoil(double speed, float force);
	void dodge(double speed);
	/// A guardian comes out of nothing, or goes back there.
	void come(double duration);
	void leave(double duration);

	// ---- Life ----

	bool isDeath = false;
	/// Falls; a sign of it stays.
	void playDeadEff(bool sound);
	/// Comes back to life with a part of its strength.
	void relife(bool sound, double speed);

private:
	/// The portrait's scale at rest.
	float scale() const;
	/// The portrait moves by itself and then goes on breathing.
	void move(Action movement);
	void showName();
	void showPictures();
	void showStars(bool show);
	void showDivineLight(bool show);
	void setDeadVisible(bool dead);

	const FighterLook look;
	FighterVo shown;
	Vec2 home;
	bool alone = false;

	Ref<Picture> portrait, platform, attackSign, shadow;
	Ref<Node> bars, mana;
	Ref<LoadingBar> hpBar, whiteBar, mpBar;
	Ref<Label> name;
	/// Where the portrait stands at rest.
	Vec2 rest;

	/// How many labels have flown off it.
	unsigned flown = 0;

	std::vector<Ref<Picture>> stars;
	std::vector<Ref<Label>> buffTexts;
	/// The signs of buffs by the numbers of their effects.
	std::map<int, Ref<Node>> buffSigns;
	/// The soul that leaves, and what stays where it fell.
	Ref<Picture> soul, sleep;
	/// The wheel of light behind a divine creature, and the rays of either kind on its platform.
	Ref<Node> halo;
	std::map<int, Ref<Node>> rays;
	Ref<Particles> flames;
};

} // namespace mirevale
