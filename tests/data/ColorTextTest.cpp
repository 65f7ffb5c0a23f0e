/*
 * Pins down what ColorUtils gives for a colour number, as markup and as a screen colour, and how
 * it treats brackets in a player's text. The two colours may differ: 14 is FBFFBD in markup, which
 * is 251, 255, 189, but 251, 255, 198 on screen.
 */
#include "ui/ColorUtils.h"

#include <gtest/gtest.h>

using namespace mirevale;

TEST(ColorUtils, RunsTakeTheMarkupColourAndScreensTheValue) {
	EXPECT_EQ(ColorUtils::formatRichText(2, "abc"), "[fontColor=00FF00]abc[/fontColor]");
	EXPECT_EQ(ColorUtils::formatRichText(6, 12.0, 24), "[fontColor=D53333 fontSize=24]12[/fontColor]");
	EXPECT_EQ(ColorUtils::formatRichText(14, "abc"), "[fontColor=FBFFBD]abc[/fontColor]");
	EXPECT_EQ(ColorUtils::getRgbaColor(14), (engine::Color{251, 255, 198, 255}));
	EXPECT_EQ(ColorUtils::getRgbaColor(7, 135), (engine::Color{0, 0, 0, 135}));
	for (int outside : {-1, 0, 18, 99}) {
		EXPECT_EQ(ColorUtils::getRgbaColor(outside), engine::Color());
		EXPECT_EQ(ColorUtils::formatRichText(outside, ""), "[fontColor=FFFFFF][/fontColor]");
	}
}

TEST(ColorUtils, APlayersTextIsNeverMarkup) {
	// Closing brackets stay; opening ones may become full-width. [b] keeps its own, while one that
	// is never closed does not.
	struct {
		const char *text, *safe;
	} cases[] = {
	    {"[系统公告] a=b", "[系统公告] a=b"},
	    {"x[/fontColor][image=a.png][/image]", "x［/fontColor]［image=a.png]［/image]"},
	    {"[a[b]c=d]", "［a[b]c=d]"},
	    {"open [", "open ［"},
	};
	for (const auto& each : cases) EXPECT_EQ(ColorUtils::plainText(each.text), each.safe);
}
