/*
 * Presents new pets as a show in steps. showResult starts it with the opening circle, goOn then
 * takes the rare pets one by one through showAlone, and showAll puts everybody on the screen
 * before endShow brings the buttons. Each step sets a timer for the next, and a tap on the shade
 * calls goOn early. Once all are shown, isComplete makes such a tap finish the animations through
 * stand instead. Closing stops the timers and lets held back messages go.
 */
#include "modules/pets/summoning/LotteryResultView.h"

#include "engine/ui/Button.h"
#include "ui/AudioManager.h"
#include "ui/Message.h"
#include "ui/Money.h"
#include "ui/lightBurst.h"
#include "ui/sparkBurst.h"

#include <cmath>

namespace mirevale::summoning {

namespace {
constexpr Vec2 middle{320, 568};
constexpr size_t summon = 10, mostCells = 12;

/// Where a pet stands in rows that fill the middle, whether a few have come or many.
Vec2 placeAmong(size_t number, size_t count, float size) {
	const auto columns = static_cast<size_t>(std::ceil(std::sqrt(count)));
	const size_t row = number / columns, rows = (count + columns - 1) / columns;
	const size_t inRow = std::min(columns, count - row * columns);
	auto fromMiddle = [](size_t place, size_t places) {
		return static_cast<float>(place) - static_cast<float>(places - 1) / 2;
	};
	// Cells move closer together when the columns wouldn't fit into a width of 640.
	const float across = std::min(410 * size, 640 / static_cast<float>(columns));
	return Vec2{320, 560} + Vec2{across * fromMiddle(number % columns, inRow), -510 * size * fromMiddle(row, rows)};
}

} // namespace

LotteryResultView::LotteryResultView()
    : BaseView("summoning/lotteryResult.xml") {
	constexpr int aboveBars = 2;
	addToMenuGroup(root, aboveBars);
	UITools::initClick(find("shade"), [this] { goOn(); });
	onTap("Button_quit", [this] { onExit(); });
	onTap("Button_again", [this] {
		// This has to come first, because playLottery does nothing while the result is shown.
		onExit();
		the<LotteryController>().playLottery(draw);
	});
	keep(the<LotteryController>().state.watch([this] { return isShown(); }, [this](const auto&) { showCost(); }));
}

void LotteryResultView::showResult(std::vector<DrawnPet> newPets, Draw newDraw) {
	// A show that still runs is ended first, or its timers would reach into the new one. It also
	// ends the pause of messages, so the new pause has to be set later.
	onExit();
	draw = newDraw;
	pets = std::move(newPets);
	// Pets beyond the twelfth aren't shown, so the caller puts those first who mustn't be missed.
	if (pets.size() > mostCells) pets.resize(mostCells);
	rare.clear();
	for (const auto& pet : pets)
		if (pet.isRare()) rare.insert(rare.begin(), pet);
	isComplete = false;
	onEnter();
	// What else the pets bring is told when the player has seen them and goes on.
	constexpr double longestShow = 30;
	the<Message>().pause(longestShow);
	openCircle();
}

void LotteryResultView::onExit() {
	// The waits for the next step hang on these nodes, and stopping them keeps goOn and endShow
	// from being called after the view has closed.
	for (const char* part : {"magic", "solo", "main", "shine", "flash"}) find(part)->stopActions();
	for (const char* part : {"magic", "solo"}) find(part)->removeChildren();
	find("main")->setVisible(false);
	the<Message>().pause(0);
	BaseView::onExit();
}

void LotteryResultView::goOn() {
	// After showAll there is no further step, so a tap only hurries up what is still moving.
	if (isComplete) return stand();
	find("night")->setVisible(false);
	// A tap may come in the middle of a step. Its timer is stopped here, or it would go on once
	// more and skip a pet.
	for (const char* part : {"magic", "solo"}) {
		find(part)->stopActions();
		find(part)->removeChildren();
	}
	if (rare.empty()) return showAll();
	// This is a copy, since pop_back destroys the element. Rare pets were put in at the front, so
	// taking them from the back keeps the order of pets.
	const DrawnPet next = rare.back();
	rare.pop_back();
	showAlone(next);
}

void LotteryResultView::openCircle() {
	constexpr int frames = 13;
	constexpr double frame = 0.1;
	find("night")->setVisible(true);
	auto magic = find("magic");
	auto circle = UITools::createAnimate("lottery/lotteryMagic", "0_000", 1, frames, {.delay = frame});
	circle->setPosition(middle);
	circle->setScale(2);
	magic->add(circle);
	auto flash = find("flash");
	flash->setOpacity(0);
	// The circle has 13 pictures of 0.1 seconds, so the flash comes after 1.3. It runs on a node
	// that goOn doesn't clear and can therefore fade over the next step.
	magic->after(frames * frame, [this, flash = flash.get()] {
		flash->setOpacity(230);
		flash->run(eased(Ease::SineOut, fadeOut(0.5)));
		goOn();
	});
}

void LotteryResultView::showAlone(const DrawnPet& pet) {
	auto solo = find("solo");
	auto rays = make<Picture>("copy/res/shine.png");
	rays->setPosition(middle + Vec2{0, 40});
	rays->setScale(0.3f);
	rays->run(eased(Ease::SineOut, scaleTo(0.4, 3)));
	// Turning goes on beside the growing, as both are run on their own and not in a sequence.
	rays->run(forever(rotateBy(8, 360)));
	solo->add(rays);
	auto somebody = make<LotteryItem>();
	somebody->setInfo(pet);
	somebody->setPosition(middle);
	somebody->setScale(0.2f);
	somebody->run(sequence(eased(Ease::SineOut, scaleTo(0.22, 1.55f)), scaleTo(0.1, 1.35f)));
	solo->add(somebody);
	somebody->arrive();
	lightBurst(*solo, middle + Vec2{0, 60}, 4);
	for (float x : {-170.f, 0.f, 170.f}) {
		auto sparks = sparkBurst();
		sparks->setPosition(middle + Vec2{x, x == 0 ? 130.f : 0.f});
		solo->add(sparks);
	}
	the<AudioManager>().playEffect("sounds/ui_equip_rankup.ogg");
	constexpr double time = 2.4;
	// This leads to the next rare pet or, when none is left, to showAll.
	solo->after(time, [this] { goOn(); });
}

void LotteryResultView::placeCells() {
	auto main = find("main");
	// The cells of the former show are still there, as onExit only hides their parent.
	for (const auto& cell : cells) cell->remove();
	cells.clear();
	constexpr Vec2 pair[] = {{170, 560}, {470, 560}};
	constexpr Vec2 grid[summon] = {{80, 790},  {240, 790}, {400, 790}, {560, 790}, {80, 560},
	                               {240, 560}, {400, 560}, {560, 560}, {400, 330}, {240, 330}};
	const size_t count = pets.size();
	for (size_t i = 0; i < count; ++i) {
		auto cell = make<LotteryItem>();
		cell->setInfo(pets[i]);
		// One, two and ten pets have fixed places, and other counts are spread by placeAmong.
		cell->setPosition(count == 1        ? Vec2{320, 590}
		                  : count == 2      ? pair[i]
		                  : count == summon ? grid[i]
		                                    : placeAmong(i, count, cellSize()));
		// From five pets on the cells are smaller than 0.6, and names and stars are enlarged to
		// make up for it.
		cell->setTextScale(cellSize() < 0.6f ? 1.5f : 1.1f);
		main->add(cell, -1);
		cells.push_back(cell);
	}
}

void LotteryResultView::showAll() {
	isComplete = true;
	// Hidden buttons also tell stand that the animation still runs.
	find("bottom")->setVisible(false);
	const bool isGrid = pets.size() > 2;
	setText("titleText", draw == Draw::None ? "新伙伴来啦" : "扭蛋成功");
	find("title")->setPosition(320, isGrid ? 1010 : 914);
	find("bottom")->setPosition(320, isGrid ? 110 : 230);
	showCost();
	auto shine = find("shine");
	shine->run(forever(rotateBy(3, 180)));

	auto main = find("main");
	main->setVisible(true);
	main->setScale(0);
	main->run(sequence(scaleTo(0, Vec2{0.2f, 0.5f}), scaleTo(0.1, 1.2f), scaleTo(0.05, 1)));
	double late = 0.15;
	placeCells();
	const float size = cellSize();
	for (const auto& cell : cells) {
		// The cells stay unseen until their turn comes.
		cell->setScale(0);
		if (isGrid)
			cell->run(sequence(delay(late), call([cell = cell.get()] { cell->arrive(); }),
			                   scaleTo(0, Vec2{0.09f, 0.225f}), scaleTo(0.2, 1.2f * size), scaleTo(0.08, size)));
		else
			cell->run(sequence(delay(late), call([cell = cell.get()] { cell->arrive(); }), scaleTo(0.15, 1.2f * size),
			                   scaleTo(0.08, size)));
		// In a grid the pets come 0.2 seconds apart; one or two come together. Ten are through at
		// 2.15 seconds, and the buttons follow at 2.45.
		late += isGrid ? 0.2 : 0;
	}
	// The buttons leave a moment to look at who has come.
	const double moment = isGrid ? 0.3 : 1.2;
	main->after(late + moment, [this] { endShow(); });
}

float LotteryResultView::cellSize() const {
	const size_t count = pets.size();
	return count >= summon ? 0.45f : count > 4 ? 0.5f : count > 2 ? 0.7f : count == 2 ? 0.85f : 1.2f;
}

void LotteryResultView::endShow() {
	// Pets that came without a summons offer nothing to repeat, so only the button to close
	// remains and moves towards the middle.
	const bool summoned = draw != Draw::None;
	find("bottom")->setVisible(true);
	find("Button_again")->setVisible(summoned);
	find("Button_quit")->setPosition(summoned ? 150 : 280, 46);
}

void LotteryResultView::stand() {
	auto bottom = find("bottom");
	// Visible buttons mean that endShow has been here and nothing is left to hurry.
	if (bottom->visible()) return;
	endShow();
	auto main = find("main");
	// This also stops the wait for endShow, which has just been called by hand.
	main->stopActions();
	main->setScale(1);
	for (const auto& cell : cells) {
		// Cells whose turn hadn't come yet appear at once and without their effects.
		cell->stopActions();
		cell->setScale(cellSize());
	}
}

void LotteryResultView::showCost() {
	// Before the state is known the empty one counts, with no charms and prices of 0.
	const auto now = the<LotteryController>().state.orEmpty();
	auto cost = find<Money>("Text_cost");
	find<Button>("Button_again")->setTitle(isTen(draw) ? "再来十次" : "再来一次");
	cost->setVisible(draw != Draw::None);
	if (takesCharms(draw)) {
		const int needed = isTen(draw) ? 10 : 1, have = now.qbNum;
		cost->setPicture("icon/goods/61003.png");
		// The need comes first: ten summons with 7 charms left read 10/7 and are marked as
		// lacking.
		cost->setText(fmt::format("{}/{}", needed, have));
		cost->setLacking(have < needed);
	} else {
		const int golds = now.golds(draw);
		Price(golds).show(*cost);
		// A price of 0 is told in words, and this has to follow show, which would otherwise write
		// over it.
		if (golds == 0) cost->setText("免费");
	}
}

} // namespace mirevale::summoning
