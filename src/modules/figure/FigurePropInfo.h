#pragma once

#include "base/PopupView.h"
#include "modules/role/RoleVo.h"

namespace mirevale::figure {

/// What a trainer gives to its pets, the aura, in eleven lines.
class FigurePropInfo : public PopupView {
public:
	FigurePropInfo();

	void setInfo(const role::RoleVo& role);
};

} // namespace mirevale::figure
