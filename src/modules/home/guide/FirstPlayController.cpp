/*
 * Leads the player through several guides, each kept as a course with its own next step. Ten times
 * a second look() lets at most one course speak, and show() opens its step in a window. The answer
 * comes back through done(), which stores the progress and moves the course on. Fights and new
 * levels reach happened() and found(), which take courses to the step that waits for them or end
 * them. onEnter builds the courses, so until then there is nothing to lead.
 */
#include "modules/home/guide/FirstPlayController.h"

#include "engine/scene/Stage.h"
#include "modules/battle/fight/FightEvents.h"
#include "modules/home/guide/FirstGetNextGift.h"
#include "modules/home/guide/FirstGetView.h"
#include "modules/home/guide/FirstNewFunctionView.h"
#include "modules/home/guide/FirstPlayView.h"
#include "modules/home/guide/targets.h"
#include "player/BagUtils.h"
#include "player/PetController.h"
#include "player/RoleController.h"
#include "player/RoleEvents.h"
#include "player/RoleUtils.h"
#include "ui/Features.h"

namespace mirevale::guide {

namespace {

constexpr auto home = "town/mainUI.xml";
constexpr std::string_view levelUp = "level up";

// Without a role it stands for no player, so callers needn't check.
GuideProgress progress() {
	const auto* role = mainRole();
	return role ? GuideProgress(RoleUtils::uniqueId(role->key), role->key.id) : GuideProgress("", 0);
}

} // namespace

FirstPlayController::FirstPlayController()
    : finger(make<PointingHand>()) {
	listen(GlobalEventType::FIGHT_ENDED, [this](fight::FightKind kind, bool victory) {
		if (kind == fight::FightKind::MapBoss) happened("boss fought");
		if (kind == fight::FightKind::MapBoss && victory) happened("boss beaten");
		if (kind == fight::FightKind::Arena) {
			found("arena");
			happened("arena fought");
		}
	});
	listen(GlobalEventType::ROLE_UP_LEVEL, [this] { happened(levelUp); });
	the<Features>().announce("nextDayGift", [](int) { open<FirstGetNextGift>(nullptr); });
}

FirstPlayController::~FirstPlayController() { finger->remove(); }

void FirstPlayController::onEnter() {
	// Comes first, as the courses below start from the stored progress that this may change.
	passWhatIsKnown();
	courses.clear();
	talking = nullptr;
	for (const auto& guide : the<Guides>().all()) {
		int next = progress().next(guide);
		courses.push_back({&guide, guide.resumes ? guide.resumeAt(next) : next});
	}
	the<Display>().MENU_GROUP->add(finger, 1);
	finger->setVisible(false);
	// The player arrives first.
	constexpr double arrival = 3, glance = 0.1;
	after(arrival, [this] { every(glance, [this] { look(); }); });
}

void FirstPlayController::passWhatIsKnown() {
	const auto* role = mainRole();
	const auto& all = the<Guides>().all();
	// Level and team are consulted only while every guide stands at its first step; once one has
	// been begun, the stored progress counts.
	auto isNew = [at = progress()](const Guide& guide) { return at.next(guide) == 1; };
	if (!role || !std::ranges::all_of(all, isNew)) return;
	// A guide for level 10 is stored as finished for a player of level 11, but still told at level
	// 10 itself.
	for (const auto& guide : all)
		if (guide.level > 0 && role->level > guide.level) progress().store(guide, guide.end());
	// Whoever has a team already has dressed, fought and summoned: the first steps would only lead back.
	const int team = static_cast<int>(the<PetController>().model.pet_fight_list.size());
	const Guide& first = the<Guides>().forNewPlayers();
	for (const auto& chapter : first.chapters)
		for (const auto& step : chapter.steps)
			if (step.team > 1 && team >= step.team) return progress().store(first, step.step);
}

void FirstPlayController::look() {
	if (shown) {
		// What was closed without an answer is shown again.
		if (!speaker->isShown()) shown = nullptr;
		return;
	}
	if (isOnTop(home)) tellMissedLevels();
	// Nothing that is being celebrated or watched is darkened.
	constexpr double between = 0.4;
	// Pushed on at each look while it lasts, so the quiet ends 0.4 seconds after it.
	if (isCelebrating() || isWatching()) quietUntil = std::max(quietUntil, the<Stage>().time() + between);
	// The last tap has led to this battle, however it ends.
	if (isWatching())
		for (auto& course : courses) course.tapped = nullptr;
	if (the<Stage>().time() < quietUntil) return finger->setVisible(false);
	hint();
	// Done before anyone speaks, so that no course explains what the player has already found.
	for (auto& course : courses) noticeDone(course);
	// Who has said something goes on with it before another one speaks.
	if (talking && speaks(*talking)) return;
	// Stops at the first course that speaks, so the order of the guides is their precedence. If
	// none does, the next step to come due waits out its full pause.
	if (std::ranges::any_of(courses, [this](Course& course) { return speaks(course); })) return;
	coming = nullptr;
}

// Returns true also while a due step waits out its pause: nothing is shown yet, but the other
// courses stay silent.
bool FirstPlayController::speaks(Course& course) {
	const auto* step = speaksTo(course) ? awaited(course) : nullptr;
	if (!step) return false;
	const double now = the<Stage>().time();
	// Starts the absence afresh for a new step and whenever the screen isn't calm, so only calm
	// time counts towards giving up.
	if (std::exchange(course.coming, step) != step || !isCalm()) course.reachable = now;
	if (isDue(*step, course.happened)) {
		// The last tap has led here.
		course.tapped = nullptr;
		course.reachable = now;
		if (hasLooked(*step)) show(course, *step);
		return true;
	}
	// A tap that led nowhere, as when its answer was lost, is offered again; but nobody is pressed for ever.
	constexpr double patience = 5;
	// These are repeats after the first showing. done() sets the count back only when a different
	// step was answered.
	constexpr int mostOffers = 2;
	if (course.tapped && course.offers < mostOffers && now - course.tappedAt > patience &&
	    isDue(*course.tapped, longAgo)) {
		++course.offers;
		show(course, *course.tapped);
		return true;
	}
	// Who has gone elsewhere isn't awaited there for ever, and finds no hand there much later.
	constexpr double longestAbsence = 30;
	// Only a step with a target can be given up like this; one that waits for an event is left
	// waiting.
	if (!step->target.empty() && step->after.empty() && now - course.reachable > longestAbsence)
		passOver(course, *step);
	return false;
}

// Looks for a step, from the awaited one on, whose results are all in sight already. In the
// present chapter the course moves past it and stores that. In a later chapter only that chapter
// is marked as known, so what lies before it is still told.
void FirstPlayController::noticeDone(Course& course) {
	const auto* next = speaksTo(course) ? awaited(course) : nullptr;
	if (!next) return;
	for (const auto& chapter : course.guide->chapters)
		for (const auto& step : chapter.steps) {
			if (step.step < next->step || step.shown.empty() || !std::ranges::all_of(step.shown, isVisible)) continue;
			if (chapter.steps.front().step > next->step) return void(course.known.push_back(&chapter));
			passOver(course, step);
			return progress().store(*course.guide, course.next);
		}
}

// Moves the course on in memory only; a caller that wants it kept has to store it, as noticeDone
// does.
void FirstPlayController::passOver(Course& course, const GuideStep& step) {
	course.next = course.guide->following(step.step);
	course.happened = never;
	course.tapped = nullptr;
}

bool FirstPlayController::hasLooked(const GuideStep& step) {
	const double now = the<Stage>().time();
	// The clock starts again whenever another step comes due, so pauses don't add up across steps.
	if (std::exchange(coming, &step) != &step) comingSince = now;
	return now >= comingSince + step.pause;
}

void FirstPlayController::hint() {
	constexpr int grown = 25;
	constexpr auto battle = "menu/menu.xml Button_2";
	const auto* role = mainRole();
	// The hand is for low levels on the home screen, once no guide leads the player. It is hidden
	// as soon as one of these fails.
	auto tab = role && role->level < grown && isOnTop(home) && isFinshForce() ? findTarget(battle) : nullptr;
	finger->setVisible(tab != nullptr);
	if (tab) finger->pointAt(middleOf(*tab));
}

// The lower level is included and the upper one isn't: from 10 and below 20 means 10 to 19. An
// upper level of 0 sets no limit. The guide that resumes must also have got as far as this one
// asks.
bool FirstPlayController::speaksTo(const Course& course) const {
	const auto* role = mainRole();
	const Guide& guide = *course.guide;
	return role && role->level >= guide.level && (guide.below == 0 || role->level < guide.below) &&
	       reached() >= guide.behind;
}

int FirstPlayController::reached() const {
	auto first = std::ranges::find_if(courses, [](const Course& course) { return course.guide->resumes; });
	return first == courses.end() ? 0 : first->next;
}

// Finds the first step from course.next on that fits the player now, without changing the course.
// Team, pets, bag and guild are read afresh, so the answer can differ between two calls.
const GuideStep* FirstPlayController::awaited(const Course& course) const {
	auto stands = [](const std::string& feature) { return the<Features>().stands(feature); };
	const auto& pets = the<PetController>();
	const int team = static_cast<int>(pets.model.pet_fight_list.size());
	const int owned = pets.pets ? static_cast<int>(pets.pets->size()) : 0;
	auto isDone = [=](const GuideStep& step) {
		constexpr int first = 1;
		// One of these is enough to drop a step, while everything that holds() asks for must be
		// met together. Empty or zero fields ask for nothing.
		return (!step.until.empty() && isOpen(step.until)) || (step.untilTeam > 0 && team >= step.untilTeam) ||
		       (step.untilWorn > 0 && mirevale::owned().getPetEquip(step.untilWorn, first));
	};
	auto holds = [=](const GuideStep& step) {
		return !isDone(step) && team >= step.team && owned >= step.pets &&
		       (step.owns == 0 || BagUtils::getBagGoodsNumByTypeId(step.owns) > 0) &&
		       !(step.alone && mainRole() && !mainRole()->guild_name.empty());
	};
	for (const auto& chapter : course.guide->chapters) {
		if (chapter.steps.back().step < course.next || !std::ranges::all_of(chapter.needs, stands) ||
		    std::ranges::find(course.known, &chapter) != course.known.end())
			continue;
		for (const auto& step : chapter.steps)
			if (step.step >= course.next && holds(step)) return &step;
	}
	return nullptr;
}

bool FirstPlayController::isDue(const GuideStep& step, double happened) const {
	// The player sees first what there is to see.
	constexpr double pause = 2;
	// An event at second 100 lets its step come no sooner than 102.
	if (!step.after.empty() && the<Stage>().time() < happened + pause) return false;
	if (!step.on.empty() && !isSeen(step.on)) return false;
	return step.target.empty() ? isCalm() : findTarget(step.target) != nullptr;
}

void FirstPlayController::show(Course& course, const GuideStep& step) {
	// look() and done() rely on the course, the step and the speaker, so every branch below must
	// set the speaker.
	current = &course;
	shown = &step;
	finger->setVisible(false);
	if (step.window == "gift") {
		speaker = &open<FirstGetView>(step);
	} else if (step.window == "nextDay") {
		speaker = &open<FirstGetNextGift>(&step);
	} else if (step.window == "feature") {
		speaker = &open<FirstNewFunctionView>(step);
	} else {
		speaker = &the<FirstPlayView>();
		the<FirstPlayView>().show(step);
	}
}

// Stores the progress but leaves the step shown and the course where it is.
void FirstPlayController::reacted() {
	if (shown) progress().store(*current->guide, current->guide->following(shown->step));
}

void FirstPlayController::done() {
	// The popup of the next day's gift also opens without a guide; its buttons then end up here
	// with nothing to do.
	if (!shown) return;
	reacted();
	const bool wasTap = !shown->target.empty();
	// Only a step with text that isn't a tap keeps the word for its course.
	talking = wasTap || shown->text.empty() ? nullptr : current;
	constexpr double answer = 0.5;
	if (wasTap || !shown->window.empty()) quietUntil = the<Stage>().time() + answer;
	// Must be compared before tapped is set below, or each repeat would start the count again.
	if (shown != current->tapped) current->offers = 0;
	// A repeated tap can lie behind the course, which must not go back: at step 7, answering step
	// 4 again leaves it at 7.
	current->next = std::max(current->next, current->guide->following(shown->step));
	current->happened = never;
	current->tapped = wasTap && current->next < current->guide->end() ? shown : nullptr;
	current->tappedAt = the<Stage>().time();
	shown = nullptr;
}

void FirstPlayController::toNext() {
	if (!shown) return;
	Course& course = *current;
	// Comes first, since skipTo starts from the step that this moves on to.
	done();
	course.next = course.guide->skipTo(course.next);
}

void FirstPlayController::happened(std::string_view moment) {
	for (auto& course : courses) {
		const auto* next = awaited(course);
		if (!next) continue;
		// A step that is being shown isn't jumped over; otherwise a later step that waits for this
		// moment may be taken.
		const auto* step = next == shown ? next : course.guide->leadsTo(moment, next->step);
		if (!step || step->after != moment) continue;
		course.next = step->step;
		course.happened = the<Stage>().time();
		course.tapped = nullptr;
	}
}

// The player has come to the feature alone, so a guide about to open it is ended as a whole,
// unless that step is on screen.
void FirstPlayController::found(std::string_view feature) {
	for (auto& course : courses) {
		const auto* step = awaited(course);
		if (!step || step == shown || step->opens != feature) continue;
		course.next = course.guide->end();
		progress().store(*course.guide, course.next);
	}
}

void FirstPlayController::tellMissedLevels() {
	for (auto& course : courses) {
		// A moment already noted is kept. Setting it again at each look would push the step's
		// pause ahead without end.
		if (course.happened != never || !speaksTo(course)) continue;
		if (const auto* step = awaited(course); step && step->after == levelUp) course.happened = the<Stage>().time();
	}
}

// False until the courses are built, since a check over an empty list would pass.
bool FirstPlayController::isFinshForce() const {
	// The guide that waits for the first one ends what everybody is led through. Those for low levels only speak when
	// the player comes by, and what waits for something to happen leads nobody.
	return !courses.empty() && std::ranges::all_of(courses, [this](const Course& course) {
		bool forced = course.guide->resumes || (course.guide->behind > 0 && course.guide->below == 0);
		const auto* step = awaited(course);
		return !forced || !step || !step->after.empty();
	});
}

} // namespace mirevale::guide
