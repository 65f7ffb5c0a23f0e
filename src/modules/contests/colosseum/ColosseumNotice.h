#pragma once

#include "ui/PopupView.h"

namespace mirevale::colosseum {

/// Invites the player to register for the next tournament.
class ColosseumNotice : public PopupView {
public:
	ColosseumNotice();

private:
	void signUp();
	void decline();
};

} // namespace mirevale::colosseum
