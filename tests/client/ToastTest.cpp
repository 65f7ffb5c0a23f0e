/*
 * Checks the short lines that tell the player what happened, the board of notices and the busy
 * screen, mostly by measuring when texts come and go. Lines are put in a queue, appear after a
 * short delay and follow each other at fixed distances, with a strip behind them. The helpers let
 * the stage run until a condition holds, so each measured time starts where the one before ended.
 * Rules for dropping lines are tested too: repeated, outdated or too many ones, and those of a
 * login or screen that has ended.
 */
#include "core/CoreEvents.h"
#include "tests/client/startPieces.h"
#include "tests/support/Driver.h"
#include "ui/ColorUtils.h"
#include "ui/LoadingTip.h"
#include "ui/Notice.h"
#include "ui/ScreenView.h"
#include "ui/tellResult.h"

#include <gtest/gtest.h>

using namespace mirevale;

namespace {

// Runs a bare client without a server, with shortcuts for measuring times on the stage's own
// clock.
class ToastTest : public testing::Test {
protected:
	/// When a condition first holds, in seconds from now.
	double timeUntil(const std::function<bool()>& condition) {
		double start = the<Stage>().time();
		client.waitFor(condition, "a condition", 30);
		return the<Stage>().time() - start;
	}
	double timeUntilShown(const char* text) {
		return timeUntil([&] { return client.shows(text); });
	}
	double timeUntilGone(const char* text) {
		return timeUntil([&] { return !client.shows(text); });
	}
	/// The strip behind the lines.
	bool stripIsSeen() {
		// The strip has no name to look for, so it is found by the path of its picture. None at
		// all counts as not seen.
		auto strip = the<Display>().TOP_GROUP->search([](const Node& node) {
			auto* picture = dynamic_cast<const Picture*>(&node);
			return picture && picture->path() == "commonUI/res/textBg2.png";
		});
		return strip && strip->visible();
	}

	// Members are initialised in this order, so the pieces are started before the two references
	// are fetched.
	Driver client{startPieces};
	Message& toasts = the<Message>();
	Notice& notice = the<Notice>();
	/// A step of the screen and one of the runner.
	static constexpr double step = 0.04;
};

} // namespace

TEST_F(ToastTest, FollowEachOtherInTheirTime) {
	toasts.showMsg("第一");
	toasts.showMsgs({{"攻击"}, {"防御", ColorUtils::getRgbaColor(12)}, {"生命", std::nullopt, 26}});
	toasts.showMsg("最后", 30);
	EXPECT_NEAR(timeUntilShown("第一"), 0.1, step);
	EXPECT_TRUE(stripIsSeen());
	// 0.8 s for a single line, then 0.1 s to the first line of the next group.
	EXPECT_NEAR(timeUntilShown("攻击"), 0.8, step);
	EXPECT_TRUE(stripIsSeen());
	EXPECT_NEAR(timeUntilGone("第一"), 0.4, step) << "it fades away when the next group starts";
	client.pass(0.1);
	client.savePicture("group");
	auto texts = client.texts();
	ASSERT_EQ(texts.size(), 3u);
	// The lines stand 36 apart around the middle of the screen, with their centres at 622, 586 and
	// 550.
	for (size_t i = 0; i < 3; ++i)
		EXPECT_NEAR(texts[i].place.y + texts[i].place.height / 2, 568 + 54 - 36.f * static_cast<float>(i), 1);
	EXPECT_EQ(texts[1].color, ColorUtils::getRgbaColor(12));
	EXPECT_EQ(texts[2].size, 26);
	// With the 0.4 and 0.1 seconds above, the last line comes about 1.1 seconds after the group,
	// later than after a single line.
	EXPECT_NEAR(timeUntilShown("最后"), 0.6, 2 * step);
	client.pass(0.3);
	client.savePicture("line");
	// Together with the 0.3 seconds before, a line is on the screen for about 1.95 seconds.
	EXPECT_NEAR(timeUntilGone("最后"), 1.65, step);
	EXPECT_FALSE(stripIsSeen());
}

