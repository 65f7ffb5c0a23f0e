#include "modules/trainer/figure/FigurePropInfo.h"

namespace mirevale::figure {

FigurePropInfo::FigurePropInfo()
    : PopupView("figure/FigureDetailInfo.xml") {}

void FigurePropInfo::setInfo(const RoleVo& role) {
	int line = 0;
	for (int value : {role.hp_max, role.mp_max, role.att, role.def, role.speed, role.a_def, role.m_def, role.hit,
	                  role.dot, role.crit, role.ten})
		setText(fmt::format("value{}", ++line), std::to_string(value));
}

} // namespace mirevale::figure
