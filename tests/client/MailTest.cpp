#include "localserver/home/mail/Mail.h"
#include "engine/scene/Label.h"
#include "modules/home/mail/MailController.h"
#include "tests/support/GameClient.h"
#include "ui/Features.h"
#include "ui/Marks.h"

#include <gtest/gtest.h>

using namespace mirevale;
using localserver::MailState;

namespace {

/// The mailbox of a role that is ready for the game.
class Mailbox : public testing::Test {
protected:
	void send(localserver::Mail mail) { sendMail(client.server().game(), player, std::move(mail)); }
	void open() {
		the<Features>().open("mail");
		client.pass(0.5);
	}
	void tap(std::string_view letter, std::string_view button) {
		auto row = client.find(letter);
		while (row && !row->has("Button_1")) row = row->parent()->shared_from_this();
		client.tap(*row->find(button));
		client.pass(1);
	}

	GameClient client;
	localserver::Player& player = client.enterReady();
};

} // namespace

TEST_F(Mailbox, GiftsAreTakenAndLettersDeleted) {
	open();
	client.savePicture("first letters");
	int golds = player.golds;
	tap("季满仓", "Button_1");
	EXPECT_EQ(player.golds, golds + 50);
	EXPECT_TRUE(has(player, 1005, 30));
	EXPECT_FALSE(client.shows("季满仓"));
	tap("囤囤", "Button_2");
	EXPECT_TRUE(client.shows("信箱空空的"));
	EXPECT_TRUE(player.state<MailState>().mails.empty());

	// Letters that come meanwhile are there the next time.
	send({.text = "晚到的信"});
	client.pass(0.5);
	EXPECT_FALSE(client.shows("晚到的信"));
	EXPECT_TRUE(the<Marks>().lit("mail"));
	client.tap("Button_1");
	open();
	EXPECT_TRUE(client.shows("晚到的信"));
}

TEST_F(Mailbox, WhoTapsGiftsAwayKeepsTheLetterBehindThem) {
	open();
	const Vec2 place = client.find("领 取")->toScreen({20, 20});
	for (int i = 0; i < 15; ++i) {
		client.tap(place);
		client.pass(0.1);
	}
	EXPECT_FALSE(client.shows("季满仓"));
	EXPECT_TRUE(client.shows("囤囤"));
}

TEST_F(Mailbox, ALostLinkMakesNoNewsOfOldLetters) {
	open();
	tap("季满仓", "Button_1");
	the<Features>().open("town");
	client.pass(1);
	EXPECT_FALSE(the<Marks>().lit("mail"));
	client.server().faults().closeLinks();
	client.answer("是否重连");
	client.pass(2);
	EXPECT_FALSE(the<Marks>().lit("mail"));
	send({.text = "新信"});
	client.pass(1);
	EXPECT_TRUE(the<Marks>().lit("mail"));
}

TEST_F(Mailbox, OnlyTheLettersThatAreGoneLeave) {
	for (const char* text : {"甲", "乙", "丙", "丁"}) send({.text = fmt::format("{}信", text)});
	client.pass(0.5);
	open();
	auto& mails = player.state<MailState>().mails;
	std::erase_if(mails, [](const auto& mail) { return mail.text == "甲信" || mail.text == "丙信"; });
	send({.text = "新信"});
	tap("丁信", "Button_2");
	std::string left;
	for (const auto& text : client.texts())
		if (text.text.ends_with("信")) left += text.text;
	EXPECT_EQ(left, "乙信");

	// A letter that is gone already is refused.
	mails.clear();
	tap("乙信", "Button_2");
	EXPECT_TRUE(client.shows("您的手速过快"));
}

TEST_F(Mailbox, ALetterWhoseAnswerWasLostIsGone) {
	open();
	client.server().faults().silence(19003, 1);
	tap("季满仓", "Button_1");
	client.server().faults().closeLinks();
	client.answer("是否重连");
	client.pass(2);
	EXPECT_TRUE(has(player, 1005, 30));
	EXPECT_TRUE(client.shows("囤囤"));
	EXPECT_FALSE(client.shows("季满仓"));
}

TEST_F(Mailbox, OnlyAWholeTagAtTheEndNamesAnAttacker) {
	auto* attacker = client.server().game().people.all().back();
	send({.text = attacker->name + "趁你打盹，摸走了半袋金币。" + revengeTag(*attacker), .money = {.golds = 5}});
	const char* texts[] = {"They want revenge.",
	                       "[revenge]1,2[revenge]",
	                       "[revenge]1,1,1[revenge] 哈哈",
	                       "[revenge]a,b,c[revenge]",
	                       "[revenge]",
	                       "[revenge]70000,1,99999[revenge]"};
	for (const char* text : texts) send({.text = text});
	client.pass(0.5);
	open();
	const auto& mails = *the<mail::MailController>().mails;
	ASSERT_GT(mails.size(), std::size(texts));
	for (size_t i = 0; i < std::size(texts); ++i) {
		EXPECT_EQ(mails[i].des, texts[std::size(texts) - 1 - i]);
		EXPECT_FALSE(mails[i].revenge);
	}
	const auto& grudge = mails[std::size(texts)];
	ASSERT_TRUE(grudge.revenge);
	EXPECT_EQ(grudge.revenge->id, attacker->id);
	EXPECT_TRUE(grudge.des.ends_with("金币。"));
}

TEST_F(Mailbox, LettersOfAllKindsFitTheirRows) {
	auto* attacker = client.server().game().people.all().back();
	send({.text = "牵星会公告：今晚潮露特别亮，巡夜的训练师请多带一盏灯，回来的时候记得给守塔的莫打更捎一碗热汤，他已"
	              "经连着三天没睡好觉了。",
	      .money = {.golds = 100, .coins = 1'250'000, .popular = 300, .honour = 4500},
	      .goods = {.type = 61003, .num = 2}});
	send({.text = attacker->name + "趁你打盹，摸走了半袋金币。" + revengeTag(*attacker), .money = {.golds = 5}});
	client.pass(0.5);
	open();
	client.savePicture("all kinds");
	EXPECT_TRUE(client.shows("钻石*100 金币*1250000 \n荣誉值*4500 威望值*300 "));
	EXPECT_TRUE(client.find("复 仇"));
	EXPECT_TRUE(client.shows("钻石*5 "));
	const int golds = player.golds;
	tap("摸走了半袋金币", "Button_2");
	EXPECT_EQ(player.golds, golds + 5) << "what a grudge brings isn't thrown away with it";
}
