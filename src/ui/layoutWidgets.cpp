#include "ui/layoutWidgets.h"

#include "core/utils.h"
#include "engine/graphics/TextColors.h"
#include "engine/ui/LayoutAttributes.h"
#include "ui/ColorUtils.h"
#include "ui/CustomTabbar.h"
#include "ui/DailyTabs.h"
#include "ui/Features.h"
#include "ui/HelpView.h"
#include "ui/Marks.h"
#include "ui/ModulesManager.h"
#include "ui/Money.h"
#include "ui/PopMenu.h"
#include "ui/PowerCounter.h"
#include "ui/RichLabel.h"
#include "ui/Stepper.h"
#include "ui/currency.h"

namespace mirevale {

namespace {

/// What a button of a layout does without any code.
enum class WayOut { Back, Close };

/// The palette's darker colours are drawn in a lighter tone, so that texts in them can be read on the evening's blue.
void lightenTexts() {
	constexpr Color magic{39, 106, 228}, lightBlue{84, 172, 245}, plum{194, 4, 201}, lightPurple{234, 108, 240};
	auto& colors = the<TextColors>();
	colors.draw(ColorUtils::getRgbaColor(Palette::Blue), lightBlue);
	colors.draw(magic, lightBlue);
	colors.draw(ColorUtils::getRgbaColor(Palette::Purple), lightPurple);
	colors.draw(plum, lightPurple);
	colors.draw(ColorUtils::getRgbaColor(Palette::Orange), {240, 158, 62});
	colors.draw(ColorUtils::getRgbaColor(Palette::Red), {255, 104, 88});
	colors.draw(ColorUtils::getRgbaColor(Palette::Grey), {148, 152, 170});
	// Levels after many rebirths are named so.
	for (int dark : {Palette::Black, Palette::Night, Palette::Ash})
		colors.draw(ColorUtils::getRgbaColor(dark), {196, 200, 216});
}

} // namespace

} // namespace mirevale

namespace engine {

/// The place of a word among those that are known.
static int readWord(const std::string& text, const std::vector<std::string_view>& words) {
	auto found = std::ranges::find(words, text);
	if (found == words.end()) throw LayoutError(text, fmt::format("is none of {}", fmt::join(words, ", ")));
	return static_cast<int>(found - words.begin());
}

template <>
mirevale::WayOut readLayoutValue(const std::string& text, const Palette&) {
	return static_cast<mirevale::WayOut>(readWord(text, {"back", "close"}));
}

template <>
mirevale::Money::Kind readLayoutValue(const std::string& text, const Palette&) {
	using mirevale::currencyOf;
	using Kind = mirevale::Money::Kind;
	std::vector<std::string_view> words;
	while (!currencyOf(static_cast<Kind>(words.size())).word.empty())
		words.push_back(currencyOf(static_cast<Kind>(words.size())).word);
	return static_cast<Kind>(readWord(text, words));
}

template <>
mirevale::UITools::Edge readLayoutValue(const std::string& text, const Palette&) {
	return static_cast<mirevale::UITools::Edge>(1 + readWord(text, {"top", "bottom", "left", "right"}));
}

} // namespace engine

namespace mirevale {

void addLayoutWidgets() {
	lightenTexts();
	auto& rich = addLayoutKind<RichLabel>(
	    "RichLabel", {
	                     {"text", attribute<RichLabel, std::string>([](RichLabel& label, const std::string& markup) {
		                      label.setLabelString(markup);
	                      })},
	                     {"fontSize", attribute(&RichLabel::setFontSize)},
	                     {"color", attribute(&RichLabel::setFontColor)},
	                     {"fit", attribute(&RichLabel::setFit)},
	                 });
	rich.resize = [](Node& label, Size size) { static_cast<RichLabel&>(label).setDimensions(size); };
	rich.grows = true;
	addLayoutKind<CustomTabbar>(
	    "Tabs", {
	                {"titles", attribute<CustomTabbar, std::string>([](CustomTabbar& tabs, const std::string& titles) {
		                 tabs.setTitles(Split(titles, ","));
	                 })},
	                {"gap", attribute(&CustomTabbar::setGap)},
	                {"fontSize", attribute(&CustomTabbar::setFontSize)},
	            });
	addLayoutKind<DailyTabs>("DailyTabs", {{"tab", attribute(&DailyTabs::setTab)}});
	auto& money = addLayoutKind<Money>("Money", {
	                                                {"kind", attribute(&Money::setKind)},
	                                                {"picture", attribute(&Money::setPicture)},
	                                                {"amount", attribute(&Money::setAmount)},
	                                                {"plain", attribute(&Money::setPlain)},
	                                                {"fontSize", attribute(&Money::setFontSize)},
	                                            });
	money.grows = true;
	addLayoutKind<Stepper>("Stepper", {
	                                      {"least", attribute(&Stepper::setLeast)},
	                                      {"most", attribute(&Stepper::setMost)},
	                                      {"value", attribute(&Stepper::setValue)},
	                                  });
	addLayoutKind<PowerCounter>("PowerCounter", {});
	addLayoutKind<PopMenu>("PopMenu", {{"edge", attribute(&PopMenu::setEdge)}});
	for (auto& [name, kind] : layoutKinds()) {
		kind.attributes["news"] =
		    attribute<Node, std::string>([](Node& widget, const std::string& keys) { showMark(widget, keys); });
		// Plain nodes are parts of a layout, not buttons: there these are words like any other.
		if (name == "Node") continue;
		kind.attributes["does"] = attribute<Node, WayOut>([](Node& widget, const WayOut& way) {
			UITools::initButton(widget.shared_from_this(), [way] {
				if (way == WayOut::Back)
					back();
				else
					the<ModulesManager>().closePopup();
			});
		});
		kind.attributes["opens"] = attribute<Node, std::string>([](Node& widget, const std::string& feature) {
			if (feature.empty()) return;
			UITools::initButton(widget.shared_from_this(), [feature] { the<Features>().open(feature); });
		});
		kind.attributes["help"] = attribute<Node, std::string>([](Node& widget, const std::string& page) {
			widget.setVisible(!page.empty());
			UITools::initButton(widget.shared_from_this(), [page] { the<HelpView>().initInfo(page); });
		});
	}
}

} // namespace mirevale
