#pragma once

#include "core/engine.h"
#include "pieces/GoodsItem.h"

#include <cstdint>

namespace mirevale::guardian {

/// Something that a guardian grows with: the item in its cell, and below its name and how much of it there is.
/// In layouts: <FoodItem name="food1"/>.
class FoodItem : public Node {
public:
	FoodItem();

	/// Shows a place that waits for something.
	void setEmpty();
	/// Shows what is given, and how many.
	void setPortion(int typeId, int64_t num);
	/// Shows what the player has, in red when that is nothing.
	void setStock(int typeId, int64_t num);
	/// Shows how many the player has of so many that are needed, in red when those don't suffice.
	void setNeed(int typeId, int64_t num, int64_t need);
	const std::string& picture() const { return cell->picture(); }
	void setClickFun(TouchAction onClick) { cell->setClickFun(std::move(onClick)); }

private:
	void show(int typeId, std::string count, bool enough);

	Ref<GoodsItem> cell;
	Ref<Label> name, count;
};

} // namespace mirevale::guardian
