#pragma once

#include "engine/base/fields.h"

#include <string>
#include <string_view>
#include <vector>

namespace mirevale::guide {

/// One thing that a guide says or shows: a line of the guide's own, a window, or a widget that the player should tap.
/// Layouts are named as in "mail/mailView.xml".
struct GuideStep {
	/// Its number, by which the player's progress is kept: a step never changes it.
	int step = 0;

	/// What the guide says, and the sound that it makes.
	std::string text, voice;
	/// The window that is shown: "gift", "nextDay" or "feature"; with the gifts in it, or a picture and the feature
	/// that it opens.
	std::string window;
	std::vector<int> gifts;
	std::string picture, opens;
	/// A widget to tap: the layout that it stands in, and its name there; with "last" behind it the last one of that
	/// name.
	std::string target;
	/// A few words beside it, or the title of the window "feature"; and the size of the hole around the widget.
	std::string tip;
	float scale = 1;

	/// What must have happened since the last step: "boss fought", "boss beaten", "arena fought", or "level up", which
	/// also counts when the player comes home later. The steps that lead to it are done then.
	std::string after;
	/// The layout of the screen or pop-up that must be open; with a widget's name behind it, what must be seen there.
	std::string on;
	/// The layout of a screen that the step leads to; who is there already needs no leading.
	std::string until;
	/// The same for how many pets fight by then, and for the slot in which the first one wears something.
	int untilTeam = 0, untilWorn = 0;

	/// How many seconds the player looks at what is there before the step is shown.
	double pause = 0;

	/// What is on the screen, together, once it has been done: who did it alone isn't led to it again.
	std::vector<std::string> shown;

	/// How many pets must fight for it, and how many the player must own; with fewer it is passed over.
	int team = 0, pets = 0;
	/// The type of an item that must lie in the bag for it; without one it is passed over.
	int owns = 0;
	/// Whether it is only for players without a guild; members pass it over.
	bool alone = false;

	/// Whether the chapter's aim is reached with it: what is left of the chapter isn't taken up again after a break.
	bool key = false;
	/// Whether the player may skip to the next such step.
	bool skip = false;

	FIELDS(step, text, voice, window, gifts, picture, opens, target, tip, scale, after, on, until, untilTeam, untilWorn,
	       pause, shown, team, pets, owns, alone, key, skip);
};

/// Steps that belong together: a break in one of them begins it anew.
struct GuideChapter {
	/// The features that it leads through. While one of them isn't built, the chapter is left out.
	std::vector<std::string> needs;
	std::vector<GuideStep> steps;

	FIELDS(needs, steps);
};

/// A row of steps, told in config/config_guide.json.
struct Guide {
	/// Names the player's progress in the settings.
	std::string key;
	/// The role's level from which on the guide speaks, and the one from which on it is silent.
	int level = 0, below = 0;
	/// The step of the guide for new players that must have been reached.
	int behind = 0;
	/// Whether it is taken up again at the next login by itself; others wait for their next occasion.
	bool resumes = false;
	std::vector<GuideChapter> chapters;

	FIELDS(key, level, below, behind, resumes, chapters);

	/// The number that tells that nothing is left.
	int end() const;
	/// The number of the step behind this one.
	int following(int step) const;
	/// Where somebody goes on after a break who had this step before him.
	int resumeAt(int next) const;
	/// The step that waits for a moment which the chapter of another step leads to; nothing when it leads elsewhere.
	const GuideStep* leadsTo(std::string_view moment, int step) const;
	/// The next step that may be skipped, from this one on; this one when there is none.
	int skipTo(int next) const;
};

/// All guides; of several that have something to say, the first one speaks.
class Guides {
public:
	Guides();
	const std::vector<Guide>& all() const { return guides; }
	/// The one that leads every new player through the first half hour.
	const Guide& forNewPlayers() const;

private:
	std::vector<Guide> guides;
};

/// How far a player has come, kept on this device: the next step of a guide.
class GuideProgress {
public:
	/// Of a role by its key and id.
	GuideProgress(std::string_view uid, int id);

	int next(const Guide& guide) const;
	void store(const Guide& guide, int next) const;
	/// Nothing is left to be told.
	void finishAll() const;

private:
	std::string prefix;
};

} // namespace mirevale::guide
