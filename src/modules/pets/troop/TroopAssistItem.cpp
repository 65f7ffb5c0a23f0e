#include "modules/pets/troop/TroopAssistItem.h"

#include "core/utils.h"
#include "engine/ui/Layouts.h"
#include "engine/ui/LoadingBar.h"
#include "modules/pets/troop/TroopUpLevelView.h"
#include "pieces/PetItem.h"
#include "player/PetUtils.h"
#include "ui/ColorUtils.h"
#include "ui/fillWith.h"

namespace mirevale::troop {

TroopAssistItem::TroopAssistItem(const Ref<Node>& list) {
	auto item = loadLayout("troop/assistItem.xml");
	fillWith(*this, item);
	UITools::initListTap(item, list, [this] { open<TroopUpLevelView>(place); });
}

void TroopAssistItem::setInfo(const PetVo& pet, int newPlace, const TroopAssistInfo& info) {
	place = newPlace;
	const int level = info.slot(pet.troop_pos).level;
	find<PetItem>("img")->setPetInfo(pet);
	find<Label>("name")->setText(pet.title());
	find<Label>("name")->setColor(ColorUtils::getRgbaColor(PetUtils::starColor(pet.pet_star)));
	find<Label>("lab")->setText(fmt::format("{}/{}", level, info.next_level));
	find<LoadingBar>("bar")->setPercent(percentOf(level, info.next_level));
}

} // namespace mirevale::troop
