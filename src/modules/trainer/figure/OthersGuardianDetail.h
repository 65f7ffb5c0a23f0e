#pragma once

#include "pieces/Carousel.h"
#include "player/GuardianVo.h"
#include "ui/PopupView.h"

namespace mirevale::figure {

/// Another player's guardian. Three signs on a carousel choose what is told of it: its attributes, its stars with its
/// skill, or how far it is refined.
class OthersGuardianDetail : public PopupView {
public:
	OthersGuardianDetail();

	void setInfo(const GuardianVo& newGuardian);

private:
	/// Turns a page's sign to the front and shows the page.
	void switchTo(int page);
	void showPage();

	GuardianVo guardian;
	int currIndex = 1;
	Carousel carousel;
};

} // namespace mirevale::figure
