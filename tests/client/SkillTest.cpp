#include "config/Skill.h"
#include "localserver/Game.h"
#include "localserver/items/bag/Bag.h"
#include "localserver/pets/pet/Pets.h"
#include "localserver/trainer/skill/Skills.h"
#include "modules/trainer/skill/SkillController.h"
#include "modules/trainer/skill/SkillUtils.h"
#include "player/BagUtils.h"
#include "tests/support/GameClient.h"
#include "ui/Features.h"
#include "ui/UITools.h"

#include <gtest/gtest.h>

#include <ranges>

using namespace mirevale;
using localserver::countOf;
using localserver::Player;
using localserver::put;
using localserver::SkillState;

namespace {

skill::SkillController& skills() { return the<skill::SkillController>(); }

/// Opens a feature, and waits until what it asks for has come and its guide has nothing to say.
void openFeature(GameClient& client, const char* name, int place = 0) {
	client.pass(1);
	the<Features>().open(name, place);
	client.pass(1);
}

int inscriptions(const Player& player) {
	int count = 0;
	for (const auto& item : player.state<localserver::BagState>().items)
		if (Config::Skill.find(skill::skillOf(item.type))) count += item.num;
	return count;
}

/// The skill of the inscription that the player got last.
int wonSkill(const Player& player) {
	for (const auto& item : player.state<localserver::BagState>().items | std::views::reverse)
		if (Config::Skill.find(skill::skillOf(item.type))) return skill::skillOf(item.type);
	return 0;
}

/// Whether the reel behind a window has stopped at the skill of this name, which stands below its picture.
bool stopsAt(const GameClient& client, std::string_view window, std::string_view name) {
	auto reel = client.find(window);
	Vec2 middle = reel->toScreen({reel->size().width / 2, reel->size().height / 2});
	return std::ranges::any_of(client.texts(), [&](const auto& text) {
		float x = text.place.x + text.place.width / 2 - middle.x, y = text.place.y + text.place.height / 2 - middle.y;
		return text.text == name && std::abs(x) < 50 && y < 0 && y > -90;
	});
}

} // namespace

TEST(Skills, ARaiseTakesItsInscriptionAndIsFeltInBattle) {
	GameClient client;
	auto& player = client.enterReady([](Player& role) {
		role.level = 95;
		put(role, 512104);
		put(role, 513104, 3);
		put(role, 511102);
		role.state<SkillState>().grades = {{12, 3}, {13, 5}};
	});
	openFeature(client, "skill");
	client.savePicture("library");
	client.tap("升 级");
	client.pass(0.5);
	client.savePicture("raise");
	client.tap("升 级");
	client.pass(0.5);
	client.savePicture("raised");
	EXPECT_EQ(player.state<SkillState>().grades[14], 2);
	EXPECT_EQ(countOf(player, 512104), 0);
	auto& pet = player.state<localserver::PetState>().pets.front();
	pet.skills = {14};
	EXPECT_EQ(localserver::fighterOf(player, pet).skills.back(), 12104);
	client.pass(3);

	// The bag knows what is of use, and an inscription of any level leads to the next raise.
	EXPECT_TRUE(skills().skills().isCanLearn(513104));
	EXPECT_TRUE(skills().skills().isLearned(511102));
	the<Features>().open("bag", 3);
	client.pass(0.5);
	client.savePicture("inscriptions in the bag");
	skills().openLearnView(511103);
	client.waitForText("铭文对应的技能已升为最高级");
	skills().openLearnView(511102);
	client.pass(0.5);
	EXPECT_TRUE(client.shows("1/0"));
	client.tap("升 级");
	client.answer("是否前去抽取", "走起");
	client.waitForText("普通抽取");
	EXPECT_EQ(player.state<SkillState>().grades[12], 3);
}

TEST(Skills, ADrawCostsWhatItsButtonSaysAndTheReelsStopAtWhatWasWon) {
	GameClient client;
	auto& player = client.enterReady([](Player& role) {
		role.level = 60;
		role.golds = 200;
	});
	openFeature(client, "skill", UITools::skillStudy);
	client.savePicture("machine");
	client.tap("免费");
	client.pass(0.7);
	client.savePicture("reels");
	client.tap("高级抽取");
	client.waitForText("冷却中");
	EXPECT_EQ(player.golds, 200);
	client.waitForText("获得：");
	EXPECT_EQ(inscriptions(player), 1);
	EXPECT_TRUE(stopsAt(client, "window1", Config::Skill[wonSkill(player)].name));
	client.pass(2);

	// A tap lets the reels stop at once; a better inscription comes out of them.
	client.tap("高级抽取");
	client.pass(0.3);
	EXPECT_EQ(player.golds, 112);
	client.tap("machine");
	client.pass(0.2);
	client.savePicture("prize");
	EXPECT_TRUE(client.shows("恭喜你获得"));
	EXPECT_EQ(inscriptions(player), 2);
	client.pass(2);

	// When the answer is lost, the next price is asked for before anything else is drawn.
	client.server().faults().silence(14003, 1);
	client.tap("免费");
	client.pass(0.1);
	client.server().faults().closeLinks();
	client.answer("是否重连");
	client.pass(3);
	EXPECT_EQ(inscriptions(player), 3);
	EXPECT_TRUE(client.shows("今日还可免费1次"));

	client.tap("高级抽取");
	client.pass(0.1);
	client.waitForText("获得：");
	client.pass(2);
	client.tap("高级抽取");
	client.waitForText("钻石不足");
	EXPECT_EQ(player.golds, 24);
	EXPECT_EQ(inscriptions(player), 4);
}

