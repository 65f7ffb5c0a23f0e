#include "core/GameNet.h"
#include "engine/base/Clock.h"
#include "localserver/guild/guild/Contest.h"
#include "localserver/guild/guild/Guilds.h"
#include "localserver/home/mail/Mail.h"
#include "localserver/pets/pet/Pets.h"
#include "localserver/trainer/title/Titles.h"
#include "modules/guild/guild/GuildController.h"
#include "modules/guild/guild/TournamentController.h"
#include "modules/guild/guildBox/BoxController.h"
#include "modules/guild/guildCave/CaveController.h"
#include "modules/trainer/rank/RankMoreView.h"
#include "playback/FightReport.h"
#include "player/RoleController.h"
#include "tests/support/GameClient.h"
#include "ui/Features.h"
#include "ui/Marks.h"

#include <gtest/gtest.h>

using namespace mirevale;
using localserver::GuildLife;

namespace {

/// A role that is old enough for everything in a guild.
class Guilds : public testing::Test {
protected:
	void open(const char* feature = "guild", int place = 0) {
		the<Features>().open(feature, place);
		client.pass(1);
	}
	/// Joins the strongest guild as a member.
	localserver::Guild& joinStrongest(localserver::GuildRank rank = localserver::GuildRank::Member) {
		// What the client asks for when it comes in is answered first.
		client.pass(0.5);
		auto& guild = *guildsByPower(client.server().game()).front();
		guild.members.push_back({.id = player.id, .rank = rank});
		controller().membership.ask();
		client.pass(0.5);
		return guild;
	}
	static guild::GuildController& controller() { return the<guild::GuildController>(); }

	/// Lets the server's clock jump.
	void later(double seconds) {
		ahead += seconds;
		client.pass(1.5);
	}

	double ahead = 0;
	GameClient client{{}, {.idleBattles = false, .clock = [this] { return the<Clock>().now() + ahead; }}};
	localserver::Player& player = client.enterReady([](auto& role) {
		role.level = 160;
		role.golds = 1000;
		role.coins = 1'000'000;
		role.vip = 3;
	});
};

} // namespace

TEST_F(Guilds, AreFoundedAndGrow) {
	open();
	client.waitForText("创建公会");
	client.savePicture("guilds to join");
	client.tap("createBtn");
	client.pass(0.5);
	client.fill("field", "早 茶");
	client.tap("okBtn");
	client.waitForText("输入的公会名不符合");
	client.fill("field", "早茶会");
	client.savePicture("founding");
	client.tap("okBtn");
	client.answer("创建公会？");
	client.waitForText("早茶会 成立了！");
	client.pass(1.2);
	client.savePicture("founded");
	client.tap("closeBtn");
	client.waitForText("Lv.1 早茶会");
	client.pass(0.5);
	EXPECT_TRUE(the<Marks>().lit("guild.boxes")) << "a free box waits for new members";
	open("guildTeamFight");
	EXPECT_EQ(the<guild::TournamentController>().state->mine_num, 0) << "this week's tournament began without it";
	client.savePicture("a tournament of others");
	back();
	client.pass(0.5);
	client.savePicture("a new guild");
	EXPECT_EQ(player.golds, 700);
	EXPECT_EQ(mainRole()->guild_name, "早茶会");
	open("rank", 0);
	mirevale::open<rank::RankMoreView>(rank::RANK_GUILD);
	client.waitForText("我的排名：16");
	client.pass(0.5);
	client.savePicture("all guilds");
	open();

	// The sign-in is there once a day.
	EXPECT_TRUE(the<Marks>().lit("guild.sign"));
	client.tap("signBtn");
	client.waitForText("获得金币x12000");
	client.pass(0.2);
	client.savePicture("signing in");
	const auto coins = player.coins;
	client.pass(6);
	client.tap("signBtn");
	client.waitForText("今天已经签到过了");
	EXPECT_EQ(player.coins, coins);

	client.tap("giveBtn");
	client.pass(1);
	client.savePicture("gifts");
	client.tap("捐 献");
	client.answer("进行捐献？");
	client.waitForText("公会个人贡献增加+");
	client.pass(1);
	EXPECT_EQ(guild::ownGuild()->guildOwnBuild, player.state<GuildLife>().build);
	EXPECT_GT(guild::ownGuild()->guildOwnBuild, 0);
	EXPECT_GT(guild::ownGuild()->guildMoney, 0);

	// One more gift is enough for the next level.
	guildOf(client.server().game(), player)->exp = 3900;
	client.tap("捐 献");
	client.answer("进行捐献？");
	client.waitForText("早茶会升到了2级！");
	client.pass(1);
	client.savePicture("a new level");
}

