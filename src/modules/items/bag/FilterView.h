#pragma once

#include "ui/PopupView.h"
#include "ui/RowList.h"

namespace mirevale::bag {

/// Has the player choose what a tab of the bag shows: open<FilterView>(choices, [this](int choice) { ... }).
class FilterView : public PopupView {
public:
	FilterView();

	struct Choice {
		std::string text;
		/// Of the palette.
		int colour = 1;
	};
	/// Choices are counted from 1.
	void setInfo(std::vector<Choice> newChoices, std::function<void(int)> newCallback);

private:
	RowList<> buttons;
	std::vector<Choice> choices;
	std::function<void(int)> callback;
};

} // namespace mirevale::bag
