#include "ui/Alert.h"

#include "core/CoreEvents.h"
#include "engine/audio/Audio.h"
#include "engine/scene/Label.h"
#include "modules/battle/fight/FightAlter.h"
#include "tests/client/startPieces.h"
#include "tests/support/Driver.h"
#include "ui/AudioManager.h"
#include "ui/ColorUtils.h"

#include <gtest/gtest.h>

using namespace mirevale;

namespace {

class AlertTest : public testing::Test {
protected:
	void ask(AlertRequest request) {
		std::string name = request.content;
		if (!request.confirm) request.confirm = [this, name] { answers += name + "+"; };
		if (!request.cancel) request.cancel = [this, name] { answers += name + "-"; };
		the<Alert>().showAlert(std::move(request));
		client.pass(0.3);
	}
	/// What was answered since the last question.
	std::string answered() { return std::exchange(answers, ""); }

	Driver client{startPieces};
	std::string answers;
};

constexpr auto tickLabel = "勾选后本次登录不再提示";

} // namespace

TEST_F(AlertTest, ATickCountsWhenTheQuestionWasConfirmedInThisLogin) {
	ask({.content = "买", .tickKey = "buy"});
	client.tap(tickLabel);
	client.tap("取 消");
	EXPECT_EQ(answered(), "买-");

	ask({.content = "买", .tickKey = "buy"});
	EXPECT_TRUE(client.shows("买")) << "a cancelled question is asked again";
	client.tap(tickLabel);
	client.savePicture("ticked");
	client.tap("确 认");
	EXPECT_EQ(answered(), "买+");

	ask({.content = "买", .tickKey = "buy"});
	EXPECT_EQ(answered(), "买+");
	EXPECT_FALSE(the<Alert>().isShown());
	ask({.content = "卖", .tickKey = "sell"});
	EXPECT_TRUE(the<Alert>().isShown());

	fire(LOGIN_ENDED);
	EXPECT_FALSE(the<Alert>().isShown()) << "the question was the former player's";
	ask({.content = "买", .tickKey = "buy"});
	EXPECT_TRUE(client.shows(tickLabel));
	EXPECT_EQ(answered(), "");
}

TEST_F(AlertTest, CountsDownAndClosesBeforeItActs) {
	ask({.content = "服务器爆满",
	     .confirm = [this] { ask({.content = "再试？"}); },
	     .countdown = 15,
	     .cancelLabel = "取消",
	     .confirmLabel = "重连"});
	EXPECT_TRUE(client.shows("服务器爆满(15)"));
	client.pass(14);
	EXPECT_TRUE(client.shows("服务器爆满(1)"));
	client.pass(0.9);
	EXPECT_TRUE(client.shows("再试？")) << "the next question stays";

	ask({.content = ColorUtils::formatRichText(1, "富"), .rich = true, .countdown = 3});
	EXPECT_TRUE(client.shows("富(3)"));
	ask({.content = "另一个"});
	client.pass(5);
	EXPECT_TRUE(client.shows("另一个"));
	EXPECT_FALSE(client.shows("(")) << "the former count went with its question";
}

TEST_F(AlertTest, APressIsNoAnswerToAQuestionThatHasJustCome) {
	ask({.content = "扫荡？", .confirm = [this] {
		     answers += "扫荡+";
		     the<Alert>().showAlert({.content = "花钻石？", .confirm = [this] { answers += "钻石+"; }});
	     }});
	client.tap("确 认");
	client.tap("确 认");
	EXPECT_EQ(answered(), "扫荡+") << "the second press came too soon to be meant for it";
	client.pass(0.3);
	client.tap("确 认");
	EXPECT_EQ(answered(), "钻石+");
}

