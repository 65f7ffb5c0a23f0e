#pragma once

#include "engine/scene/Picture.h"
#include "modules/home/guide/FirstPlayController.h"
#include "modules/home/guide/Guide.h"
#include "ui/Features.h"
#include "ui/PopupView.h"

namespace mirevale::guide {

/// Tells of a feature that the player's new level has opened, and leads there.
class FirstNewFunctionView : public PopupView {
public:
	FirstNewFunctionView()
	    : PopupView("guide/newFunctionView.xml") {
		find("shine")->run(forever(rotateBy(3, 180)));
		onTap("sureBtn", [this] {
			the<FirstPlayController>().done();
			onExit();
			the<Features>().open(feature);
		});
	}

	void setInfo(const GuideStep& step) {
		feature = step.opens;
		find<Picture>("actIcon")->setPath(step.picture);
		setText("text", step.text);
		setText("title", step.tip.empty() ? "新功能开启" : step.tip);
	}

private:
	std::string feature;
};

} // namespace mirevale::guide
