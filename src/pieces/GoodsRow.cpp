#include "pieces/GoodsRow.h"

#include "pieces/ActivityUtils.h"

namespace mirevale {

void GoodsRow::setCount(size_t newCount) {
	count = newCount;
	while (items.size() < count) {
		items.push_back(make<GoodsItem>());
		items.back()->setInfo(true);
		add(items.back());
	}
	for (size_t i = 0; i < items.size(); ++i) items[i]->setVisible(i < count);
}

void GoodsRow::showNeeds(const std::vector<Need>& needs) {
	auto things = needs;
	std::erase_if(things, [](const Need& thing) { return thing.type <= 0; });
	setCount(things.size());
	for (size_t i = 0; i < count; ++i) {
		items[i]->setBaseGoodsInfo(things[i].type);
		items[i]->setGoodsNumAndNeeds(things[i].have, things[i].need);
		items[i]->setGlow(false);
	}
	arrange();
}

void GoodsRow::show(const std::vector<BaseGoods>& goods) {
	setCount(goods.size());
	for (size_t i = 0; i < count; ++i) {
		auto& item = *items[i];
		item.setBaseGoodsInfo(goods[i]);
		item.setGoodsName(goods[i].goods_name, goods[i].color);
		item.setGlow(goods[i].color >= glowFrom);
	}
	arrange();
}

void GoodsRow::setGift(int gift) { show(ActivityUtils::getGoodsInfo(gift)); }

void GoodsRow::setLeft(bool newLeft) {
	left = newLeft;
	arrange();
}

void GoodsRow::setSize(Size size) {
	Node::setSize(size);
	arrange();
}

void GoodsRow::arrange() {
	// What a cell takes with its name below, and where its middle stands in that.
	constexpr float pitch = 122, height = 128, middle = 50;
	const Size room = size();
	if (count == 0 || room.width <= 0 || room.height <= 0) return;
	size_t lines = 0;
	float scale = 0;
	for (size_t tried = 1; tried <= count; ++tried) {
		const size_t across = (count + tried - 1) / tried;
		const float fits = std::min({1.f, room.width / (pitch * static_cast<float>(across)),
		                             room.height / (height * static_cast<float>(tried))});
		if (fits <= scale) continue;
		scale = fits;
		lines = tried;
	}
	const size_t across = (count + lines - 1) / lines;
	const float top = (room.height + height * scale * static_cast<float>(lines)) / 2;
	for (size_t i = 0; i < count; ++i) {
		const size_t line = i / across, inLine = std::min(across, count - line * across);
		const float start = left ? 0 : (room.width - pitch * scale * static_cast<float>(inLine)) / 2;
		items[i]->setScale(scale);
		items[i]->setPosition(start + pitch * scale * (static_cast<float>(i - line * across) + 0.5f),
		                      top - scale * (height * static_cast<float>(line) + middle));
	}
}

} // namespace mirevale
