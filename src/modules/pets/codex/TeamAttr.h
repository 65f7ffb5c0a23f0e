#pragma once

#include "ui/PopupView.h"

namespace mirevale::codex {

/// What all complete teams together give to each fighting pet.
class TeamAttr : public PopupView {
public:
	TeamAttr();
};

} // namespace mirevale::codex