TEST_F(AlertTest, QuestionsWaitBehindUrgentOnes) {
	ask({.content = "买？"});
	ask({.content = "断线", .single = true, .urgent = true});
	EXPECT_FALSE(client.shows("取 消"));
	client.tap("确 认");
	client.pass(0.3);
	EXPECT_TRUE(client.shows("买？")) << "it comes back";

	ask({.content = "断线", .single = true, .urgent = true});
	ask({.content = "旧问题？"});
	ask({.content = "新问题？"});
	EXPECT_TRUE(client.shows("断线"));
	client.tap("确 认");
	EXPECT_EQ(answered(), "断线+断线+");
	EXPECT_TRUE(client.shows("新问题？"));
	client.pass(0.3);
	client.tap("确 认");
	EXPECT_EQ(answered(), "新问题？+");
	EXPECT_FALSE(the<Alert>().isShown());
}

TEST_F(AlertTest, UrgentOnesWaitForEachOtherWhileTheyHaveAReason) {
	bool lost = true;
	ask({.content = "别处登录", .urgent = true});
	ask({.content = "断线", .urgent = true, .needed = [&] { return lost; }});
	ask({.content = "维护", .urgent = true});
	ask({.content = "维护", .urgent = true});
	ask({.content = "买？"});
	EXPECT_TRUE(client.shows("别处登录"));
	lost = false;
	for (int i = 0; i < 4 && the<Alert>().isShown(); ++i) {
		client.tap("确 认");
		client.pass(0.3);
	}
	EXPECT_EQ(answered(), "别处登录+维护+买？+");
	EXPECT_FALSE(the<Alert>().isShown());
}

TEST_F(AlertTest, TheBattlesOwnQuestionsLieBelowTheConnections) {
	the<fight::FightAlter>().showAlert(
	    {.content = "快速战斗？", .title = "快速战斗", .confirm = [this] { answers += "快速战斗"; }});
	ask({.content = "断线", .single = true, .urgent = true});
	client.savePicture("two boxes");
	client.tap("确 认");
	EXPECT_EQ(answered(), "断线+");
	client.pass(0.3);
	client.tap("确 认");
	EXPECT_EQ(answered(), "快速战斗");

	the<fight::FightAlter>().showAlert({.content = "快速战斗？"});
	fire(LOGIN_ENDED);
	EXPECT_FALSE(the<fight::FightAlter>().isShown());
}

TEST_F(AlertTest, KeepsTouchesFromWhatLiesBelow) {
	bool touched = false;
	auto below = make<Label>("下面的按钮");
	below->setPosition(320, 900);
	below->onTouch([&](Node&, TouchPhase, Touch&) { touched = true; });
	the<Display>().UI_GROUP->add(below);

	the<Alert>().showAlert({.content = "等等"});
	client.tap({320, 900});
	EXPECT_FALSE(touched) << "also before the screen has darkened";
	client.pass(0.3);
	the<AudioManager>().effect_play = false;
	client.tap("确 认");
	ASSERT_FALSE(the<Audio>().effects().empty()) << "it clicks also with effects switched off";
	client.tap(*below);
	EXPECT_TRUE(touched);
}

TEST_F(AlertTest, GrowsWithItsText) {
	std::string line = "一行";
	ask({.content = line});
	float low = client.find("提 示")->toScreen({}).y;
	ask({.lines = std::vector(12, ColorUtils::formatRichText(1, line))});
	float high = client.find("提 示")->toScreen({}).y;
	EXPECT_GT(high, low + 80);
	client.savePicture("tall");
	for (const auto& text : client.texts()) EXPECT_LE(text.place.y, high) << text.text;

	std::vector<std::string> lines;
	for (int i = 1; i <= 60; ++i) lines.push_back(ColorUtils::formatRichText(1, fmt::format("第{}行", i)));
	ask({.lines = lines});
	client.savePicture("scrolled");
	EXPECT_FALSE(client.shows("第60行"));
	client.drag({320, 300}, {320, 800});
	EXPECT_FALSE(client.shows("第1行"));
	client.tap("确 认");
	EXPECT_FALSE(the<Alert>().isShown());
}