TEST_F(Guilds, TeachAndSell) {
	auto& guild = joinStrongest(localserver::GuildRank::Leader);
	player.state<GuildLife>().build = 1000;
	guild.money = 100'000;
	guild.level = 20;
	open("guild", 4);
	client.waitForText("当前贡献值");
	client.pass(1);
	client.savePicture("the shop");
	client.tap("buyBtn");
	client.waitForText("获得");
	client.pass(0.5);
	const int build = player.state<GuildLife>().build;
	EXPECT_LT(build, 1000);
	EXPECT_EQ(guild::ownGuild()->guildOwnBuild, build);
	client.tap("更换商品");
	client.answer("更换商品？");
	client.pass(1);
	EXPECT_TRUE(client.shows(std::to_string(build - 20)));
	// A refused question leaves all as it was.
	client.server().faults().refuse(18007, 0, 1);
	client.tap("更换商品");
	client.answer("更换商品？");
	client.pass(6);
	client.tap("更换商品");
	client.answer("更换商品？");
	client.pass(1);
	EXPECT_EQ(player.state<GuildLife>().build, build - 60);
	// Another leader was quicker: the next level costs more than what this one was asked about.
	client.tap("升级商店");
	client.waitForText("升级公会商店？");
	++guild.shop;
	controller().membership.ask();
	client.pass(1);
	const int money = guild.money;
	client.answer("升级公会商店？");
	client.pass(0.5);
	EXPECT_EQ(guild.money, money);
	client.answer("升级公会商店？");
	client.waitForText("公会商店升到了");

	open("guild", 3);
	client.waitForText("星芒之刃 (Lv.0)");
	client.savePicture("the college");
	client.tap("学 习");
	client.pass(0.5);
	client.savePicture("a skill");
	client.tap("学 习");
	client.waitForText("星芒之刃 (Lv.1)");
	EXPECT_EQ(player.state<GuildLife>().skills.size(), 1u);
	client.tap("升级学院");
	client.answer("升级技能学院？");
	client.waitForText("技能学院升到了");
}

TEST_F(Guilds, RaiseABeast) {
	joinStrongest();
	open();
	client.tap("beast");
	client.waitForText("可以祈佑了");
	client.savePicture("the beast");
	const auto coins = player.coins;
	client.tap("祈 佑");
	client.waitForText("祈佑冷却倒计时");
	EXPECT_FALSE(the<Marks>().lit("guild.beast"));
	EXPECT_GT(player.coins, coins);
	EXPECT_EQ(mainRole()->coins, player.coins);
	client.tap("召 唤");
	client.waitForText("召唤冷却倒计时");
	client.pass(1);
	client.savePicture("it came");
	// It helps its best friends by itself.
	client.tap("属性");
	client.waitForText("神兽属性");
	client.pass(0.5);
	client.savePicture("its help");
	client.tap("closeBtn");
	client.pass(0.5);
	client.tap("backBtn");
	client.pass(0.5);
	client.drag({320, 500}, {320, 180});
	client.pass(0.5);
	client.savePicture("it is there");
}

