#include "engine/base/Log.h"
#include "engine/base/Singletons.h"
#include "engine/scene/Label.h"
#include "engine/scene/RichText.h"
#include "tests/engine/Shot.h"

#include <gtest/gtest.h>

using namespace engine;

namespace engine {
void PrintTo(const Size& size, std::ostream* out) { *out << fmt::format("{} x {}", size.width, size.height); }
} // namespace engine

namespace {

struct TextTest : testing::Test {
	Singletons program;

	static Size set(std::string text, float width = 0) { return TextLayout({{std::move(text), {}, {}}}, width).size(); }
	/// The smallest rectangle, counted from the top, around all pixels that the question is answered with yes for.
	template <class Question>
	static Rect where(const Image& image, Question question) {
		int left = image.width(), top = image.height(), right = 0, bottom = 0;
		for (int y = 0; y < image.height(); ++y) {
			for (int x = 0; x < image.width(); ++x) {
				if (!question(image.at(x, y))) continue;
				left = std::min(left, x);
				right = std::max(right, x + 1);
				top = std::min(top, y);
				bottom = std::max(bottom, y + 1);
			}
		}
		return {static_cast<float>(left), static_cast<float>(top), static_cast<float>(right - left),
		        static_cast<float>(bottom - top)};
	}
};

TEST_F(TextTest, BreaksLinesAsChineseIsSet) {
	// At size 24 a Chinese character is 24 wide and a line 30 high.
	struct {
		const char* text;
		float width;
		Size expected;
	} cases[] = {
	    {"", 0, {0, 0}},
	    {"一二三四五", 0, {120, 30}},
	    {"一二三四五", 72, {72, 60}},
	    {"一二\n三四五", 0, {72, 60}},
	    {"一二三\n", 0, {72, 60}},
	    {"一二三，四", 72, {72, 60}},
	    {"一二三四！！", 96, {72, 60}},
	    {"一二（三四", 72, {72, 60}},
	    {"，，，，", 48, {48, 60}},
	    {"一", 10, {24, 30}},
	    {"一二三 四五六", 72, {72, 60}},
	};
	for (const auto& [text, width, expected] : cases) EXPECT_EQ(set(text, width), expected) << text << " in " << width;

	float word = set("Mirevale").width;
	EXPECT_EQ(set("一 Mirevale", word + 10), (Size{word, 60})) << "a word stays whole";
	EXPECT_EQ(set("Mirevale", word - 1).height, 60) << "unless a line is too short for it";
	EXPECT_EQ(set("\xE4\xB8 broken \xFF").height, 30);
}

TEST_F(TextTest, CentredLinesAreAboutEquallyLong) {
	TextLayout text({{"一二三四五六七八九十\n一", {}, {}}}, 9 * 24, Align::Center);
	EXPECT_EQ(text.size(), (Size{5 * 24, 90}));
}

TEST_F(TextTest, ANameBecomesSmallerToFitItsPlace) {
	auto label = make<Label>("一二三四五", 24);
	label->setBox({100, 0});
	EXPECT_EQ(label->size().height, 60) << "without it the text wraps";
	label->setFit(true);
	EXPECT_EQ(label->textSize(), (Size{100, 25})) << "letters of 20 on one line";
	EXPECT_EQ(label->fontSize(), 24);
	label->setText("一二三四五六七八九十");
	EXPECT_LE(label->textSize().width, 100);
	EXPECT_GT(label->textSize().width, 80) << "it ends in dots before it can't be read any more";
	EXPECT_EQ(label->text(), "一二三四五六七八九十");
	label->setText("一");
	EXPECT_EQ(label->textSize().width, 24);
}

TEST_F(TextTest, ASignCarriesOnlySoManyMarks) {
	std::string marks;
	for (int i = 0; i < 50'000; ++i) marks += i < 25'000 ? "\u0301" : "\u00AD";
	EXPECT_LT(the<Fonts>().letters("小" + marks + "云" + marks, {}).size(), 20u);
	EXPECT_EQ(the<Fonts>().letters("🏴\U000E0067\U000E0062\U000E0065\U000E006E\U000E0067\U000E007F", {}).size(), 1u);
}

TEST_F(TextTest, NumbersOfEqualLengthAreEquallyWide) {
	EXPECT_EQ(set("11:11:11"), set("08:45:37"));
	EXPECT_EQ(set("👨‍👩‍👧"), set("🔥")) << "joined signs make one emoji";
	EXPECT_GT(set("1🔥").width, set("1").width);
}

TEST_F(TextTest, ALabelStandsInItsBoxAsAligned) {
	auto label = make<Label>("口", 40, Color{255, 0, 0});
	EXPECT_EQ(label->size(), (Size{40, 50}));
	label->setOutline(3, {0, 255, 0});
	label->setBox({200, 100});
	EXPECT_EQ(label->size(), (Size{200, 100}));
	label->setAlign(Align::End, Align::Start);
	label->setAnchor({0, 0});
	label->setPosition(100, 1000);
	the<Stage>().root().add(label);
	Image image = shot();
	Rect letter = where(image, [](Color c) { return c.r > 128; });
	Rect edge = where(image, [](Color c) { return c.g > 128; });
	EXPECT_GT(letter.x, 260) << "the last of 200 from 100 on";
	EXPECT_LT(letter.right(), 300);
	EXPECT_LT(letter.top(), 36 + 50) << "in the first line below 1136 - 1100";
	EXPECT_NEAR(edge.x, letter.x - 3, 1);
	EXPECT_NEAR(edge.top(), letter.top() + 3, 1);
}

TEST_F(TextTest, RichTextRunsDownFromItsTop) {
	setLogSink([](std::string_view) {});
	auto text = make<RichText>();
	text->setWrapWidth(100);
	text->setRuns({{"一二", {255, 0, 0}, 20, {}}, {"三", {0, 255, 0}, 40, {}}, {"四", {0, 0, 255}, 20, {}}});
	EXPECT_EQ(text->textSize(), (Size{100, 50})) << "a line is as high as its tallest part";
	text->setRuns({{"一二", {255, 0, 0}, 20, {}}, {"三", {0, 255, 0}, 40, {}}, {"四五", {0, 0, 255}, 20, {}}});
	EXPECT_EQ(text->textSize(), (Size{100, 75}));
	EXPECT_EQ(text->text(), "一二三四五");
	text->setSize({100, 0});
	text->setPosition(200, 1036);
	the<Stage>().root().add(text);
	Image image = shot();
	Rect red = where(image, [](Color c) { return c.r > 128; }), blue = where(image, [](Color c) { return c.b > 128; });
	EXPECT_GT(red.y, 100);
	EXPECT_LT(red.top(), 150);
	EXPECT_GT(blue.top(), 150) << "the second line";
	EXPECT_LT(red.x, 160);

	text->setRuns({{{}, {}, 24, "nothing.png"}});
	EXPECT_EQ(text->textSize(), (Size{80, 80})) << "a picture has its own size";
	setLogSink({});
}

} // namespace
