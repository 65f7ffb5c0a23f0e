#pragma once

#include "base/AccountBound.h"
#include "base/BaseView.h"

#include <string_view>

namespace mirevale {

/// A pop-up: a layout in the middle of the screen that pops in over the darkened rest.
///
/// class RenameView : public PopupView {
/// public:
///		RenameView() : PopupView("role/rename.xml") { closeWith("closeBtn"); ... }
/// };
class PopupView : public BaseView, public AccountBound {
public:
	/// Builds the layout, hidden at first.
	explicit PopupView(std::string_view layout);

	void onEnter() override;
	void onExit() override;
	void onLoginEnd() override { onExit(); }

protected:
	/// Closes the pop-up with a tap on a widget, told by its name or tag.
	void closeWith(std::string_view name) { closeWith(root->find(name)); }
	void closeWith(int tag) { closeWith(root->find(tag)); }
	void closeWith(const Ref<Node>& button);
};

} // namespace mirevale
