#include "config/Scene.h"
#include "core/GameNet.h"
#include "engine/base/Clock.h"
#include "engine/files/Files.h"
#include "engine/scene/Stage.h"
#include "launch/GameContrl.h"
#include "localserver/battle/campaign/Campaign.h"
#include "localserver/battle/fight/Battle.h"
#include "localserver/battle/fight/enemies.h"
#include "localserver/items/bag/Bag.h"
#include "localserver/pets/pet/Pets.h"
#include "localserver/trainer/role/Settings.h"
#include "modules/battle/campaign/CopyController.h"
#include "modules/battle/fight/FightController.h"
#include "modules/battle/fight/FightResult.h"
#include "modules/battle/fight/LogPanel.h"
#include "modules/battle/fight/SumPanel.h"
#include "modules/battle/plunder/PlunderController.h"
#include "modules/daily/dailyTasks/ActivenessAwardController.h"
#include "playback/FightLog.h"
#include "player/BagUtils.h"
#include "player/RoleController.h"
#include "tests/support/GameClient.h"
#include "ui/ColorUtils.h"
#include "ui/Features.h"
#include "ui/ModulesManager.h"
#include "ui/RichLabel.h"

#include <gtest/gtest.h>

using namespace mirevale;
using namespace mirevale::fight;

namespace {

std::string plain(std::string_view markup) {
	std::string text;
	for (const auto& run : RichLabel::readMarkup(markup)) text += run.text;
	return text;
}
std::vector<std::string> plain(const std::vector<std::string>& lines) {
	std::vector<std::string> texts;
	for (const auto& line : lines) texts.push_back(plain(line));
	return texts;
}

/// A role whose battle has just begun.
class IdleBattle : public testing::Test {
protected:
	explicit IdleBattle(const std::function<void(localserver::Player&)>& prepare = nullptr)
	    : player(client.enterReady(prepare)) {}

	/// Lets some battles end and checks that they come one after another, as quickly as they should.
	void expectGoesOn() {
		size_t before = ended.size();
		client.pass(120);
		EXPECT_GE(ended.size() - before, 5u);
		EXPECT_LE(ended.size() - before, 11u);
	}

	GameClient client{{}, {}};
	localserver::Player& player;
	/// The battles that have been played.
	std::vector<FightKind> ended;
	Binding binding = the<GlobalEventSystem>().Bind(GlobalEventType::FIGHT_ENDED,
	                                                [this](FightKind kind, bool) { ended.push_back(kind); });
};

} // namespace

TEST_F(IdleBattle, GoesOnWhateverHappens) {
	auto& faults = client.server().faults();
	auto reconnect = [&] { client.answer("您已经断开连接"); };
	auto during = [&](int phase) {
		// The battle plays, its result is shown, the next one is awaited.
		size_t before = ended.size();
		if (phase > 0) client.waitFor([&] { return ended.size() > before; }, "the end of a battle", 60);
		client.pass(phase == 0 ? 0 : phase == 1 ? 0.5 : 5);
	};
	struct {
		const char* name;
		std::function<void()> disturb;
	} const cases[] = {
	    {"nothing", [] {}},
	    {"an answer is lost", [&] { faults.silence(20001, 1); }},
	    {"a battle comes twice", [&] { faults.delay(20001, 9, 1); }},
	    {"half a battle", [&] { faults.cutShort(20001, 50, 1); }},
	    {"nobody answers",
	     [&] {
		     faults.silence(20001, 2);
		     client.waitForText("您已经断开连接", 60);
		     reconnect();
	     }},
	    {"no battle now", [&] { the<FightController>().askForBattle(); }},
	    {"somebody else begins it anew", [&] { the<FightController>().readyToFight(); }},
	    {"the link breaks",
	     [&] {
		     faults.closeLinks();
		     reconnect();
	     }},
	    {"the link breaks for long",
	     [&] {
		     faults.closeLinks();
		     client.pass(100);
		     reconnect();
	     }},
	};
	for (const auto& test : cases)
		for (int phase : {0, 1, 2}) {
			SCOPED_TRACE(fmt::format("{} in phase {}", test.name, phase));
			during(phase);
			test.disturb();
			client.pass(40);
			expectGoesOn();
			faults.clear();
		}

	the<GameContrl>().logout();
	client.pass(1);
	size_t before = ended.size();
	client.pass(60);
	EXPECT_EQ(ended.size(), before);
	client.logIn();
	client.waitForGame();
	expectGoesOn();
}

