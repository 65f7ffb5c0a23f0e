#pragma once

#include "base/PopupView.h"
#include "modules/guardian/Carousel.h"
#include "modules/guardian/GuardianVo.h"

namespace mirevale::figure {

/// Another player's guardian. Three signs on a carousel choose what is told of it: its attributes, its stars with its
/// skill, or how far it is refined.
class OthersGuardianDetail : public PopupView {
public:
	OthersGuardianDetail();

	void setInfo(const guardian::GuardianVo& newGuardian);

private:
	/// Turns a page's sign to the front and shows the page.
	void switchTo(int page);
	void showPage();

	guardian::GuardianVo guardian;
	int currIndex = 1;
	guardian::Carousel carousel;
};

} // namespace mirevale::figure
