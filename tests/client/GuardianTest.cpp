#include "localserver/battle/campaign/Campaign.h"
#include "localserver/items/bag/Bag.h"
#include "localserver/pets/guardian/Guardians.h"
#include "localserver/pets/pet/Pets.h"
#include "modules/pets/guardian/refineStones.h"
#include "player/GuardianController.h"
#include "tests/support/GameClient.h"
#include "ui/Features.h"

#include <gtest/gtest.h>

using namespace mirevale;
using namespace mirevale::guardian;

namespace {

/// A trainer who may have guardians, with chips, food and stones for them.
void prepare(localserver::Player& role) {
	role.level = 165;
	role.coins = 3'000'000;
	addPet(role, 600'009, 2).level = 150;
	role.state<localserver::PetState>().at(1)->level = 160;
	for (auto [type, num] :
	     {std::pair(920'001, 90), {920'006, 12}, {930'001, 30}, {930'002, 12}, {930'005, 4}, {940'001, 8}})
		put(role, type, num);
}

struct GuardianClient : GameClient {
	localserver::Player& enter(const std::function<void(localserver::Player&)>& more = nullptr) {
		return enterReady([&](localserver::Player& role) {
			prepare(role);
			if (more) more(role);
		});
	}
	void show(const char* name) {
		pass(1);
		savePicture(name);
	}
};

const GuardianVo* fighting() {
	const auto& known = the<GuardianController>().guardians;
	return known ? known->fighting() : nullptr;
}

} // namespace

TEST(Guardians, OneIsMadeOfChipsAndFights) {
	GuardianClient client;
	auto& player = client.enter();
	auto& owned = player.state<localserver::GuardianState>().guardians;
	EXPECT_EQ(teamOf(player).size(), 2u);

	// While none fights there is one to choose; as long as there is none, the first can be made.
	the<Features>().open("pet", 1);
	client.pass(0.5);
	the<Features>().open("guardian");
	client.waitForText("90/20");
	client.show("chips");
	client.tap("合 成");
	client.answer("是否消耗20个碎片及20000金币");
	client.waitForText("获得: 雾茸x1");
	client.savePicture("a new one");
	client.waitForText("70/20");
	EXPECT_EQ(owned.size(), 1u);
	client.pass(2);
	client.tap("神兽");
	client.show("guardians");
	client.tap("上 阵");
	client.waitForText("神兽已更换");
	EXPECT_EQ(teamOf(player).size(), 3u);

	// The choice has led back to the pets, whose bar shows who fights.
	client.waitForText("总战力");
	client.drag({500, 1076}, {200, 1076});
	client.show("pets");
	client.waitFor([] { return fighting(); }, "the guardian that fights");
	the<Features>().open("guardian");
	client.waitForText("培 养");
	client.show("guardian");
}

TEST(Guardians, TheyGrowWithFoodStarsAndStones) {
	GuardianClient client;
	auto& player = client.enter([](localserver::Player& role) { addGuardian(role, 910'001).fights = true; });
	auto& guardian = player.state<localserver::GuardianState>().guardians.front();
	client.waitFor([] { return fighting(); }, "the guardian");
	the<Features>().open("guardian");
	client.waitForText("培 养");
	client.tap("培 养");
	client.waitForText("一键升级");
	client.show("level");

	// The server takes the plainest food that is enough for ten levels; the player may think better of it.
	client.tap("一键升级");
	client.waitForText("x30");
	client.show("chosen food");
	client.tap("food1");
	client.waitForText("你已经一键选择了食物");
	client.tap("清 空");
	client.waitForText("一键升级");
	client.pass(0.5);
	client.tap("一键升级");
	client.waitForText("x30");
	client.pass(0.5);
	client.tap("升 级");
	client.waitFor([&] { return guardian.level == 11; }, "ten levels more");
	client.pass(0.3);
	client.savePicture("fed");
	client.waitForText("Lv.11");
	EXPECT_TRUE(!has(player, 930'001) && has(player, 930'002, 11));

	// Another food in the same place takes the place of the first, which stays in the bag, and so does what is taken
	// out.
	client.pass(2);
	for (auto [place, food] : {std::pair("food1", "海盐烤薯"), {"food1", "星潮席"}, {"food2", "海盐烤薯"}}) {
		client.tap(place);
		client.waitForText("选择食物");
		client.show("food");
		client.tap(*client.find(food)->parent()->find("cell"));
		client.pass(0.6);
	}
	client.tap("food2");
	client.waitForText("取 出");
	client.show("change");
	client.tap("取 出");
	client.pass(0.6);
	client.tap("升 级");
	client.waitFor([&] { return guardian.level > 100; }, "many levels more");
	EXPECT_TRUE(has(player, 930'002, 11));
	EXPECT_FALSE(has(player, 930'005));
	client.pass(2);

	guardian.star = 6;
	player.coins = 100'000'000;
	for (int goods : {920'001, 930'005}) put(player, goods, 500);
	client.tap("btn_2");
	client.waitForText("升星后");
	client.show("star");
	client.tap("升 星");
	client.waitFor([&] { return guardian.star == 7; }, "the last star");
	for (int i = 0; i < 10; ++i, client.pass(0.2))
		EXPECT_FALSE(client.shows("神兽星级已达上限")) << "nobody has asked for another one";

	client.tap("btn_3");
	client.waitForText("一键神炼");
	client.show("refinement");
	client.tap("一键神炼");
	client.waitFor([&] { return guardian.stage == 1; }, "a stage");
	EXPECT_TRUE(has(player, 940'001, 3) && !has(player, 940'001, 4));
	client.waitForText("神炼2阶");
	client.show("refined");
}

TEST(Guardians, QuickPressesRefineWithWhatIsLeft) {
	GuardianClient client;
	auto& player = client.enter([](localserver::Player& role) {
		addGuardian(role, 910'001).fights = true;
		for (auto [type, num] : {std::pair(940'002, 7), {940'003, 300}}) put(role, type, num);
	});
	client.waitFor([] { return fighting(); }, "the guardian");
	the<Features>().open("guardian");
	client.waitForText("培 养");
	client.tap("培 养");
	client.pass(1);
	client.tap("btn_3");
	client.pass(2);
	client.server().faults().onAnswer = [](int id, std::string_view answer) {
		if (id == 58031) EXPECT_EQ(answer.front(), 1) << "stones that are gone";
	};
	for (int i = 0; i < 12; ++i) {
		client.tap("一键神炼");
		client.pass(0.4);
	}
	EXPECT_GT(player.state<localserver::GuardianState>().guardians.front().stage, 3);
}

TEST(Guardians, TheyGrowOnWhenTheirTrainerDoes) {
	GameClient client;
	auto& player = client.enterReady([](localserver::Player& role) {
		role.level = 165;
		addGuardian(role, 910'001) = {.key = {1, 1, 1}, .type = 910'001, .level = 164, .fights = true};
		put(role, 930'004, 2);
	});
	const auto& guardian = player.state<localserver::GuardianState>().guardians.front();
	client.waitFor([] { return fighting(); }, "the guardian");
	the<Features>().open("guardian");
	client.waitForText("培 养");
	client.tap("培 养");
	// The food is worth more than the one level that is allowed now.
	for (int level : {165, 166}) {
		player.level = level;
		client.waitForText("一键升级");
		client.pass(0.5);
		client.tap("一键升级");
		client.waitForText("x1");
		client.pass(0.5);
		client.tap("升 级");
		client.waitFor([&] { return guardian.level == level; }, "a level more");
	}
}

TEST(Guardians, TheWaysLeadBackToWhoOpenedThem) {
	GuardianClient client;
	client.enter([](localserver::Player& role) {
		addGuardian(role, 910'001).fights = true;
		addGuardian(role, 910'005);
		addGuardian(role, 910'009).protects = 1;
	});
	client.waitFor([] { return fighting(); }, "the guardians");
	auto goBack = [&](std::string_view place) {
		client.pass(0.3);
		client.tap("backBtn");
		client.waitForText(place);
	};
	the<Features>().open("pet", 1);
	client.pass(0.5);
	client.tap("guardian");
	client.waitForText("炭蹄");
	client.tap("更 换");
	client.waitForText("请选择神兽");
	goBack("总战力");

	the<Features>().open("guardian");
	client.waitForText("培 养");
	client.tap("更 换");
	client.waitForText("请选择神兽");
	goBack("培 养");
	client.tap("培 养");
	client.waitForText("一键升级");
	client.tap("更 换");
	client.waitForText("请选择神兽");
	goBack("培 养");

	// A refused choice stays open; a successful one that began at the guardian itself ends with the pets.
	client.tap("培 养");
	client.waitForText("一键升级");
	client.tap("更 换");
	client.waitForText("上 阵");
	client.server().faults().refuse(58003, 3, 1);
	client.pass(0.5);
	client.tap("上 阵");
	client.waitForText("该神兽已出战");
	client.pass(0.5);
	client.tap("上 阵");
	client.waitForText("总战力");
	client.waitFor([] { return fighting()->type_id == 910'005; }, "another guardian");
}

TEST(Guardians, ALostAnswerLeavesNothingLocked) {
	GuardianClient client;
	auto& player = client.enter([](localserver::Player& role) { addGuardian(role, 910'001).fights = true; });
	const auto& guardian = player.state<localserver::GuardianState>().guardians.front();
	client.waitFor([] { return fighting(); }, "the guardian");
	the<Features>().open("guardian");
	client.waitForText("培 养");
	// What a level would bring, the choice of the food, then the meal itself.
	client.server().faults().silence(58011, 2);
	client.tap("培 养");
	client.waitForText("一键升级");
	client.pass(5);
	client.tap("一键升级");
	client.waitForText("x30");
	client.pass(0.5);
	client.server().faults().silence(58010, 1);
	client.tap("升 级");
	client.waitFor([&] { return guardian.level == 11; }, "the meal");
	client.server().faults().closeLinks();
	client.answer("是否重连");
	client.waitForText("Lv.12", 20);
	client.tap("btn_2");
	client.waitForText("升星后");
}

TEST(Guardians, AMealIsTakenBackWhenItWasEatenAndStaysWhenItWasRefused) {
	GuardianClient client;
	client.enter([](localserver::Player& role) { addGuardian(role, 910'001).fights = true; });
	client.waitFor([] { return fighting(); }, "the guardian");
	the<Features>().open("guardian");
	client.waitForText("培 养");
	client.tap("培 养");
	client.waitForText("一键升级");
	client.pass(0.5);
	client.tap("一键升级");
	client.waitForText("x30");
	client.pass(0.5);
	constexpr int noCoins = 13;
	client.server().faults().refuse(58010, noCoins, 1);
	client.tap("升 级");
	client.waitForText("金币不足");
	EXPECT_TRUE(client.shows("x30"));
	// What the meal has brought is seen though nobody tells that it was eaten.
	client.server().faults().silence(58010, 1);
	client.pass(0.5);
	client.tap("升 级");
	client.waitForText("Lv.11", 20);
	EXPECT_TRUE(client.waitForText("Lv.12")) << "the next level";
	EXPECT_FALSE(client.shows("x30"));
}

TEST(Guardians, OneThatProtectsMakesItsPetStronger) {
	GuardianClient client;
	auto& player = client.enter([](localserver::Player& role) {
		addGuardian(role, 910'001).fights = true;
		addGuardian(role, 910'006).level = 100;
	});
	auto& protector = player.state<localserver::GuardianState>().guardians[1];
	auto& pet = *player.state<localserver::PetState>().at(2);
	int alone = powerOf(player, pet);
	the<Features>().open("pet", 2);
	client.pass(0.5);
	client.tap("guardian");
	client.waitForText("请选择神兽");
	client.show("choice");
	client.tap("上 阵");
	client.waitForText("神兽已更换");
	EXPECT_EQ(protector.protects, 2);
	EXPECT_GT(powerOf(player, pet), alone);
	client.waitForText("总战力");
	client.show("protected");

	// From its own screen it is taken down again.
	client.tap("guardian");
	client.waitForText("卸 下");
	client.show("protector");
	client.tap("卸 下");
	client.waitForText("总战力");
	EXPECT_EQ(protector.protects, 0);
	EXPECT_EQ(powerOf(player, pet), alone);
}

TEST(Guardians, BattlesBringAllThatTheyGrowWith) {
	GameClient client;
	auto& player = client.enterReady([](localserver::Player& role) { role.level = 160; });
	// The largest stone is found once in some thousand battles.
	client.server().game().chance.seed(1);
	rewardFor(client.server().game(), player, 133, 2e6);
	// The higher stars take feasts; chips are those of the map's kind.
	for (int type : {930'005, 940'001, 940'002, 940'003, 920'005, 920'006, 920'007, 920'008})
		EXPECT_TRUE(has(player, type)) << type;
}

TEST(Guardians, OneIsTakenApartInTheFurnace) {
	GuardianClient client;
	auto& player = client.enter([](localserver::Player& role) {
		addGuardian(role, 910'001).fights = true;
		addGuardian(role, 910'007).level = 30;
	});
	the<Features>().open("furnace");
	client.pass(0.5);
	client.tap("神兽分解");
	client.tap("分 解");
	client.waitForText("请选择需要分解的神兽");
	client.show("empty");
	client.tap("addBtn");
	client.waitForText("请选择神兽");
	client.show("choice");
	client.tap("选 择");
	client.waitForText("Lv.30 沧吟");
	client.waitForText("500");
	client.show("chosen");
	client.tap("分 解");
	client.waitForText("分解可得");
	client.show("preview");
	client.tap("取 消");
	client.pass(0.5);
	client.tap("分 解");
	client.waitForText("分解可得");
	client.pass(0.5);
	client.tap(*client.find("confirmBtn"));
	client.waitForText("放入一只");
	client.savePicture("done");
	EXPECT_EQ(player.state<localserver::GuardianState>().guardians.size(), 1u);
	EXPECT_TRUE(has(player, 920'007, 35) && has(player, 1018, 80));
}

TEST(Guardians, RefiningUsesTheSmallestStonesFirst) {
	struct {
		int64_t need;
		Stones owned, used;
	} cases[] = {{300, {5, 0, 0}, {3, 0, 0}},  {500, {5, 9, 9}, {5, 0, 0}},    {2500, {0, 5, 2}, {0, 3, 0}},
	             {1500, {3, 5, 0}, {3, 2, 0}}, {99'000, {1, 2, 3}, {1, 2, 3}}, {0, {5, 5, 5}, {0, 0, 0}}};
	for (const auto& [need, owned, used] : cases) EXPECT_EQ(stonesFor(need, owned), used) << need;
}
