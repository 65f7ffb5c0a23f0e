#include "pieces/GoodsRow.h"

#include "pieces/ActivityUtils.h"

#include <algorithm>
#include <numeric>

namespace mirevale {

namespace {
/// What a cell takes with its name below, and where its middle stands in that.
constexpr float pitch = 122, height = 128, middleOfCell = 50;
} // namespace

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
	best.reset();
	for (size_t i = 0; i < count; ++i) {
		items[i]->setBaseGoodsInfo(things[i].type);
		items[i]->setGoodsNumAndNeeds(things[i].have, things[i].need);
		items[i]->setGlow(false);
	}
	arrange();
}

void GoodsRow::show(const std::vector<BaseGoods>& goods) {
	setCount(goods.size());
	// Of two that are equally fine, the one that there is less of is the rarer one.
	auto rank = [](const BaseGoods& one) { return std::pair(one.color, -int64_t{one.num}); };
	best = static_cast<size_t>(std::ranges::max_element(goods, {}, rank) - goods.begin());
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
	const Size room = size();
	if (count == 0 || room.width <= 0 || room.height <= 0) return;
	size_t lines = 0;
	float scale = 0;
	for (size_t tried = 1; tried <= count; ++tried) {
		const float fits = fitting((count + tried - 1) / tried, room.height / static_cast<float>(tried));
		if (fits <= scale) continue;
		scale = fits;
		lines = tried;
	}
	constexpr size_t few = 5;
	const bool large = best && !left && scale > 1 && count <= few;
	std::vector<size_t> order(count);
	std::iota(order.begin(), order.end(), 0);
	if (large) {
		items[*best]->setGlow(true);
		if (lines > 1) {
			// It stands above all others.
			constexpr float share = 0.57f;
			std::rotate(order.begin(), order.begin() + static_cast<std::ptrdiff_t>(*best),
			            order.begin() + static_cast<std::ptrdiff_t>(*best) + 1);
			const float above = fitting(1, room.height * share), below = fitting(count - 1, room.height * (1 - share));
			const float top = (room.height + height * (above + below)) / 2;
			setLine({order.data(), 1}, above, top);
			return setLine({order.data() + 1, count - 1}, below, top - height * above);
		}
		if (count % 2 == 1) std::swap(order[*best], order[count / 2]);
	}
	const size_t across = (count + lines - 1) / lines;
	float top = (room.height + height * scale * static_cast<float>(lines)) / 2;
	for (size_t first = 0; first < count; first += across, top -= height * scale)
		setLine({order.data() + first, std::min(across, count - first)}, scale, top);
}

float GoodsRow::fitting(size_t across, float high) const {
	constexpr float largest = 1.6f;
	return std::min({largest, size().width / (pitch * static_cast<float>(across)), high / height});
}

void GoodsRow::setLine(std::span<const size_t> cells, float scale, float top) {
	float x = left ? 0 : (size().width - pitch * scale * static_cast<float>(cells.size())) / 2;
	for (size_t cell : cells) {
		items[cell]->setScale(scale);
		items[cell]->setPosition(x + pitch * scale / 2, top - middleOfCell * scale);
		x += pitch * scale;
	}
}

} // namespace mirevale
