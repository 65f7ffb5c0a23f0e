#include "pieces/ChestBar.h"

#include "engine/ui/Layouts.h"
#include "pieces/GoodsUseView.h"
#include "ui/AudioManager.h"
#include "ui/UITools.h"
#include "ui/lightBurst.h"
#include "ui/runTo.h"
#include "ui/sparkBurst.h"
#include "ui/tell.h"

#include <algorithm>

namespace mirevale {

namespace {
/// The last chest stands at the end of the bar and must not stand out of the node.
constexpr float beyond = 42;
constexpr float chestWidth = 84;
constexpr Vec2 chestMiddle{42, 84};
} // namespace

ChestBar::ChestBar()
    : parts(loadLayout("bag/chestBar.xml")) {
	setAnchor({0.5f, 0.5f});
	parts->setAnchor({0, 0});
	parts->setPosition(0, 0);
	add(parts);
	setSize(parts->size());
}

void ChestBar::setSize(Size size) {
	Node::setSize(size);
	Size track{size.width - beyond, 30};
	parts->find("track")->setSize(track);
	parts->find("track")->setPosition(track.width / 2, 41);
	parts->find("bar")->setSize({track.width - 6, track.height - 6});
	parts->find("bar")->setPosition(track.width / 2, track.height / 2);
}

double ChestBar::placeOf(size_t chest) const {
	int64_t last = chests.back().threshold;
	if (even || last <= 0) return static_cast<double>(chest + 1) / static_cast<double>(chests.size());
	return std::clamp(static_cast<double>(chests[chest].threshold) / static_cast<double>(last), 0.0, 1.0);
}

double ChestBar::filled(int64_t reached) const {
	int64_t threshold = 0;
	double place = 0;
	for (size_t i = 0; i < chests.size(); ++i) {
		int64_t next = chests[i].threshold;
		if (reached < next)
			return place + (placeOf(i) - place) * static_cast<double>(std::max<int64_t>(0, reached - threshold)) /
			                   static_cast<double>(next - threshold);
		threshold = next;
		place = placeOf(i);
	}
	return place;
}

void ChestBar::show(int64_t reached, std::vector<Chest> newChests, std::function<void(const Chest&)> newTake) {
	take = std::move(newTake);
	const auto before = std::exchange(chests, std::move(newChests));
	std::ranges::stable_sort(chests, {}, &Chest::threshold);
	// None may cover half of another one, which is a twelfth of the bar.
	const auto isClose = [&](const Chest& one, const Chest& next) {
		return next.threshold - one.threshold < chests.back().threshold / 12;
	};
	if (std::ranges::adjacent_find(chests, isClose) != chests.end()) even = true;
	runTo(*parts->find<LoadingBar>("bar"), filled(reached) * 100);
	while (cells.size() < chests.size()) {
		auto cell = loadLayout("bag/chest.xml");
		cell->find("shine")->run(forever(rotateBy(3, 180)));
		add(cell);
		cells.push_back(cell);
	}
	// Chests whose thresholds lie close together become smaller.
	float width = size().width - beyond, room = chestWidth;
	for (size_t i = 1; i < chests.size(); ++i)
		room = std::min(room, static_cast<float>(placeOf(i) - placeOf(i - 1)) * width);
	for (size_t i = 0; i < cells.size(); ++i) {
		cells[i]->setVisible(i < chests.size());
		if (i >= chests.size()) continue;
		cells[i]->setPosition(static_cast<float>(placeOf(i)) * width, 0);
		cells[i]->setScale(std::max(0.7f, room / chestWidth));
		fill(i, i < before.size() && before[i].threshold == chests[i].threshold && before[i].state == Chest::Ready &&
		            chests[i].state == Chest::Taken);
	}
}

void ChestBar::fill(size_t number, bool opens) {
	Node& cell = *cells[number];
	const Chest& chest = chests[number];
	bool taken = chest.state == Chest::Taken, ready = chest.state == Chest::Ready;
	auto box = cell.find<Button>("box");
	box->setPicture(taken ? "commonUI/newres/chest_open.png" : "commonUI/newres/chest.png");
	box->setPictureTint(chest.state == Chest::Closed ? Color{120, 135, 160} : Color{255, 255, 255});
	box->stopActions();
	box->setRotation(0);
	if (ready)
		box->run(
		    forever(sequence(delay(1.2), rotateTo(0.08, -9), rotateTo(0.12, 9), rotateTo(0.1, -6), rotateTo(0.08, 0))));
	cell.find("shine")->setVisible(ready);
	cell.find("tick")->setVisible(taken);
	cell.find<Label>("threshold")->setText(std::to_string(chest.threshold));
	UITools::initButton(box, [this, number] {
		if (number < chests.size()) tapped(Chest(chests[number]));
	});
	if (opens) {
		lightBurst(cell, chestMiddle, 0.8f);
		auto sparks = sparkBurst();
		sparks->setPosition(chestMiddle);
		cell.add(sparks, 1);
		the<AudioManager>().playEffect("sounds/ui_card_get.ogg");
	}
}

void ChestBar::tapped(const Chest& chest) {
	if (chest.state == Chest::Taken) return refuse(takenText);
	if (chest.state == Chest::Closed) return the<GoodsUseView>().updateReadOnlyView({chest.goods});
	if (take) take(chest);
}

} // namespace mirevale
