/*
 * Fills one row of the reinforcements' list with a pet and its slot's progress toward the next
 * tier.
 */
#include "modules/troop/TroopAssistItem.h"

#include "common/ColorUtils.h"
#include "common/fillWith.h"
#include "engine/ui/Layouts.h"
#include "engine/ui/LoadingBar.h"
#include "modules/pet/PetItem.h"
#include "modules/pet/PetUtils.h"
#include "modules/troop/TroopUpLevelView.h"
#include "utils/utils.h"

namespace mirevale::troop {

TroopAssistItem::TroopAssistItem(const Ref<Node>& list) {
	auto item = loadLayout("troop/assistItem.xml");
	fillWith(*this, item);
	// The tap reads place only when it happens, so a row that setInfo() has filled anew opens the
	// view for its latest place.
	UITools::initListTap(item, list, [this] { open<TroopUpLevelView>(place); });
}

void TroopAssistItem::setInfo(const pet::PetVo& pet, int newPlace, const TroopAssistInfo& info) {
	place = newPlace;
	// The level belongs to the slot and not to the pet: a slot at 12 with the next tier at 20
	// reads "12/20".
	const int level = info.slot(pet.troop_pos).level;
	find<pet::PetItem>("img")->setPetInfo(pet);
	find<Label>("name")->setText(pet.title());
	find<Label>("name")->setColor(ColorUtils::getRgbaColor(pet::PetUtils::starColor(pet.pet_star)));
	find<Label>("lab")->setText(fmt::format("{}/{}", level, info.next_level));
	find<LoadingBar>("bar")->setPercent(percentOf(level, info.next_level));
}

} // namespace mirevale::troop