TEST_F(Guilds, AreLedByTheirLeaders) {
	using enum localserver::GuildRank;
	auto& guild = joinStrongest();
	const auto deputy = guild.members.at(1).id;
	open("guild", 5);
	client.waitForText("公会人数：");
	client.pass(1);
	client.savePicture("members");

	// Who may do what, and what becomes of who is sent away, raised or handed the lead. Nobody may send the leader
	// away.
	auto rankOf = [&](int id) { return guild.find(id) ? guild.find(id)->rank : localserver::GuildRank(0); };
	auto set = [](int id, int rank) {
		const Key key{id, localserver::serverId, localserver::platformId};
		the<GameNet>().SendToGame(rank == 0 ? MessageWriter(18015).write<"k">(key)
		                                    : MessageWriter(18017).write<"kc">(key, rank));
	};
	const int last = guild.members.at(guild.members.size() - 2).id, leader = guild.members.front().id;
	struct Case {
		localserver::GuildRank own;
		int who, rank;
		localserver::GuildRank after;
	};
	const Case cases[] = {{Member, last, 0, Member},   {Member, last, 2, Member},
	                      {Deputy, last, 2, Member},   {Deputy, leader, 0, Leader},
	                      {Deputy, deputy, 0, Deputy}, {Leader, last, 2, Deputy},
	                      {Leader, last, 3, Member},   {Deputy, last, 0, localserver::GuildRank(0)}};
	for (const auto& [own, who, rank, after] : cases) {
		SCOPED_TRACE(fmt::format("{} {} {}", int(own), who, rank));
		guild.find(player.id)->rank = own;
		set(who, rank);
		client.pass(0.4);
		EXPECT_EQ(rankOf(who), after);
	}

	guild.find(player.id)->rank = Leader;
	guild.members.front().rank = Deputy;
	controller().membership.ask();
	client.waitForText("恭喜您成为会长！");
	client.pass(1);
	client.savePicture("promoted");
	client.tap("closeBtn");
	client.pass(0.5);
	client.tap("公会管理");
	client.waitForText("入会条件：");
	client.pass(0.5);
	client.tap("修 改");
	client.pass(0.5);
	client.fill("powerField", "9999999999");
	client.tap("okBtn");
	client.waitForText("战力大于 2147483647 才可加入");
	client.tap("编辑公告");
	client.pass(0.5);
	client.fill("noticeField", "[fontColor=FF0000]%s");
	client.tap("okBtn");
	client.pass(1);
	client.savePicture("settings");
	EXPECT_EQ(guild.notice, "[fontColor=FF0000]%s");
	client.tap("closeBtn");
	client.pass(0.5);
	client.tap(client.server().game().people.find(deputy)->name);
	client.pass(0.5);
	client.savePicture("a member");
	client.tap("leaderBtn");
	client.answer("确定将会长转让给");
	client.pass(0.5);
	EXPECT_EQ(rankOf(deputy), Leader);
	EXPECT_EQ(guild::ownGuild()->guildPos, 3);

	client.tap("leaveBtn");
	client.answer("确认退出吗？");
	client.pass(1);
	EXPECT_FALSE(guild.find(player.id));
	EXPECT_TRUE(mainRole()->guild_name.empty());
	open();
	client.tap("加 入");
	client.answer("确定加入该公会吗？");
	client.waitForText("退出公会未满24小时");
}

TEST_F(Guilds, LeadersNoticeWhoGives) {
	auto& guild = joinStrongest();
	player.state<GuildLife>().build = 600;
	open();
	later(60);
	controller().membership.ask();
	client.waitForText("恭喜您成为副会长！");
	EXPECT_EQ(guild.find(player.id)->rank, localserver::GuildRank::Deputy);
}

TEST_F(Guilds, LetOthersWatchTheirTournament) {
	client.pass(0.5);
	open("guildTeamFight");
	client.server().faults().closeLinks();
	client.answer("是否重连");
	client.pass(2);
	EXPECT_TRUE(client.shows("公会争霸赛"));
	EXPECT_TRUE(the<guild::TournamentController>().state);
}

