#pragma once

#include "pieces/GoodsItem.h"

#include <optional>
#include <span>
#include <vector>

namespace mirevale {

/// The cells of what a gift, a prize or a price consists of, each with its count and its name; a tap tells what it is.
/// They fill the size of the row as well as they can: many become smaller or stand in several lines, a few become large
/// where there is room, and the best of those shines in their middle or above them. In layouts:
/// <GoodsRow gift="330101" size="430x120"/>.
class GoodsRow : public Node {
public:
	GoodsRow() { setAnchor({0.5f, 0.5f}); }

	void show(const std::vector<BaseGoods>& goods);
	/// Something that is taken: its type, how many there are, and how many it takes.
	struct Need {
		int type = 0;
		int64_t have = 0, need = 0;
	};
	/// Shows a price, a cell for each thing; below it stands how many there are of how many. What has no type is left
	/// out.
	void showNeeds(const std::vector<Need>& needs);
	/// Shows what a gift holds for the player's own trainer.
	void setGift(int gift);
	/// Has the cells begin at the left edge, not stand in the middle.
	void setLeft(bool newLeft);
	/// The quality from which on a cell glows; the finest ones do at first.
	void setGlowFrom(int quality) { glowFrom = quality; }
	void setSize(Size size) override;

	/// The cells that are shown.
	std::vector<Ref<GoodsItem>> cells() const {
		return {items.begin(), items.begin() + static_cast<std::ptrdiff_t>(count)};
	}

private:
	/// Has so many cells shown.
	void setCount(size_t newCount);
	void arrange();
	/// How large so many cells side by side can be.
	float fitting(size_t across, float high) const;
	/// Puts cells side by side below a height.
	void setLine(std::span<const size_t> cells, float scale, float top);

	std::vector<Ref<GoodsItem>> items;
	size_t count = 0;
	/// The place of the best prize; a price has none.
	std::optional<size_t> best;
	bool left = false;
	int glowFrom = 5;
};

} // namespace mirevale
