#include "modules/pets/guardian/GuardianSelectFoodView.h"

#include "player/BagController.h"
#include "player/BagUtils.h"
#include "player/guardian_lang.h"
#include "ui/tell.h"

namespace mirevale::guardian {

GuardianSelectFoodView::GuardianSelectFoodView()
    : PopupView("guardian/guardianSelectFood.xml") {
	for (int i = 0; i < foodKinds; ++i) {
		auto& item = items[static_cast<size_t>(i)];
		item = find<FoodItem>(fmt::format("food{}", i + 1));
		item->setClickFun([this, type = firstFood + i] {
			if (left(type) == 0) return refuse(guardian_lang.list("content")[5]);
			onExit();
			choice.chosen(type);
		});
	}
	onTap("outBtn", [this] {
		onExit();
		choice.takenOut();
	});
	shows(the<BagController>().items, [this](const auto&) { refresh(); });
}

void GuardianSelectFoodView::setInfo(FoodChoice newChoice) {
	choice = std::move(newChoice);
	find("outBtn")->setVisible(choice.takenOut != nullptr);
}

int64_t GuardianSelectFoodView::left(int typeId) const {
	bool taken = std::ranges::find(choice.taken, typeId) != choice.taken.end();
	return taken ? 0 : BagUtils::getBagGoodsNumByTypeId(typeId);
}

void GuardianSelectFoodView::refresh() {
	for (int i = 0; i < foodKinds; ++i) items[static_cast<size_t>(i)]->setStock(firstFood + i, left(firstFood + i));
}

} // namespace mirevale::guardian