TEST_F(ToastTest, ALongGroupThatFadesLeavesTheNextOneItsStrip) {
	toasts.showMsgs(std::vector<MessageRow>(10, {"长"}));
	toasts.showMsg("短");
	timeUntilShown("短");
	// These 1.8 seconds lie within the life of the short line, while the long group fades away and
	// must not take the strip with it.
	for (int i = 0; i < 18; ++i) {
		client.pass(0.1);
		EXPECT_TRUE(stripIsSeen()) << i;
	}
}

TEST_F(ToastTest, ManyLinesStandSideBySide) {
	std::vector<MessageRow> rows;
	for (int i = 10; i < 26; ++i) rows.push_back({fmt::format("攻击+{}", i)});
	toasts.showMsgs(rows);
	timeUntilShown("攻击+25");
	client.pass(0.3);
	client.savePicture("many lines");
	auto texts = client.texts();
	ASSERT_GE(texts.size(), 12u);
	for (const auto& [text, place, size, color] : texts) {
		EXPECT_NEAR(place.y, 568, 110) << text;
		Vec2 middle{place.x + place.width / 2, place.y + place.height / 2};
		// The middle of each line lies in one place only, its own, so no line covers the middle of
		// another.
		EXPECT_EQ(std::ranges::count_if(texts, [&](const auto& other) { return other.place.contains(middle); }), 1);
	}
}

TEST_F(ToastTest, ALongLineIsNotCutOff) {
	std::string text;
	for (int i = 0; i < 30; ++i) text += "长";
	toasts.showMsg(text);
	client.pass(0.5);
	// The left edge stays on the screen, so the start of the line can be read.
	EXPECT_GT(client.texts().at(0).place.x, 0);
}

TEST_F(ToastTest, ShowWhetherSomethingWorked) {
	constexpr const char* text = "不倒翁来帮忙了";
	auto colour = [&] {
		client.waitForText(text);
		const Color seen = client.texts().back().color;
		// The line has to be gone before the same text is told again, or the next call would read
		// the old colour.
		client.pass(2.5);
		return seen;
	};
	const Color green = ColorUtils::getRgbaColor(2);
	tell(text);
	EXPECT_EQ(colour(), green);
	refuse(text);
	const Color red = colour();
	EXPECT_GT(red.r, red.g);
	// Code 1 is told as a success, code 2 as a refusal.
	tellResult(1, text);
	EXPECT_EQ(colour(), green);
	tellResult(2, text);
	EXPECT_EQ(colour(), red);
}

TEST_F(ToastTest, ACodeWithoutATextIsRefusedAllTheSame) {
	// Neither an empty text nor one with an unfilled place can be shown, so both give way to a
	// general sentence.
	for (const char* text : {"", "%s级可以领取"}) {
		refuse(text);
		client.waitForText("现在还不行，请稍后再试");
		client.pass(3);
	}
}

TEST_F(ToastTest, ABareSuccessGivesWayToWhatHasComeOfIt) {
	toasts.showMsg("成功");
	// This is shorter than the 0.1 seconds before a line appears, so the bare success still waits
	// and can be replaced.
	client.pass(0.04);
	toasts.showMsg("获得：不倒翁x1");
	EXPECT_NEAR(timeUntilShown("获得：不倒翁x1"), 0.1, step);
	client.pass(3);
	EXPECT_FALSE(client.shows("成功"));
	toasts.showMsg("成功");
	toasts.refuse("金币不足");
	EXPECT_TRUE(client.waitForText("成功")) << "what fails doesn't say what has worked";
	client.waitForText("金币不足");
	toasts.pause(1);
	toasts.showMsg("成功");
	client.pass(3);
	EXPECT_FALSE(client.shows("成功")) << "a show has said it";
}

TEST_F(ToastTest, TellTheSameOnlyOnceMore) {
	for (int i = 0; i < 8; ++i) toasts.showMsg("购买成功");
	client.pass(4);
	EXPECT_FALSE(toasts.isTelling());
}

