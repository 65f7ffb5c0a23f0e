/*
 * Runs the weekly points contest from the choice of opponents through battle, prizes, ranking and
 * shop to the end of the week. The first test is one long chain in which each step builds on the
 * diamonds, wins and marks left by the step before. The tests of the week's end move the server's
 * clock through a variable that its clock function reads, so days pass without waiting. They check
 * that points turn into a mail and a title and then start again from 0.
 */
#include "localserver/contests/pointsContest/PointsContest.h"
#include "engine/base/Clock.h"
#include "localserver/home/mail/Mail.h"
#include "localserver/items/bag/Bag.h"
#include "localserver/pets/pet/Pets.h"
#include "localserver/trainer/title/Titles.h"
#include "playback/ReplayView.h"
#include "tests/support/GameClient.h"
#include "ui/Features.h"
#include "ui/Marks.h"

#include <gtest/gtest.h>

using namespace mirevale;

TEST(PointsContest, ADayOfVictoriesPrizesAndShopping) {
	GameClient client;
	auto& player = client.enterReady([](auto& role) {
		role.level = 180;
		role.golds = 100;
	});
	// Fills the positions 2 to 6 beside the pet the player already has, and the next line gives
	// the whole team seven stars, so that the battle can be won.
	for (int position = 2; position <= 6; ++position) localserver::addPet(player, 600'003, position).level = 180;
	for (auto& pet : player.state<localserver::PetState>().pets) pet.star = 7;
	client.pass(1);
	the<Features>().open("pointsContest");
	client.waitForText("战力：");
	client.pass(3);
	client.savePicture("contest");

	// The weakest of the three.
	auto& state = player.state<localserver::PointsContestState>();
	ASSERT_EQ(state.opponents.size(), 3u);
	auto& people = client.server().game().people;
	// The opponent is copied, because the list may be filled anew by the battle or by a refresh
	// while the name is still needed.
	const auto weakest = *std::ranges::min_element(
	    state.opponents, {}, [&](const auto& one) { return localserver::teamPowerOf(*people.find(one.id)); });
	const std::string name = people.find(weakest.id)->name;
	// Looks the name up anew at each call and taps at an offset from it, given in the label's own
	// coordinates, to hit the card instead of the text.
	auto challenge = [&] { client.tap(client.find(name)->toScreen({40, -60})); };
	challenge();
	client.waitFor([] { return the<ReplayView>().isShown(); }, "the battle");
	client.pass(2);
	client.tap("跳 过");
	client.waitFor([] { return !the<ReplayView>().isShown(); }, "the end");
	client.waitForText("已挑战");
	// Each card names its points, too.
	auto isGain = [](const auto& text) { return text.text.starts_with("积分 +"); };
	// The three cards account for three such texts, so only a fourth one shows the points that
	// were won.
	client.waitFor([&] { return std::ranges::count_if(client.texts(), isGain) > 3; }, "the points that were won");
	EXPECT_EQ(state.wins, 1);
	client.waitFor([] { return the<Marks>().lit("challenges.pointsContest"); }, "the prize's mark");
	challenge();
	client.waitForText("已经挑战过了");

	// Free refreshes come first, then each one asks for its price.
	for (int i = 0; i < 5; ++i) {
		client.tap("换一批对手");
		client.pass(1);
	}
	// Five refreshes leave the 100 diamonds untouched. The sixth costs 10 and leaves 90, and one
	// more challenge costs 20 and leaves 70.
	EXPECT_EQ(player.golds, 100);
	client.tap("换一批对手");
	client.answer("是否消耗10钻石");
	client.pass(1);
	EXPECT_EQ(player.golds, 90);
	client.tap("btn_add");
	client.answer("可以购买6次，已购买0次");
	client.pass(1);
	EXPECT_EQ(player.golds, 70);

	client.tap("胜场奖励");
	client.waitForText("胜利1场");
	client.pass(1);
	client.savePicture("prizes for victories");
	client.tap("takeBtn");
	client.pass(1);
	EXPECT_TRUE(state.taken.contains(1));
	// The mark lit by the first victory goes out once its prize is taken, as one win has earned no
	// other.
	EXPECT_FALSE(the<Marks>().lit("challenges.pointsContest"));
	client.pass(3);
	client.tap("btn_close");
	client.pass(0.5);

	client.tap("积分排行");
	client.waitForText("本周");
	client.pass(0.5);
	client.savePicture("ranking");
	client.tap("奖 励");
	client.waitForText("第4~5名");
	client.pass(0.5);
	client.savePicture("prizes for places");
	client.tap("closeBtn");
	client.pass(0.5);

	localserver::put(player, localserver::contestMedal, 500);
	client.tap("积分商店");
	client.waitForText("刷 新");
	client.pass(0.5);
	client.savePicture("shop");
	// The medals are counted after the 500 were added, since the contest may have paid some
	// already. The price depends on the goods on offer, so only a decrease is checked.
	const auto medals = localserver::countOf(player, localserver::contestMedal);
	client.tap("buyBtn");
	client.answer("是否购买此商品？");
	client.pass(1);
	EXPECT_LT(localserver::countOf(player, localserver::contestMedal), medals);
}

TEST(PointsContest, TheWeakestAndTheStrongestHaveThreeOpponentsToo) {
	GameClient client;
	auto& player = client.enterReady([](auto& role) { role.level = 20; });
	auto& state = player.state<localserver::PointsContestState>();
	// The weak team must come first, because the pets added for level 500 stay in the list.
	for (int level : {1, 500}) {
		for (auto& pet : player.state<localserver::PetState>().pets) pet.level = level;
		if (level > 1)
			for (int position = 2; position <= 6; ++position)
				localserver::addPet(player, 600'003, position).level = level;
		// An empty list makes the server choose opponents for the team as it is now; otherwise the
		// earlier three could simply be kept.
		state.opponents.clear();
		the<Features>().open("pointsContest");
		client.pass(1);
		EXPECT_EQ(state.opponents.size(), 3u) << level;
	}
}

TEST(PointsContest, TheWeekEndsWithATitleAndANewOneBegins) {
	// Must be declared before the client, whose server reads it by reference for as long as it
	// runs.
	double ahead = 0;
	GameClient client({}, {.idleBattles = false, .clock = [&ahead] { return the<Clock>().now() + ahead; }});
	auto& player = client.enterReady([](auto& role) { role.level = 100; });
	the<Features>().open("pointsContest");
	client.waitForText("战力：");
	player.state<localserver::PointsContestState>().points = 5000;

	// From Wednesday morning to Saturday evening.
	constexpr int hour = 3600;
	// Three days and 15 hours are 87 hours. The points are being settled by then, but the new week
	// hasn't begun.
	ahead += (3 * 24 + 15) * hour;
	client.pass(3);
	EXPECT_EQ(player.state<localserver::MailState>().mails[0].goods.type, 340'051);
	EXPECT_TRUE(player.state<localserver::TitleState>().titles.won.contains(6));
	client.tap("panel_touch");
	client.waitForText("活动结算中，请稍后再战");

	// One more hour starts the next week, which shows six days left and no points.
	ahead += hour;
	the<Features>().open("pointsContest");
	client.waitForText("6天");
	EXPECT_EQ(player.state<localserver::PointsContestState>().points, 0);
}

TEST(PointsContest, AWeekIsSettledLateWhenTheServerSleptThroughItsEnd) {
	double ahead = 0;
	GameClient client({}, {.idleBattles = false, .clock = [&ahead] { return the<Clock>().now() + ahead; }});
	auto& player = client.enterReady([](auto& role) { role.level = 100; });
	client.pass(2);
	// Goes through the function that is also used for the check below, instead of reading the
	// stored state directly.
	localserver::pointsContestOf(client.server().game(), player).points = 5000;

	// From Wednesday morning to Sunday, and the contest is looked at before anything else.
	ahead += 4 * 24 * 3600;
	the<Features>().open("pointsContest");
	client.pass(2);
	EXPECT_EQ(localserver::pointsContestOf(client.server().game(), player).points, 0);
	const auto& mails = player.state<localserver::MailState>().mails;
	// Counts the mails by the type of their goods. Exactly one must be there, as settling late may
	// not pay twice.
	EXPECT_EQ(std::ranges::count(mails, 340'051, [](const auto& mail) { return mail.goods.type; }), 1);
	EXPECT_TRUE(player.state<localserver::TitleState>().titles.won.contains(6));
}
