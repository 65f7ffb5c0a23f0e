/*
 * Plays through the pet catalogue, first as bare lists and then in a running client with its local
 * server. The tests work on two sides: they tap, drag and read texts as a player does, and they
 * read or change the server's Player directly through the reference that enterReady returns. The
 * client doesn't know of such a change by itself, so ask() is used where the screen has to follow
 * it. Some answers of the server are held back on purpose, to see the client still arrive at the
 * true state.
 */
#include "localserver/pets/codex/Codex.h"
#include "config/Elves.h"
#include "engine/files/Files.h"
#include "localserver/items/bag/Bag.h"
#include "localserver/pets/guardian/Guardians.h"
#include "localserver/pets/pet/Pets.h"
#include "modules/pets/codex/MorvCodexController.h"
#include "modules/pets/codex/MorvCodexUtils.h"
#include "player/BagController.h"
#include "player/PetController.h"
#include "tests/support/GameClient.h"
#include "ui/Features.h"

#include <gtest/gtest.h>

using namespace mirevale;
using namespace mirevale::codex;

TEST(Codex, ListsFamiliesInTheirOrder) {
	Singletons program;
	// No GameClient is started here, so the search paths are set by hand before the lists are
	// built.
	the<engine::Files>().setSearchPaths({"src", "res"});
	auto pets = MorvCodexUtils::getMorvaneList({600'002, 600'124});
	auto at = [&](int id) { return std::ranges::find(pets, id, &CodexEntry::id); };
	// Six configured entries are left out. One of them is 600'124, which stays hidden although its
	// id is handed in just like that of the owned 600'002.
	EXPECT_EQ(std::ssize(pets), std::distance(Config::Elves.begin(), Config::Elves.end()) - 6);
	EXPECT_EQ(at(600'124), pets.end()) << "who is only fought is hidden";
	EXPECT_TRUE(at(600'002)->owned);
	EXPECT_FALSE(at(600'001)->has_child);
	EXPECT_FALSE(at(600'002)->has_child);
	EXPECT_TRUE(at(600'003)->has_child);
	// Who comes of a family follows it.
	EXPECT_EQ(at(600'190) - at(600'075), 1);
	EXPECT_EQ(at(600'076) - at(600'192), 1);

	auto guardians = MorvCodexUtils::getGuardianList({6});
	ASSERT_EQ(guardians.size(), 24u);
	// Index 4 is an empty place with id 0. The count below makes sure that the one id handed in
	// marks a single entry.
	EXPECT_EQ(guardians[4].id, 0);
	EXPECT_TRUE(guardians[7].owned);
	EXPECT_EQ(std::ranges::count(guardians, true, &CodexEntry::owned), 1);
}

TEST(Codex, ACarouselTurnsUnderTheFinger) {
	GameClient client;
	client.enterReady([](auto& role) {
		addPet(role, 600'003);
		addGuardian(role, 910'006);
	});
	client.tap("Button_17");
	client.waitForText("2 / 279");
	client.pass(2);
	client.savePicture("pets");
	client.tap(*client.find("scroll")->children()[1]);
	client.pass(1);
	client.savePicture("an unknown pet");
	EXPECT_TRUE(client.shows("去进化"));

	// A drag of 150 springs back and one of 170 turns the page, so the limit lies between them.
	// The steps below go from the second pet to the third, back with btn_l, then to the first,
	// where one more drag brings the notice that nothing comes before it.
	auto drag = [&](float distance) {
		client.drag({320, 620}, {320 + distance, 620});
		client.pass(1);
	};
	drag(150);
	EXPECT_TRUE(client.shows("闪绒")) << "it springs back";
	drag(-170);
	EXPECT_TRUE(client.shows("雷声是它甩尾巴甩出来的"));
	client.savePicture("a known pet");
	client.tap("btn_l");
	// Stopping after 0.3 catches the page in the middle of its turn; the longer pause that follows
	// lets the turn end before the next drag begins.
	client.pass(0.3);
	client.savePicture("on its way");
	client.pass(1);
	drag(170);
	EXPECT_TRUE(client.shows("绒啪"));
	drag(170);
	client.waitForText("已经是图鉴的第一个宠物！");
	client.tap("btn_close");
	client.pass(0.5);

	client.tap("神兽");
	client.waitForText("1 / 16");
	client.pass(1);
	client.savePicture("guardians");
	client.tap(*client.find("scroll2")->children()[6]);
	client.pass(1);
	client.savePicture("an unknown guardian");
	client.tap("btn_r");
	client.pass(1);
	client.savePicture("a known guardian");
	client.tap("btn_l");
	client.pass(1);
	client.tap("btn_l");
	client.pass(1);
	EXPECT_TRUE(client.shows("？？？"));
	EXPECT_FALSE(client.shows("去获取"));
	client.savePicture("an empty page");
}

TEST(Codex, PaysForWhatWasCollectedOnce) {
	GameClient client;
	auto& player = client.enterReady([](auto& role) {
		for (int type : {600'001, 600'004, 600'007, 600'010}) addPet(role, type);
	});
	// Who was used up stays in the catalogue.
	player.state<localserver::PetState>().pets.resize(1);
	the<Features>().open("codex");
	client.waitForText("4 / 279");
	client.tap("btn_treasure");
	client.pass(0.5);
	client.savePicture("prizes");
	const int before = player.golds;
	client.tap("btn_bako");
	client.waitForText("礼包内容");
	client.pass(0.5);
	client.savePicture("a gift");
	client.tap("确 定");
	client.pass(0.5);
	constexpr Vec2 firstPrize{470, 805};
	// The server pays although its answer to 59003 is held back once, so the client has to learn
	// in another way that the prize was taken.
	client.server().faults().silence(59003, 1);
	client.tap(firstPrize);
	client.waitFor([&] { return player.golds > before; }, "the prize has come");
	auto& catalogue = the<MorvCodexController>().pets;
	// A taken prize moves to the end of the list, which is why the last entry is looked at.
	client.waitFor([&] { return catalogue->list_prize.back().status == Claimed; }, "the prize is known as taken");
	client.pass(0.5);
	client.savePicture("the first is the last now");
	const int after = player.golds;
	// Sent without the button, an order for a prize that isn't due yet is refused and must leave
	// the gold untouched.
	catalogue.order({.message = MessageWriter(59003).write<"i">(1000)});
	client.waitForText("还不能领取");
	EXPECT_EQ(player.golds, after);
}

TEST(Codex, ATeamIsCompletedAndRaised) {
	GameClient client;
	auto& player = client.enterReady([](auto& role) {
		role.level = 60;
		role.coins = 15'000;
		for (int type : {600'001, 600'004}) addPet(role, type);
	});
	// Reads the server's pet anew on each call, so its results can be compared before and after
	// the team changes.
	auto power = [&] { return powerOf(player, player.state<localserver::PetState>().pets.front()); };
	const int alone = power();
	constexpr Vec2 firstTeam{530, 675}, firstGift{543, 892};
	the<Features>().open("codex");
	client.tap("组合");
	client.pass(1);
	client.savePicture("an incomplete team");
	client.tap(firstTeam);
	client.waitForText("您还缺少烘烘");

	give(player, {{600'007, 1, 7}, {600'007, 1, 7}, {600'007, 1, 5}});
	// It has just reached its level, comes last in the choice, and is chosen first here.
	player.state<localserver::PetState>().pets[3].level = 30;
	client.waitForText("收 下", 20);
	client.tap("收 下");
	the<PetController>().pets.ask();
	client.pass(1);
	const int complete = power();
	EXPECT_GT(complete, alone);
	client.tap("精灵");
	client.tap("组合");
	client.pass(1);
	client.savePicture("a complete team");
	client.tap("总属性");
	client.pass(0.5);
	client.savePicture("what teams give");
	client.tap("btn_close");
	client.pass(0.5);

	client.tap("组合礼包");
	client.waitForText("可领取");
	client.pass(0.5);
	client.tap(firstGift);
	client.waitFor([&] { return player.golds > 100; }, "the gift has come");
	client.pass(3);
	client.savePicture("team gifts");
	client.tap("btn_close");
	client.pass(0.5);

	client.tap(firstTeam);
	client.pass(0.5);
	client.tap("btn_upstar");
	client.waitForText("尚未选择消耗的七星宠物");
	auto choose = [&] {
		client.tap("fodder");
		client.pass(0.5);
		client.tap("选 择");
		client.pass(0.2);
		client.savePicture("food");
		client.tap("确 定");
		client.pass(0.5);
	};
	// Confirming without a choice is refused with a hint, and the team stays as it is until
	// choose() picks a pet.
	client.tap("fodder");
	client.pass(0.5);
	client.tap("确 定");
	client.waitForText("您需要1只七星宠物来进行本次升星!");
	client.tap("close");
	client.pass(0.5);
	choose();
	client.answer("消耗的七星宠物的经验值将不会返还");
	client.pass(0.5);
	client.savePicture("ready");
	client.tap("btn_upstar");
	client.pass(0.4);
	client.savePicture("a new star");
	client.pass(1);
	EXPECT_GT(power(), complete);
	// The first star cost 10'000 of the 15'000 coins. The 5000 that are left are too few for the
	// next one, and that refusal mustn't use up the chosen pet either.
	EXPECT_EQ(player.coins, 5000u);
	auto left = [&] { return player.state<localserver::PetState>().pets.size(); };
	const size_t pets = left();

	// The next star costs more than is left.
	choose();
	client.tap("btn_upstar");
	client.waitForText("金币不足");
	client.pass(0.5);
	EXPECT_EQ(left(), pets);

	player.coins = 1'000'000;
	// Stage 1 with seven stars is set directly, so that the next step is the breakthrough to stage
	// 2. Both the bag and the teams are asked for again, because the client has seen neither
	// change.
	player.state<localserver::CodexState>().teams[1] = {1, 7};
	give(player, {{1022, 20}, {1023, 5}});
	the<BagController>().items.ask();
	the<MorvCodexController>().teams.ask();
	client.waitForText("突 破");
	choose();
	client.savePicture("a new stage costs more");
	client.tap("btn_upstar");
	client.pass(0.6);
	client.savePicture("a new stage");
	client.waitForText("2阶");

	player.state<localserver::CodexState>().teams[1] = {5, 7};
	the<MorvCodexController>().teams.ask();
	client.waitForText("已升至最高阶");
	client.tap("btn_upstar");
	client.waitForText("已满级");
	client.savePicture("the last step");
}

TEST(Codex, ALostAnswerLeavesNobodyChosenWhoIsGone) {
	GameClient client;
	auto& player = client.enterReady([](auto& role) {
		role.coins = 100'000;
		// All five have seven stars, since each raise below uses up a pet of that kind.
		for (int type : {600'001, 600'004, 600'007, 600'007, 600'007}) addPet(role, type).star = 7;
	});
	the<Features>().open("codex");
	client.tap("组合");
	client.pass(1);
	client.tap({530, 675});
	// Returns right after the tap on btn_upstar, without waiting for a result, so that the caller
	// decides what happens to the answer.
	auto raise = [&] {
		client.pass(0.5);
		client.tap("fodder");
		client.pass(0.5);
		client.tap("选 择");
		client.tap("确 定");
		client.pass(0.5);
		client.tap("btn_upstar");
	};
	auto& raised = player.state<localserver::CodexState>().teams;
	client.server().faults().silence(59014, 1);
	raise();
	// The server must have carried out the order before the links are closed; otherwise the order
	// itself could be lost instead of its answer.
	client.waitFor([&] { return raised[1].star == 1; }, "the first star");
	client.server().faults().closeLinks();
	client.answer("是否重连");
	client.waitForText("七星宠物x1", 20);
	client.savePicture("as it is now");

	// Without a lost link it is seen a little later.
	client.server().faults().silence(59014, 1);
	raise();
	client.waitFor([&] { return raised[1].star == 2; }, "the second star");
	client.waitForText("七星宠物x1");
}
