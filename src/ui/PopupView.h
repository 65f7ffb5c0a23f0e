#pragma once

#include "ui/BaseView.h"
#include "ui/ModulesManager.h"

namespace mirevale {

/// A pop-up: a layout in the middle of the screen that pops in over the darkened rest.
///
/// class RenameView : public PopupView {
/// public:
///		RenameView() : PopupView("role/rename.xml") { closeWith("closeBtn"); ... }
/// };
///
/// open<RenameView>() shows it. It goes when its screen does, and comes back with it.
class PopupView : public BaseView {
public:
	explicit PopupView(std::string_view layout);

	void onEnter() override;
	void onExit() override;

protected:
	/// Closes the pop-up with a tap on a widget, told by its name or tag.
	void closeWith(std::string_view name) {
		onTap(name, [this] { onExit(); });
	}
	void closeWith(int tag) {
		onTap(tag, [this] { onExit(); });
	}

private:
	/// Has the shade follow the pop-up on top.
	static void moveShade();
};

} // namespace mirevale
