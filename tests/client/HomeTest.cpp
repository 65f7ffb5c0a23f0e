#include "core/CoreEvents.h"
#include "core/Edition.h"
#include "engine/base/Clock.h"
#include "engine/files/Settings.h"
#include "engine/scene/Stage.h"
#include "launch/GetServerList.h"
#include "launch/MainScene.h"
#include "modules/home/town/MainUIView.h"
#include "pieces/HomeIcons.h"
#include "player/RoleController.h"
#include "player/RoleEvents.h"
#include "tests/support/GameClient.h"
#include "ui/ColorUtils.h"
#include "ui/Features.h"
#include "ui/HomeEvents.h"
#include "ui/Marks.h"
#include "ui/ModulesManager.h"

#include <gtest/gtest.h>

using namespace mirevale;
using namespace mirevale::town;

namespace {

struct OtherScreen : ScreenView {
	OtherScreen()
	    : ScreenView("help/helpView.xml") {}
};

std::string chatLine(std::string_view who, std::string_view text) {
	return ColorUtils::formatRichText(13, std::string(who) + "：", 22) + ColorUtils::formatRichText(1, text, 22);
}

/// The icons from left to right, row by row, each by the number of its kind.
std::string icons(Driver& client) {
	client.pass(0.5);
	std::vector<std::pair<Vec2, Node*>> places;
	for (const auto& icon : the<HomeIcons>().area->children()) places.emplace_back(icon->position(), icon.get());
	std::ranges::sort(places, [](const auto& a, const auto& b) {
		return a.first.y != b.first.y ? a.first.y > b.first.y : a.first.x < b.first.x;
	});
	std::string text;
	float y = 0;
	for (const auto& [place, icon] : places) {
		if (place.y != std::exchange(y, place.y)) text += "/ ";
		text += std::filesystem::path(static_cast<Button*>(icon)->picture()).stem().string() + " ";
	}
	return text;
}

} // namespace

TEST(Home, AsksTheFeaturesWheneverItOpens) {
	GameClient client;
	std::string asked;
	Binding opened = the<GlobalEventSystem>().Bind(HOME_OPENED, [&](bool first) { asked += first ? "all " : "some "; }),
	        seen = the<GlobalEventSystem>().Bind(HOME_SEEN, [&] { asked += "seen "; }),
	        letters = the<GlobalEventSystem>().Bind(GIFTS_WANTED, [&] { asked += "gifts "; });
	client.enterReady();
	EXPECT_EQ(asked, "all seen ");
	for (auto moment : {"clouds", "they part", "the town"}) {
		client.savePicture(moment);
		client.pass(0.5);
	}
	client.pass(60);
	EXPECT_EQ(asked, "all seen gifts ") << "a new role looks around for a minute";
	client.pass(240);
	EXPECT_EQ(asked, "all seen gifts seen ") << "what ripens meanwhile is seen, too";

	open<OtherScreen>();
	EXPECT_EQ(the<MainScene>().scene(), "scene1");
	client.pass(600);
	client.tap("Button_1");
	EXPECT_EQ(the<MainScene>().scene(), "scene2");
	EXPECT_EQ(asked, "all seen gifts seen some seen ");
}

