#include "localserver/games/exploration/Exploration.h"
#include "localserver/Faults.h"
#include "tests/support/GameClient.h"
#include "ui/Features.h"

#include <gtest/gtest.h>

using namespace mirevale;

namespace {

using localserver::ExplorationState;

struct Voyage : GameClient {
	ExplorationState& enter(int times, int vip = 0) {
		player = &enterReady([&](localserver::Player& role) {
			role.level = 60;
			role.golds = 1000;
			role.vip = vip;
			role.state<ExplorationState>().times = times;
			role.state<ExplorationState>().since = static_cast<int64_t>(server().game().now());
		});
		the<Features>().open("exploration");
		pass(2);
		return player->state<ExplorationState>();
	}
	localserver::Player* player = nullptr;
};

} // namespace

TEST(Exploration, TriesBringThingsUntilTheyAreUsedUp) {
	Voyage client;
	auto& state = client.enter(3);
	client.savePicture("island");
	const uint32_t coins = client.player->coins;
	for (int i = 0; i < 3; ++i) {
		client.tap("exploreBtn");
		client.pass(0.7);
		if (i == 0) client.savePicture("drop");
		client.pass(1.5);
		if (client.shows("发 现")) {
			client.savePicture("found");
			client.tap("确 定");
			client.pass(0.5);
		}
	}
	EXPECT_EQ(state.times, 0);
	EXPECT_GT(client.player->coins, coins);
	if (!client.shows("探险次数不足")) client.tap("exploreBtn");
	client.answer("您是否愿意花费50个钻石购买30次探险呢", "确认");
	client.pass(1);
	EXPECT_EQ(state.times, 30);
	EXPECT_EQ(client.player->golds, 950);
	EXPECT_TRUE(client.shows("30/60"));
}

TEST(Exploration, NobodyWaitsBetweenTwoTries) {
	Voyage client;
	auto& state = client.enter(60);
	for (int i = 0; i < 30; ++i) {
		// What was found is shown in passing to who goes on, and offers the next try to who looks at it.
		client.tap(client.shows("继续探险") ? "againBtn" : "exploreBtn");
		client.pass(i % 3 == 0 ? 2 : 0.5);
	}
	EXPECT_EQ(state.times, 30);
}

TEST(Exploration, ItGoesOnByItselfForWhoMay) {
	Voyage client;
	auto& state = client.enter(60, 8);
	client.tap("exploreChk");
	client.tap("exploreBtn");
	client.pass(8);
	client.savePicture("automatic");
	EXPECT_LT(state.times, 58);
	client.tap("exploreChk2");
	const int before = state.times;
	client.pass(6);
	EXPECT_LT(state.times, before - 6);
	client.tap("exploreChk2");
	client.waitForText("满载而归");
	client.pass(1);
	client.savePicture("haul");
	client.tap("确 定");
	client.pass(0.5);
	client.tap("exploreChk");
	client.tap("exploreBtn");
	client.pass(3);

	// A lost link interrupts it, no more.
	client.server().faults().hangUp(60011, 1);
	client.answer("是否重连");
	const int kept = state.times;
	client.pass(8);
	EXPECT_LT(state.times, kept - 2);

	// Nothing is spent any more when the player has gone.
	client.tap("closeBtn");
	client.pass(1);
	const int left = state.times;
	client.pass(10);
	EXPECT_EQ(state.times, left);
}

TEST(Exploration, BeginnersAndLostAnswers) {
	Voyage client;
	auto& state = client.enter(60, 5);
	client.tap("exploreChk");
	client.waitForText("VIP6以上才能使用此功能");
	client.server().faults().silence(60011, 1);
	client.tap("exploreBtn");
	client.pass(9);
	EXPECT_EQ(state.times, 59);
	client.tap("exploreBtn");
	client.pass(5);
	EXPECT_EQ(state.times, 58);
	if (client.shows("确 定")) client.tap("确 定");
	client.pass(1);
	client.server().faults().refuse(60011, 0, 1);
	client.tap("exploreBtn");
	client.waitForText("这次没能出海，请稍后再试");
}
