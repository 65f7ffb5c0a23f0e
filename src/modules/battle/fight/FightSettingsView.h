#pragma once

#include "engine/ui/CheckBox.h"
#include "ui/PopupView.h"

#include <array>

namespace mirevale::fight {

/// Where the player decides what equipment battles sell at once, and whether the chat is closed.
class FightSettingsView : public PopupView {
public:
	FightSettingsView();

	void onEnter() override;

private:
	void save();

	/// By the place of their flag; nothing for the one that isn't used.
	std::array<Ref<CheckBox>, 6> cb_list;
	/// The flags that were shown last.
	std::string shown;
};

} // namespace mirevale::fight
