/*
 * Plays the fixed first battle and leads on to the second story. The constructor builds the hidden
 * scene and feeds it the report once, so that the pictures are ready; onEnter feeds it again and
 * starts it after a second. The battle's own end and the skip button both lead to playResult,
 * which celebrates, shows the banner and then calls close.
 */
#include "modules/start/login/loginFight/LoginFightView.h"

#include "engine/base/Random.h"
#include "engine/scene/rehearse.h"
#include "engine/ui/Layouts.h"
#include "modules/start/login/LoginDarkView.h"
#include "modules/start/login/loginFight/LoginFightUtils.h"
#include "ui/AudioManager.h"
#include "ui/UITools.h"

namespace mirevale::login {

LoginFightView::LoginFightView(std::function<void()> onDone)
    : backFun(std::move(onDone)) {
	root = loadLayout("login/loginFight");
	addToUiGroup(root);
	field = std::make_unique<FightField>(
	    root, FightPlaces{.attackFront = 400, .attackBack = 200, .defenseFront = 762, .defenseBack = 962},
	    FighterLook{.colorsByLevel = false, .allDivine = true, .bossFlames = false, .silenceSign = false});
	field->grounds = {root->find("bg1"), root->find("bg3")};
	utils = std::make_unique<FightReportUtils>(*field, FightSettings{.speed = 1.7,
	                                                                 .pause = 0.3,
	                                                                 .areaPause = 0.8,
	                                                                 .resistDelay = 0.1,
	                                                                 .wordTime = 3,
	                                                                 .alwaysSounds = true,
	                                                                 .tellsEachReturn = true,
	                                                                 .tellsReflection = true});
	UITools::initButton(root->find<Button>("skipBtn"), [this] { skip(); });
	// Its creatures are drawn while the story is told.
	utils->analysisReport(LoginFightUtils::analysisReport(), {});
	rehearse(*root);
	root->setVisible(false);
}

void LoginFightView::onEnter() {
	BaseView::onEnter();
	ended = false;
	// The report given in the constructor had no function for its end. This one has, and it starts
	// the battle over from its first state.
	utils->analysisReport(LoginFightUtils::analysisReport(), {.onEnd = [this] { playResult(); }});
	field->appear();
	root->after(1, [this] { utils->playReport(); });
}

void LoginFightView::skip() {
	if (ended) return;
	// Cancels the start that onEnter has put off by a second. Without this, a skip within that
	// second would let the battle begin behind the victory.
	root->stopActions();
	utils->stop();
	// The defenders fall at once, so that the scene fits the victory that follows.
	for (FightAvatar* avatar : field->fighters())
		if (avatar->side == Side::Defenders) avatar->playDeadEff(true);
	playResult();
}

void LoginFightView::playResult() {
	ended = true;
	root->find("skipBtn")->setVisible(false);
	celebrate();
	auto banner = make<Picture>("fight/res/win_font.png");
	banner->setScale(2);
	// The banner shrinks from double size to its own in 2.2 seconds, and that also sets how long
	// the celebration lasts before the close begins.
	banner->run(sequence(eased(Ease::ExponentialOut, scaleTo(2.2, 1)), call([this] { close(); })));
	put(banner, {320, 568});
}

void LoginFightView::celebrate() {
	std::vector<FightAvatar*> winners;
	for (FightAvatar* avatar : field->fighters())
		if (avatar->side == Side::Attackers && !avatar->isDeath) winners.push_back(avatar);
	for (FightAvatar* winner : winners) winner->clearBuffers();
	field->dim(true, winners);
	the<AudioManager>().playEffect("sounds/ui_equip_rankup.wav");

	auto light = make<Picture>("copy/res/shine.png");
	light->setScale(2);
	light->run(forever(rotateBy(1, 30)));
	put(light, {320, 568});

	// Holds its own copy of the winners, because the timer calls it long after this method has
	// returned.
	auto cheer = [winners] {
		for (FightAvatar* winner : winners) winner->leap(0.6);
	};
	auto launch = [this] {
		auto& chance = the<Random>();
		auto firework = UITools::createAnimate("firework/firework2", "firework_", 0, 15, {.delay = 0.06}, true);
		// Sixteen pictures of 0.06 seconds last 0.96 seconds, and then the firework removes
		// itself. With a launch every 0.25 seconds, about four are seen at a time.
		firework->run(sequence(delay(16 * 0.06), removeSelf()));
		put(firework, {chance.between(80.f, 560.f), chance.between(740.f, 1060.f)});
	};
	cheer();
	launch();
	root->every(0.6, cheer);
	root->every(0.25, launch);
}

void LoginFightView::put(const Ref<Node>& node, Vec2 place) {
	constexpr int aboveBattle = 6;
	node->setPosition(place);
	root->add(node, aboveBattle);
}

void LoginFightView::close() {
	// The wait below equals the one second in which LoginDarkView fades in, so the two times must
	// change together.
	the<LoginDarkView>().setInfo(2, backFun);
	// It stays until the dark has closed over it, so that nothing else shows in between.
	root->after(1, [this] {
		onExit();
		root->remove();
	});
}

} // namespace mirevale::login
