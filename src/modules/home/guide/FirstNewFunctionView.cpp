/*
 * Announces a feature that a guide step opens. setInfo must run before the button is tapped,
 * because it stores the feature that the tap goes to after ending the step and closing the popup.
 */
#include "modules/home/guide/FirstNewFunctionView.h"

#include "engine/scene/Picture.h"
#include "modules/home/guide/FirstPlayController.h"
#include "ui/Features.h"

namespace mirevale::guide {

FirstNewFunctionView::FirstNewFunctionView()
    : PopupView("guide/newFunctionView.xml") {
	find("shine")->run(forever(rotateBy(3, 180)));
	onTap("sureBtn", [this] {
		the<FirstPlayController>().done();
		onExit();
		the<Features>().open(feature);
	});
}

void FirstNewFunctionView::setInfo(const GuideStep& step) {
	feature = step.opens;
	find<Picture>("actIcon")->setPath(step.picture);
	setText("text", step.text);
	setText("title", step.tip.empty() ? "新功能开启" : step.tip);
}

} // namespace mirevale::guide