TEST_F(ToastTest, WhatIsToldOrHeldBackEndsWithTheLogin) {
	toasts.refuse("登录已过期");
	client.waitForText("登录已过期");
	fire(LOGIN_ENDED);
	// A refusal may be the reason why the login ended, so it stays to be read, unlike the gain in
	// power below.
	EXPECT_TRUE(client.shows("登录已过期"));
	client.pass(3);
	toasts.showMsg("神兽战力+35");
	client.waitForText("神兽战力+35");
	fire(LOGIN_ENDED);
	EXPECT_FALSE(client.shows("神兽战力+35"));
	EXPECT_FALSE(stripIsSeen());
	toasts.pause(60);
	toasts.showMsg("精灵战力+35");
	fire(LOGIN_ENDED);
	toasts.showMsg("欢迎回来");
	// The end of the login also ends the pause of 60 seconds, or this line would have to wait.
	EXPECT_NEAR(timeUntilShown("欢迎回来"), 0.1, step);
}

TEST_F(ToastTest, KeepOnlyTheNewestOfTooMany) {
	toasts.showMsgs({});
	client.pass(0.3);
	EXPECT_FALSE(stripIsSeen());
	tell("");
	client.pass(0.3);
	EXPECT_FALSE(stripIsSeen());
	toasts.showMsg("屏幕上的");
	client.pass(0.2);
	for (int i = 1; i <= 12; ++i) toasts.showMsg("第" + std::to_string(i));
	std::string seen;
	for (int i = 0; i < 60; ++i) {
		client.pass(0.1);
		for (auto& text : client.texts())
			if (seen.find(text.text) == seen.npos) seen += text.text;
	}
	// The line already on the screen stays, and of the twelve waiting the newest six are kept.
	EXPECT_EQ(seen, "屏幕上的第7第8第9第10第11第12");
}

TEST_F(ToastTest, LeaveMostOfWhatWaitsOnTheirScreen) {
	for (int i = 1; i <= 9; ++i) tell("第" + std::to_string(i));
	fire(SCREEN_CHANGED, nullptr);
	// When the screen changes before any line has appeared, only the newest two go on.
	EXPECT_NEAR(timeUntilShown("第8"), 0.1, step);
	timeUntilShown("第9");
	client.pass(3);
	EXPECT_FALSE(toasts.isTelling());
}

TEST_F(ToastTest, TheBoardUnfoldsForEachLineAndFoldsAgain) {
	for (int i = 1; i <= 9; ++i) notice.showMsg(ColorUtils::formatRichText(1, "公告" + std::to_string(i)));
	EXPECT_NEAR(timeUntilShown("公告3"), 0.5, step) << "the newest seven stay";
	client.savePicture("board");
	EXPECT_NEAR(timeUntilShown("公告4"), 4, step);
	// Six lines are left from the fourth to the ninth, each for 4 seconds, which makes 24.
	EXPECT_NEAR(timeUntil([&] { return client.texts().empty(); }), 24, step);
	client.pass(0.3);
	notice.showMsg(ColorUtils::formatRichText(1, "晚到的"));
	EXPECT_NEAR(timeUntilShown("晚到的"), 0.5, step) << "a board that folds unfolds again";
	client.pass(5);
	EXPECT_TRUE(client.texts().empty());
}

TEST_F(ToastTest, TheBusyScreenEndsByItself) {
	auto& tip = the<LoadingTip>();
	EXPECT_FALSE(client.shows("正在加载中"));
	tip.onEnter();
	client.pass(4);
	// The second call sets its own text and end: 2 seconds from here, whatever the first one had
	// left.
	tip.onEnter(2, "正在连接");
	EXPECT_TRUE(client.shows("正在连接"));
	client.savePicture("busy");
	EXPECT_NEAR(timeUntilGone("正在连接"), 2, step);
	tip.onEnter();
	tip.onExit();
	EXPECT_FALSE(client.shows("正在连接"));
}
