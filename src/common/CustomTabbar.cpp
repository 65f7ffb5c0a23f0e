/*
 * Builds a row or column of buttons of which one is marked as chosen. A tap goes through
 * changeIndex, which remembers the tab, marks it and then tells the callback. Whatever changes the
 * looks stores its value and calls style(), which dresses all buttons anew. Tabs are numbered from
 * 1.
 */
#include "common/CustomTabbar.h"

#include "common/ColorUtils.h"
#include "utils/UITools.h"

namespace mirevale {

CustomTabbar::CustomTabbar(Params newParams)
    : params(std::move(newParams))
    , normal_color(ColorUtils::rgbColor[1])
    , select_color(ColorUtils::rgbColor[10]) {
	int count = static_cast<int>(params.titles.size());
	for (int tab = 1; tab <= count; ++tab) {
		auto button = make<Button>("", params.titles[static_cast<size_t>(tab - 1)]);
		button->setSlices(params.slices);
		button->title().setBold(true);
		if (params.selectSize) button->setAnchor({0, 0.5f});
		// With three tabs, the first stands two steps up and the last at 0; downtop turns this
		// round, so that the first stands two steps down.
		if (params.vertical)
			button->setPosition(0, static_cast<float>(count - tab) * (params.height + params.gap) *
			                           (params.downtop ? -1.f : 1.f));
		else
			button->setPosition(static_cast<float>(tab - 1) * (params.width + params.gap), 0);
		UITools::initButtonEvent(button, [this, tab] { changeIndex(tab); });
		// Earlier tabs get the higher z: 3, 2, 1 for three tabs.
		add(button, 1 + count - tab);
		tabs.push_back(button);
	}
	style();
}

// The present tab and numbers without a tab are ignored, so the callback hears of real changes
// only.
void CustomTabbar::changeIndex(int tab) {
	if (tab == current || tab < 1 || tab > static_cast<int>(tabs.size())) return;
	current = tab;
	changeState(tab);
	// The copy keeps the function alive while it runs, even if it replaces params.callback.
	if (auto callback = params.callback) callback(tab);
}

// Moves the mark alone: current stays as it is and the callback isn't called.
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

// This colour goes before both the normal and the selected one, whether the tab is chosen or not.
void CustomTabbar::setTabColorBySingle(int tab, Color titleColor) {
	tab_color[tab] = titleColor;
	style();
}

void CustomTabbar::setTabName(const std::map<int, std::string>& names) {
	for (const auto& [tab, name] : names)
		if (tab >= 1 && tab <= static_cast<int>(tabs.size())) tabs[static_cast<size_t>(tab - 1)]->setTitle(name);
}

void CustomTabbar::style() {
	for (int tab = 1; tab <= static_cast<int>(tabs.size()); ++tab) {
		Button& button = *tabs[static_cast<size_t>(tab - 1)];
		bool chosen = tab == marked;
		Size size = chosen && params.selectSize ? *params.selectSize : Size{params.width, params.height};
		button.setPicture(chosen ? params.select_skin : params.normal_skin);
		button.setSize(size);
		auto own = tab_color.find(tab);
		button.title().setColor(own != tab_color.end() ? own->second : chosen ? select_color : normal_color);
		button.title().setFontSize(fontSize);
		button.title().setPosition(size.width / 2 + params.point.x, size.height / 2 + params.point.y);
	}
}

} // namespace mirevale
