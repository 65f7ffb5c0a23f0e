#include "modules/pets/troop/TroopUpLevelView.h"

#include "config/ElvesExp.h"
#include "modules/pets/troop/TroopController.h"
#include "player/PetController.h"
#include "player/RoleController.h"

namespace mirevale::troop {

int TroopUpLevelView::levelAfter(Growth growth, const std::vector<PetUtils::Crystals>& plan) {
	for (const auto& crystals : plan) growth.exp += crystals.num * crystals.stone_exp;
	const int highest = std::min(mainRole()->level, static_cast<int>(Config::ElvesExp.size()));
	auto need = [&] { return Config::ElvesExp[std::max(1, growth.level)].exp; };
	for (; growth.level < highest && growth.exp >= need(); ++growth.level) growth.exp -= need();
	return growth.level;
}

TroopUpLevelView::TroopUpLevelView()
    : CrystalView("troop/upLevelView.xml") {
	keep(the<TroopController>().levels.watch([this] { return isShown(); }, [this](const auto&) { refresh(); }));
}

const std::vector<PetVo>& TroopUpLevelView::pets() const { return the<PetController>().getTroopVoList(); }

pet::CrystalView::Growth TroopUpLevelView::growthOf(const PetVo& pet) const {
	const auto slot = the<TroopController>().levels.orEmpty().slot(pet.troop_pos);
	return {
	    .level = slot.level, .exp = slot.curExp, .need = slot.needExp > 0 ? int64_t{slot.curExp} + slot.needExp : 0};
}

void TroopUpLevelView::feed(const PetVo& pet, const std::vector<RuneMeal::Stack>& crystals) {
	auto& levels = the<TroopController>().levels;
	// Whoever has just fed it sees first what has come of it.
	if (!levels.isCurrent()) return levels.ask();
	MessageWriter message(64402);
	message.write<"c">(pet.troop_pos);
	message.list(crystals, [&](const auto& stack) { message.write<"ki">(stack.stone, stack.count); });
	levels.order({.message = std::move(message)});
}

void TroopUpLevelView::showNext(const PetVo& pet, const std::vector<PetUtils::Crystals>& plan) {
	const auto info = the<TroopController>().levels.orEmpty();
	const auto growth = growthOf(pet);
	setText("levelNow", std::to_string(growth.level));
	setText("levelNext", std::to_string(levelAfter(growth, plan)));
	setText("tier", fmt::format("所有援军达到{}级", info.next_level));
	// Behind the last level that counts there is nothing more, so all that they bring is shown.
	const auto before = info.next_level > info.cur_level ? info.curProp : TroopAssistInfo::Props{};
	std::string gains;
	for (size_t i = 0; i < info.nextProp.size(); ++i) {
		const auto* name = PetUtils::PetPropArr[static_cast<size_t>(TroopAssistInfo::props[i] - 1)];
		const bool lineEnds = i == info.nextProp.size() / 2 - 1;
		gains += fmt::format("{}+{}{}", name, int64_t{info.nextProp[i]} - before[i], lineEnds ? "\n" : "  ");
	}
	setText("gains", gains);
}

} // namespace mirevale::troop