TEST_F(Guilds, OpenBoxesTogether) {
	joinStrongest();
	client.server().faults().delay(18200, 1, 1);
	the<Features>().open("guildBox");
	client.pass(0.5);
	client.tap("refreshBtn");
	client.pass(1.5);
	EXPECT_TRUE(client.shows("免费解锁"));
	EXPECT_FALSE(client.shows("免费刷新次数不足"));
	EXPECT_TRUE(the<Marks>().lit("guild.boxes.found"));
	client.pass(0.5);
	client.savePicture("found boxes");
	client.tap("免费解锁");
	client.pass(0.9);
	client.savePicture("a box flies");
	client.pass(2);
	EXPECT_TRUE(client.shows("01:59:")) << "the next free one takes two hours";
	client.tap("我的宝箱");
	client.waitForText("求助");
	client.tap("求助");
	client.waitForText("已在公会聊天频道发出求助信息");
	client.tap("button");
	client.waitForText("求助冷却中");
	client.savePicture("own boxes");
	// Friends look at their guild now and then.
	for (int i = 0; i < 20 && client.shows("协助解锁者：暂无"); ++i) {
		later(60);
		controller().membership.ask();
		client.pass(0.5);
	}
	EXPECT_TRUE(client.shows("开启中"));
	later(3600);
	the<guildBox::BoxController>().own.ask();
	client.waitForText("领 取");
	client.savePicture("a box is open");
	const int build = player.state<GuildLife>().build;
	client.tap("领 取");
	client.pass(1);
	client.savePicture("what was in it");
	EXPECT_GT(player.state<GuildLife>().build, build);
	client.tap("okBtn");
	client.pass(0.5);
	client.tap("协助解锁");
	client.pass(1);
	client.savePicture("friends ask");
	if (client.shows("协助解密")) client.tap("协助解密");
	client.pass(1);
	client.savePicture("thanks");
}

TEST_F(Guilds, WhoTapsOnUnlocksNoOtherBox) {
	joinStrongest();
	open("guildBox");
	client.waitForText("免费解锁");
	client.pass(0.5);
	const auto boxes = [&] {
		return std::ranges::count_if(client.texts(),
		                             [](const auto& text) { return text.text == "免费解锁" || text.text == "解 锁"; });
	};
	const auto before = boxes();
	const auto isButton = [](const Node& node) { return node.name() == "button"; };
	const Vec2 place = client.find("found")->search(isButton)->toScreen({20, 20});
	for (int i = 0; i < 40; ++i) {
		client.tap(place);
		client.pass(0.1);
	}
	client.pass(2);
	EXPECT_EQ(boxes(), before - 1);
}

TEST_F(Guilds, UnlockNoBoxThatWasNotSeen) {
	joinStrongest();
	auto offer = [](int price, int thing) {
		MessageWriter out(18200);
		out.write<"iccii">(3000, 3, 3, 5000, 20).write<"h">(1).write<"cci">(1, 3, price);
		return out.list<"ii">(std::array{std::tuple(thing, 2)});
	};
	constexpr int charm = 61003, essence = 61001;
	client.server().game().answer(
	    18200, [&](localserver::Player&, MessageReader&, MessageWriter& out) { out = offer(10, charm); });
	for (auto [price, thing] : {std::pair(80, charm), {10, essence}}) {
		open("guildBox");
		// Others have come just as the finger is on its way: they have the same numbers.
		client.server().faults().push(offer(price, thing));
		client.pass(0.1);
		client.tap(*client.find("解 锁")->parent());
		client.pass(0.5);
		EXPECT_EQ(player.golds, 1000) << price << " for " << thing;
		open("town");
	}
}

