#pragma once

#include "base/PopupView.h"

namespace mirevale::guild {

/// The guild's notice and what it takes to join, which the leaders may change.
class GuildSettingView : public PopupView {
public:
	GuildSettingView();
};

} // namespace mirevale::guild