TEST(Home, IconsCloseTheirGapsAndFollowTheActivities) {
	GameClient client;
	client.enterReady([](auto& role) { role.level = 17; });
	auto& row = the<HomeIcons>();
	client.pass(2);
	EXPECT_EQ(icons(client), "btn_4 act_1 act_4 ");
	client.savePicture("three icons");

	row.show(HomeIcon::Auction);
	EXPECT_FALSE(row.shows(HomeIcon::Auction)) << "the lower row begins at level 18";
	row.followActivities({{18, {.act_time = 100, .act_sign = 1}}, {33, {.act_time = 100}}});
	EXPECT_EQ(icons(client), "btn_4 act_1 act_4 ") << "the daily charge waits for the first one";
	row.followActivities({{18, {.act_time = 100, .act_sign = 1}}});
	EXPECT_EQ(icons(client), "btn_4 act_1 act_6 ");
	row.followActivities({{1, {.act_time = 100}}, {33, {.act_time = 0, .act_sign = 1}}});
	EXPECT_EQ(icons(client), "btn_4 act_1 ");

	row.show(HomeIcon::WorldBoss, {.seconds = 50});
	row.show(HomeIcon::Packs);
	bool over = false;
	row.show(HomeIcon::RewardPool, {.seconds = 30, .onEnd = [&] { over = true; }});
	EXPECT_EQ(icons(client), "btn_4 act_1 act_5 act_2 reward_icon ");
	EXPECT_TRUE(client.shows("剩 00:50"));
	client.pass(35);
	EXPECT_EQ(icons(client), "btn_4 act_1 act_5 act_2 ") << "what is over goes";
	EXPECT_TRUE(over);
	row.show(HomeIcon::Mail);
	row.followActivities({{33, {.act_time = 100}}});
	EXPECT_EQ(icons(client), "btn_4 act_1 act_4 act_5 act_2 act_0 ") << "only the first ones have a place of their own";
}

TEST(Home, TheGiftForTheNextDayCanBeTakenAtMidnight) {
	constexpr double midnight = 1'700'064'000;
	GameClient client({.clock = midnight - 60});
	client.enterReady([](auto& role) { role.level = 18; });
	client.pass(2);
	EXPECT_TRUE(client.shows("后可领"));
	client.pass(65);
	EXPECT_FALSE(client.shows("后可领"));
	client.tap("nextDayGift");
	client.pass(0.5);
	client.savePicture("gift");
	EXPECT_TRUE(client.find("getBtn"));
}

/// Also for who entered with another date.
TEST(Home, KnowsTheNextDayWhenTheClockWasSet) {
	GameClient client;
	client.enterReady();
	const double origin = the<Clock>().now() - the<Stage>().time();
	the<Clock>().setSource([=] { return origin + the<Stage>().time() + oneDay; },
	                       [=] { return origin + the<Stage>().time(); });
	int days = 0;
	const Binding next = the<GlobalEventSystem>().Bind(ASK_ANEW, [&] { ++days; });
	client.pass(70);
	EXPECT_EQ(days, 1);
}