TEST_F(Guilds, CompeteInTeams) {
	// It is Wednesday morning: one stage is over, the next one is fought in the evening.
	joinStrongest();
	open();
	client.tap("fightBtn");
	client.waitForText("八强赛 周三 19:00开战");
	client.pass(1.5);
	client.savePicture("the bracket");
	client.tap("上届回顾");
	client.waitForText("夜航团");
	client.pass(0.5);
	client.savePicture("the former one");
	client.tap("okBtn");
	client.pass(0.5);
	client.tap("我的队伍");
	client.waitForText("点击加入");
	client.pass(0.5);
	client.tap("点击加入");
	client.waitForText("我的队伍");
	client.savePicture("teams");
	client.tap("队伍名单");
	client.pass(1);
	client.savePicture("who is in them");
	client.tap("closeBtn");
	client.pass(0.5);
	client.tap("backBtn");
	client.waitForText("倒计时");

	// The guild is called a little before the evening's fights, which begin before one's eyes.
	later(contestTime(client.server().game()).left - 8);
	client.answer("公会争霸赛就要开战了");
	client.waitForText("八强赛");
	const int number = the<guild::TournamentController>().state->mine_num;
	client.waitForText("观 战", 15);
	EXPECT_EQ(the<guild::TournamentController>().state->mine_num, number);
	client.pass(1);
	client.savePicture("fighting");
	client.tap("观 战");
	client.waitForText("第1轮");
	client.pass(1.3);
	client.savePicture("a round");
	client.waitForText("获 胜", 120);
	client.pass(0.5);
	client.savePicture("who won");
	client.tap({100, 896});
	client.waitForText("对战记录");
	client.pass(0.5);
	client.savePicture("duels");
	client.pass(5);
	client.tap("查看");
	client.pass(3);
	client.savePicture("a duel");
	// Who has watched a match knows its end, though the evening isn't over.
	client.waitFor([&] { return std::ranges::count(client.texts(), "观 战", &Driver::Text::text) == 3; }, "its end",
	               60);
}

