/*
 * Plays the hall of worship, once as a visitor and once as the king. Both tests set the hall's
 * state on the server directly and then act through the screen, checking the player's purse on the
 * server and the texts on the client.
 */
#include "localserver/social/worship/Worship.h"
#include "localserver/contests/colosseum/Tournament.h"
#include "tests/support/GameClient.h"
#include "ui/Features.h"

#include <gtest/gtest.h>

using namespace mirevale;

TEST(Worship, EverybodyPraisesTheKingOnceADay) {
	GameClient client;
	auto& player = client.enterReady();
	auto& game = client.server().game();
	auto& hall = game.state<localserver::HallState>();
	// The word is fixed so that the message below is sure to hit it, and a single prize makes the
	// first hit empty the store.
	hall.word = 1;
	hall.prizes = 1;
	the<Features>().open("worship");
	client.pass(4);
	client.savePicture("the hall");
	EXPECT_TRUE(client.shows(kingOf(game).name));
	const auto coins = player.coins;
	client.tap("点 赞");
	client.pass(0.8);
	EXPECT_GE(player.coins, coins + 100'000);
	// A second praise on the same day is answered with a refusal.
	client.tap("点 赞");
	client.waitForText("今日已赞");

	const int golds = player.golds;
	client.fill("field", "星星落在茶碗里");
	client.tap("sendBtn");
	client.pass(0.8);
	EXPECT_GT(player.golds, golds) << "it was the word";
	EXPECT_TRUE(client.shows("暂无")) << "the last prize is gone";
	client.fill("field", "还想说");
	client.tap("sendBtn");
	client.waitForText("今日已留言");

	client.tap("closeBarrageBtn");
	client.pass(2);
	client.savePicture("quiet");
	client.tap("祈祷");
	client.pass(0.5);
	client.tap("膜拜");
	client.pass(0.5);
}

TEST(Worship, TheKingTakesGiftsForPraises) {
	GameClient client;
	auto& player = client.enterReady();
	auto& game = client.server().game();
	auto& hall = game.state<localserver::HallState>();
	the<Features>().open("worship");
	client.pass(1);
	// The player wins the latest tournament.
	tournament(game).matches.back().winner = player.id;
	hall.reign = 0;
	// The king is worked out from the last match, and all that follows makes sense only if the
	// player is the one.
	ASSERT_EQ(&kingOf(game), &player);
	hall.praises = 60;
	// The screen was opened before the player became king, so it is closed and opened again to
	// learn of the reign and the 60 praises.
	client.tap("closeBtn");
	client.pass(0.5);
	the<Features>().open("worship");
	client.pass(1);
	const auto coins = player.coins;
	client.tap("giftBtn");
	client.pass(1);
	client.savePicture("the king's gifts");
	client.tap("领 取");
	client.pass(1);
	EXPECT_GT(player.coins, coins);
	EXPECT_EQ(player.state<localserver::WorshipState>().gifts.size(), 1u);
}
