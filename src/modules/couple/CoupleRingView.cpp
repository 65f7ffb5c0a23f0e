#include "modules/couple/CoupleRingView.h"

#include "language/Texts.h"
#include "modules/couple/CoupleController.h"
#include "modules/couple/CoupleProposeView.h"

namespace mirevale::couple {

CoupleRingView::CoupleRingView()
    : PopupView("couple/coupleRingView.xml") {
	onTap("confirmBtn", [this] {
		onExit();
		auto& controller = the<CoupleController>();
		if (controller.startPropose(target.key)) open<CoupleProposeView>(target);
	});
}

void CoupleRingView::setInfo(const CoupleVo& newTarget) {
	target = newTarget;
	setText("name", target.name);
	setText("price", formatText(couple_lang.list("ringMsg")[0], the<CoupleController>().model.needGold));
}

} // namespace mirevale::couple
