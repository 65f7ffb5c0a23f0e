#include "modules/social/treasureShips/ShipGrades.h"

#include "engine/scene/Label.h"
#include "engine/scene/Picture.h"
#include "engine/ui/Layouts.h"
#include "modules/social/treasureShips/EscortGoodsController.h"
#include "ui/UITools.h"
#include "ui/fillWith.h"
#include "ui/showCost.h"

namespace mirevale::treasureShips {

ShipGrades::ShipGrades() {
	fillWith(*this, loadLayout("treasureShips/grades.xml"));
	setAnchor({0.5f, 0.5f});
	for (int each = 1; each <= grades; ++each)
		UITools::initButton(find(fmt::format("grade{}", each)), [this, each] {
			choose(each);
			if (listener) listener();
		});
	choose(1);
}

void ShipGrades::show(int kind, const SeaVo& state) {
	for (int each = 1; each <= grades; ++each) {
		const auto cargo = state.cargo(kind, each);
		const Price price = state.price(each);
		const bool isFree = price.amount() <= 0;
		constexpr int free = 5;
		find<Picture>(fmt::format("ship{}", each))->setPath(shipPicture(kind, each));
		find<Picture>(fmt::format("goods{}", each))
		    ->setPath(kind == GoldShip ? "commonUI/res/coin.png" : fmt::format("escort/res/{}.png", cargo.goods));
		find<Label>(fmt::format("achieve{}", each))->setText(std::to_string(cargo.amount));
		showCost(*find<Label>(fmt::format("cost{}Txt", each)),
		         isFree ? std::string(treasureShips_lang.list("txt")[free]) : std::to_string(price.amount()),
		         price.isOwned(), Palette::Gold);
		find(fmt::format("diamond{}", each))->setVisible(!isFree);
	}
}

void ShipGrades::choose(int newGrade) {
	grade = std::clamp(newGrade, 1, grades);
	for (int each = 1; each <= grades; ++each) find(fmt::format("shine{}", each))->setVisible(each == grade);
}

void ShipGrades::setOpen(bool open) {
	for (int each = 1; each <= grades; ++each) find(fmt::format("grade{}", each))->setTouchable(open);
}

} // namespace mirevale::treasureShips
