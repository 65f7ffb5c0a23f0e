#include "engine/base/Errors.h"
#include "engine/base/Singletons.h"
#include "engine/scene/PressedKey.h"
#include "engine/scene/Stage.h"
#include "engine/ui/Button.h"
#include "engine/ui/CheckBox.h"
#include "engine/ui/Slider.h"
#include "engine/ui/TextField.h"

#include <gtest/gtest.h>

using namespace engine;

namespace {

struct WidgetsTest : testing::Test {
	Singletons program;
	Stage& stage = the<Stage>();

	/// Puts a widget of 200 × 100 into the lower left corner.
	template <class Widget>
	Ref<Widget> put(Ref<Widget> widget) {
		widget->setSize({200, 100});
		widget->setPosition(100, 50);
		stage.root().add(widget);
		return widget;
	}
	void tap(Vec2 point) {
		stage.touchDown(0, point);
		stage.touchUp(0, point);
	}
};

} // namespace

TEST_F(WidgetsTest, AButtonHasThreeSwitches) {
	auto button = put(make<Button>("", "确 认"));
	int taps = 0;
	button->onTouch([&](Node&, TouchPhase phase, Touch&) { taps += phase == TouchPhase::Ended; });
	EXPECT_EQ(button->title().text(), "确 认");

	struct {
		bool visible, touchable, bright;
		int taps;
	} cases[] = {{true, true, true, 1}, {true, true, false, 1}, {true, false, true, 0}, {false, true, true, 0}};
	for (auto& one : cases) {
		button->setVisible(one.visible);
		button->setTouchable(one.touchable);
		button->setBright(one.bright);
		taps = 0;
		tap({100, 50});
		EXPECT_EQ(taps, one.taps) << one.visible << one.touchable << one.bright;
	}
}

TEST_F(WidgetsTest, OnlyThePlayerMakesAChangeThatIsTold) {
	std::string heard;
	auto box = put(make<CheckBox>());
	box->onChange([&](bool checked) { heard += checked ? "on " : "off "; });
	box->setChecked(true);
	EXPECT_EQ(heard, "");
	tap({100, 50});
	EXPECT_EQ(heard, "off ");
	box->onChange([&](bool) {
		box->setChecked(true);
		box->remove();
		box = nullptr;
	});
	tap({100, 50});

	heard.clear();
	auto slider = put(make<Slider>());
	slider->onChange([&](double percent) { heard += fmt::format("{} ", percent); });
	slider->setPercent(140);
	EXPECT_EQ(slider->percent(), 100);
	stage.touchDown(0, {50, 50});
	stage.touchMove(0, {75, 50});
	stage.touchUp(0, {-20, 50});
	EXPECT_EQ(heard, "25 37.5 0 ");
	slider->setPercent(0.0 / 0.0);
	EXPECT_EQ(slider->percent(), 0);
}

TEST_F(WidgetsTest, AFieldTakesCharactersUpToItsLimit) {
	auto field = put(make<TextField>());
	field->setLimit(6);
	field->setPlaceholder("请输入角色名");
	int changes = 0, returns = 0;
	field->onChange([&] { ++changes; });
	field->onReturn([&] { ++returns; });
	field->setText("由代码写入的长名字");
	EXPECT_EQ(field->text(), "由代码写入的长名字") << "only typing is limited";
	field->setText("");
	EXPECT_EQ(changes, 0);

	stage.type("云");
	EXPECT_EQ(field->text(), "") << "nobody types there yet";
	tap({100, 50});
	stage.type("云岚");
	stage.compose("ji'xing");
	EXPECT_EQ(field->text(), "云岚") << "what is being composed isn't part of the text yet";
	stage.pressKey(Backspace);
	EXPECT_EQ(field->text(), "云岚") << "meanwhile the keys are the input method's";
	stage.compose("");
	stage.type("纪行🐉星潮往事");
	EXPECT_EQ(field->text(), "云岚纪行🐉星");
	EXPECT_EQ(changes, 2);

	stage.pressKey(Left);
	stage.pressKey(Backspace);
	stage.pressKey(Home);
	stage.pressKey(Delete);
	stage.type("\n\x1b海\xff");
	EXPECT_EQ(field->text(), "岚纪行星") << "broken text is refused as a whole";
	stage.type("\n\x1b海");
	EXPECT_EQ(field->text(), "海岚纪行星");

	stage.compose("yun");
	stage.pressKey(Return);
	EXPECT_EQ(returns, 0);
	tap({400, 400});
	EXPECT_EQ(field->text(), "海y岚纪行星") << "what can be seen stays, as far as the limit lets it";
	field->edit();
	stage.pressKey(Return);
	EXPECT_EQ(returns, 1);
	EXPECT_EQ(stage.focus(), nullptr);
}

TEST_F(WidgetsTest, AProposedTextGivesWayToWhatIsTyped) {
	auto field = put(make<TextField>());
	field->propose("听雨的水车");
	tap({100, 50});
	stage.type("云");
	stage.type("岚");
	EXPECT_EQ(field->text(), "云岚");
	tap({20, 50});
	stage.type("小");
	EXPECT_EQ(field->text(), "小云岚") << "the player's own text stays";
	stage.pressKey(SelectAll);
	stage.type("");
	EXPECT_EQ(field->text(), "小云岚") << "an empty clipboard replaces nothing";
	stage.pressKey(Backspace);
	EXPECT_EQ(field->text(), "");
}

TEST_F(WidgetsTest, ALineIsReadWithoutTheBlanksAroundIt) {
	auto field = put(make<TextField>());
	field->edit();
	stage.type("　 早 茶 ");
	EXPECT_EQ(field->text(), "早 茶");
	stage.type("会　 ");
	EXPECT_EQ(field->text(), "早 茶 会") << "what was typed is still there";
	field->setText(" 　");
	EXPECT_EQ(field->text(), "");
	field->setMultiline(true);
	EXPECT_EQ(field->text(), " 　");
}

TEST_F(WidgetsTest, AFieldForNumbersTakesDigitsOnly) {
	auto field = put(make<TextField>());
	field->setDigitsOnly(true);
	field->edit();
	stage.type("12a三 -4");
	EXPECT_EQ(field->text(), "124");
}

TEST_F(WidgetsTest, ATapPutsTheCaretBetweenTheNearestCharacters) {
	auto field = put(make<TextField>());
	field->setMultiline(true);
	field->setFontSize(24);
	field->setText("一二三四五六七八九十");
	tap({12 + 24 * 2 + 3, 70});
	stage.type("A");
	EXPECT_EQ(field->text(), "一二A三四五六七八九十");
	stage.pressKey(Down);
	stage.type("B");
	EXPECT_GT(field->text().find('B'), std::string("一二A三四五六七八").size()) << "the caret went to the second line";
}
