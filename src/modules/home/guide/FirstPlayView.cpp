#include "modules/home/guide/FirstPlayView.h"

#include "core/Edition.h"
#include "modules/home/guide/FirstPlayController.h"
#include "modules/home/guide/targets.h"
#include "ui/AudioManager.h"
#include "ui/withOpenings.h"

namespace mirevale::guide {

namespace {
constexpr float holeRadius = 63;
} // namespace

FirstPlayView::FirstPlayView()
    : BaseView("guide/firstPlayerView.xml")
    , cover(find("panel"))
    , shade(make<GuideShade>())
    , hand(make<PointingHand>())
    , tip(make<TipBubble>()) {
	constexpr int aboveAllBoxes = 20;
	addToUiUpGroup(root, aboveAllBoxes);
	UITools::alignCenter(*root);
	cover->add(shade, -1);
	cover->add(hand, 1);
	cover->add(tip, 1);
	find<Picture>("600010")->setPath(the<Edition>().MIREVALE_EXAMINE ? "icon/head/pet/600067.png"
	                                                                 : "icon/head/pet/600010.png");

	cover->onTouch([this](Node&, TouchPhase phase, Touch& touch) {
		if (phase == TouchPhase::Began) touchBegan(touch);
		if (phase == TouchPhase::Ended) touchEnded(touch);
	});
	onTap("decPanel", [this] {
		onExit();
		the<FirstPlayController>().done();
	});
	onTap("guildBtn", [this] {
		onExit();
		the<FirstPlayController>().toNext();
	});
	constexpr double glance = 0.02;
	root->every(glance, [this] {
		if (isShown()) follow();
	});
}

FirstPlayView::~FirstPlayView() {
	// The voice ends with the login.
	if (soundID != 0 && Singletons::current().find<AudioManager>()) fallSilent();
}

void FirstPlayView::show(const GuideStep& newStep) {
	step = &newStep;
	misses = 0;
	find("guildBtn")->setVisible(step->skip);
	find("decPanel")->setVisible(!step->text.empty());
	setText("decLbl", withOpenings(step->text));
	tip->setText(step->tip);
	const bool wasShown = isShown();
	BaseView::onEnter();
	if (step->target.empty()) {
		shade->setVisible(true);
		shade->close();
		hand->showRing(false);
		hand->pointAt(cover->fromScreen(middleOf(*find("nextBtn"))));
	} else {
		hand->showRing(true);
		follow();
	}
	if (!wasShown) {
		if (!step->target.empty()) hand->pointAt(hole);
		root->setOpacity(0);
		root->run(fadeIn(0.15));
	}
	say(*step);
}

void FirstPlayView::onExit() {
	if (!isShown()) return;
	UITools::hideAnimate(root, 1);
	fallSilent();
}

void FirstPlayView::fallSilent() {
	auto& audio = the<AudioManager>();
	audio.stopEffect(std::exchange(soundID, 0));
	audio.restoreVolumes();
}

void FirstPlayView::say(const GuideStep& spoken) {
	fallSilent();
	if (spoken.voice.empty()) return;
	constexpr double louder = 4;
	auto& audio = the<AudioManager>();
	audio.setEffectsVolume(louder * audio.effect_volume);
	soundID = audio.playEffect("sounds/guild/" + spoken.voice + ".ogg");
}

void FirstPlayView::touchBegan(Touch& touch) {
	the<FirstPlayController>().reacted();
	const Vec2 away = touch.start - hole;
	const bool inHole = std::hypot(away.x, away.y) < holeRadius * step->scale;
	constexpr std::string_view refusal = "commonUI/alert.xml cancelBtn";
	auto& widget = pressed[touch.finger];
	widget = inHole && hits(step->target, touch.start) ? step->target : hits(refusal, touch.start) ? refusal : "";
	// The touch goes on to what lies below.
	touch.passOn = !widget.empty();
}

void FirstPlayView::touchEnded(const Touch& touch) {
	if (!hits(pressed[touch.finger], touch.position)) return;
	onExit();
	the<FirstPlayController>().done();
}

bool FirstPlayView::hits(std::string_view widget, Vec2 place) {
	root->setVisible(false);
	auto target = findTarget(widget);
	const bool reaches = target && reachesSame(place, *target);
	root->setVisible(true);
	return reaches;
}

void FirstPlayView::follow() {
	// What lies below is asked as if this view weren't there.
	root->setVisible(false);
	const bool calm = isCalm();
	auto target = findTarget(step->target);
	root->setVisible(true);
	if (step->target.empty()) {
		// What an answer has brought meanwhile is seen first; then this is said again.
		if (!calm) onExit();
		return;
	}
	constexpr int patience = 25;
	if (!target) {
		if (++misses > patience) onExit();
		return;
	}
	misses = 0;
	hole = middleOf(*target);
	shade->openAt(hole, step->scale);
	// Both answers to a question can be seen; the dark around it is its own.
	const bool isQuestion = step->target.starts_with("commonUI/alert.xml");
	shade->setVisible(!isQuestion);
	// It glides from one widget to the next.
	hand->pointAt(hand->position() + (hole - hand->position()) * 0.25f);
	constexpr Vec2 belowAnswers{0, -100};
	tip->standBeside(isQuestion ? hole + belowAnswers : hole);
}

} // namespace mirevale::guide
