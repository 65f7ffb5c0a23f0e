#include "pieces/PetSelectView.h"

#include "player/PetEvents.h"
#include "player/PetUtils.h"
#include "player/levels.h"
#include "ui/tell.h"

namespace mirevale {

PetSelectView::PetSelectView()
    : ScreenView("pet/petSelect.xml", {.tab = 3})
    , rows(find<ScrollView>("list"),
           [this] { return make<PetSelectItem>(find("list"), [this](const PetVo& pet) { choose(pet); }); },
           {.gap = {0, 8}}) {
	listen(GlobalEventType::PET_LIST_NEW, [this] {
		if (isShown()) fill();
	});
}

void PetSelectView::setInfo(const PetVo* replaced, int newPosition) {
	replacedKey = replaced ? replaced->key : Key{};
	position = newPosition;
}

void PetSelectView::onEnter() {
	ScreenView::onEnter();
	find<ScrollView>("list")->scrollToStart();
	fill();
}

void PetSelectView::fill() {
	const auto& model = the<PetController>().model;
	shown = PetUtils::sortPetList(model.pet_unfight_list, true);
	auto replaced = std::ranges::find(model.pet_list, replacedKey, &PetVo::key);
	if (replaced != model.pet_list.end()) shown.insert(shown.begin(), *replaced);
	rows.show(
	    shown.size(), [this](PetSelectItem& row, size_t i) { row.setInfo(shown[i]); }, 3);
}

void PetSelectView::choose(const PetVo& pet) {
	// Another choice would go by the team as it was before this one.
	if (Orders::isOrdering(50002)) return;
	std::vector<Placing> team;
	for (const auto& one : the<PetController>().model.pet_fight_list)
		team.push_back({one.key == replacedKey ? pet.key : one.key, one.pet_pos});
	if (!replacedKey) {
		if (std::ssize(team) >= openTeamPlaces(ownLevel())) return refuse("出战精灵已达上限");
		team.push_back({pet.key, position});
	}
	the<PetController>().placePets(team, [](bool agreed, bool here) {
		if (agreed && here) back();
	});
}

} // namespace mirevale
