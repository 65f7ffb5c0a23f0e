#pragma once

#include "engine/base/Geometry.h"

/// How the battles of one screen differ from those of others.
namespace mirevale {

/// How high the rows of a battle stand, and where the guardians appear.
struct FightPlaces {
	float attackFront = 546, attackBack = 370, defenseFront = 816, defenseBack = 982;
	engine::Vec2 attackGuardian{320, 400}, defenseGuardian{320, 770};
};

/// What the fighters look like.
struct FighterLook {
	/// Whether the colour of a monster's name tells how strong it is beside the player's pets.
	bool colorsByLevel = true;
	/// Whether everybody has the divine light.
	bool allDivine = false;
	/// Whether bosses stand in flames.
	bool bossFlames = true;
	/// Whether somebody who is silenced has a sign of it besides the words.
	bool silenceSign = true;
};

/// How many times as fast as life battles play, and those whose player is in a hurry.
inline constexpr double usualSpeed = 2, quickSpeed = 4;

/// How a report is played.
struct FightSettings {
	double speed = usualSpeed;
	/// Seconds at speed 1 that somebody takes after a blow, and more after a skill for a whole side.
	double pause = 0.2, areaPause = 0.6;
	/// When the word for a resisted effect comes, and how long special words rise.
	double resistDelay = 0.3, wordTime = 2;
	/// Whether blows and skills are heard even while the screen doesn't count as shown.
	bool alwaysSounds = false;
	/// Whether damage that comes back is told for each hit and target, not once an action.
	bool tellsEachReturn = false;
	/// Whether the word for reflected damage also stands on who reflects it.
	bool tellsReflection = false;
};

} // namespace mirevale
