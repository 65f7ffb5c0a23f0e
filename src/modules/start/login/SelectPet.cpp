/*
 * Lets the player pick one of three pets for a new role. The constructor fills the cards and
 * places them at the start of their course, with one pet picked at random; onEnter sends them to
 * their places and then marks that pick. A tap changes the pick through choose, and confirm asks
 * LoginController for it.
 */
#include "modules/start/login/SelectPet.h"

#include "config/Elves.h"
#include "engine/base/Random.h"
#include "engine/scene/Label.h"
#include "launch/MainScene.h"
#include "modules/start/login/LoginController.h"
#include "ui/UITools.h"

namespace mirevale::login {

namespace {

// The card runs past its place and comes back, the pet goes straight: the first card moves from x
// 960 to 200 and then to 319.
struct Course {
	/// The pet's first form.
	int pet;
	Vec2 cardStart, cardTurn, cardPlace, petStart, petPlace;
};
constexpr Course courses[] = {
    {600001, {960, 869}, {200, 869}, {319, 869}, {1114, 905}, {474, 905}},
    {600004, {-320, 598}, {440, 598}, {319, 598}, {-493, 632}, {147, 632}},
    {600007, {960, 324}, {200, 324}, {319, 324}, {1114, 357}, {474, 357}},
};
/// Seconds between two requests.
constexpr double pause = 10;

} // namespace

SelectPet::SelectPet()
    : ScreenView("login/selectPet.xml", {.bar = ScreenFrame::None})
    , select(the<Random>().between(0, choices - 1)) {
	dark = root->find("dark");
	confirmBtn = root->find<Button>("confirm");
	UITools::initButton(confirmBtn, [this] { confirm(); });
	for (int i = 0; i < choices; ++i) {
		auto& [card, pet, light] = all[static_cast<size_t>(i)];
		std::string number = std::to_string(i + 1);
		card = root->find("card" + number);
		pet = root->find("pet" + number);
		light = root->find("light" + number);
		const auto& course = courses[i];
		const auto& row = Config::Elves[course.pet];
		card->find<Label>("name")->setText(row.name);
		card->find<Label>("desc")->setText(row.desc);
		root->find<Picture>("pet" + number)->setPath(fmt::format("icon/head/pet/{}.png", course.pet));
		card->setPosition(course.cardStart);
		pet->setPosition(course.petStart);
		// The light doesn't travel. It waits where the card will stop and fades in after the
		// card's arrival.
		light->setPosition(course.cardPlace);
		card->setZ(1);
		pet->setZ(2);
		light->setZ(3);
		for (const auto& area : {card, pet}) UITools::initClick(area, [this, i] { choose(i); });
	}
}

void SelectPet::onEnter() {
	ScreenView::onEnter();
	free();
	for (int i = 0; i < choices; ++i) {
		auto& [card, pet, light] = all[static_cast<size_t>(i)];
		const auto& course = courses[i];
		card->run(sequence(moveTo(0.25, course.cardTurn), moveTo(0.1, course.cardPlace),
		                   call([light] { light->run(fadeIn(0.4)); }), delay(0.4), call([this] { choose(select); })));
		pet->run(moveTo(0.2, course.petPlace));
	}
}

void SelectPet::onExit() {
	the<MainScene>().changeScene("main");
	ScreenView::onExit();
}

void SelectPet::choose(int chosen) {
	dark->setVisible(true);
	dark->setZ(4);
	// The call at the end of the entry passes the present pick, so the pet hops only when the pick
	// really changes.
	if (std::exchange(select, chosen) != chosen) {
		// It is glad to be chosen.
		Vec2 place = courses[chosen].petPlace;
		all[static_cast<size_t>(chosen)].pet->run(
		    repeat(2, sequence(eased(Ease::SineOut, moveTo(0.12, place + Vec2{0, 24})),
		                       eased(Ease::SineIn, moveTo(0.12, place)))));
	}
	// The others sink below the dark layer at 4, while the chosen card, pet and light share its
	// height and are set after it.
	for (int i = 0; i < choices; ++i) {
		auto& [card, pet, light] = all[static_cast<size_t>(i)];
		bool is = i == chosen;
		// Each comes to lie above the one before.
		card->setZ(is ? 4 : 1);
		pet->setZ(is ? 4 : 2);
		light->setZ(is ? 4 : 3);
		light->setVisible(is);
		pet->setScale(is ? 1.2f : 1);
	}
}

void SelectPet::confirm() {
	// The request counts pets from 1. If it can't be sent, the button stays bright and can be
	// pressed again at once.
	if (!confirmBtn->bright() || !the<LoginController>().choosePet(id, select + 1)) return;
	confirmBtn->setBright(false);
	confirmBtn->after(pause, [this] { free(); });
}

void SelectPet::free() {
	// Also ends a pause that still runs, so that its timer can't brighten the button during a
	// later one.
	confirmBtn->stopActions();
	confirmBtn->setBright(true);
}

} // namespace mirevale::login
