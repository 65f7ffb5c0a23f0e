/*
 * Plays the treasure screen of a client against a local server and compares what the player is
 * told with what the server takes. The fixture enters with a chosen level and number of stones,
 * and its player pointer leads to the server's own record, so spending is checked there and not on
 * the screen. Tests also write into that record directly, after which the client has to ask again
 * before its screen can follow. Delayed answers let a press fall between an order and its reply.
 */
#include "localserver/items/treasure/Treasure.h"
#include "localserver/Game.h"
#include "localserver/items/bag/Bag.h"
#include "localserver/pets/pet/Pets.h"
#include "modules/items/treasure/MagicJewelController.h"
#include "modules/items/treasure/MagicJewelView.h"
#include "player/BagController.h"
#include "player/PetController.h"
#include "tests/support/GameClient.h"
#include "ui/Features.h"
#include "ui/Marks.h"

#include <gtest/gtest.h>

using namespace mirevale;

namespace {

constexpr int stone = 64001, seeds = 64002;

class TreasureTest : public testing::Test {
protected:
	// Has to run first in a test, as player is null until then and treasure() and stones() both
	// follow it. The purse starts at exactly 1000, so a price can be read off what is left.
	void enter(int level, int stones) {
		player = &client.enterReady([&](localserver::Player& fresh) {
			fresh.level = level;
			fresh.golds = 1000;
			if (stones > 0) localserver::put(fresh, stone, stones);
		});
		client.pass(1);
	}
	localserver::TreasureState& treasure() { return player->state<localserver::TreasureState>(); }
	int64_t stones() { return localserver::countOf(*player, stone); }

	GameClient client;
	localserver::Player* player = nullptr;
};

} // namespace

TEST_F(TreasureTest, NothingIsSpentThatTheScreenDidNotSay) {
	enter(60, 3);
	EXPECT_TRUE(the<Marks>().lit("trainer.treasure"));
	int before = the<PetController>().model.pet_fight_list.at(0).fight_num;
	the<Features>().open("treasure");
	client.pass(0.5);
	client.savePicture("free try");
	client.tap("每日首次免费");
	client.pass(0.4);
	client.savePicture("first star");
	client.pass(1);
	EXPECT_EQ(stones(), 3);
	EXPECT_GE(treasure().stars, 1);
	EXPECT_GT(the<PetController>().model.pet_fight_list.at(0).fight_num, before);
	// The mark stands for the free try: it goes out although three stones are still in the bag.
	EXPECT_FALSE(the<Marks>().lit("trainer.treasure"));

	// Three stones pay for three of the ten tries and diamonds for the other seven, at 20 each: 7
	// * 20 = 140, which leaves 860 of 1000.
	client.tap("培养十次");
	client.answer("是否使用140钻石和消耗3个契约精魄培养10次？");
	client.pass(0.5);
	client.savePicture("ten tries");
	client.pass(1);
	EXPECT_EQ(stones(), 0);
	EXPECT_EQ(player->golds, 860);
	client.tap("培养一次");
	client.answer("是否使用20钻石培养1次？", "取 消");
	EXPECT_EQ(player->golds, 860);

	// A press while another one is on its way counts as soon as it's known what it costs by then. The second time ten
	// tries would find nine stones.
	localserver::put(*player, stone, 21);
	the<BagController>().askFor(LOCATION_BAG);
	client.pass(1);
	// Round one goes 21 - 1 - 10 = 10. In round two the single try leaves 9, so ten tries would
	// lack one stone and cost 20 diamonds; that raises a question instead of spending, and 9
	// remain.
	for (int left : {10, 9}) {
		client.server().faults().delay(37002, 0.5, 1);
		client.tap("onceBtn");
		client.tap("tenBtn");
		client.pass(1.5);
		EXPECT_EQ(stones(), left);
	}
	client.answer("现在需要20钻石", "取 消");
	client.tap("tenBtn");
	client.answer("是否使用20钻石和消耗9个契约精魄培养10次？", "取 消");
	EXPECT_EQ(player->golds, 860);

	// A try whose answer is lost has taken the stone, too.
	localserver::put(*player, stone, 1);
	the<BagController>().askFor(LOCATION_BAG);
	client.pass(1);
	client.server().faults().silence(37002, 1);
	client.tap("tenBtn");
	client.pass(9);
	EXPECT_EQ(stones(), 0);
	client.tap("onceBtn");
	client.answer("是否使用20钻石培养1次？", "取 消");
	EXPECT_EQ(player->golds, 860);
}

