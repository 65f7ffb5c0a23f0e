#include "modules/pets/troop/TroopItem.h"

#include "config/Elves.h"
#include "engine/scene/Action.h"
#include "ui/AudioManager.h"
#include "ui/lightBurst.h"

namespace mirevale::troop {

void TroopItem::setTroopInfo(const PetVo* pet, int openLevel) {
	if (glow) glow->remove();
	glow = nullptr;
	setPetName("");
	const Key key = pet ? pet->key : Key{};
	if (standing && pet && *standing != key) welcome();
	standing = key;
	if (openLevel > 0) return setOpenLv(openLevel);
	setPetInfo(pet);
	if (!pet) return;
	setPetName(pet->title());
	constexpr int divine = 1, highest = 3, plainFrame = 5, divineFrame = 6, highestFrame = 7;
	const int rank = Config::Elves[pet->pet_typeId].is_god;
	setSkillColor(rank == highest ? highestFrame : rank == divine ? divineFrame : plainFrame);
	if (rank != highest) return;
	glow = UITools::createAnimate("equip_effect1", "equipeff_0", 1, 16, {.delay = 0.08, .forever = true});
	glow->setPosition(size().width / 2, size().height / 2);
	glow->setScale(1.2f);
	glow->setOpacity(200);
	add(glow);
}

void TroopItem::welcome() {
	lightBurst(*this, {size().width / 2, size().height / 2}, 1, 0.06);
	setScale(1.4f);
	run(eased(Ease::SineIn, scaleTo(0.25, 1)));
	the<AudioManager>().playEffect("sounds/ui_card_get.ogg");
}

} // namespace mirevale::troop
