/*
 * Answers the daily quiz through its screen and follows the count, the points, the prizes and the
 * shop on the server. The fixture enters the game and keeps references to the player and the quiz
 * state, and its helper looks up the server's current question to tick a known right or wrong
 * option. Two tests lose or refuse an answer and check that the quiz goes on. The last one has no
 * fixture, as it needs its own clocks to cross the closing hour and midnight.
 */
#include "localserver/social/quiz/Quiz.h"
#include "config/Contest.h"
#include "engine/base/Clock.h"
#include "tests/support/GameClient.h"
#include "ui/Features.h"

#include <gtest/gtest.h>

using namespace mirevale;
using localserver::QuizState;

namespace {

class Quiz : public testing::Test {
protected:
	/// Ticks the right option, or a wrong one, and sends it.
	void answer(bool right) {
		const auto& row = Config::Contest[questionOf(client.server().game(), player)];
		// Turns the letter of the solution into the number of its box, so A is 1 and D is 4.
		int option = row.solutionTure[0] - 'A' + 1;
		// Moves on to the next box and from 4 back to 1, which is always a valid option and never
		// the right one.
		if (!right) option = option % 4 + 1;
		client.tap(fmt::format("check_{}", option));
		client.tap("btn_tijiao");
	}

	// The client must stay the first member: the two references below are initialised from it, in
	// the order of declaration.
	GameClient client;
	localserver::Player& player = client.enterReady([](localserver::Player& role) { role.level = 60; });
	QuizState& state = player.state<QuizState>();
};

} // namespace

TEST_F(Quiz, TenQuestionsADayEarnPoints) {
	the<Features>().open("quiz");
	client.pass(1);
	client.savePicture("a question");
	client.tap("btn_tijiao");
	client.pass(0.4);
	EXPECT_TRUE(client.shows("您没有选答案呢"));
	answer(true);
	// A second tap before the answer sends nothing.
	client.tap("btn_tijiao");
	// The verdict is looked at after 0.9 seconds; the next question follows by itself some seconds
	// later.
	client.pass(0.9);
	client.savePicture("right");
	EXPECT_EQ(state.answered, 1);
	EXPECT_EQ(state.points, 5);
	client.pass(2.5);
	EXPECT_TRUE(client.shows("第2题"));
	answer(false);
	client.pass(0.9);
	client.savePicture("wrong");
	EXPECT_EQ(state.points, 5);
	client.pass(2.5);
	// Eight right answers here and the first one make nine, since the second was wrong.
	for (int question = 3; question <= 10; ++question) {
		answer(true);
		client.pass(3.2);
	}
	client.savePicture("all answered");
	EXPECT_TRUE(client.shows("今天的题都答完啦"));
	EXPECT_EQ(state.right, 9);

	client.tap("奖 励");
	client.pass(1);
	client.savePicture("prizes");
	client.tap("领 取");
	client.pass(1);
	EXPECT_EQ(state.taken.size(), 1u);
}

TEST_F(Quiz, GoesOnWhenAnAnswerWasLost) {
	the<Features>().open("quiz");
	client.pass(1);
	// The server counts the answer but the client never hears of it. Asking anew after the link is
	// back must lead to the second question, and two right answers in the end show that the lost
	// one counted once.
	client.server().faults().silence(61301, 1);
	answer(true);
	client.pass(0.5);
	client.server().faults().closeLinks();
	client.answer("是否重连");
	client.pass(2);
	EXPECT_TRUE(client.shows("第2题"));
	answer(true);
	client.pass(0.6);
	EXPECT_EQ(state.right, 2);
}

TEST_F(Quiz, ARefusedQuestionLocksNothing) {
	the<Features>().open("quiz");
	client.pass(1);
	// While this request is refused the screen stays at the first question, and its buttons have
	// to work again afterwards.
	client.server().faults().refuse(61300, 0);
	answer(false);
	client.pass(3);
	EXPECT_TRUE(client.shows("第1题"));
	client.server().faults().clear();
	answer(true);
	client.pass(3);
	EXPECT_TRUE(client.shows("第2题"));
}

TEST_F(Quiz, PointsBuyGoodsAtThePriceThatWasShown) {
	state.points = 100;
	the<Features>().open("quiz");
	client.pass(1);
	client.tap("商 店");
	client.pass(1);
	client.savePicture("the shop");
	client.tap(*client.find("buyBtn"));
	client.answer("是否购买此商品？");
	client.pass(0.8);
	EXPECT_LT(state.points, 100);
	client.pass(1);
	// Read only after the purchase is through, so that the difference is the price of the refresh
	// alone, the 5 points named in the question.
	const int left = state.points;
	client.tap("refreshBtn");
	client.answer("是否消耗5文采值");
	client.pass(0.8);
	EXPECT_EQ(state.points, left - 5);
}

/// Two moments at which an open screen has to ask by itself, also on a device whose clock is fast.
TEST(QuizHours, EndAtTenAndBeginAnewAtMidnight) {
	// Wednesday the 15th of November 2023 in China.
	constexpr double ten = 1'700'056'800, midnight = ten + 2 * 3600;
	struct Case {
		double moment;
		const char *before, *after;
		/// By how many seconds the device is ahead of the server.
		double fast = 0;
	};
	for (const Case& each : {Case{ten, "第1题", "今晚已经收卷了"}, Case{midnight, "今晚已经收卷了", "第1题"},
	                         Case{midnight, "今晚已经收卷了", "第1题", 5}}) {
		// The device starts 30 seconds before the moment, plus its own lead, which the server's
		// clock takes off again. The wait of 40 seconds then covers the change. With a lead of 5
		// the device reaches midnight while the server is still 5 seconds short of it, so asking
		// by its own clock would be too early.
		GameClient client(
		    {.clock = each.moment - 30 + each.fast},
		    {.idleBattles = false, .calendar = false, .clock = [&] { return the<engine::Clock>().now() - each.fast; }});
		client.enterReady([](localserver::Player& role) { role.level = 60; });
		the<Features>().open("quiz");
		client.waitForText(each.before);
		client.waitForText(each.after, 40);
	}
}
