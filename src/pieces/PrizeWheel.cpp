#include "pieces/PrizeWheel.h"

#include "engine/base/Random.h"
#include "engine/ui/Layouts.h"
#include "ui/AudioManager.h"
#include "ui/UITools.h"
#include "ui/fillWith.h"
#include "ui/lightBurst.h"
#include "ui/sparkBurst.h"

#include <cmath>

namespace mirevale {

namespace {

constexpr Vec2 middle{240, 240};
constexpr size_t mostPrizes = 8;
/// How far from the middle the prizes stand.
constexpr float prizeRadius = 142;
constexpr double tickTime = 0.02;
/// In degrees a tick.
constexpr double topSpeed = 25;

/// A place of the wheel at a distance from its middle.
Vec2 around(float degrees, float radius) {
	float angle = degrees * 3.14159265f / 180;
	return {middle.x + radius * std::sin(angle), middle.y + radius * std::cos(angle)};
}

} // namespace

PrizeWheel::PrizeWheel()
    : parts(loadLayout("bag/prizeWheel.xml"))
    , pointer(parts->find<Picture>("pointer"))
    , lamps(parts->find<Picture>("lamps"))
    , light(parts->find<Picture>("light")) {
	setAnchor({0.5f, 0.5f});
	fillWith(*this, parts);
	light->setVisible(false);
}

void PrizeWheel::setSectors(size_t count) {
	sectors = count;
	parts->find<Picture>("ground")->setPath(fmt::format("commonUI/wheel/wheel{}.png", count));
	light->setPath(fmt::format("commonUI/wheel/light{}.png", count));
}

void PrizeWheel::clear() {
	for (const auto& cell : cells) cell->setVisible(false);
	for (const auto& word : words) word->remove();
	words.clear();
}

void PrizeWheel::show(const std::vector<BaseGoods>& goods) {
	constexpr float scale = 0.8f;
	clear();
	setSectors(mostPrizes);
	auto prizes = parts->find("prizes");
	for (size_t i = 0; i < std::min(goods.size(), mostPrizes); ++i) {
		if (i == cells.size()) {
			auto cell = make<GoodsItem>();
			cell->setScale(scale);
			cell->setPosition(around(angleOf(i), prizeRadius));
			cell->setInfo(true);
			prizes->add(cell);
			cells.push_back(cell);
		}
		cells[i]->setVisible(true);
		cells[i]->setBaseGoodsInfo(goods[i]);
		cells[i]->setGoodsName(goods[i].goods_name, goods[i].color);
	}
}

void PrizeWheel::showWords(const std::vector<std::string>& texts) {
	constexpr float radius = 150;
	setSectors(texts.size() == 6 ? 6 : mostPrizes);
	clear();
	for (size_t i = 0; i < std::min(texts.size(), sectors); ++i) {
		auto word = make<Label>(texts[i], 40.f, Color{253, 255, 117});
		word->setBold(true);
		word->setOutline(3, {11, 51, 72});
		word->setAnchor({0.5f, 0.5f});
		word->setPosition(around(angleOf(i), radius));
		word->setRotation(angleOf(i));
		parts->find("prizes")->add(word);
		words.push_back(word);
	}
}

void PrizeWheel::onPress(TouchAction action) { UITools::initPanelButton(parts->find("start"), std::move(action)); }

void PrizeWheel::pointTo(float degrees) {
	shownAngle = std::fmod(degrees, 360.f);
	pointer->setRotation(shownAngle);
	float sector = 360 / static_cast<float>(sectors);
	light->setRotation(std::fmod(std::round(shownAngle / sector) * sector, 360.f));
}

void PrizeWheel::pointAt(size_t place) {
	stop();
	light->setVisible(false);
	pointTo(angleOf(place));
}

void PrizeWheel::spinTo(size_t place, std::function<void()> onStop) {
	stop();
	target = place;
	from = shownAngle;
	double ahead = std::fmod(angleOf(place) - from + 360, 360);
	way = 360 * the<Random>().between(2, 3) + ahead;
	// It is fastest half way.
	gain = topSpeed * topSpeed / way;
	done = speed = 0;
	stopped = std::move(onStop);
	light->setVisible(true);
	turn = every(tickTime, [this] { tick(); });
}

void PrizeWheel::tick() {
	if (!skips && done < way) {
		if (speed >= topSpeed) gain = -gain;
		speed += gain;
		pointTo(static_cast<float>(from + done));
		done += speed;
		lamps->setRotation(std::fmod(lamps->rotation() + 359, 360.f));
		return;
	}
	auto told = std::move(stopped);
	stop();
	pointTo(angleOf(target));
	lightBurst(*this, around(shownAngle, prizeRadius), 0.9f);
	auto sparks = sparkBurst();
	sparks->setPosition(around(shownAngle, prizeRadius));
	add(sparks, 1);
	the<AudioManager>().playEffect("sounds/ui_card_get.ogg");
	if (told) told();
}

void PrizeWheel::stop() {
	Node::stop(turn);
	turn = 0;
	stopped = nullptr;
}

} // namespace mirevale