TEST(Skills, LostAnswersHoldUpNothingLater) {
	GameClient client;
	auto& player = client.enterReady([](Player& role) {
		role.level = 60;
		role.golds = 200;
		put(role, 512103);
		put(role, 513103);
		put(role, 511101, 5);
		put(role, 521101, 5);
	});
	openFeature(client, "skill");
	auto raise = [&] {
		client.tap("升 级");
		client.pass(1);
		client.tap("升 级");
		client.pass(1);
	};
	client.server().faults().silence(14001, 1);
	raise();
	client.pass(8);
	EXPECT_TRUE(client.shows("2级"));
	raise();
	EXPECT_TRUE(client.shows("翻墙雷 · 3级"));
	client.pass(3);

	client.tap("技能专精");
	client.pass(0.5);
	client.server().faults().silence(14002, 1);
	client.tap("高级抽取");
	client.pass(6);
	// The next press asks for the price before it draws.
	client.tap("高级抽取");
	client.pass(0.5);
	EXPECT_EQ(player.golds, 24);

	// The draws may have brought some of them already.
	auto merged = [&] { return countOf(player, 512101) + countOf(player, 522101); };
	const int drawn = merged();
	client.tap("铭文合成");
	client.pass(0.5);
	client.server().faults().silence(14004, 1);
	client.tap("合 成");
	client.pass(9);
	// The ring has other ones by now.
	client.tap("合 成");
	client.pass(0.5);
	EXPECT_EQ(merged(), drawn + 2);
}

TEST(Skills, QuickPressesMergeOnlyInscriptionsThatAreLeft) {
	GameClient client;
	client.enterReady([](Player& role) {
		role.level = 100;
		role.coins = 1'000'000;
		for (int kind = 511101; kind <= 511106; ++kind) put(role, kind, 7);
	});
	openFeature(client, "skill", UITools::skillStudy);
	client.tap("铭文合成");
	client.pass(2);
	client.server().faults().onAnswer = [](int id, std::string_view answer) {
		if (id == 14004) EXPECT_EQ(answer.front(), 1) << "they are gone";
	};
	for (int i = 0; i < 12; ++i) {
		client.tap("合 成");
		client.pass(0.3);
	}
}

TEST(Skills, InscriptionsAreMergedDisposedOfAndExchanged) {
	GameClient client;
	auto& player = client.enterReady([](Player& role) {
		role.level = 60;
		role.coins = 2'500;
		put(role, 511101, 4);
		put(role, 521102, 10);
		put(role, 553103, 2);
	});
	openFeature(client, "skill", UITools::skillStudy);
	client.tap("铭文合成");
	client.pass(0.5);
	client.savePicture("merge");

	// Five of a kind in place of what was put in by itself.
	client.tap("place5");
	client.pass(0.5);
	client.savePicture("choice");
	EXPECT_TRUE(client.shows("已选 5/5"));
	client.tap("box");
	client.waitForText("已选 4/5");
	client.tap("确 定");
	client.pass(0.5);
	client.savePicture("one chosen");
	client.tap("合 成");
	client.waitForText("物品数量不足");
	EXPECT_EQ(player.coins, 2'500u);

	client.pass(2);
	client.tap("铭文购买");
	client.tap("铭文合成");
	client.pass(0.5);
	client.tap("合 成");
	client.pass(0.6);
	client.savePicture("merged");
	// A second tap ends the moment, and takes nothing that the player hasn't seen in the ring.
	client.tap("合 成");
	client.pass(0.5);
	EXPECT_EQ(player.coins, 1'500u);
	EXPECT_EQ(countOf(player, 512101) + countOf(player, 522102), 1);
	EXPECT_EQ(countOf(player, 511101), 0);
	EXPECT_EQ(countOf(player, 521102), 9);
	client.pass(2);

	client.tap("铭文分解");
	client.pass(0.5);
	client.tap("3级");
	client.pass(0.5);
	client.savePicture("disposal");
	EXPECT_TRUE(client.shows("+100"));
	client.tap("分 解");
	client.answer("是否分解", "取 消");
	EXPECT_EQ(countOf(player, 553103), 2);
	client.tap("分 解");
	client.answer("是否分解");
	client.waitForText("获得：100");
	client.waitForText("当前碎片数：100");
	EXPECT_EQ(countOf(player, 553103), 0);
	client.pass(2);

	client.tap("铭文兑换");
	client.pass(0.5);
	int owned = inscriptions(player);
	client.tap("兑 换");
	client.pass(0.2);
	client.savePicture("exchange");
	client.waitForText("当前碎片数：80", 1);
	EXPECT_EQ(inscriptions(player), owned + 1);
	client.tap("5级");
	client.pass(0.5);
	client.tap("兑 换");
	client.waitForText("碎片数不足");
}