TEST_F(IdleBattle, AnAnnouncedBattleIsTheOneThatCounts) {
	auto map = static_cast<int>(player.scene);
	client.tap("Button_2");
	client.waitFor([&] { return the<FightController>().rate && !client.find("waiting"); }, "a battle");
	// Challenges are accepted while a battle plays; the latest one counts.
	the<FightController>().onEnter("掠夺", FightKind::Plunder);
	EXPECT_TRUE(plunder::PlunderController::isFighting());
	announceBattle(player, [&] {
		auto& chance = client.server().game().chance;
		return localserver::fight(localserver::teamOf(player), localserver::mapBoss(map), chance);
	});
	the<FightController>().onEnter(map, FightKind::MapBoss);
	EXPECT_FALSE(the<FightController>().challenge(FightKind::Arena, 21002)) << "the boss would be lost to it";
	EXPECT_FALSE(plunder::PlunderController::isFighting());
	EXPECT_TRUE(client.waitForText("接下来将挑战 芽溪 守关BOSS..."));
	client.waitFor(
	    [&] {
		    auto count = client.find("count");
		    return count && static_cast<const Label&>(*count).text() == "2";
	    },
	    "the boss", 60);
	client.savePicture("towards the boss");
	client.waitForText("挡田埂的泥憨", 60);
	client.pass(1);
	client.savePicture("the boss");
	client.waitFor([&] { return ended.size() == 2; }, "the boss's end", 100);
	EXPECT_EQ(ended, (std::vector{FightKind::Idle, FightKind::MapBoss}));
	client.waitFor([&] { return ended.size() == 3; }, "the next one", 100);
	EXPECT_EQ(ended.back(), FightKind::Idle);
}

TEST_F(IdleBattle, AChallengeIsFoughtAsOneWhateverBecomesOfItsAnswer) {
	auto& faults = client.server().faults();
	const std::function<void()> disturbances[] = {[&] { faults.silence(12002, 1); }, [&] { faults.hangUp(12002, 1); },
	                                              // It is asked for twice, and the second answer brings the boss.
	                                              [&] {
		                                              faults.delay(20001, 8, 1);
		                                              the<FightController>().askForBattle();
		                                              client.pass(3);
	                                              }};
	const int bosses[] = {1, 0, 1};
	client.pass(2);
	for (size_t i = 0; i < std::size(bosses); ++i) {
		SCOPED_TRACE(i);
		ended.clear();
		disturbances[i]();
		the<campaign::CopyController>().challenge(static_cast<int>(player.scene));
		client.pass(1);
		if (client.shows("您已经断开连接")) client.answer("您已经断开连接");
		client.pass(60);
		EXPECT_EQ(std::ranges::count(ended, FightKind::MapBoss), bosses[i]);
		EXPECT_GT(std::ranges::count(ended, FightKind::Idle), 0);
	}
}

TEST_F(IdleBattle, NeitherAWaitNorAnotherMapCallsAChallengeOff) {
	client.pass(2);
	auto& campaign = the<campaign::CopyController>();
	campaign.challenge(player.scene);
	client.pass(1);
	campaign.choose(player.scene + 1);
	announceBattle(player, [&, boss = player.state<localserver::CampaignState>().announced] {
		announceBattle(player, boss);
		return localserver::BattleReport{.interval = 2};
	});
	client.pass(60);
	EXPECT_EQ(std::ranges::count(ended, FightKind::MapBoss), 1);
}

TEST_F(IdleBattle, WhoReadsTheLogIsntLedAway) {
	client.tap("Button_2");
	client.pass(0.5);
	for (bool reads : {false, true}) {
		if (reads) client.tap("edge");
		bool isLed = false;
		the<FightController>().leadOn(FightKind::Arena, [&] { isLed = true; });
		client.pass(3);
		EXPECT_NE(isLed, reads);
	}
}

