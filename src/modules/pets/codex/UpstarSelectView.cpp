/*
 * Lets the player pick an exact number of pets and hands them to the function given in setInfo.
 * That call has to come before onEnter, which builds the rows from the list made there. The choice
 * is kept as a set of keys apart from the rows, and a tap changes the set first and then the
 * button and the counter. Pets on which something was spent need a further yes before they are
 * handed over.
 */
#include "modules/pets/codex/UpstarSelectView.h"

#include "modules/pets/codex/MorvCodexUtils.h"
#include "modules/pets/codex/codex_lang.h"
#include "ui/Alert.h"
#include "ui/ColorUtils.h"
#include "ui/tell.h"

namespace mirevale::codex {

UpstarSelectView::UpstarSelectView()
    : PopupView("codex/upstarSelect.xml")
    , rows(find<ScrollView>("ScrollView"),
           [this] {
	           auto choose = [this](const PetVo& pet) { toggle(pet.key); };
	           return make<PetSelectItem>(find("ScrollView"), choose, "选 择");
           },
           {.gap = {0, 8}}) {
	onTap("btn_select", [this] { confirmSelect(); });
}

void UpstarSelectView::setInfo(int need, Chosen newChosen) {
	num_need = need;
	chosen = std::move(newChosen);
	selected.clear();
	// The list is fixed here for as long as the view is used, so an index means the same pet in
	// every row.
	pet_list = MorvCodexUtils::getSelectList();
}

void UpstarSelectView::onEnter() {
	PopupView::onEnter();
	find<ScrollView>("ScrollView")->scrollToStart();
	constexpr size_t perTick = 3;
	rows.show(
	    pet_list.size(),
	    [this](PetSelectItem& row, size_t i) {
		    row.setInfo(pet_list[i]);
		    // Rows come over several ticks, so one may be filled after its pet was chosen.
		    setSelectStatus(row, selected.contains(pet_list[i].key));
	    },
	    perTick);
	showCount();
}

void UpstarSelectView::toggle(const Key& pet) {
	// Erasing tells whether the pet was in the set: 0 means that it wasn't, so this tap chooses
	// it.
	if (selected.erase(pet) == 0) selected.insert(pet);
	// A row may not exist yet, hence the test of the pointer.
	for (size_t i = 0; i < pet_list.size(); ++i)
		if (auto* row = rows.row(i); row && pet_list[i].key == pet) setSelectStatus(*row, selected.contains(pet));
	showCount();
}

void UpstarSelectView::setSelectStatus(PetSelectItem& row, bool chosen) {
	auto button = row.find<Button>("putBtn");
	button->setTitle(chosen ? "已选择" : "选 择");
	button->setBright(!chosen);
}

void UpstarSelectView::showCount() {
	const int count = static_cast<int>(selected.size());
	setText("txt_count", formatText(codex_lang.list("gift")[2], count, num_need));
	find<Label>("txt_count")->setColor(ColorUtils::getRgbaColor(count == num_need ? Palette::Green : Palette::Red));
}

void UpstarSelectView::confirmSelect() {
	const auto texts = codex_lang.list("content");
	// Too many are refused as well as too few.
	if (static_cast<int>(selected.size()) != num_need) return refuse(formatText(texts[6], num_need));
	std::vector<PetVo> pets;
	// Goes through the list, so the pets are handed over in its order and not in the order of the
	// taps.
	std::ranges::copy_if(pet_list, std::back_inserter(pets),
	                     [this](const PetVo& pet) { return selected.contains(pet.key); });
	// Holds its own copy of the pets, since the alert may call it long after this method has
	// ended. The view leaves before the receiver gets them.
	auto confirm = [this, pets] {
		onExit();
		chosen(pets);
	};
	if (std::ranges::none_of(pets, MorvCodexUtils::isTrained)) return confirm();
	the<Alert>().showAlert({.content = std::string(texts[8]), .confirm = confirm});
}

} // namespace mirevale::codex
