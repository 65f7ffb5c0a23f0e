/*
 * Follows payments from the tap on an offer to diamonds, VIP level and month card, and checks
 * which offers an edition shows. Some tests go through the screens, while others call the server's
 * credit directly to look at its rules without the client. The server's state is compared with the
 * client's own record where both have to agree. The remaining cases concern typed amounts and the
 * web page that some editions open for paying.
 */
#include "localserver/pay/recharge/Recharge.h"
#include "config/Vip.h"
#include "core/ClientCfg.h"
#include "core/Edition.h"
#include "core/wholeNumber.h"
#include "engine/platform/Browser.h"
#include "localserver/pay/ledger/Ledger.h"
#include "localserver/pay/recharge/cards.h"
#include "modules/pay/recharge/RechargeController.h"
#include "player/RoleController.h"
#include "sdk/sdkUtils.h"
#include "tests/support/GameClient.h"
#include "ui/Features.h"

#include <gtest/gtest.h>

using namespace mirevale;

namespace {

class TopUp : public testing::Test {
protected:
	void open(int place = 0) {
		the<Features>().open("recharge", place);
		client.pass(1);
	}
	// Declared before the player, whose reference comes from entering the game with it.
	GameClient client;
	localserver::Player& player = client.enterReady();
};

} // namespace

TEST_F(TopUp, APaymentGoesTheWholeWay) {
	std::string heard;
	localserver::onPayment(client.server().game(), [&](localserver::Player&, const localserver::Payment& payment) {
		// Each payment adds its own entry, so a second purchase by the double tap would make the
		// text longer.
		heard += fmt::format("{}:{} ", payment.offer, payment.golds);
	});
	open();
	client.savePicture("list");
	EXPECT_TRUE(client.shows("月卡"));
	const int before = player.golds;
	client.tap("¥30");
	client.pass(0.1);
	client.tap("¥30");
	client.pass(2);
	EXPECT_EQ(heard, "3:3000 ") << "a double tap buys once";
	// The payment itself reports 3000 diamonds. The first top-up returns five times that, which
	// makes 15'000 in all.
	EXPECT_EQ(player.golds, before + 15000) << "the very first pays five times as much";
	EXPECT_EQ(mainRole()->golds, player.golds);
	EXPECT_EQ(mainRole()->vip_level, 5);
	EXPECT_TRUE(client.shows("VIP6"));
	EXPECT_TRUE(client.shows("恭喜成为VIP5！"));
	// Counts in hundredths, so ¥30 are 3000, just as the 1200 typed in a later test become
	// 120'000.
	EXPECT_EQ(localserver::paidSince(player, 0), 3000);
	client.savePicture("after");
	client.tap("VIP特权");
	client.pass(1);
	client.savePicture("vip");
	EXPECT_TRUE(client.shows("3000钻石"));
	client.tap("rightBtn");
	EXPECT_TRUE(client.shows("5000钻石"));
	EXPECT_FALSE(client.find("rightBtn")) << "only the next level is shown";

	// Each order counts once, and only at its price.
	auto& game = client.server().game();
	// Offer 2 costs 6, so the first order is credited. Its repetition fails because the order is
	// known, and the third is a new order but names a price that isn't that of offer 7.
	EXPECT_TRUE(localserver::credit(game, {"a", player.id, 2, 6}));
	EXPECT_FALSE(localserver::credit(game, {"a", player.id, 2, 6}));
	EXPECT_FALSE(localserver::credit(game, {"b", player.id, 7, 6}));
}

TEST_F(TopUp, AMonthCardIsBoughtAgainWhenItEndsSoon) {
	// No payment here is celebrated for its VIP level.
	player.vip = 12;
	open();
	client.tap("¥30");
	client.pass(3);
	auto& controller = the<recharge::RechargeController>();
	// The month card is the first offer in the list. Buying it through the controller takes the
	// same way as a tap, including the question to those who already have one.
	controller.buy(controller.offers->list.front());
	EXPECT_TRUE(client.waitForText("月卡生效啦！"));
	client.pass(0.6);
	client.savePicture("a month card");
	client.pass(3);
	controller.buy(controller.offers->list.front());
	client.answer("您已经是月卡会员", "确 认");
	const int lastDay = player.state<localserver::CardState>().lastDay;
	// Credits the card on the server, past the client's question. The 30 days are added to the
	// last day and don't start from today, so no paid day is lost.
	localserver::credit(client.server().game(), player, 1);
	EXPECT_EQ(player.state<localserver::CardState>().lastDay, lastDay + 30) << "whoever has paid gets the days";
}

