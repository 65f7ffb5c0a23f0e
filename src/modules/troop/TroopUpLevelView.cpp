/*
 * Shows how far a pet's slot has grown and sends crystals to it through the controller. Nothing is
 * stored here: each refresh reads the controller's info, and its update event redraws the view
 * while it is shown.
 */
#include "modules/troop/TroopUpLevelView.h"

#include "modules/troop/TroopController.h"

namespace mirevale::troop {

TroopUpLevelView::TroopUpLevelView()
    : CrystalView("troop/upLevelView.xml") {
	listen(UPDATE_ASSIST_INFO, [this] {
		if (isShown()) refresh();
	});
}

pet::CrystalView::Growth TroopUpLevelView::growthOf(const pet::PetVo& pet) const {
	const auto& slot = the<TroopController>().info.slot(pet.troop_pos);
	// needExp is what is still missing, so the whole need is a sum: 30 gained and 70 missing make
	// 100. It is added in 64 bits to avoid an overflow.
	return {
	    .level = slot.level, .exp = slot.curExp, .need = slot.needExp > 0 ? int64_t{slot.curExp} + slot.needExp : 0};
}

void TroopUpLevelView::feed(const pet::PetVo& pet, const std::vector<pet::RuneMeal::Stack>& crystals) {
	the<TroopController>().request64402(pet.troop_pos, crystals);
}

void TroopUpLevelView::showNext(const pet::PetVo& pet, const std::vector<pet::RuneMeal::Stack>& crystals) {
	const auto& info = the<TroopController>().info;
	const int level = growthOf(pet).level;
	setText("levelNow", std::to_string(level));
	setText("levelNext", std::to_string(level + !crystals.empty()));
	setText("tier", fmt::format("所有援军达到{}级", info.next_level));
	std::string gains;
	for (size_t i = 0; i < info.nextProp.size(); ++i) {
		// Attribute numbers start at 1, the array of names at 0.
		const auto* name = pet::PetUtils::PetPropArr[static_cast<size_t>(TroopAssistInfo::props[i] - 1)];
		// Breaks the text after the first half: of six values, after the one with index 2.
		const bool lineEnds = i == info.nextProp.size() / 2 - 1;
		gains += fmt::format("{}+{}{}", name, int64_t{info.nextProp[i]} - info.curProp[i], lineEnds ? "\n" : "  ");
	}
	setText("gains", gains);
}

} // namespace mirevale::troop
