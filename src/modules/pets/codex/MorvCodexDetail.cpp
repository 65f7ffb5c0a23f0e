#include "modules/pets/codex/MorvCodexDetail.h"

#include "config/Elves.h"
#include "config/Goods.h"
#include "config/Guardian.h"
#include "engine/base/Curve.h"
#include "engine/scene/Action.h"
#include "modules/pets/codex/MorvCodexController.h"
#include "modules/pets/codex/MorvCodexUtils.h"
#include "modules/pets/codex/codex_lang.h"
#include "modules/pets/pet/offerLack.h"
#include "ui/Features.h"
#include "ui/tell.h"

namespace mirevale::codex {

namespace {

constexpr double flight = 0.3;

/// A finger that has moved so far turns the page; as far as the second is a whole page; and how far a second takes it.
constexpr float TURN_PAGE_THRESHOLD = 160, MAX_PAGE_DISTANCE = 370, AUTO_TURN_SPEED = 500;

/// Where somebody stands who is so many pages from the front, to the right: in front, beside it, and then behind.
Vec2 placeOf(float pages) {
	constexpr Vec2 front{0, 0}, side{196, 74}, behind{0, 150};
	const float way = std::abs(pages);
	Vec2 place = way <= 1 ? engine::bezier(way, front, {110, -44}, {236, -6}, side)
	                      : engine::bezier(way - 1, side, {166, 140}, {96, 156}, behind);
	return {pages < 0 ? -place.x : place.x, place.y};
}

/// How much a value changes from the front to the side and from there to the back.
float depth(float pages, float front, float side, float behind) {
	const float way = std::abs(pages);
	return way <= 1 ? front + (side - front) * way : side + (behind - side) * (way - 1);
}

} // namespace

MorvCodexDetail::MorvCodexDetail()
    : PopupView("codex/dexDetail.xml") {
	onTap("btn_close", [this] {
		auto card = find("Node_1");
		card->stopActions();
		UITools::cardAnimate(*card, false, flight, card->position(), card->position(), [this] { onExit(); });
	});
	onTap("btn_l", [this] {
		if (!touchProtect) turn(-1);
	});
	onTap("btn_r", [this] {
		if (!touchProtect) turn(1);
	});
	onTap("btn_get", [this] { get(); });
	auto panel = find("panel");
	for (Figure& figure : figures) {
		constexpr Vec2 feet{0, -100};
		figure.node = make<Node>();
		figure.base = make<Picture>();
		figure.base->setPosition(feet);
		figure.creature = make<Picture>();
		figure.creature->setAnchor({0.5f, 0.06f});
		figure.creature->setPosition(feet + Vec2{0, 4});
		figure.guardian = make<GuardianFigure>();
		constexpr float wings = 0.7f;
		figure.guardian->setWings(wings);
		figure.question = make<Picture>("commonUI/newres/question.png");
		figure.question->run(
		    forever(sequence(eased(Ease::SineInOut, scaleTo(1.6, 1.7f)), eased(Ease::SineInOut, scaleTo(1.6, 1.5f)))));
		for (const Ref<Node>& part :
		     std::initializer_list<Ref<Node>>{figure.base, figure.creature, figure.guardian, figure.question})
			figure.node->add(part);
		find("figures")->add(figure.node);
	}
	panel->setEndsAnywhere(true);
	panel->onTouch([this](Node&, TouchPhase phase, Touch& touch) { drag(phase, touch); });
	// Somebody may have been won since the card was opened.
	for (Kind which : {Pets, Guardians})
		keep(the<MorvCodexController>().catalogue(which).watch(
		    [this, which] { return isShown() && which == kind && list.size() > 1; },
		    [this](const auto&) {
			    if (the<MorvCodexController>().getList(kind) != list) setInfo(kind, static_cast<size_t>(currIndex));
		    }));
}

void MorvCodexDetail::setInfo(Kind newKind, size_t index) {
	kind = newKind;
	list = the<MorvCodexController>().getList(kind);
	currIndex = static_cast<int>(std::min(index, list.size() - 1));
	showPage();
}

void MorvCodexDetail::setInfo(const CodexMember& member) {
	constexpr int forms = 3;
	kind = Pets;
	const int form = (member.id - MorvCodexUtils::firstPet) % forms;
	const auto owned = the<MorvCodexController>().pets.orEmpty().owned;
	list = {{.id = member.id,
	         .owned = member.collected,
	         .icon_id = Config::Goods[member.id].icon_id,
	         .turn_lv = std::max(0, form),
	         .has_child = owned.contains(member.id - form)}};
	currIndex = 0;
	showPage();
}

void MorvCodexDetail::onEnter() {
	PopupView::onEnter();
	auto card = find("Node_1");
	const Vec2 place = card->position();
	card->stopActions();
	card->setRotation(0);
	UITools::cardAnimate(*card, true, flight, place, place);
}

void MorvCodexDetail::showPage() {
	find("figures")->stopActions();
	touchProtect = begun = false;
	for (Figure& figure : figures) figure.page = -1;
	scrollPages(static_cast<float>(currIndex));
	showText();
}

void MorvCodexDetail::drag(TouchPhase phase, Touch& touch) {
	if (touchProtect || list.size() < 2) return;
	if (phase == TouchPhase::Began) begun = true;
	if (!begun) return;
	const float moved = touch.position.x - touch.start.x;
	if (phase == TouchPhase::Began || phase == TouchPhase::Moved)
		return scrollPages(static_cast<float>(currIndex) - std::clamp(moved / MAX_PAGE_DISTANCE, -1.f, 1.f));
	begun = false;
	turn(moved > TURN_PAGE_THRESHOLD ? -1 : moved < -TURN_PAGE_THRESHOLD ? 1 : 0);
}

void MorvCodexDetail::turn(int direction) {
	const int target = currIndex + direction;
	const int last = static_cast<int>(list.size()) - 1;
	if (target < 0 || target > last) {
		refuse(codex_lang.list("content")[target < 0 ? 1 : 2]);
		return turn(0);
	}
	if (target != currIndex) {
		currIndex = target;
		showText();
	}
	const float from = turned, to = static_cast<float>(target);
	const double time = std::abs(to - from) * MAX_PAGE_DISTANCE / AUTO_TURN_SPEED;
	if (time == 0) return;
	touchProtect = true;
	auto change = [this, from, to](Node&) -> Change {
		return [this, from, to](float t) { scrollPages(from + (to - from) * t); };
	};
	find("figures")->run(sequence(eased(Ease::SineOut, gradual(time, change)), call([this] { touchProtect = false; })));
}

void MorvCodexDetail::scrollPages(float page) {
	turned = page;
	const int count = static_cast<int>(figures.size());
	const int middle = static_cast<int>(std::lround(page));
	for (int shown = middle - count / 2; shown <= middle + count / 2; ++shown) {
		Figure& figure = figures[static_cast<size_t>((shown + count) % count)];
		const float pages = static_cast<float>(shown) - page;
		const bool there = shown >= 0 && shown < static_cast<int>(list.size()) && std::abs(pages) < 2;
		figure.node->setVisible(there);
		if (!there) continue;
		showFigure(figure, shown);
		figure.node->setPosition(placeOf(pages));
		figure.node->setScale(depth(pages, 1.3f, 0.62f, 0.3f));
		figure.node->setOpacity(static_cast<int>(depth(pages, 255, 190, 0)));
		constexpr float steps = 10;
		if (const int z = -static_cast<int>(std::abs(pages) * steps); z != figure.node->z()) figure.node->setZ(z);
	}
}

void MorvCodexDetail::showFigure(Figure& figure, int page) {
	if (std::exchange(figure.page, page) == page) return;
	const bool floats = kind == Guardians, known = list[static_cast<size_t>(page)].id != 0;
	// An empty page hides another form of those before it.
	while (page > 0 && list[static_cast<size_t>(page)].id == 0) --page;
	const CodexEntry& entry = list[static_cast<size_t>(page)];
	constexpr Color unknown{18, 20, 35};
	const Color light = known && entry.owned ? Color() : unknown;
	figure.base->setVisible(!floats);
	figure.creature->setVisible(!floats);
	figure.guardian->setVisible(floats);
	figure.question->setVisible(!known);
	if (floats) {
		figure.guardian->setGuardian(entry.id);
		figure.guardian->setTint(light);
		return;
	}
	figure.base->setPath(
	    fmt::format("commonUI/newres/base_{}.png", std::clamp(Config::Elves[entry.id].fate_type, 1, 5)));
	figure.creature->setPath(fmt::format("icon/head/pet/{}.png", entry.icon_id));
	figure.creature->setTint(light);
	figure.creature->stopActions();
	figure.creature->setScale(1);
	constexpr double breath = 1.1;
	if (entry.owned)
		figure.creature->run(forever(sequence(eased(Ease::SineInOut, scaleTo(breath, Vec2{0.985f, 1.03f})),
		                                      eased(Ease::SineInOut, scaleTo(breath, Vec2{1.01f, 0.99f})))));
}

void MorvCodexDetail::showText() {
	const CodexEntry& entry = list[static_cast<size_t>(currIndex)];
	const bool isPet = kind == Pets, known = entry.id != 0;
	const auto& species = Config::Elves[isPet && known ? entry.id : MorvCodexUtils::firstPet];
	find<Picture>("basicBg")->setPath(isPet ? "morvCodex/res/chongwukaipaidi.png"
	                                        : "morvCodex/res/shenshoukapaidi.png");
	setText("txt_name", known ? Config::Goods[entry.id].goods_name : " ？？？");
	find("img_cross")->setVisible(known);
	if (known)
		find<Picture>("img_cross")
		    ->setPath(isPet ? fmt::format("morvCodex/res/chongwu{}.png", entry.turn_lv + 1)
		                    : fmt::format("morvCodex/res/shenshou{}.png", Config::Guardian[entry.id].kind()));
	find("Node_desc")->setVisible(known);
	if (auto clouds = find("clouds"); clouds->visible() == known) {
		clouds->setVisible(!known);
		clouds->setOpacity(0);
		clouds->run(fadeIn(0.3));
	}
	find("node_pet")->setVisible(isPet);
	find<Picture>("element")->setPath(fmt::format("commonUI/newres/prop_{}.png", std::clamp(species.fate_type, 1, 5)));
	setText("txt_fate", std::string(codex_lang.list("fate")[species.fate_type]));
	setText("txt_attr", std::string(codex_lang.list("attr")[species.attr_type]));
	setText("txt_desc", !entry.owned ? "" : isPet ? species.desc : Config::Goods[entry.id].desc);
	find("unmet")->setVisible(known && !entry.owned);
	find("btn_get")->setVisible(known && !entry.owned);
	constexpr float alone = 172, aboveButton = 204;
	find("story")->setPosition(find("story")->position().x, entry.owned ? alone : aboveButton);
	find<Button>("btn_get")->setTitle(entry.has_child ? "去进化" : "去获取");
	for (const char* button : {"btn_l", "btn_r"}) find(button)->setVisible(list.size() > 1);
	find("Node_desc")->stopActions();
	find("Node_desc")->setOpacity(0);
	find("Node_desc")->run(fadeIn(0.3));
}

void MorvCodexDetail::get() {
	const CodexEntry& entry = list[static_cast<size_t>(currIndex)];
	const auto way = entry.has_child ? pet::Way{"pet"} : pet::wayTo(entry.id);
	the<Features>().open(way.feature, way.place);
}

} // namespace mirevale::codex