TEST_F(TopUp, MonthCardsLeaveTheFirstTopUpItsReturn) {
	auto& game = client.server().game();
	constexpr int monthCard = 1, six = 2;
	ASSERT_TRUE(localserver::credit(game, player, monthCard));
	// Noted after the month card, so that only the diamonds of the next payment are measured. They
	// are five times 600, or 3000, which shows that the card didn't use up the first top-up's
	// return.
	const int before = player.golds;
	ASSERT_TRUE(localserver::credit(game, player, six));
	EXPECT_EQ(player.golds, before + 5 * 600);
}

/// Each level that is new has everything asked for anew, a trial card whose end is told a second later doesn't.
TEST_F(TopUp, TrialCardsAreNoNews) {
	int asked = 0;
	client.server().game().answer(28000, [&](localserver::Player&, MessageReader&, MessageWriter& out) {
		// The level stays at 3 while the end moves on by a second with each answer, from 5001 to
		// 5002.
		out.write<"cii">(3, 700, 5000 + ++asked);
	});
	the<recharge::RechargeController>().vip.ask();
	client.pass(5);
	// The first answer brings a new level and so causes a second request. The second differs only
	// in its end, and taking that for news would go on asking without end.
	EXPECT_EQ(asked, 2);
}

TEST_F(TopUp, EditionsShowTheirEntries) {
	auto& edition = the<Edition>();
	recharge::ChargeList offers;
	// Joins the ids in the order shown, so that a single comparison covers both choice and order.
	const auto shown = [&] {
		std::string ids;
		for (const auto& entry : offers.shownEntries()) ids += std::to_string(entry.id) + " ";
		return ids;
	};
	offers.list = {{.id = 1}, {.id = 2}, {.id = 101}};
	// The special entry 101 moves to the second place. Entry 99 stands for any amount, so further
	// down it is left out of the list and given by customEntry instead.
	EXPECT_EQ(shown(), "1 101 2 ");
	EXPECT_FALSE(offers.customEntry()) << "the special entry is none for any amount";
	offers.list = {{.id = 101}, {.id = 99}};
	EXPECT_EQ(shown(), "101 ");
	EXPECT_EQ(offers.customEntry()->id, 99);
	edition.MIREVALE_SDK_TYPE = "ios_kvna";
	EXPECT_EQ(shown(), "");
}

TEST_F(TopUp, AnyAmountIsAWholeOne) {
	open();
	client.tap("大额充值");
	client.pass(0.5);
	client.savePicture("custom");
	// A fraction, an exponent, a hexadecimal number, a negative one and one beyond the largest int
	// must all give no value, instead of being read up to the first odd character.
	for (const char* text : {"1000.5", "1e9", "0x7D0", "-2000", "99999999999"}) {
		EXPECT_FALSE(wholeNumber(text, std::numeric_limits<int>::max())) << text;
	}
	client.fill("amount", "1e4");
	client.tap("chargeBtn");
	EXPECT_TRUE(client.waitForText("请输入正确金额"));
	// One below the least amount, to test the limit itself.
	client.fill("amount", "999");
	client.tap("chargeBtn");
	EXPECT_TRUE(client.waitForText("大额充值金额最少1000"));
	client.fill("amount", "1200");
	client.tap("chargeBtn");
	client.pass(2);
	EXPECT_EQ(localserver::paidSince(player, 0), 120'000);
}

TEST_F(TopUp, TheWebPageGetsItsTokenOrStaysClosed) {
	std::vector<std::string> opened;
	// Collects the addresses instead of opening a browser.
	the<Browser>().setOpener([&](const std::string& address) { opened.push_back(address); });
	the<Edition>().MIREVALE_SDK_TYPE = "ios_qup";
	the<Edition>().MIREVALE_IS_SPECIAL = 1;
	open();
	client.tap("大额充值");
	// Without a token the tap opens nothing; once there is one, the same tap opens the page.
	EXPECT_TRUE(opened.empty());
	the<ClientCfg>().access_token = "a&b=c";
	client.pass(3);
	client.tap("大额充值");
	ASSERT_EQ(opened.size(), 1u);
	EXPECT_TRUE(opened[0].starts_with("https://")) << opened[0];
	// The token's own & and = must be escaped as %26 and %3D, or the address would carry a second
	// parameter and a token cut short.
	EXPECT_TRUE(opened[0].ends_with("&access_token=a%26b%3Dc")) << opened[0];
}