TEST_F(IdleBattle, QuickBattlesCostDiamondsUntilTheyAreUsed) {
	player.golds = 45;
	client.tap("Button_2");
	auto buy = [&] {
		client.tap("quickBtn");
		client.answer("快速战斗2小时吗");
		client.pass(1);
	};
	for (int golds : {25, 25}) {
		const auto coins = mainRole()->coins;
		buy();
		if (golds != player.golds || client.shows("钻石不足")) break;
		EXPECT_TRUE(client.shows("快速战斗报告"));
		EXPECT_GT(mainRole()->coins, coins) << "the client knows at once";
		client.savePicture("quick report");
		client.tap("closeBtn");
		client.pass(1);
	}
	EXPECT_TRUE(client.shows("钻石不足"));
	player.golds = 1000;
	buy();
	client.tap("closeBtn");
	client.pass(1);
	buy();
	EXPECT_TRUE(client.shows("快速战斗次数不足"));
	client.savePicture("used up");
	EXPECT_EQ(player.golds, 970);
	client.tap("充值");
	expectGoesOn();
}

TEST_F(IdleBattle, QuickBattlesAreOfferedOnlyWhereTheyWereAskedFor) {
	client.tap("Button_2");
	client.server().faults().delay(12103, 1, 1);
	client.tap("quickBtn");
	client.tap("Button_5");
	client.pass(2);
	EXPECT_FALSE(client.shows("快速战斗2小时吗"));
	client.tap("Button_2");
	client.tap("quickBtn");
	EXPECT_TRUE(client.waitForText("快速战斗2小时吗"));
}

TEST_F(IdleBattle, SettingsAreSavedOnlyWhenTheyAreKnown) {
	auto& flags = player.state<localserver::SettingsState>().flags;
	client.tap("Button_2");
	auto save = [&](std::string_view row, const char* button) {
		client.tap("setting");
		client.pass(0.5);
		client.tap(row);
		client.tap(button);
		client.pass(0.5);
	};
	save("白色装备", "saveBtn");
	EXPECT_EQ(flags, "1,0,0,0,0,0");
	save("绿色装备", "cancelBtn");
	save("关闭聊天", "saveBtn");
	EXPECT_EQ(flags, "1,0,0,0,0,1");
	client.tap("setting");
	client.pass(0.5);
	client.savePicture("settings");
	client.tap("cancelBtn");
	client.pass(0.5);

	// They come long after the window was opened: until then nothing can be saved.
	the<RoleController>().fightFlags.forget();
	client.server().faults().delay(13010, 3);
	save("白色装备", "saveBtn");
	EXPECT_EQ(flags, "1,0,0,0,0,1");
	client.pass(5);
	client.tap("蓝色装备");
	client.tap("saveBtn");
	client.pass(0.5);
	EXPECT_EQ(flags, "1,0,1,0,0,1");
}

TEST(LostIdleBattles, AdviseOnlyWhoHasNothingElseToDo) {
	GameClient client{{}, {}};
	client.enterReady([](localserver::Player& role) { role.scene = 110; });
	the<Features>().open("shop");
	for (int second = 0; second < 90; ++second) {
		client.pass(1);
		EXPECT_FALSE(client.shows("通过以下方式可以提升战斗力"));
	}
	the<Features>().open("town");
	const char* advice = "通过以下方式可以提升战斗力";
	client.waitForText(advice, 90);
	the<ModulesManager>().closePopup();
	client.pass(1);
	for (int second = 0; second < 120; ++second) {
		client.pass(1);
		ASSERT_FALSE(client.shows(advice)) << "again after " << second << " seconds";
	}
}

TEST(IdleBattles, CountForTheDaysTasksWhileTheseAreLookedAt) {
	GameClient client{{}, {}};
	client.enterReady();
	the<Features>().open("dailyTasks");
	client.pass(1);
	auto done = [] {
		constexpr int idleBattles = 3;
		const auto& today = the<dailyTasks::ActivenessAwardController>().today;
		return std::ranges::find(today->task_list, idleBattles, &dailyTasks::TaskVo::id)->completedCount;
	};
	const int before = done();
	client.waitFor([&] { return done() > before; }, "another battle", 60);
}

TEST(IdleBattleReports, TellWhatHappenedWhileThePlayerWasAway) {
	GameClient client{{}, {}};
	auto& player = client.enterReady([&](localserver::Player& role) {
		role.level = 10;
		role.state<localserver::SettingsState>().flags = "1,1,1,0,0,0";
		role.state<localserver::CampaignState>().fought = client.server().game().now() - 30 * 3600;
	});
	client.waitForText("离线战斗报告");
	client.pass(0.5);
	EXPECT_TRUE(client.shows("在 24小时 内") && client.shows("出售："));
	client.savePicture("away");
	EXPECT_GT(player.level, 10);
	EXPECT_EQ(mainRole()->level, player.level);
	client.tap("closeBtn");
	client.pass(300);
	EXPECT_FALSE(client.shows("离线战斗报告"));
}

