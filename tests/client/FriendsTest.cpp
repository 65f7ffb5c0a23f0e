#include "localserver/social/friends/Friends.h"
#include "core/CoreEvents.h"
#include "core/GameNet.h"
#include "localserver/games/exploration/Exploration.h"
#include "localserver/pay/ledger/Ledger.h"
#include "localserver/social/marriage/Couples.h"
#include "localserver/social/marriage/Love.h"
#include "localserver/social/redPacket/RedPackets.h"
#include "modules/social/marriage/CoupleProposeView.h"
#include "player/RoleController.h"
#include "tests/support/Neighbour.h"
#include "ui/Features.h"
#include "ui/Marks.h"
#include "ui/ModulesManager.h"

#include <gtest/gtest.h>

using namespace mirevale;
using localserver::FriendState;

namespace {

constexpr auto grown = [](localserver::Player& role) {
	role.level = 60;
	role.golds = 2000;
};

/// A player and a neighbour who can become more to each other.
class Friendship : public testing::Test {
protected:
	void openFriends() {
		the<Features>().open("friends");
		client.pass(1);
	}
	void openTab(std::string_view tab) {
		client.tap(tab);
		client.pass(0.6);
	}
	void becomeFriends() { befriend(player, other.role); }
	void love(int points) {
		becomeFriends();
		player.state<localserver::CoupleState>().love[other.role.id] = points;
		other.role.state<localserver::CoupleState>().love[player.id] = points;
		openFriends();
		openTab("情缘列表");
	}
	MessageWriter toPlayer(int id) const { return std::move(MessageWriter(id).write<"ihh">(player.id, 1, 1)); }

	GameClient client;
	localserver::Player& player = client.enterReady(grown);
	Neighbour other{client, "苏小满", grown};
};

} // namespace

TEST_F(Friendship, FriendsAreFoundInvitedAndGivenTo) {
	openFriends();
	client.savePicture("no friends yet");
	client.tap("推 荐");
	client.pass(1);
	client.savePicture("people to know");
	client.tap("searchAgainBtn");
	client.pass(1);
	client.fill("text", "苏小满");
	client.tap("searchBtn");
	client.pass(1);
	client.tap("添 加");
	client.answer("确定添加为好友？");
	ASSERT_TRUE(other.hears(61009));
	EXPECT_EQ(other.ask(toPlayer(61005)), 1);
	client.tap("我的好友");
	client.pass(1);
	EXPECT_TRUE(client.shows("苏小满")) << "the other side has accepted";

	client.tap("赠 送");
	client.pass(1);
	EXPECT_TRUE(client.shows("已赠送"));
	EXPECT_EQ(other.role.state<FriendState>().gifts, std::vector{player.id});
	EXPECT_EQ(other.ask(toPlayer(61011)), 1);
	client.waitFor([] { return the<Marks>().lit("friends.gifts"); }, "the gift's mark");
	openTab("探险体力");
	client.savePicture("a gift waits");
	client.tap("一键领取");
	client.pass(1);
	EXPECT_EQ(player.state<localserver::ExplorationState>().times, localserver::ExplorationState::free + 2);
	EXPECT_FALSE(the<Marks>().lit("friends.gifts"));
	EXPECT_FALSE(the<Marks>().lit("friends")) << "nothing waits any more";

	openTab("好友列表");
	client.tap("苏小满");
	client.pass(1);
	client.savePicture("a friend");
	client.tap("切 磋");
	client.pass(2);
	client.savePicture("a duel for fun");
	EXPECT_TRUE(client.shows("苏小满"));
}

TEST_F(Friendship, ASearchIsRefusedByItsCodeAlone) {
	client.server().game().answer(61003,
	                              [](localserver::Player&, MessageReader&, MessageWriter& out) { out.write<"c">(5); });
	openFriends();
	client.tap("查 找");
	client.pass(0.5);
	client.tap("searchBtn");
	client.waitForText("好友查找不能为空");
}

