#pragma once

#include "base/PopupView.h"

namespace mirevale::morvCodex {

/// What all complete teams together give to each fighting pet.
class TeamAttr : public PopupView {
public:
	TeamAttr();
};

} // namespace mirevale::morvCodex
