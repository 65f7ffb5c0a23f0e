/*
 * Plays through the tabs of the shop with a client and a server in one process. Taps go the whole
 * way from a window to the server and back, and the results are read directly from the server's
 * Player and its ShopState. Tests also change that state behind the client's back; the client
 * learns of it when ASK_ANEW is fired or the shop is opened again.
 */
#include "localserver/pay/shop/Shop.h"
#include "core/CoreEvents.h"
#include "core/Edition.h"
#include "engine/ui/TextField.h"
#include "localserver/Faults.h"
#include "localserver/items/bag/Bag.h"
#include "localserver/pay/ledger/Ledger.h"
#include "tests/support/GameClient.h"
#include "ui/Features.h"

#include <gtest/gtest.h>

using namespace mirevale;
using localserver::ShopState;

namespace {

class Shop : public testing::Test {
protected:
	void open(int tab) {
		the<Features>().open("shop", tab);
		client.pass(1);
	}
	// Has to be declared before player, which is initialized by a call on it.
	GameClient client;
	// A reference to the server's own record, so balances can be compared without trusting what
	// the window shows.
	localserver::Player& player = client.enterReady([](localserver::Player& role) {
		role.golds = 5000;
		role.coins = 20'000'000;
		role.level = 60;
	});
};

} // namespace

TEST_F(Shop, PropsAreBoughtSeveralAtOnce) {
	open(1);
	client.savePicture("props");
	const int charms = static_cast<int>(countOf(player, 61003));
	// The offer is found by its price. One press on plus makes the amount two, which costs 2 *
	// 70,000 = 140,000 coins.
	client.tap("70000");
	client.pass(0.5);
	client.tap("plus");
	client.tap("购买");
	client.pass(1);
	EXPECT_EQ(countOf(player, 61003), charms + 2);
	EXPECT_EQ(player.coins, 20'000'000u - 140'000u);
	EXPECT_TRUE(client.shows("限购：3"));
}

TEST_F(Shop, OpensItsFirstTabFromAHiddenOne) {
	the<Edition>().MIREVALE_EXAMINE = true;
	open(3);
	EXPECT_TRUE(client.shows("购买一次"));
	EXPECT_FALSE(client.shows("购买金币"));
	client.tap("道具商店");
	client.pass(0.5);
	EXPECT_TRUE(client.shows("限购：5"));
}

TEST_F(Shop, MysteriousOffersGoAndCome) {
	open(2);
	client.savePicture("mystery");
	auto& shop = player.state<ShopState>();
	const size_t offers = shop.mystery.size();
	client.tap(std::to_string(shop.mystery[0].price));
	client.answer("是否购买此商品");
	client.pass(1);
	EXPECT_EQ(shop.mystery.size(), offers - 1);
	client.tap("refreshBtn");
	client.answer("是否消耗");
	client.pass(1);
	EXPECT_EQ(shop.mystery.size(), offers);
	client.tap("buyAllBtn");
	// The question is still open when the offers run out and new ones arrive. The answer was meant
	// for the former ones, so it must buy nothing.
	shop.mysteryUntil = 0;
	fire(ASK_ANEW);
	client.pass(1);
	client.answer("是否购买所有商品");
	client.pass(1);
	EXPECT_EQ(shop.mystery.size(), offers) << "others have come while the player was asked";
	client.tap("buyAllBtn");
	client.answer("是否购买所有商品");
	client.pass(1);
	EXPECT_TRUE(shop.mystery.empty());
	// With no offers left there is nothing to ask about.
	client.tap("buyAllBtn");
	EXPECT_FALSE(client.shows("是否购买所有商品"));
	EXPECT_GT(localserver::spentSince(player, 0), 0);

	// The next offers come by themselves, asked for once a second at most.
	shop.mysteryUntil = 0;
	fire(ASK_ANEW);
	client.pass(1);
	EXPECT_EQ(shop.mystery.size(), offers);
}

TEST_F(Shop, CoinsAreBoughtWhileTimesLast) {
	open(3);
	client.savePicture("coins");
	// With seven purchases already counted, buying all uses up the rest of the day for 5000 - 4970
	// = 30 diamonds, and the next try is refused.
	player.state<ShopState>().coinPurchases = 7;
	fire(ASK_ANEW);
	client.pass(0.5);
	const uint32_t coins = player.coins;
	client.tap("购买全部");
	client.pass(0.5);
	client.savePicture("question");
	client.answer("是否消耗");
	client.pass(0.6);
	client.savePicture("yield");
	EXPECT_GT(player.coins, coins);
	EXPECT_EQ(player.golds, 4970);
	client.pass(3);
	client.tap("购买全部");
	EXPECT_TRUE(client.waitForText("今天可购买次数已达上限"));
}

TEST_F(Shop, SoulsBuyWhatGuardiansNeed) {
	put(player, 1018, 500);
	open(4);
	client.savePicture("souls");
	auto& shop = player.state<ShopState>();
	// Takes a copy of the first offer not paid in diamonds, because the list may change once it is
	// bought.
	const auto offer = *std::ranges::find(shop.souls, false, &localserver::ShopOffer::forDiamonds);
	client.tap(std::to_string(offer.price));
	EXPECT_TRUE(client.waitForText("获得："));
	EXPECT_EQ(countOf(player, 1018), 500 - offer.price);
	client.pass(0.5);
	client.tap("soulRefreshBtn");
	client.pass(1);
	EXPECT_TRUE(client.shows("今日刷新：4/5"));

	const int former = shop.souls.front().id;
	// Makes the stored day yesterday, so opening the shop again brings new offers and all five
	// refreshes.
	--shop.day;
	open(4);
	EXPECT_TRUE(client.shows("今日刷新：5/5"));
	EXPECT_NE(shop.souls.front().id, former) << "every day has its own offers";
}

TEST_F(Shop, BanksKeepCoins) {
	open(5);
	client.savePicture("locked");
	client.tap(client.find("mittyScroll")->toScreen({50, 56}));
	client.answer("激活需要花费50钻石", "确定");
	client.pass(1);
	client.tap("maxIn");
	EXPECT_EQ(client.find("amountIn") ? static_cast<TextField&>(*client.find("amountIn")).text() : "", "5000000");
	client.tap("btnSave");
	client.pass(1);
	client.savePicture("saved");
	EXPECT_EQ(player.coins, 15'000'000u);
	// The last one is 2 to the power of 32, which would become 0 if it were cut to 32 bits.
	for (const char* wrong : {"-5", "0", "1.5", "12a", "4294967296"}) {
		client.fill("amountOut", wrong);
		client.tap("btnGet");
		client.pass(0.3);
		EXPECT_EQ(player.coins, 15'000'000u) << wrong;
	}
	EXPECT_TRUE(client.waitForText("请输入合法数字"));
	client.fill("amountOut", "2000000");
	// The answer is held back so that the second press is made with the old balance on screen.
	// Only one withdrawal may count: 15,000,000 + 2,000,000 in the purse and 3,000,000 in the
	// bank.
	client.server().faults().delay(28800, 1, 1);
	client.tap("btnGet");
	client.pass(0.7);
	client.tap("btnGet");
	client.pass(2);
	EXPECT_EQ(player.coins, 17'000'000u) << "the second time the bank isn't as it is seen";
	EXPECT_TRUE(client.shows("3000000"));
}
