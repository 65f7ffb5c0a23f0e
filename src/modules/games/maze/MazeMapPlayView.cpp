#include "modules/games/maze/MazeMapPlayView.h"

#include "engine/base/Random.h"
#include "language/formatText.h"
#include "modules/games/maze/maze_lang.h"
#include "pieces/FoundView.h"
#include "pieces/GuardianFigure.h"
#include "player/RoleController.h"
#include "ui/AudioManager.h"
#include "ui/lightBurst.h"
#include "ui/sparkBurst.h"

namespace mirevale::maze {

namespace {

/// The finger begins on the charm: a drag from beside it throws nothing.
constexpr Vec2 charmPlace{340, 270}, petPlace{320, 710}, target{320, 800}, figerPlace{340, 212};
constexpr float petScale = 1.5f;

std::string anyOf(const char* list) { return std::string(maze_lang.list(list)[the<Random>().between(1, 3)]); }

} // namespace

MazeMapPlayView::MazeMapPlayView()
    : PopupView("maze/mazeMapPlayView.xml")
    , stage(find("Panel_1")) {
	onTap("btn", [this] { throwCharm(); });
	auto charm = find("charm");
	charm->setEndsAnywhere(true);
	charm->onTouch([this](Node&, TouchPhase phase, Touch& touch) { drag(phase, touch); });
}

void MazeMapPlayView::setInfo(const BossCatch& newCatch) {
	info = newCatch;
	touchProtect = false;
	for (const char* part : {"charm", "pet", "figer"}) find(part)->stopActions();
	auto pet = find<GuardianFigure>("pet");
	pet->setGuardian(info.type_id);
	pet->setPosition(petPlace);
	pet->setScale(petScale);
	pet->setVisible(true);
	auto charm = find("charm");
	charm->setPosition(charmPlace);
	charm->setRotation(0);
	charm->setScale(2);
	charm->setVisible(true);
	if (const auto* role = mainRole())
		find<Picture>("role")->setPath(fmt::format("role/role{}.png", std::clamp(role->job, 1, 3)));
	setText("dialogLab1", anyOf("dialog1"));
	setText("dialogLab2", anyOf("dialog2"));
	for (const char* part : {"dialogBg1", "dialogBg2", "btn"}) find(part)->setVisible(true);
}

void MazeMapPlayView::onEnter() {
	PopupView::onEnter();
	playFigerAnim();
}

void MazeMapPlayView::onExit() {
	touchProtect = true;
	stage->stopActions();
	for (const char* part : {"charm", "pet", "figer"}) find(part)->stopActions();
	find("effects")->removeChildren();
	PopupView::onExit();
}

void MazeMapPlayView::playFigerAnim() {
	auto figer = find("figer");
	figer->setVisible(true);
	figer->setPosition(figerPlace);
	figer->run(forever(sequence(moveBy(1, {0, 130}), moveTo(0, figerPlace))));
}

void MazeMapPlayView::drag(TouchPhase phase, const Touch& touch) {
	if (touchProtect) return;
	auto charm = find("charm");
	if (phase == TouchPhase::Began) beginPos = charm->position();
	const Vec2 finger = stage->fromScreen(touch.position);
	constexpr float left = 50, right = 100, up = 200;
	const Vec2 way = finger - beginPos;
	if (phase == TouchPhase::Moved && way.x >= -left && way.x <= right && way.y >= 0 && way.y <= up)
		charm->setPosition(finger);
	if (phase == TouchPhase::Ended || phase == TouchPhase::Cancelled) throwCharm();
}

void MazeMapPlayView::throwCharm() {
	if (std::exchange(touchProtect, true)) return;
	auto figer = find("figer");
	figer->stopActions();
	figer->setVisible(false);
	for (const char* part : {"dialogBg2", "btn"}) find(part)->setVisible(false);
	the<AudioManager>().playEffect("sounds/skill_attack_4.ogg");
	auto charm = find("charm");
	charm->run(together(bezierTo(1, charm->position(), {560, 1000}, target), rotateBy(1, 1080), scaleTo(1, 1)));
	stage->after(1, [this] { catchPetAnim(); });
}

void MazeMapPlayView::catchPetAnim() {
	setText("dialogLab1", std::string(maze_lang["caught"]));
	find("charm")->setVisible(false);
	constexpr double frame = 0.35, whole = 6 * frame;
	auto rings = UITools::createAnimate("mazeMap/charm", "charm_", 0, 5, {.delay = frame});
	rings->setPosition(petPlace);
	rings->setScale(1.8f);
	find("effects")->add(rings);
	the<AudioManager>().playEffect("sounds/pet_compose.ogg");
	find("pet")->run(sequence(blink(1, 4), show(), together(moveBy(0.7, {0, 90}), scaleTo(0.7, 0.01f)), hide()));
	stage->after(whole, [this] {
		find("effects")->removeChildren();
		find("charm")->setVisible(true);
		find("dialogBg1")->setVisible(false);
		catchFinishAnim();
	});
}

void MazeMapPlayView::catchFinishAnim() {
	constexpr float bounces[] = {-150, 120, -120, 90, -90, 60, -60, 30, -30};
	constexpr double each = 0.15;
	std::vector<Action> moves;
	for (float way : bounces) moves.push_back(eased(way < 0 ? Ease::SineIn : Ease::SineOut, moveBy(each, {0, way})));
	auto charm = find("charm");
	charm->setScale(1);
	charm->setRotation(0);
	charm->run(sequence(std::move(moves)));
	stage->after(each * std::size(bounces), [this] { catchResultAnim(); });
}

void MazeMapPlayView::catchResultAnim() {
	auto charm = find("charm");
	charm->setVisible(false);
	auto effects = find("effects");
	lightBurst(*effects, charm->position(), 2);
	auto sparks = sparkBurst();
	sparks->setPosition(charm->position());
	effects->add(sparks);
	the<AudioManager>().playEffect("sounds/ui_card_get.ogg");
	stage->after(0.5, [this] {
		onExit();
		if (info.list.empty()) return;
		const BaseGoods first(info.list.front().type_id, info.list.front().num);
		open<FoundView>(Found{.line = formatText(maze_lang.list("content")[3], first.goods_name, first.num),
		                      .goods = first,
		                      .companion = fmt::format("icon/head/kami/{}.png", info.type_id)});
	});
}

} // namespace mirevale::maze