/// Whether one watches or not, and also when a boss is called before anything else.
TEST(IdleBattles, PayForTheWholeTime) {
	double away = 0;
	GameClient client{{}, {.calendar = false, .clock = [&] { return the<Clock>().now() + away; }}};
	auto& player = client.enterReady([](localserver::Player& role) {
		role.level = 80;
		role.scene = 110;
		for (int place = 2; place <= 6; ++place) localserver::addPet(role, 600'001 + 3 * place, place);
		for (auto& pet : role.state<localserver::PetState>().pets) pet.level = 80, pet.star = 4;
	});
	const double level = (Config::Scene[110].lv_down + Config::Scene[110].lv_up) / 2.0;
	const double inAnHour = 2 * level * level + 10'000;
	int64_t before = player.coins;
	client.pass(900);
	EXPECT_GT(static_cast<double>(player.coins - before), 0.8 * inAnHour / 4);

	away = 10 * 3600;
	before = player.coins;
	the<GameNet>().order(MessageWriter(12002).write<"hc">(player.scene, 1), [](MessageReader*) {});
	client.waitForText("离线战斗报告", 120);
	EXPECT_GT(static_cast<double>(player.coins - before), 8 * inAnHour);
}

TEST(IdleBattleReports, TellEverythingLineByLine) {
	Singletons program;
	the<Files>().setSearchPaths({"src"});
	FightSummary summary{.type = 1,
	                     .second = 3661,
	                     .scene_id = 100,
	                     .fight_num = 9,
	                     .win_num = 7,
	                     .lose_num = 2,
	                     .reward_exp = 50,
	                     .reward_coin = 60,
	                     .last_level = 3,
	                     .curr_level = 3};
	const std::vector<std::string> plainReport{
	    "正在计算战斗结果...", "在 1小时1分钟1秒 内", "您在地图 芽溪 战斗了 9 次", "战胜：7", "惜败：2",
	    "获得经验：50",        "获得金币：60"};
	EXPECT_EQ(plain(FightResult::lines(summary)), plainReport);
	summary.curr_level = 5;
	summary.dropped = {4, 0, 0, 0, 1};
	summary.sold = {3, 0, 0, 0, 0};
	summary.sell_coins = 99;
	summary.chest = {{1, 2, 0, 0, 0}, {2, 0, 0, 0, 0}, {3, 1, 1, 0, 200}};
	auto lines = plain(FightResult::lines(summary));
	EXPECT_EQ(lines[5], "获得经验：50 人物等级从 3 升级至 5");
	EXPECT_EQ(
	    std::vector(lines.begin() + 7, lines.end()),
	    (std::vector<std::string>{"掉落：白色装备*4", "掉落：橙色装备*1", " ", "出售：白色装备*3  ", "获得金币：99",
	                              " ", "发现铜宝箱x2", "发现金宝箱x1，消耗金钥匙x1，获得钻石x200  "}));

	FightRewards rewards{.result = 0, .round = 29};
	EXPECT_EQ(plain(FightLog::result(rewards)), std::vector<std::string>{"战斗失败"});
	rewards.round = 30;
	EXPECT_EQ(plain(FightLog::result(rewards)), std::vector<std::string>{"敌人已逃跑，战斗失败"});
	rewards = {.result = 1,
	           .exps = 4,
	           .coins = 5,
	           .goods = {{1005, 3, 0, 0}, {100101, 1, 0, 0}, {10201, 1, 0, 0}, {10201, 1, 1000, 20000}},
	           .sellgoods = {{100101, 2, 120}}};
	EXPECT_EQ(plain(FightLog::result(rewards)),
	          (std::vector<std::string>{"战斗胜利", "获得经验 4", "获得金钱 5", "获得微型能量水晶x3",
	                                    "获得Lv.5 旧芽溪短杖", "鸿运当头，发现铜宝箱", "鸿运当头，发现铜宝箱消耗铜钥匙",
	                                    "获得金币x20000", "卖出Lv.5 旧芽溪短杖x 2，获得120金币"}));
}

TEST(IdleBattleReports, ForetellAnHour) {
	struct {
		int level, rate, seconds;
		double map;
		int64_t need;
		FightSums sums;
	} const cases[] = {
	    {10, 100, 15, 3, 100, {240, 1045, 10018, 8, 344}},
	    {20, 50, 0, 25.5, 1000, {3600, 9440, 5650, 8, 381}},
	    {400, 0, 30, 4000, 5, {120, 0, 0, 10, {}}},
	    {400, 100, 30, 4000, 4'000'000'000, {120, 64'032'001'000, 32'010'000, 10, 224}},
	};
	for (const auto& test : cases) {
		auto sums = sumsOf(test.level, test.rate, test.seconds, test.map, test.need);
		EXPECT_EQ(std::tie(sums.fights, sums.exps, sums.coins, sums.drops, sums.seconds),
		          std::tie(test.sums.fights, test.sums.exps, test.sums.coins, test.sums.drops, test.sums.seconds))
		    << test.map;
	}
}

