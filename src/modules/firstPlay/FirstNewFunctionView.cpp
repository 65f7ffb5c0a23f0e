#include "modules/firstPlay/FirstNewFunctionView.h"

#include "common/Features.h"
#include "engine/scene/Picture.h"
#include "modules/firstPlay/FirstPlayController.h"

namespace mirevale::firstPlay {

FirstNewFunctionView::FirstNewFunctionView()
    : PopupView("firstPlay/newFunctionView.xml") {
	find("shine")->run(forever(rotateBy(3, 180)));
	onTap("sureBtn", [this] {
		FirstPlayController::getInstance().done();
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

} // namespace mirevale::firstPlay
