#pragma once

#include "ui/PopupView.h"

namespace mirevale::login {

/// An advert of the game, for whoever reviews it for a store.
class Advert : public PopupView {
public:
	Advert()
	    : PopupView("login/adv.xml") {}
};

} // namespace mirevale::login