TEST(IdleBattleReports, TheLogFillsFromTheTopAndThenMovesUp) {
	Singletons program;
	the<Files>().setSearchPaths({"src", "res"});
	auto panel = make<Panel>(Size{500, 300});
	the<Stage>().root().add(panel);
	LogPanel log(panel);
	auto line = [](int number) { return ColorUtils::formatRichText(1, number); };
	auto lines = [&] {
		std::vector<std::pair<float, std::string>> places;
		for (const auto& label : panel->children())
			places.emplace_back(-label->position().y, std::static_pointer_cast<RichLabel>(label)->text());
		std::ranges::sort(places);
		return places;
	};
	log.setVisible(false);
	log.add(line(1));
	EXPECT_TRUE(panel->children().empty()) << "nobody looks";
	log.setVisible(true);
	log.add(line(2));
	log.setLast(line(3));
	ASSERT_EQ(lines().size(), 2u);
	EXPECT_EQ(lines()[0], std::pair(-300.f, std::string("1")));
	EXPECT_EQ(lines()[1].second, "3");
	for (int i = 4; i < 40; ++i) log.add(line(i));
	ASSERT_EQ(lines().size(), 18u);
	EXPECT_EQ(lines()[17].second, "39");
	EXPECT_GT(lines()[17].first, -40) << "at the bottom";
}

