#pragma once

#include "player/RoleVo.h"
#include "ui/PopupView.h"

namespace mirevale::figure {

/// What a trainer gives to its pets, the aura, in eleven lines.
class FigurePropInfo : public PopupView {
public:
	FigurePropInfo();

	void setInfo(const RoleVo& role);
};

} // namespace mirevale::figure
