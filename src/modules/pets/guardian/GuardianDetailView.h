#pragma once

#include "modules/pets/guardian/GuardianInfo.h"
#include "modules/pets/guardian/GuardianOverDrive.h"
#include "pieces/Carousel.h"
#include "pieces/GuardianFigure.h"
#include "ui/ScreenView.h"

namespace mirevale::guardian {

/// One guardian and what it grows with: three signs on a ring choose between its level, its stars and its refinement.
/// On both sides stands what it is and what it will be.
class GuardianDetailView : public ScreenView {
public:
	GuardianDetailView();

	/// Shows the guardian that protects an entry of the pet bar; 0 the one that fights.
	void setInfo(int newEntry) { entry = newEntry; }
	void onEnter() override;

private:
	const GuardianVo* guardian() const;
	/// Shows the guardian as it is now.
	void show(const GuardianVo& now);
	void choose(GuardianInfo::Page newPage);
	/// Shows what will be, or that nothing is above.
	void showAfter(bool full);

	int entry = 0;
	GuardianInfo::Page page = GuardianInfo::Level;
	Carousel carousel;
	Ref<GuardianFigure> figure;
	Ref<GuardianInfo> before, after;
	Ref<GuardianOverDrive> overDrive;
	/// The guardian as it is shown.
	GuardianVo shown;
};

} // namespace mirevale::guardian
