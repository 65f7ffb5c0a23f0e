#pragma once

#include "ui/PopupView.h"

namespace mirevale::guild {

/// Something that a guild celebrates, in all its light: it was founded, has won, or honours somebody.
struct Honour {
	std::string title, picture, headline, text;
};

class GuildHonourView : public PopupView {
public:
	GuildHonourView();

	void setInfo(const Honour& honour);
	void onEnter() override;
};

} // namespace mirevale::guild
