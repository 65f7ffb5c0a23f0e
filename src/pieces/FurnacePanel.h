#pragma once

#include "ui/BaseView.h"

namespace mirevale {

/// What another feature shows as a tab of the furnace: below the tabs, 612 wide and 750 high. The furnace enters it
/// with its tab and whenever it opens again on it; a way through another screen and back leads to the same tab.
class FurnacePanel : public BaseView {
public:
	/// The page of the help that explains it.
	const std::string help;

	const Ref<Node>& node() const { return root; }

protected:
	FurnacePanel(std::string_view layout, std::string newHelp)
	    : BaseView(layout)
	    , help(std::move(newHelp)) {}
};

} // namespace mirevale
