/*
 * Follows the sign that turns while a screen waits, on a link where each answer takes three
 * seconds. One client goes through a quick departure, an answer that comes, one that never does,
 * and a lost link.
 */
#include "localserver/Faults.h"
#include "tests/support/GameClient.h"
#include "ui/Features.h"
#include "ui/ModulesManager.h"

#include <gtest/gtest.h>

using namespace mirevale;

/// What the player sees of a screen that knows nothing yet, on a slow link.
TEST(TurningSign, TurnsOnlyWhileAnAnswerIsOnItsWay) {
	constexpr double latency = 3;
	constexpr int leaders = 23001;
	GameClient client({}, {.idleBattles = false, .calendar = false, .soonest = latency, .latest = latency});
	client.enterReady([](localserver::Player& role) { role.level = 60; });
	client.pass(2 * latency);
	const auto turns = [&] { return client.find("turningSign") != nullptr; };

	// Who leaves at once is followed by nothing.
	the<Features>().open("friends");
	// The sign takes its time: it isn't there after 0.8 seconds but is after 1.5.
	client.pass(0.8);
	EXPECT_FALSE(turns());
	the<Features>().open("town");
	client.pass(1);
	EXPECT_FALSE(turns());

	client.server().faults().silence(leaders);
	the<Features>().open("shop", 1);
	client.pass(1.5);
	EXPECT_TRUE(turns());
	client.savePicture("waiting");
	client.waitForText("3000");
	client.pass(0.1);
	EXPECT_FALSE(turns()) << "it is known";

	the<Features>().open("rank");
	client.pass(1.5);
	EXPECT_TRUE(turns());
	client.waitFor([&] { return !turns(); }, "the end of a question that nobody answers", 60);
	// Half a minute more shows that giving up is final and the sign doesn't come back.
	client.pass(30);
	EXPECT_FALSE(turns());

	back();
	the<Features>().open("rank");
	client.pass(1.5);
	EXPECT_TRUE(turns());
	client.server().faults().closeLinks();
	client.waitForText("是否重连");
	client.pass(0.1);
	EXPECT_FALSE(turns()) << "the question stands there";
	// Without this the leaders would stay silent after the new connection, too, and the list would
	// never appear.
	client.server().faults().clear();
	client.answer("是否重连");
	client.waitForText("查看榜单", 30);
	client.pass(0.1);
	EXPECT_FALSE(turns());
}
