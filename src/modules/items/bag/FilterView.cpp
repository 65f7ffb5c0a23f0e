#include "modules/items/bag/FilterView.h"

#include "ui/ColorUtils.h"
#include "ui/stackParts.h"

namespace mirevale::bag {

FilterView::FilterView()
    : PopupView("bag/filter.xml")
    , buttons(find<ScrollView>("choices"), "bag/filterButton.xml", {.columns = 3, .gap = {10, 12}}) {}

void FilterView::setInfo(std::vector<Choice> newChoices, std::function<void(int)> newCallback) {
	choices = std::move(newChoices);
	callback = std::move(newCallback);
	buttons.show(choices.size(), [this](Node& row, size_t i) {
		auto button = row.find<Button>("choice");
		button->setTitle(choices[i].text);
		button->title().setColor(ColorUtils::getRgbaColor(choices[i].colour));
		UITools::initButton(button, [this, i] {
			onExit();
			callback(static_cast<int>(i) + 1);
		});
	});
	buttons.fitView();
	stackParts(*find("panel"), {find("choices")});
}

} // namespace mirevale::bag