TEST_F(Friendship, ADeletedFriendIsGoneOnBothSidesButNotASpouse) {
	auto lookAt = [&] {
		the<RoleController>().showPlayer({other.role.id, 1, 1});
		client.waitForText("查看属性");
		client.pass(1);
	};
	lookAt();
	EXPECT_TRUE(client.shows("加为好友"));
	becomeFriends();
	lookAt();
	EXPECT_FALSE(client.shows("加为好友"));
	openFriends();
	auto remove = [&] {
		client.tap("苏小满");
		client.pass(0.5);
		client.tap("删 除");
		client.answer("确定删除好友？");
		client.pass(0.8);
	};
	player.state<localserver::CoupleState>().spouse = other.role.id;
	remove();
	EXPECT_TRUE(client.shows("对方已经和你结婚，删除好友失败"));
	player.state<localserver::CoupleState>().spouse = 0;
	remove();
	EXPECT_TRUE(player.state<FriendState>().friends.empty());
	EXPECT_TRUE(other.role.state<FriendState>().friends.empty());
	EXPECT_EQ(other.ask(toPlayer(61004)), 11) << "not within ten minutes";
}

TEST_F(Friendship, FlowersMakeLoveAndAProposalACouple) {
	love(510);
	client.savePicture("lovers");
	client.tap("送 花");
	client.pass(0.8);
	client.savePicture("flowers");
	client.tap("sendBtn");
	client.pass(0.8);
	ASSERT_TRUE(other.hears(61103));
	EXPECT_EQ(player.golds, 2000) << "the first flowers are in stock";
	client.tap("求 婚");
	client.pass(0.6);
	client.savePicture("the ring");
	client.tap("confirmBtn");
	client.pass(0.8);
	client.savePicture("waiting for the answer");
	EXPECT_EQ(player.golds, 2000 - 520);
	ASSERT_TRUE(other.hears(61106));
	EXPECT_EQ(other.ask(toPlayer(61107)), 1);
	client.waitForText("苏小满已经接受你的求婚。");
	client.pass(1);
	client.savePicture("married");
	EXPECT_TRUE(client.shows("你们已经成为本服第1对夫妻。"));
	EXPECT_EQ(spouseOf(player), other.role.id);
	EXPECT_EQ(player.state<localserver::LoveState>().points, 520);
	EXPECT_EQ(player.state<localserver::LoveState>().flowers, 10) << "what the ranking of flowers counts";
}

TEST_F(Friendship, FlowersAreSeenOneAfterTheOther) {
	for (const char* words : {"早安", "晚安"})
		player.push(MessageWriter(61103).write<"kscs">(other.role.key(), other.role.name, 1, words));
	client.pass(1);
	EXPECT_TRUE(client.shows("早安"));
	client.tap("confirmBtn");
	client.pass(1);
	EXPECT_TRUE(client.shows("晚安"));
	client.tap("confirmBtn");
	client.pass(1);
	EXPECT_FALSE(client.shows("晚安"));
}

TEST_F(Friendship, RefusalsAreToldAndTakeNoNoteAway) {
	love(510);
	auto& faults = client.server().faults();
	client.tap("送 花");
	client.pass(0.8);
	client.fill("note", "明天一起去看海");
	faults.refuse(61102, 3, 1);
	client.tap("sendBtn");
	client.waitForText("赠送失败，没有足够的钻石");
	client.pass(1);
	client.tap("sendBtn");
	client.pass(0.8);
	const auto flowers = other.hears(61103);
	ASSERT_TRUE(flowers);
	EXPECT_NE(flowers->find("明天一起去看海"), flowers->npos);

	for (auto [message, button, told] :
	     {std::tuple(61020, "duelBtn", "现在不能和对方切磋"), {61007, "deleteBtn", "失败"}}) {
		faults.refuse(message, 0, 1);
		client.tap("苏小满");
		client.pass(0.5);
		client.tap(button);
		client.pass(0.5);
		if (message == 61007) client.answer("确定删除好友？");
		client.waitForText(told);
		client.pass(1);
	}
}

TEST_F(Friendship, ARefusedProposalCostsNothing) {
	love(600);
	client.tap("求 婚");
	client.pass(0.6);
	client.tap("confirmBtn");
	client.pass(0.8);
	EXPECT_EQ(player.golds, 1480);
	EXPECT_EQ(localserver::spentSince(player, 0), 0) << "they may still come back";
	EXPECT_EQ(other.ask(toPlayer(61108)), 1);
	client.waitForText("苏小满深情的对你说：");
	client.pass(0.5);
	client.savePicture("refused");
	EXPECT_EQ(player.golds, 2000);
	EXPECT_FALSE(the<marriage::CoupleProposeView>().waitsFor());
}

