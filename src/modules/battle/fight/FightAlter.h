#pragma once

#include "ui/Alert.h"
#include "ui/ColorUtils.h"

namespace mirevale::fight {

/// The battle's own questions: they are asked like all others, but lie among the pop-ups, so that the connection's
/// alerts come on top of them.
class FightAlter : public Alert {
public:
	FightAlter()
	    : Alert({.layer = &Display::UI_UP_GROUP, .titleColor = ColorUtils::getRgbaColor(Palette::Gold)}) {}
};

} // namespace mirevale::fight
