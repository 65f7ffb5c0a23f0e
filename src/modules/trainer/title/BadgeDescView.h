#pragma once

#include "modules/trainer/title/TitleVo.h"
#include "ui/PopupView.h"

namespace mirevale::title {

/// Tells of one badge, and leads to the feature where it is won.
class BadgeDescView : public PopupView {
public:
	BadgeDescView();

	void setInfo(const TitleVo& badge);

private:
	int type = 0;
};

} // namespace mirevale::title
