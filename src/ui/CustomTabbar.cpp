#include "ui/CustomTabbar.h"

#include "ui/ColorUtils.h"
#include "ui/UITools.h"

namespace mirevale {

CustomTabbar::CustomTabbar(Params newParams)
    : params(std::move(newParams))
    , normal_color(ColorUtils::getRgbaColor(Palette::White))
    , select_color(ColorUtils::getRgbaColor(Palette::Cream)) {
	setTitles(params.titles);
}

void CustomTabbar::setTitles(const std::vector<std::string>& titles) {
	for (auto& button : std::exchange(tabs, {})) button->remove();
	int count = static_cast<int>(titles.size());
	for (int tab = 1; tab <= count; ++tab) {
		auto button = make<Button>("", titles[static_cast<size_t>(tab - 1)]);
		button->setName(fmt::format("tab{}", tab));
		button->setSlices(params.slices);
		button->title().setBold(true);
		button->setFit(true);
		if (params.selectSize) button->setAnchor({0, 0.5f});
		UITools::initButton(button, [this, tab] { changeIndex(tab); });
		add(button, 1 + count - tab);
		tabs.push_back(button);
	}
	arrange();
}

void CustomTabbar::setGap(float gap) {
	params.gap = gap;
	arrange();
}

void CustomTabbar::setSize(Size size) {
	Node::setSize(size);
	setAnchor({0.5f, 0.5f});
	sized = true;
	arrange();
}

void CustomTabbar::arrange() {
	auto count = static_cast<float>(tabs.size());
	// Where the first tab stands, in a column the last one.
	Vec2 start;
	if (sized && count > 0) {
		float gaps = params.gap * (count - 1);
		params.width = params.vertical ? size().width : (size().width - gaps) / count;
		params.height = params.vertical ? (size().height - gaps) / count : size().height;
		bool fromTop = params.vertical && params.downtop;
		start = {params.width / 2, fromTop ? size().height - params.height / 2 : params.height / 2};
	}
	for (size_t i = 0; i < tabs.size(); ++i) {
		auto place = static_cast<float>(i);
		if (params.vertical)
			tabs[i]->setPosition(start.x, start.y + (count - 1 - place) * (params.height + params.gap) *
			                                            (params.downtop ? -1.f : 1.f));
		else
			tabs[i]->setPosition(start.x + place * (params.width + params.gap), start.y);
	}
	style();
}

void CustomTabbar::changeIndex(int tab) {
	// What another tab's mark hides can be tapped.
	if ((tab == current && tab == marked && !tellsAgain) || tab < 1 || tab > static_cast<int>(tabs.size())) return;
	current = tab;
	changeState(tab);
	if (auto callback = params.callback) callback(tab);
}

void CustomTabbar::changeState(int tab) {
	marked = tab;
	style();
}

void CustomTabbar::setFontColor(Color normal, Color selected) {
	normal_color = normal;
	select_color = selected;
	style();
}

void CustomTabbar::setFontSize(float size) {
	fontSize = size;
	style();
}

void CustomTabbar::style() {
	for (int tab = 1; tab <= static_cast<int>(tabs.size()); ++tab) {
		Button& button = *tabs[static_cast<size_t>(tab - 1)];
		bool chosen = tab == marked;
		Size size = chosen && params.selectSize ? *params.selectSize : Size{params.width, params.height};
		button.setPicture(chosen ? params.select_skin : params.normal_skin);
		button.setSize(size);
		button.title().setColor(chosen ? select_color : normal_color);
		button.title().setFontSize(fontSize);
		button.title().setPosition(size.width / 2 + params.point.x, size.height / 2 + params.point.y);
	}
}

} // namespace mirevale