TEST_F(Guilds, ClearTheCave) {
	// As strong as others of this level.
	auto& game = client.server().game();
	player.state<localserver::PetState>() = game.people.find(50'033)->state<localserver::PetState>();
	auto& guild = joinStrongest();
	open("guildCave");
	client.waitForText("第");
	client.pass(1.5);
	client.savePicture("the cave");
	client.tap("buyBtn");
	client.answer("每次购买需要花费50钻石", "确定");
	client.pass(0.5);
	EXPECT_EQ(player.golds, 950);
	client.tap("缠香");
	client.pass(0.5);
	// However often one taps, it takes one try.
	const auto& cave = the<guildCave::CaveController>().cave;
	const int tries = cave->times;
	for (int tap = 0; tap < 2; ++tap) client.tap("挑 战");
	client.pass(3);
	client.savePicture("a fight");
	client.tap("跳 过");
	client.pass(1.5);
	client.savePicture("what it brought");
	EXPECT_FALSE(client.shows("挑战BOSS"));
	client.tap("closeBtn");
	client.pass(0.5);
	EXPECT_EQ(cave->times, tries - 1);
	client.tap("伤害排行");
	client.pass(1);
	client.savePicture("ranking");
	client.tap("closeBtn");
	client.pass(0.5);
	// Its last strike opens the chests, of which each member may take one.
	guild.cave.life.at(0) = 1000;
	the<guildCave::CaveController>().cave.ask();
	client.pass(0.5);
	client.tap("缠香");
	client.pass(0.5);
	client.savePicture("the boss");
	// So little life may end with the first strike.
	client.tap("挑 战");
	client.waitForText("最后一击！", 60);
	client.pass(1);
	client.savePicture("the last strike");
	client.tap("closeBtn");
	client.pass(1);
	client.savePicture("the next one wakes");
	client.tap("缠香");
	client.waitForText("未开启");
	client.pass(0.5);
	auto count = [&](const std::string& text) { return std::ranges::count(client.texts(), text, &Driver::Text::text); };
	const auto closed = count("未开启");
	client.tap("未开启");
	client.waitFor([&] { return count("未开启") == closed - 1; }, "a chest is open");
	EXPECT_EQ(guild.cave.chests[1].size(), 1u);
	client.pass(0.5);
	client.savePicture("a chest");
	client.tap("未开启");
	client.waitForText("您已经领取过宝箱");
	client.tap("backBtn");
	client.pass(1);
	// The last one falls a day later, and nobody is robbed of the chests.
	std::ranges::fill(guild.cave.life, 0);
	guild.cave.life.back() = 1;
	--guild.cave.day;
	the<GameNet>().SendToGame(MessageWriter(18106).write<"c">(guild.cave.life.size()));
	the<guildCave::CaveController>().cave.ask();
	client.waitForText("层清空了！");
	client.pass(1);
	client.savePicture("all are beaten");
}

TEST_F(Guilds, GoNoDeeperThanTheyAreGrown) {
	auto& guild = joinStrongest();
	guild.cave = {.floor = 1};
	const auto& cave = the<guildCave::CaveController>().cave;
	for (auto [level, deeper] : {std::pair(3, 0), {4, 1}}) {
		guild.level = level;
		the<guildCave::CaveController>().cave.ask();
		client.pass(0.5);
		EXPECT_EQ(cave->set, deeper) << level;
	}
	guild.cave = {.floor = 7};
	guild.find(player.id)->rank = localserver::GuildRank::Deputy;
	open("guildCave");
	client.tap("层数设置");
	client.pass(0.5);
	client.tap("挑战下一层");
	client.waitForText("这里已经是最深的一层");
}

TEST_F(Guilds, LeadNobodyBackIntoTheirRoomsWhoWasThrownOut) {
	auto& guild = joinStrongest();
	open();
	open("guildCave");
	client.tap("缠香");
	client.pass(0.5);
	client.tap("挑 战");
	client.waitForText("公会魔窟Boss");
	std::erase_if(guild.members, [&](const auto& each) { return each.id == player.id; });
	controller().membership.ask();
	client.pass(0.5);
	client.tap("跳 过");
	client.waitForText("干得漂亮");
	client.pass(1);
	client.savePicture("thrown out during a fight");
	EXPECT_FALSE(client.find("guildCave/guildBossMain.xml"));
}

TEST_F(Guilds, TellWhatAStrikeHasBroughtWhereverOneIs) {
	player.state<localserver::PetState>() = client.server().game().people.find(50'033)->state<localserver::PetState>();
	joinStrongest();
	open("guildCave");
	client.tap("缠香");
	client.pass(0.5);
	client.tap("挑 战");
	client.waitForText("公会魔窟Boss");
	open();
	client.waitForText("干得漂亮");
	client.server().game().answer(18106,
	                              [](localserver::Player&, MessageReader&, MessageWriter& out) { out.write<"c">(0); });
	the<guildCave::CaveController>().strike(1);
	client.waitForText(guild::guild_lang.list("BossResult")[0]);
}

TEST_F(Guilds, NoStrikeAtABossIsInVain) {
	int place = 2;
	for (int type : {600'005, 600'010, 600'014, 600'020, 600'025}) {
		auto& pet = addPet(player, type);
		pet.level = 200;
		pet.star = 4;
		pet.position = place++;
	}
	auto& guild = joinStrongest();
	client.pass(0.5);
	guild.cave = {.floor = 1};
	the<guildCave::CaveController>().cave.ask();
	client.pass(0.5);
	// One that was hurt before would sometimes heal itself if it could.
	const int before = guild.cave.life.at(0) / 5;
	constexpr int days = 8, triesADay = 3;
	for (int strike = 0; strike < days * triesADay; ++strike) {
		if (strike > 0 && strike % triesADay == 0) later(24 * 3600);
		guild.cave.life.at(0) = before;
		the<GameNet>().SendToGame(MessageWriter(18106).write<"c">(1));
		client.pass(0.4);
		EXPECT_LT(guild.cave.life.at(0), before) << strike;
	}
}

TEST_F(Guilds, HaveFairTournaments) {
	const auto& contest = contestOf(client.server().game()).former;
	ASSERT_EQ(contest.stages.size(), 4u);
	std::vector<bool> ends, reports;
	the<GameNet>().RegisterMsgOperate(
	    18052, this, [&] { reports.push_back(the<GameNet>().message().read<FightReport>().rewards.result == 1); });
	std::vector<int> entrants;
	for (const auto& stage : contest.stages) {
		std::vector<int> winners;
		for (const auto& match : stage) {
			SCOPED_TRACE(match.id);
			winners.push_back(match.guilds[match.firstWon ? 0 : 1]);
			for (int guild : match.guilds) EXPECT_TRUE(entrants.empty() || std::ranges::count(entrants, guild) == 1);
			std::set<int> beaten;
			int number = match.id * 100 + 1'000'000;
			for (const auto& round : match.rounds) {
				EXPECT_FALSE(round.duels.empty());
				for (const auto& duel : round.duels) {
					++number;
					EXPECT_TRUE(std::ranges::count(round.players[0], duel.one) &&
					            std::ranges::count(round.players[1], duel.two));
					EXPECT_FALSE(beaten.contains(duel.one) || beaten.contains(duel.two)) << "who lost fights no more";
					beaten.insert(duel.won ? duel.two : duel.one);
					if (number % 7 != 0) continue;
					ends.push_back(duel.won);
					the<GameNet>().SendToGame(MessageWriter(18052).write<"i">(number));
				}
			}
			if (!match.rounds.empty()) EXPECT_EQ(match.rounds.back().duels.back().won, match.firstWon);
		}
		entrants = winners;
	}
	client.waitFor([&] { return reports.size() == ends.size(); }, "all reports", 30);
	EXPECT_EQ(reports, ends) << "a duel that is looked at ends as it did";
	the<GameNet>().forgetHandlers(this);
}

TEST_F(Guilds, HonourTheirChampions) {
	auto& game = client.server().game();
	constexpr double day = 24 * 3600;
	later(2 * day);
	// Whoever wins the final on Friday evening, the player was there.
	for (const auto& match : contestOf(game).now.stages.back())
		findGuild(game, match.guilds[match.firstWon ? 0 : 1])->members.push_back({.id = player.id, .team = 1});
	auto letters = [&] {
		contestOf(game);
		return std::ranges::count_if(player.state<localserver::MailState>().mails,
		                             [](const auto& mail) { return mail.text.find("冠军") != std::string::npos; });
	};
	later(13 * 3600);
	open("guildTeamFight");
	client.waitForText("观 战");
	EXPECT_EQ(letters(), 0) << "they still fight";
	later(3600);
	const auto& final = contestOf(game).now.stages.back().front();
	std::erase_if(findGuild(game, final.guilds[final.firstWon ? 1 : 0])->members,
	              [&](const auto& member) { return member.id == player.id; });
	controller().membership.ask();
	open("guildTeamFight");
	client.waitForText("夺得冠军！");
	client.pass(1);
	if (client.shows("取 消")) client.tap("取 消");
	client.pass(0.5);
	client.savePicture("own victory");
	client.tap("closeBtn");
	client.pass(1);
	client.savePicture("the champions");
	EXPECT_EQ(letters(), 1);
	for (size_t side : {0, 1}) {
		constexpr int champions = 5, seconds = 9;
		const auto* member = game.people.find(findGuild(game, final.guilds[side])->members.front().id);
		EXPECT_TRUE(member->state<localserver::TitleState>().titles.won.contains(
		    final.firstWon == (side == 0) ? champions : seconds));
	}
	const auto winner = contestOf(game).now.stages.back().front().names;
	later(day);
	EXPECT_EQ(contestOf(game).former.stages.back().front().names, winner);
	EXPECT_EQ(letters(), 1);
}
