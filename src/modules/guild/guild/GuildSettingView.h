#pragma once

#include "ui/PopupView.h"

namespace mirevale::guild {

/// The guild's notice and what it takes to join, which the leaders may change.
class GuildSettingView : public PopupView {
public:
	GuildSettingView();
};

} // namespace mirevale::guild
