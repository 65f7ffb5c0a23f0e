#pragma once

#include "base/PopupView.h"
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
	/// Moves every sign on by one place, clockwise or back.
	void turn(bool clockwise);
	void showPage();

	guardian::GuardianVo guardian;
	int currIndex = 1;
	/// The pages' signs, and the places where they stand: left, in front, right.
	std::array<Ref<Node>, 3> buttons;
	std::array<int, 3> places{1, 0, 2};
};

} // namespace mirevale::figure
