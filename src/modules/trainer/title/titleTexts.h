#pragma once

#include "modules/trainer/title/TitleVo.h"

namespace mirevale::title {

/// Pictures are named by these and the type.
inline constexpr auto titlePicture = "icon/title/title", badgePicture = "icon/badge/badge";

/// What a title or a badge adds, as "攻击+100 防御+20"; "无" for nothing.
std::string bonusText(const TitleVo& title);

} // namespace mirevale::title
