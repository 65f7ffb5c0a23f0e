#pragma once

#include "ui/ColorUtils.h"
#include "ui/PopupView.h"
#include "ui/RowList.h"
#include "ui/stackParts.h"

namespace mirevale::bag {

/// Has the player choose what a tab of the bag shows: open<FilterView>(choices, [this](int choice) { ... }).
class FilterView : public PopupView {
public:
	FilterView()
	    : PopupView("bag/filter.xml")
	    , buttons(find<ScrollView>("choices"), "bag/filterButton.xml", {.columns = 3, .gap = {10, 12}}) {}

	struct Choice {
		std::string text;
		/// Of the palette.
		int colour = 1;
	};
	/// Choices are counted from 1.
	void setInfo(std::vector<Choice> newChoices, std::function<void(int)> newCallback) {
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

private:
	RowList<> buttons;
	std::vector<Choice> choices;
	std::function<void(int)> callback;
};

} // namespace mirevale::bag