TEST(IdleBattleServer, MapsGetHarderAndPayMore) {
	Singletons program;
	the<Files>().setSearchPaths({"src"});
	localserver::Game game{{.seed = 1}};
	auto rate = [&](int level, int map) {
		localserver::Player player{.level = level, .scene = map, .starter = 600'001};
		for (auto& pet : player.state<localserver::PetState>().pets) pet.level = level;
		return localserver::winRate(player);
	};
	EXPECT_GE(rate(1, 100), 95) << "a newcomer wins";
	EXPECT_LT(rate(1, 103), 50);
	EXPECT_GT(rate(30, 103), 95) << "who grows wins more";
	localserver::Player even{.level = 3, .scene = 103, .starter = 600'001};
	even.state<localserver::PetState>().pets.front().level = 3;
	engine::Random chance(7);
	int won = 0;
	for (int i = 0; i < 500; ++i)
		won += localserver::fight(teamOf(even), localserver::wildOnes(103, chance), chance).won;
	EXPECT_NEAR(localserver::winRate(even), won / 5, 8) << "also where luck decides";
	localserver::Player player{.starter = 600'001};
	int before = 0;
	for (int map : {100, 110, 140, 181}) {
		const auto rewards = localserver::rewardFor(game, player, map, 3600);
		EXPECT_GT(rewards.exps, before);
		before = rewards.exps;
	}

	// Keys open no more chests than they can, and are spared for those in the bag.
	constexpr int key = 10102, chest = 10201;
	player = {.starter = 600'001};
	put(player, chest, 2);
	put(player, key, 3);
	int opened = 0, kept = 0;
	for (const auto& thing : localserver::rewardFor(game, player, 100, 24'000).goods)
		if (thing.type == chest) (thing.inside ? opened : kept) += thing.count;
	EXPECT_EQ(opened, 1);
	EXPECT_TRUE(kept > 0 && has(player, chest, 2 + kept) && has(player, key, 2));

	EXPECT_FALSE(localserver::moveTo(player, 101));
	localserver::bossBeaten(player, 101);
	EXPECT_FALSE(localserver::moveTo(player, 101));
	localserver::bossBeaten(player, 100);
	EXPECT_TRUE(localserver::moveTo(player, 101));
	EXPECT_FALSE(localserver::moveTo(player, 102) || localserver::moveTo(player, 99));
}

TEST(IdleBattleServer, AFullBagKeepsTheBestPieces) {
	Singletons program;
	the<Files>().setSearchPaths({"src"});
	localserver::Game game{{.seed = 1}};
	localserver::Player player{.level = 60, .starter = 600'001};
	int plain = 0;
	for (const auto& row : Config::Goods)
		if (!plain && row.type == 1 && !row.fashion && row.color == 0) plain = row.goods_type;
	while (usedPlaces(player) < player.state<localserver::BagState>().size) put(player, plain);
	auto colour = [](const auto& thing) { return Config::Goods[thing.type].color; };
	int bestSold = 0, plainestLeft = 4;
	const auto rewards = localserver::rewardFor(game, player, 130, 54'000);
	for (const auto& piece : rewards.sold) bestSold = std::max(bestSold, colour(piece));
	for (const auto& item : player.state<localserver::BagState>().items)
		if (Config::Goods[item.type].type == 1) plainestLeft = std::min(plainestLeft, colour(item));
	EXPECT_FALSE(rewards.sold.empty());
	EXPECT_LE(bestSold, plainestLeft);
}

/// A restless player: MIREVALE_HOURS=168 has it play for a week.
TEST_F(IdleBattle, NeverStopsWhateverThePlayerDoes) {
	const char* wish = std::getenv("MIREVALE_HOURS");
	const double hours = wish ? std::atof(wish) : 0.5;
	player.level = 130;
	player.vip = 3;
	player.scene = 110;
	player.state<localserver::CampaignState>().beaten = 120;
	for (int place = 2; place <= 6; ++place) localserver::addPet(player, 600'001 + 3 * place, place);
	for (auto& pet : player.state<localserver::PetState>().pets) pet.level = 110;

	Random chance(1);
	// Everything of the battle stands around its field, and what flies about is soon gone.
	auto countNodes = [](auto& self, const Node& node) -> size_t {
		size_t count = 1;
		for (const auto& child : node.children()) count += self(self, *child);
		return count;
	};
	auto battleNodes = [&] {
		auto field = the<Stage>().root().search([](const Node& node) { return node.name() == "field"; });
		return field ? countNodes(countNodes, *field) : 0;
	};
	auto map = [&] { return chance.between(localserver::firstMap, localserver::newestMap(player)); };
	const std::function<void()> whims[] = {
	    [&] {
		    the<Features>().open(std::array{"town", "fight", "pet", "campaign", "bag"}[chance.between(0, 4)]);
	    },
	    [&] { the<campaign::CopyController>().challenge(map()); },
	    [&] { the<campaign::CopyController>().choose(map()); },
	    [&] { the<campaign::CopyController>().sweep(map()); },
	    [&] { the<Features>().open("plunder"); },
	    [&] {
		    const auto& others = the<plunder::PlunderController>().area;
		    if (others && !others->roleList.empty())
			    the<plunder::PlunderController>().startPK(others->roleList.front().key);
	    },
	    [&] { the<FightController>().buyQuickFight(); },
	    [&] { the<FightController>().openSettings(); },
	    [&] { client.server().faults().closeLinks(); },
	    [&] { client.server().faults().silence(20001, chance.between(1, 2)); },
	    [&] {
		    if (chance.between(0, 9) > 0) return;
		    the<GameContrl>().logout();
		    client.pass(1);
		    client.logIn();
		    client.waitForGame();
	    },
	};
	size_t usual = 0, former = 0;
	double quiet = 0;
	for (double time = 0; time < hours * 3600 && !HasFailure();) {
		player.golds = 1000;
		const double pause = chance.between(1, 60);
		client.pass(pause);
		time += pause;
		quiet = std::exchange(former, ended.size()) == ended.size() ? quiet + pause : 0;
		EXPECT_LT(quiet, 300) << "the battle has stopped";
		// Whatever asks something gets an answer.
		for (auto button : {"确 认", "充值", "继续扫荡", "closeBtn", "cancelBtn"})
			if (auto widget = client.find(button)) {
				client.tap(widget->toScreen({widget->size().width / 2, widget->size().height / 2}));
				client.pass(0.5);
			}
		if (!client.shows("您已经断开连接")) chance.pick(whims)();
		if (time < 1200) usual = std::max(usual, battleNodes());
		EXPECT_LT(battleNodes(), 2 * usual) << "something stays behind";
	}
}