TEST_F(Friendship, AProposalThatWaitsForItsPriceIsSeenToo) {
	love(600);
	auto& faults = client.server().faults();
	auto propose = [&] {
		client.tap("求 婚");
		client.pass(0.5);
		client.tap("confirmBtn");
	};
	faults.delay(61100, 3);
	fire(ASK_ANEW);
	propose();
	client.waitForText("你已向苏小满求婚");
	EXPECT_EQ(player.golds, 1480);
}

TEST_F(Friendship, OthersProposeAndTheirTimeRunsOut) {
	love(600);
	EXPECT_EQ(other.ask(toPlayer(61104)), 1);
	client.waitForText("苏小满向你求婚。");
	client.pass(0.5);
	client.savePicture("a proposal");
	client.pass(61);
	EXPECT_TRUE(client.shows("求婚请求超时"));
	EXPECT_FALSE(client.shows("苏小满向你求婚。"));

	client.pass(40);
	client.server().faults().push(MessageWriter(61106).write<"ihhsch">(77, 1, 1, "路人", 1, 60));
	client.waitForText("路人向你求婚。");
	EXPECT_EQ(other.ask(toPlayer(61104)), 1);
	client.waitForText("苏小满向你求婚。");
	client.tap(*client.find("我愿意")->parent());
	client.pass(1);
	EXPECT_NE(spouseOf(other.role), player.id) << "who has just taken another one's place isn't meant";
	// The ring for somebody else isn't needed any more.
	auto& own = player.state<localserver::CoupleState>();
	own.proposedTo = 77;
	own.paid = 520;
	own.until = client.server().game().now() + 60;
	const int before = player.golds;
	client.tap("我愿意");
	client.waitForText("你答应了苏小满的求婚。");
	EXPECT_EQ(player.golds, before + 520);
	EXPECT_EQ(localserver::spentSince(other.role, 0), 520);
	client.pass(0.5);
	client.savePicture("yes");
	EXPECT_EQ(spouseOf(other.role), player.id);
}

TEST_F(Friendship, BothMaySayYesAtOnce) {
	auto say = [&](int id) {
		the<GameNet>().SendToGame(MessageWriter(id).write<"k">(other.role.key()));
		client.pass(0.5);
	};
	for (auto [question, yes] : {std::pair(61004, 61005), {61104, 61107}}) {
		EXPECT_EQ(other.ask(toPlayer(question)), 1);
		say(question);
		say(yes);
		EXPECT_EQ(other.ask(toPlayer(yes)), 1) << yes;
		// Friends come to love each other.
		for (auto [one, two] : {std::pair{&player, &other.role}, {&other.role, &player}})
			one->state<localserver::CoupleState>().love[two->id] = 600;
	}
	EXPECT_EQ(spouseOf(player), other.role.id);
}

TEST_F(Friendship, AYesInTimeCountsForWhomItWasSaid) {
	auto& faults = client.server().faults();
	love(600);
	EXPECT_EQ(other.ask(toPlayer(61104)), 1);
	client.waitForText("苏小满向你求婚。");
	client.pass(57);
	faults.delay(61107, 5);
	client.tap("我愿意");
	faults.push(MessageWriter(61106).write<"ihhsch">(77, 1, 1, "路人", 1, 60));
	client.pass(4);
	EXPECT_FALSE(client.shows("求婚请求超时"));
	client.waitForText("你答应了苏小满的求婚。");
}

TEST_F(Friendship, AMarriageIsHeardOfThoughItsAnswerWasLost) {
	love(600);
	the<Features>().open("town");
	EXPECT_EQ(other.ask(toPlayer(61104)), 1);
	client.waitForText("苏小满向你求婚。");
	client.pass(1);
	client.server().faults().silence(61107, 1);
	client.tap("我愿意");
	client.pass(0.5);
	client.server().faults().closeLinks();
	client.answer("是否重连");
	client.waitForText("你答应了苏小满的求婚。");
	client.pass(1);
	EXPECT_FALSE(client.find("我愿意"));
}