TEST(Home, TwelveIconsHaveTheirPlace) {
	GameClient client;
	client.enterReady([](auto& role) { role.level = 120; });
	// Until the features have told what goes on.
	client.pass(1);
	auto& row = the<HomeIcons>();
	the<Marks>().light("mail");
	for (auto icon : {HomeIcon::Mail, HomeIcon::Promotion, HomeIcon::SummonRank, HomeIcon::Packs, HomeIcon::Auction,
	                  HomeIcon::PowerTarget}) {
		row.hide(icon);
		row.show(icon);
	}
	row.show(HomeIcon::NextDayGift, {.seconds = 86'000, .then = IconText::CanBeTaken});
	row.show(HomeIcon::WorldBoss, {.seconds = 1800});
	row.show(HomeIcon::TwoArmies, {.word = "进行中"});
	for (auto key : {"summoning", "friends", "dailyGift", "figure"}) the<Marks>().light(key);
	the<MainUIView>().showChat(chatLine("苏小满", "有人一起去鼾山吗？缺一个会打鼓的"));
	client.pass(2);
	EXPECT_EQ(icons(client),
	          "btn_4 act_1 act_4 act_0 act_cuxiao act_20 act_2 / act_next act_auction act_ft act_5 act_81 ");
	client.savePicture("twelve icons");
	for (auto icon : {HomeIcon::RewardPool, HomeIcon::Wheel, HomeIcon::PeakArena, HomeIcon::DailyCharge})
		row.show(icon);
	row.showDouble(7);
	client.pass(1);
	client.savePicture("all icons");
	for (const Driver::Text& text : client.texts())
		if (text.text.starts_with("剩 ")) EXPECT_GE(text.size, 17) << "icons become smaller, their times don't";
}

TEST(Home, ChatLinesPassOneAfterTheOther) {
	GameClient client;
	client.enterReady();
	auto& home = the<MainUIView>();
	for (int i = 1; i <= 6; ++i) home.showChat(chatLine("云", std::to_string(i) + "号"));
	client.pass(0.7);
	EXPECT_TRUE(client.shows("3号")) << "of a flood only the latest lines are told";
	std::string told;
	for (int i = 0; i < 6; ++i) {
		for (int line = 1; line <= 6; ++line)
			if (client.shows(std::to_string(line) + "号")) told += std::to_string(line);
		client.pass(3);
	}
	EXPECT_EQ(told, "3456");
	home.showChat(chatLine("很久以前的人",
	                       "这一句话长得一块木板写不下，所以它要慢慢地从左边走出去，好让每个人都能看到最后一个字"));
	client.pass(3.2);
	client.savePicture("long line");
	EXPECT_TRUE(client.find("window"));
}

TEST(Home, ButtonsLeadOnOrSayWhyNot) {
	GameClient client;
	client.enterReady([](auto& role) { role.level = 4; });
	client.pass(1);
	client.tap("Button_14");
	client.pass(0.3);
	EXPECT_TRUE(client.shows("功能5级开启"));
	mainRole()->level = 5;
	int opened = 0;
	the<Features>().announce("skill", [&](int) { ++opened; });
	client.tap("Button_14");
	EXPECT_EQ(opened, 1);

	the<MainUIView>().setAccess("colosseum", MainUIView::Access::Hidden);
	EXPECT_FALSE(client.find("Button_18"));
	for (const auto& sign : client.find("shelf")->children()) {
		if (!sign->visible()) continue;
		the<Features>().open("town");
		client.pass(0.5);
		client.tap(*sign);
	}
}

TEST(Home, LocksTellTheLevelThatOpensEachWay) {
	GameClient client;
	client.enterReady([](auto& role) { role.level = 1; });
	client.pass(2);
	client.savePicture("a new player's town");
	std::map<std::string, int> locks;
	for (const auto& text : client.texts())
		if (text.text.ends_with("级开启")) locks[text.text] = std::atoi(text.text.c_str());
	EXPECT_EQ(locks.size(), 2u) << "two houses are still closed";

	// Each says what its feature does.
	for (auto [button, level] : {std::pair{"Button_1", 10},
	                             {"Button_2", 50},
	                             {"Button_10", 20},
	                             {"Button_14", 5},
	                             {"Button_15", 20},
	                             {"friends", 20}}) {
		for (int own : {level - 1, level}) {
			mainRole()->level = mainRole()->turn_lv = own;
			the<Features>().open("town");
			fire(GlobalEventType::ROLE_UP_LEVEL);
			client.pass(1);
			auto way = client.find("town/mainUI.xml")->find(button);
			EXPECT_EQ(way->has("closed"), own < level) << button;
			client.tap(*way);
			client.pass(0.5);
			EXPECT_EQ(the<MainUIView>().isShown(), own < level) << button << " at level " << own;
		}
	}
}

TEST(Home, NewNoticesShowOnceToWhoKnowsTheGame) {
	GameClient client;
	client.enterReady([](auto& role) { role.level = 16; });
	const auto title = "欢迎来到云岚";
	the<Settings>().setText("LOGIN_NOTICE_FIRST_NEW", "");
	auto goHome = [&] {
		client.tap("Button_1");
		client.pass(0.5);
		return client.shows(title);
	};
	EXPECT_FALSE(goHome());
	mainRole()->level = 17;
	EXPECT_TRUE(goHome());
	client.tap("exitBtn");
	client.pass(0.5);
	EXPECT_FALSE(goHome());
	the<GetServerList>().NoticeArray.content.clear();
	EXPECT_FALSE(goHome()) << "no notices are no news";
}

TEST(Home, ReviewsSeeOnlyWhatTheyMay) {
	GameClient client({}, {}, [] { the<Edition>().MIREVALE_EXAMINE = true; });
	client.enterReady();
	EXPECT_EQ(icons(client), "btn_4 ");
	for (auto name : {"Button_9", "Button_10", "Button_17", "Button_18"}) EXPECT_FALSE(client.find(name)) << name;
	client.savePicture("in review");
}
