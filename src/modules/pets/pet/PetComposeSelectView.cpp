#include "modules/pets/pet/PetComposeSelectView.h"

#include "player/PetController.h"
#include "player/PetEvents.h"

namespace mirevale::pet {

PetComposeSelectView::PetComposeSelectView()
    : ScreenView("pet/petSelect.xml", {.tab = 3})
    , rows(find<ScrollView>("list"),
           [this] {
	           auto choose = [this](const PetVo& pet) {
		           auto tell = chosen;
		           PetVo copy = pet;
		           back();
		           tell(copy);
	           };
	           return make<PetSelectItem>(find("list"), choose);
           },
           {.gap = {0, 8}}) {
	// An order that was still under way may have used some of them up.
	listen(GlobalEventType::PET_LIST_NEW, [this] {
		const auto& model = the<PetController>().model;
		if (isShown() && std::erase_if(pets, [&](const PetVo& pet) { return !model.find(pet.key); }) > 0) fill();
	});
}

void PetComposeSelectView::setInfo(std::vector<PetVo> newPets, Chosen newChosen, const std::string& emptyText,
                                   std::string newButton) {
	pets = std::move(newPets);
	chosen = std::move(newChosen);
	setText("emptyText", emptyText.empty() ? "暂无精灵\n【扭蛋】可以获得高级精灵" : emptyText);
	button = std::move(newButton);
}

void PetComposeSelectView::onEnter() {
	ScreenView::onEnter();
	find<ScrollView>("list")->scrollToStart();
	fill();
}

void PetComposeSelectView::fill() {
	constexpr size_t perTick = 3;
	rows.show(
	    pets.size(),
	    [this](PetSelectItem& row, size_t i) {
		    row.setInfo(pets[i]);
		    row.find<Button>("putBtn")->setTitle(button);
	    },
	    perTick);
}

} // namespace mirevale::pet