TEST_F(Friendship, AYesIsHeardOfThoughTheLinkWasLost) {
	love(600);
	client.tap("求 婚");
	client.pass(0.6);
	client.tap("confirmBtn");
	client.pass(0.8);
	client.server().faults().closeLinks();
	player.state<localserver::CoupleState>().spouse = other.role.id;
	other.role.state<localserver::CoupleState>().spouse = player.id;
	client.answer("是否重连");
	client.waitForText("苏小满已经接受你的求婚。");
	EXPECT_FALSE(the<marriage::CoupleProposeView>().waitsFor());
}

/// Also one that came during a battle, and went with it.
TEST_F(Friendship, AProposalWaitsOnTheNextScreen) {
	love(600);
	client.tap("苏小满");
	client.pass(0.5);
	client.tap("切 磋");
	client.waitForText("友谊切磋");
	EXPECT_EQ(other.ask(toPlayer(61104)), 1);
	client.waitForText("苏小满向你求婚。");
	back();
	client.pass(1);
	client.tap("我愿意");
	client.waitForText("你答应了苏小满的求婚。");
	client.pass(0.5);
	client.tap("幸 福");
	client.pass(0.5);
	the<Features>().open("town");
	client.pass(0.5);
	EXPECT_FALSE(client.shows("你答应了")) << "it was seen";
}

TEST(FriendsOfOldDays, RememberWhomTheyMarried) {
	TempFolder folder;
	int spouse = 0;
	{
		GameClient client({.folder = folder.path()});
		auto& player = client.enterReady(grown);
		auto& other = *client.server().game().people.invented()[20];
		befriend(player, other);
		spouse = player.state<localserver::CoupleState>().spouse = other.id;
	}
	GameClient client({.folder = folder.path()});
	auto& game = client.server().game();
	auto& other = *game.people.find(spouse);
	ASSERT_FALSE(game.records.players.empty());
	EXPECT_EQ(spouseOf(other), game.records.players.front().id);
	EXPECT_TRUE(other.state<FriendState>().find(spouseOf(other)));
}

TEST_F(Friendship, APacketIsGrabbedByAllUntilItIsEmpty) {
	auto& game = client.server().game();
	offerPacket(game, other.role, 100, 2);
	client.waitFor([&] { return client.find("Btn1") != nullptr; }, "the packet");
	client.pass(0.6);
	client.savePicture("a packet on offer");
	auto packet = other.hears(64150);
	ASSERT_TRUE(packet);
	MessageReader reader(*packet);
	const int key = std::get<1>(reader.read<"ch">());
	client.tap("Btn1");
	client.pass(0.5);
	client.savePicture("a packet");
	client.tap("qiangBtn");
	client.pass(3);
	client.savePicture("grabbed");
	EXPECT_TRUE(client.shows("有钱，奏肆介么任性！"));
	const int grabbed = player.golds - 2000;
	EXPECT_GT(grabbed, 0);
	EXPECT_EQ(other.ask(MessageWriter(64151).write<"h">(key)), 1);
	EXPECT_EQ(other.role.golds - 2000, 100 - grabbed);
	EXPECT_EQ(other.ask(MessageWriter(64151).write<"h">(key)), 0);
	client.tap("看看手气");
	client.pass(0.6);
	client.savePicture("who was lucky");
	EXPECT_TRUE(client.shows("共100钻"));

	// Who is done with one gets the next, and another one opened over it doesn't block its kind.
	client.tap("closeBtn");
	client.pass(0.5);
	offerPacket(game, other.role, 100, 2);
	client.pass(1);
	client.tap("Btn1");
	client.pass(0.5);
	const int before = player.golds;
	client.tap("qiangBtn");
	client.pass(0.2);
	the<Features>().open("town");
	client.waitForText("抢到红包");
	EXPECT_GT(player.golds, before) << "who has pressed it needn't watch it fly";
	offerPacket(game, other.role, 100, 2);
	client.pass(1);
	EXPECT_TRUE(client.find("Btn1"));

	// One that nobody takes covers no game, nor other screens for ever, and still waits at home.
	the<Features>().open("matchThree");
	client.pass(1);
	EXPECT_FALSE(client.find("Btn1"));
	the<Features>().open("mail");
	client.pass(1);
	EXPECT_TRUE(client.find("Btn1"));
	client.pass(10);
	EXPECT_FALSE(client.find("Btn1"));
	the<Features>().open("town");
	client.pass(1);
	EXPECT_TRUE(client.find("Btn1"));
}
