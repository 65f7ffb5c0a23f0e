#include "modules/pet/PetUpLevelView.h"

#include "common/ColorUtils.h"
#include "config/ElvesExp.h"
#include "modules/pet/PetEvents.h"
#include "modules/pet/PetUplevel.h"

namespace mirevale::pet {

PetUpLevelView::PetUpLevelView()
    : CrystalView("pet/petUpLevelView.xml") {
	listen(PetEventType::PET_EAT_REVIEW, [this](const PetVo& next) {
		if (isShown() && pet() && pet()->key == next.key) refreshText(next);
	});
	listen(PetEventType::PET_VO_UPDATE, [this](const PetVo& fed) {
		if (isShown() && pet() && pet()->key == fed.key) refresh();
	});
}

CrystalView::Growth PetUpLevelView::growthOf(const PetVo& pet) const {
	const auto* row = Config::ElvesExp.find(pet.pet_lv);
	const bool higher = row && pet.pet_lv < static_cast<int>(Config::ElvesExp.size());
	return {.level = pet.pet_lv, .exp = pet.pet_exp, .need = higher ? row->exp : 0};
}

void PetUpLevelView::feed(const PetVo& pet, const std::vector<RuneMeal::Stack>& crystals) {
	PetController::getInstance().request50020(pet, crystals);
}

void PetUpLevelView::showNext(const PetVo& pet, const std::vector<PetUtils::Crystals>& plan) {
	refreshText(pet);
	if (!plan.empty()) PetController::getInstance().request50021(pet, PetUtils::getStoneGoodsList(plan));
}

void PetUpLevelView::refreshText(const PetVo& next) {
	const auto* chosen = pet();
	auto show = [this](const std::string& line, int before, int after) {
		setText(line + "Now", std::to_string(before));
		setText(line + "Next", std::to_string(after));
		find<Label>(line + "Next")->setColor(ColorUtils::getRgbaColor(after > before ? 2 : 1));
	};
	show("level", chosen->pet_lv, next.pet_lv);
	for (auto prop : {PetUtils::Attack, PetUtils::Life, PetUtils::Defence, PetUtils::Speed})
		show(fmt::format("prop{}", static_cast<int>(prop)), chosen->prop(prop), next.prop(prop));
}

} // namespace mirevale::pet
