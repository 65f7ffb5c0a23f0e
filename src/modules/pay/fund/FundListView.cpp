#include "modules/pay/fund/FundListView.h"

#include "engine/scene/Label.h"
#include "ui/ColorUtils.h"

namespace mirevale::fund {

namespace {
constexpr Size window{108, 150};
constexpr float height = 125;
} // namespace

FundListView::FundListView() {
	setSize(window);
	setAnchor({0.5f, 0.5f});
	setClips(true);
	add(strip);
	setInfo(0);
}

void FundListView::initItems(const std::vector<int>& digits) {
	strip->stopActions();
	strip->removeChildren();
	strip->setPosition(window.width / 2, window.height / 2);
	float y = 0;
	for (int digit : digits) {
		auto label = make<Label>(std::to_string((digit + 10) % 10), 96, ColorUtils::getRgbaColor(Palette::Gold));
		label->setBold(true);
		label->setOutline(4, Color{110, 50, 6});
		label->setPosition(0, y);
		strip->add(label);
		y -= height;
	}
}

void FundListView::setInfo(int digit) {
	initItems({digit, digit + 1});
	auto former = make<Label>(std::to_string((digit + 9) % 10), 96, ColorUtils::getRgbaColor(Palette::Gold));
	former->setBold(true);
	former->setOutline(4, Color{110, 50, 6});
	former->setPosition(0, height);
	strip->add(former);
}

void FundListView::turnTo(int digit, double seconds) {
	std::vector<int> digits;
	constexpr int rounds = 2;
	for (int i = 0; i < 10 * rounds + digit + 2; ++i) digits.push_back(i % 10);
	initItems(digits);
	const float way = height * static_cast<float>(10 * rounds + digit);
	strip->run(eased(Ease::SineOut, moveBy(seconds, {0, way})));
}

} // namespace mirevale::fund
