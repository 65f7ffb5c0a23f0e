#include "ui/LoadingTip.h"

#include "core/display.h"
#include "engine/scene/Picture.h"

namespace mirevale {

Ref<Node> makeTurningSign() {
	auto sign = make<Picture>("commonUI/res/charm.png");
	sign->setName("turningSign");
	sign->run(forever(rotateBy(0.1, 60)));
	return sign;
}

LoadingTip::LoadingTip()
    : layout(make<Panel>(Size{640, 1136}, Color{0, 0, 0, 120}))
    , txt(make<Label>("正在加载中...", 28)) {
	auto sign = makeTurningSign();
	sign->setPosition(320, 570);
	layout->add(sign);
	txt->setOutline(2, {2, 10, 16});
	txt->setPosition(320, 485);
	layout->add(txt);
	layout->setPosition(320, 568);
	layout->setTouchable(true);
	layout->setVisible(false);
	// Questions wait, too.
	constexpr int aboveAlerts = 2;
	the<Display>().TOP_GROUP->add(layout, aboveAlerts);
}

LoadingTip::~LoadingTip() { layout->remove(); }

void LoadingTip::onEnter(double timeout, const std::string& text) {
	if (!text.empty()) txt->setText(text);
	layout->stopActions();
	layout->setVisible(true);
	layout->after(timeout, [this] { onExit(); });
}

void LoadingTip::onExit() {
	layout->stopActions();
	layout->setVisible(false);
}

} // namespace mirevale
