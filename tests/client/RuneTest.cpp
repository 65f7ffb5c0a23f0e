#include "localserver/Game.h"
#include "localserver/items/bag/Bag.h"
#include "modules/unopened/RuneMosaic.h"
#include "modules/unopened/RuneView.h"
#include "pieces/EquipFireUtils.h"
#include "player/BagController.h"
#include "tests/support/GameClient.h"

#include <gtest/gtest.h>

using namespace mirevale;

namespace {

constexpr int sword = 130'101, hammer = 10'301;

class RuneTest : public testing::Test {
protected:
	void enter(int level, const std::vector<int>& stones) {
		player = &client.enterReady([&](localserver::Player& fresh) {
			fresh.level = level;
			fresh.coins = 100'000;
			fresh.job = 1;
			for (int type : {sword, hammer}) localserver::put(fresh, type);
			for (int stone : stones) localserver::put(fresh, stone);
		});
		client.pass(1);
	}
	GoodsVo find(int type) {
		for (const auto& item : owned().bag())
			if (item.type_id == type) return item;
		return {};
	}
	std::vector<int>& sockets() { return localserver::findItem(*player, find(sword).key)->gear.sockets; }

	GameClient client;
	localserver::Player* player = nullptr;
};

} // namespace

TEST_F(RuneTest, SocketsAreOpenedInTheirOrderAndTakeTheBestStones) {
	enter(50, {400'203, 400'402, 400'401, 400'105});
	ASSERT_TRUE(rune::RuneMosaic::openFor(find(sword)));
	client.pass(0.5);
	client.tap("一键镶嵌");
	client.waitForText("没有足够孔位镶嵌符石");
	client.tap("socket2");
	client.answer("铜开孔锤");
	client.waitForText("请先开启前一个孔");
	for (int socket : {1, 2}) {
		client.tap(fmt::format("socket{}", socket));
		client.answer(fmt::format("开启第 {}", socket));
		client.pass(0.5);
	}
	EXPECT_EQ(player->coins, 90'000u);
	EXPECT_FALSE(localserver::has(*player, hammer));

	// The families that are the trainer's own come first, each once.
	sockets()[0] = 400'101;
	the<BagController>().askFor(LOCATION_BAG);
	client.pass(0.5);
	rune::RuneMosaic::openFor(find(sword));
	client.pass(0.5);
	client.tap("一键镶嵌");
	client.pass(0.5);
	client.savePicture("sockets");
	EXPECT_EQ(sockets(), (std::vector{400'101, 400'402}));
	EXPECT_TRUE(EquipFireUtils::holdsRune(find(sword)));
	for (const auto& piece : EquipFireUtils::getBagEquip()) EXPECT_NE(piece.type_id, sword);

	client.tap("全部卸下");
	client.pass(0.5);
	EXPECT_EQ(sockets(), (std::vector{0, 0}));
	client.tap("socket2");
	client.pass(0.5);
	client.savePicture("choice");
	client.tap("3级敏捷符石");
	client.pass(0.5);
	EXPECT_EQ(sockets(), (std::vector{0, 400'203}));
}

TEST_F(RuneTest, LuckRaisesAStone) {
	enter(49, {400'105});
	EXPECT_FALSE(rune::RuneMosaic::openFor(find(sword)));
	client.waitForText("功能50级开启");
	open<rune::RuneView>(find(400'105));
	client.waitForText("0/5");
	client.pass(3);
	client.savePicture("stone");
	// Five tries at the most; a tap that comes before the last answer doesn't count.
	for (int i = 0; i < 20 && !localserver::has(*player, 400'106); ++i) {
		client.tap("升 级");
		client.pass(0.5);
	}
	EXPECT_TRUE(localserver::has(*player, 400'106));
	EXPECT_FALSE(localserver::has(*player, 400'105));
	client.waitForText("0/6");
}
