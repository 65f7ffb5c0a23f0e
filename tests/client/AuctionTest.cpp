#include "localserver/Faults.h"
#include "localserver/home/mail/Mail.h"
#include "localserver/items/bag/Bag.h"
#include "modules/pay/auction/ChargeAuctionController.h"
#include "tests/support/GameClient.h"
#include "ui/Features.h"

#include <gtest/gtest.h>

using namespace mirevale;
using auction::ChargeAuctionController;

namespace {
constexpr int points = 1031, tickets = 1032;
} // namespace

TEST(Auction, PointsArePaidBeforeTickets) {
	GameClient client;
	auto& player = client.enterReady([](localserver::Player& role) {
		put(role, points, 30);
		put(role, tickets, 10);
	});
	client.pass(2);
	the<Features>().open("auction");
	client.pass(1.5);
	client.savePicture("auctions");
	client.tap("btn_buy2");
	EXPECT_TRUE(client.waitForText("您已成功参与竞拍"));
	EXPECT_FALSE(has(player, points));
	client.pass(3);
	client.tap("btn_buy1");
	EXPECT_TRUE(client.waitForText("每轮竞拍只能参与一次"));
	client.pass(1);

	const auto choose = [&](int place) {
		const auto strip = client.find("scroll");
		client.tap(strip->toScreen({54.f + 108.f * static_cast<float>(place), strip->size().height / 2}));
		client.pass(1);
	};
	choose(1);
	client.tap("btn_buy3");
	client.pass(1);
	EXPECT_FALSE(has(player, tickets)) << "ten points a ticket";
	client.pass(3);
	choose(2);
	client.tap("btn_buy1");
	EXPECT_TRUE(client.waitForText("您没有足够的拍卖点"));
	choose(0);
	client.tap("btn_player");
	client.pass(1);
	client.savePicture("players");
	EXPECT_TRUE(client.shows(player.name));
}

TEST(Auction, TheSameOneStaysChosenWhenOthersGo) {
	GameClient client;
	client.enterReady();
	client.pass(1);
	std::vector<int> ids{77, 78, 79};
	auto& game = client.server().game();
	game.answer(64900, [&](localserver::Player&, MessageReader&, MessageWriter& out) {
		out.list(ids, [&](int id) { out.write<"ihhi">(600, 1, id, tickets); });
	});
	game.answer(64903, [](localserver::Player&, MessageReader& in, MessageWriter& out) {
		out.write<"ihhhhhihi">(600, 5, 400, in.read<"h">(), 300, 400, tickets, 3, 1000);
	});
	the<Features>().open("auction");
	client.pass(1);
	client.tap(client.find("scroll")->toScreen({162, 54}));
	client.waitForText("使用78拍卖点");
	ids = {78, 79};
	client.server().faults().push(MessageWriter(64905).write<"h">(77));
	client.pass(1);
	EXPECT_TRUE(client.shows("使用78拍卖点"));
}

/// Whoever is alone wins when the time is over; the letter brings the prize.
TEST(Auction, IsDrawnWhenItsTimeIsOver) {
	double now = 1'700'000'000;
	GameClient client({}, {.idleBattles = false, .seed = 1, .clock = [&] { return now; }});
	auto& player = client.enterReady([](localserver::Player& role) { put(role, points, 1000); });
	client.pass(2);
	the<Features>().open("auction");
	client.pass(1.5);
	auto& auctions = the<ChargeAuctionController>();
	for (const auto& auction : auctions.auctions->list) {
		auctions.choose(auction.id);
		client.pass(0.5);
		auctions.join(3);
		client.pass(0.5);
	}
	now += 3 * 3600;
	client.pass(3);
	client.savePicture("drawn");
	EXPECT_TRUE(client.shows("发 现"));
	client.tap("确 定");
	client.pass(0.5);
	EXPECT_TRUE(client.shows("已开奖"));
	const auto& mails = player.state<localserver::MailState>().mails;
	EXPECT_TRUE(
	    std::ranges::any_of(mails, [](const auto& mail) { return mail.text.find("一锤定音") != std::string::npos; }));
	client.tap("btn_history");
	client.pass(1);
	client.savePicture("records");
	EXPECT_TRUE(client.shows("在拍卖中赢得了"));
}
