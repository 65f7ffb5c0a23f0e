#include "localserver/campaign/Campaign.h"
#include "localserver/bag/Bag.h"
#include "localserver/mail/Mail.h"
#include "modules/copy/CopyController.h"
#include "modules/fight/SameSceneController.h"
#include "tests/support/GameClient.h"

#include <gtest/gtest.h>

using namespace mirevale;
using localserver::CampaignState;

namespace {

/// Somebody who has come as far as 望潮角, the fifth town by the sea, and rests two towns before it.
class Campaign : public testing::Test {
protected:
	static void settle(localserver::Player& role) {
		role.level = 130;
		role.golds = 1000;
		role.scene = 124;
		role.state<CampaignState>().beaten = 125;
	}
	void openList() {
		client.tap("Button_4");
		client.pass(0.5);
	}
	/// Taps a widget of a town's card.
	void tap(std::string_view town, int tag) {
		auto card = client.find(town)->parent();
		client.tap(*card->find(tag));
		client.pass(0.5);
	}
	auto& model() { return the<copy::CopyController>().model; }
	bool announced() { return player.state<CampaignState>().announced != nullptr; }

	static constexpr int boss = 38, area = 99;
	GameClient client;
	localserver::Player& player = client.enterReady(settle);
};

} // namespace

TEST_F(Campaign, TheWorldLeadsToTheTownsOfARegion) {
	openList();
	for (auto text :
	     {"汐屿", "望潮角", "Lv.121~Lv.125", "追渔船的逐虹", "晾网滩", "挑战以上地图BOSS胜利后开启下一地图"})
		EXPECT_TRUE(client.shows(text)) << text;
	client.savePicture("towns");
	client.tap("backBtn");
	client.pass(0.5);
	client.savePicture("world");
	client.tap("烬原");
	client.waitForText("击败上一地图所有BOSS后开放");
	client.tap("云深处");
	client.waitForText("尚未开放，敬请期待");
	client.tap("青麓");
	client.pass(3);
	EXPECT_TRUE(client.shows("岚门"));
	EXPECT_FALSE(client.shows("挑战以上地图BOSS胜利后开启下一地图"));
	client.savePicture("first region");
}

TEST_F(Campaign, ATapMovesTheIdleBattleAndThenCallsTheBoss) {
	openList();
	tap("贝壳巷", area);
	EXPECT_EQ(player.scene, 125);
	EXPECT_FALSE(announced());
	openList();
	client.savePicture("moved");
	EXPECT_EQ(model().current_map, 125);
	tap("贝壳巷", area);
	EXPECT_TRUE(announced());
}
