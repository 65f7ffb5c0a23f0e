/*
 * Shows an item with its name and an amount below it. The public setters only word the amount and
 * decide whether it suffices, and show paints all of it in the matching colours.
 */
#include "modules/pets/guardian/FoodItem.h"

#include "engine/ui/Layouts.h"
#include "ui/ColorUtils.h"
#include "ui/fillWith.h"

namespace mirevale::guardian {

FoodItem::FoodItem() {
	auto layout = loadLayout("guardian/foodItem.xml");
	cell = layout->find<GoodsItem>("cell");
	name = layout->find<Label>("name");
	count = layout->find<Label>("count");
	setAnchor({0.5f, 0.5f});
	// The parts have to be found before setEmpty uses them.
	fillWith(*this, layout);
	setEmpty();
}

void FoodItem::setEmpty() {
	cell->setEmpty();
	name->setText("");
	count->setText("");
}

// A portion counts as enough whatever its number, so it never turns red.
void FoodItem::setPortion(int typeId, int64_t num) { show(typeId, fmt::format("x{}", num), true); }

void FoodItem::setStock(int typeId, int64_t num) { show(typeId, std::to_string(num), num > 0); }

// Having exactly what is needed suffices: 5/5 is green, 4/5 red.
void FoodItem::setNeed(int typeId, int64_t num, int64_t need) {
	show(typeId, fmt::format("{}/{}", num, need), num >= need);
}

void FoodItem::show(int typeId, std::string amount, bool enough) {
	constexpr int plain = Palette::White, good = Palette::Green, lacking = Palette::Red;
	cell->setBaseGoodsInfo(typeId);
	name->setText(Config::Goods[typeId].goods_name);
	name->setColor(ColorUtils::getRgbaColor(enough ? plain : lacking));
	count->setText(std::move(amount));
	count->setColor(ColorUtils::getRgbaColor(enough ? good : lacking));
}

} // namespace mirevale::guardian
