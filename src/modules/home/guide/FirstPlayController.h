#pragma once

#include "modules/home/guide/Guide.h"
#include "ui/BaseController.h"
#include "ui/PointingHand.h"

#include <limits>

namespace mirevale {
class BaseView;
}

namespace mirevale::guide {

/// Leads new players through the game, and everybody to what has just opened. It looks at the screen a few times a
/// second: of every guide it knows the step that is due next, and shows it as soon as it makes sense there.
class FirstPlayController : public BaseController {
public:
	FirstPlayController();
	~FirstPlayController() override;

	/// The game has begun for the role.
	void onEnter();

	/// For what shows a step: the player has touched it, which counts even if the step stays.
	void reacted();
	/// The player has done what the step wanted.
	void done();
	/// The player wants to skip what follows.
	void toNext();

private:
	static constexpr double never = std::numeric_limits<double>::infinity(), longAgo = -never;

	/// A guide and how far the player has come in it.
	struct Course {
		const Guide* guide;
		int next;
		/// When that happened which the next step waits for; never, or long ago.
		double happened = never;
		/// The step that comes next, and when the player last was where it can be shown.
		const GuideStep* coming = nullptr;
		double reachable = 0;
		/// The chapters whose aims the player has reached alone before their turn.
		std::vector<const GuideChapter*> known = {};
		/// The step whose widget was tapped last, in case that it led nowhere, and how often it was offered again.
		const GuideStep* tapped = nullptr;
		double tappedAt = 0;
		int offers = 0;
	};

	/// Who comes to this device grown has heard elsewhere what the levels below have opened, and who has a team has
	/// been led through the first steps.
	void passWhatIsKnown();
	void look();
	/// Has a guide show what is due, or get ready for it; false when it has nothing to say now.
	bool speaks(Course& course);
	/// Whether everything is over that every player is led through.
	bool isFinshForce() const;
	/// What the player has done alone is done.
	void noticeDone(Course& course);
	/// Goes on behind a step that the guide hasn't shown.
	static void passOver(Course& course, const GuideStep& step);
	/// Points the way from the home screen to the battle, for players who have just learned to go alone.
	void hint();
	bool speaksTo(const Course& course) const;
	/// The next step of the guide for new players.
	int reached() const;
	/// The next step of a course whose features are there and whose aim isn't reached yet; nothing at its end.
	const GuideStep* awaited(const Course& course) const;
	bool isDue(const GuideStep& step, double happened) const;
	void show(Course& course, const GuideStep& step);
	void happened(std::string_view moment);
	/// The player has come to a feature alone: the guide that would have opened it has nothing to say.
	void found(std::string_view feature);
	/// At home players hear of the levels that they reached while they were away or busy.
	void tellMissedLevels();
	/// Whether the player has had a look at what is there before a step that is due.
	bool hasLooked(const GuideStep& step);

	std::vector<Course> courses;
	/// The guide that has just said something, and may want to show it.
	Course* talking = nullptr;
	/// What is shown now.
	Course* current = nullptr;
	const GuideStep* shown = nullptr;
	BaseView* speaker = nullptr;
	/// The step that is due but waits for the player to look around, and since when.
	const GuideStep* coming = nullptr;
	double comingSince = 0;
	/// Until then an answer may still bring something that the player should see.
	double quietUntil = 0;
	Ref<PointingHand> finger;
};

} // namespace mirevale::guide
