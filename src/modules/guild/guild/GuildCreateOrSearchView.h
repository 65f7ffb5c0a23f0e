#pragma once

#include "ui/PopupView.h"

namespace mirevale::guild {

/// Asks for the name of a guild, to look for it or to found it.
class GuildCreateOrSearchView : public PopupView {
public:
	enum Mode { Search = 1, Create = 2 };

	GuildCreateOrSearchView();

	void setInfo(Mode newMode);

private:
	void confirm();

	Mode mode = Search;
};

} // namespace mirevale::guild
