#include "ui/RichLabel.h"

#include "engine/base/Singletons.h"
#include "ui/ColorUtils.h"

#include <gtest/gtest.h>

using namespace mirevale;
using ColorUtils::formatRichText;

TEST(RichLabel, ReadsMarkup) {
	Singletons program;
	setLogSink([](std::string_view) {});
	constexpr Color white, red{213, 51, 51}, green{0, 255, 0};
	using Runs = std::vector<RichText::Run>;
	const struct {
		std::string markup;
		Runs runs;
	} cases[] = {
	    {formatRichText(6, "红") + formatRichText(2, "绿", 30), {{"红", red, 24, {}}, {"绿", green, 30, {}}}},
	    {formatRichText(1, "白") + " " + formatRichText(2, "神器碎片"),
	     {{"白", white, 24, {}}, {"神器碎片", green, 24, {}}}},
	    {formatRichText(1, "[系统公告]"), {{"[系统公告]", white, 24, {}}}},
	    {"[image=icon/job/job1.png][/image]", {{"", white, 24, "icon/job/job1.png"}}},
	    {"没有标记", {}},
	    {"", {}},
	    {" ", {{" ", white, 24, {}}}},
	    {"[fontSize=30]字[/fontSize]", {}},
	    {"[fontColor=#D53333]字[/fontColor]", {{"字", red, 24, {}}}},
	    {"[fontColor=xx00FF]字[/fontColor]", {{"字", {255, 0, 255}, 24, {}}}},
	    {"[fontColor=00]字[/fontColor]", {{"字", {0, 255, 255}, 24, {}}}},
	    {"[fontColor=00FF00 image=a.png fontSize=40]字[/fontColor]", {{"字", green, 24, {}}}},
	    // Sizes stay readable, pictures stay the game's own.
	    {"[fontColor=00FF00 fontSize=9999]字[/fontColor]", {{"字", green, 72, {}}}},
	    {"[fontColor=00FF00 fontSize=1]字[/fontColor]", {{"字", green, 8, {}}}},
	    {"[fontColor=00FF00 fontSize=-3]字[/fontColor]", {{"字", green, 24, {}}}},
	    {"[image=../../secret.png][/image][image=/etc/a.png][/image][image=a/../b.png][/image][image=c:\\a.png][/"
	     "image]",
	     {}},
	    // Broken markup does no harm to what stands before it.
	    {formatRichText(6, "红") + "[fontColor=00FF00]绿", {{"红", red, 24, {}}, {"绿", green, 24, {}}}},
	    {formatRichText(6, "红") + "[[[=]", {{"红", red, 24, {}}}},
	    {std::string(1'000'000, '['), {}},
	    // What a player typed is no markup.
	    {formatRichText(6, "[image=a.png][/image][/fontColor]"),
	     {{"［image=a.png]［/image]［/fontColor]", red, 24, {}}}},
	};
	for (const auto& each : cases) EXPECT_EQ(RichLabel::readMarkup(each.markup), each.runs) << each.markup;
	setLogSink(nullptr);
}

TEST(RichLabel, HangsOrStandsInItsArea) {
	Singletons program;
	auto label = RichLabel::create({.text = formatRichText(1, "一二三四五六七八九十"), .dimensions = {130, 0}});
	EXPECT_EQ(label->getLabelHeight(), 60);
	EXPECT_EQ(label->frame(), (Rect{-65, -60, 130, 60}));
	label->setLabelString(formatRichText(1, "一"));
	EXPECT_EQ(label->frame(), (Rect{-65, -30, 130, 30}));
	label->setDimensions({130, 100});
	EXPECT_EQ(label->frame(), (Rect{-65, -50, 130, 100}));
	label->setFit(true);
	label->setLabelString(formatRichText(2, "5服 ") + formatRichText(1, "一个长得谁也写不下的名字·12"));
	EXPECT_LE(label->textSize().width, 130);
	EXPECT_LT(label->getLabelHeight(), 30) << "one line";
	EXPECT_TRUE(label->text().starts_with("5服 一个") && label->text().ends_with("…·12")) << label->text();
	auto line = RichLabel::create({.text = formatRichText(1, "一二三四五六七八九十"), .autoExtend = true});
	EXPECT_EQ(line->getLabelSize(), (Size{240, 30}));
}