TEST_F(TreasureTest, ItEatsWhatTheBagHoldsAndBecomesAnother) {
	enter(60, 0);
	treasure().stars = 9;
	localserver::put(*player, seeds, 25);
	localserver::put(*player, 130'101);
	localserver::put(*player, 140'101);
	the<BagController>().askFor(LOCATION_BAG);
	open<treasure::MagicJewelView>();
	client.pass(1);
	EXPECT_TRUE(client.shows("1级契约属性"));
	client.tap("吞 噬");
	client.pass(0.6);
	client.savePicture("food");
	// The buttons of all foods share one name, so the right one is found through the row that
	// holds the food's text.
	auto eat = [&](const char* food) { client.tap(*client.find(food)->parent()->find("eatBtn")); };
	eat("30点经验");
	client.answer("很珍贵", "取 消");
	eat("10点经验");
	client.waitForText("获得10经验");
	client.pass(1);
	eat("100点经验");
	client.pass(0.6);
	client.savePicture("how many");
	client.tap("吞噬十个");
	client.waitForText("获得1000经验");
	client.pass(0.3);
	client.savePicture("next form");
	client.pass(1);
	// Ten seeds at 100 each gave the 1000, and 25 - 10 = 15 are left. The piece worth 30 survives
	// because its question was declined.
	EXPECT_EQ(localserver::countOf(*player, seeds), 15);
	EXPECT_TRUE(localserver::has(*player, 140'101));
	EXPECT_FALSE(localserver::has(*player, 130'101));
	EXPECT_EQ(treasure().level(), 2);
	EXPECT_TRUE(client.shows("2级契约属性"));

	treasure().stars = localserver::TreasureState::mostStars;
	treasure().exp = 0;
	// The stars were changed behind the client's back, so it must ask before the screen can show
	// the last level.
	the<treasure::MagicJewelController>().jewel.ask();
	client.pass(1);
	client.savePicture("complete");
	EXPECT_TRUE(client.shows("已满级"));
	EXPECT_FALSE(the<Marks>().lit("trainer.treasure"));
	client.tap("growBtn");
	client.pass(0.5);
	client.tap("onceBtn");
	client.waitForText("契约阶数已达上限");
}

TEST_F(TreasureTest, WhoFeedsHastilyIsNotRefused) {
	enter(60, 0);
	for (int piece : {110'101, 110'201, 110'301}) localserver::put(*player, piece);
	the<BagController>().askFor(LOCATION_BAG);
	open<treasure::MagicJewelView>();
	client.pass(1);
	client.tap("吞 噬");
	client.pass(0.6);
	for (int id : {15001, 37000}) client.server().faults().delay(id, 0.3);
	// Presses come every 0.15 seconds while answers take 0.3, so some fall before the bag is known
	// to have shrunk. The refusal is looked for after each step, since a message may be gone by
	// the end.
	for (int i = 0; i < 20; ++i) {
		if (client.find("吞噬")) client.tap("吞噬");
		client.pass(0.15);
		EXPECT_FALSE(client.shows("物品数量不足"));
	}
	for (int piece : {110'101, 110'201, 110'301}) EXPECT_FALSE(localserver::has(*player, piece));
}

TEST_F(TreasureTest, YoungTrainersHaveToWait) {
	enter(49, 0);
	the<Features>().open("treasure");
	client.waitForText("功能50级开启");
	EXPECT_FALSE(the<Marks>().lit("trainer.treasure"));
}
