#include "modules/pets/pet/PetScreens.h"

#include "modules/items/bag/BagView.h"
#include "modules/pets/pet/PetAwakenView.h"
#include "modules/pets/pet/PetComposeView.h"
#include "modules/pets/pet/PetEquipStoneUpView.h"
#include "modules/pets/pet/PetEvolveView.h"
#include "modules/pets/pet/PetMutateView.h"
#include "modules/pets/pet/PetUpLevelView.h"
#include "modules/pets/pet/PetView.h"
#include "pieces/PetChangePosView.h"
#include "player/BagController.h"
#include "player/BagEvents.h"
#include "player/BagUtils.h"
#include "player/PetController.h"
#include "player/PetEvents.h"
#include "player/PetUtils.h"
#include "player/RoleEvents.h"
#include "player/petGates.h"
#include "ui/Features.h"
#include "ui/Marks.h"
#include "ui/tell.h"

namespace mirevale::pet {

namespace {

/// Marks what could make the team and its trainer stronger at once.
void updateMarks() {
	auto& marks = the<Marks>();
	const auto& team = the<PetController>().model.pet_fight_list;
	constexpr int places = 6;
	for (int entry = 1; entry <= places; ++entry) {
		const PetVo* pet = entry <= std::ssize(team) ? &team[static_cast<size_t>(entry - 1)] : nullptr;
		auto light = [&](const char* what, bool can) { marks.light(fmt::format("pet.{}.{}", entry, what), can); };
		light("place", !pet && !PetUtils::getOpenPetSign(entry) && PetUtils::getPetOnfightNew());
		light("level", pet && PetUtils::getUplevelSign(pet->pet_lv));
		light("equip", pet && PetUtils::hasBetterEquip(pet->pet_pos));
	}
	marks.light("trainer.equip", !BagUtils::getNewEquipArrForRole().empty());
}

} // namespace

PetScreens::PetScreens() {
	auto& features = the<Features>();
	features.announce("pet", [](int place) {
		constexpr int formation = 9;
		if (place == formation)
			open<PetChangePosView>(nullptr);
		else
			open<PetView>(place);
	});
	features.announce("equipStoneUp", [](int itemId) {
		if (const auto* stone = owned().findByNumber(itemId))
			open<PetEquipStoneUpView>(RuneMeal{.type = stone->type_id, .goods_id = itemId});
	});
	features.announce("petUplevel", [](int position) { open<PetUpLevelView>(std::max(1, position)); });
	features.announce("petCompose", [](int) { open<PetComposeView>(std::vector<PetVo>{}); });
	features.announce("petEvolve", [](int position) { open<PetEvolveView>(position); });
	features.announce("petMutate", [](int) { open<PetMutateView>(); });
	features.announce("petAwaken", [](int position) {
		const auto& team = the<PetController>().model.pet_fight_list;
		auto fits = [](const PetVo& pet) { return pet.pet_star >= starsToAwaken; };
		auto chosen = position >= 1 && position <= std::ssize(team) ? team.begin() + position - 1
		                                                            : std::ranges::find_if(team, fits);
		if (chosen == team.end() || !fits(*chosen)) return refuse(fmt::format("{}星以上精灵才能觉醒", starsToAwaken));
		open<PetAwakenView>(*chosen);
	});
	features.announce("petReborn", [](int) {
		constexpr int tab = 3;
		the<Features>().open("furnace", tab);
	});
	listen(GlobalEventType::PET_LIST_NEW, updateMarks);
	listen(GlobalEventType::GOODS_UPDATE, [](int) { updateMarks(); });
	listen(GlobalEventType::ROLE_UP_LEVEL, updateMarks);
	// Who opens the bag next goes on with the pets.
	listen(PetEventType::PET_LOCKED, [] { the<bag::BagView>().setInfo(bag::BagView::PET); });
}

} // namespace mirevale::pet
