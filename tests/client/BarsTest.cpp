/*
 * Drives a game client through screens with different frame settings and reads the result back
 * from the scene. The helper boils the scene down to one short string, so a whole path of taps and
 * screens can be checked step by step. The second test changes the main role, fires an event and
 * lets time pass before it looks for the texts.
 */
#include "modules/battle/fight/FightEvents.h"
#include "modules/home/menuTitle/MenuTitleView.h"
#include "player/RoleController.h"
#include "player/RoleEvents.h"
#include "tests/support/GameClient.h"
#include "ui/Features.h"
#include "ui/ScreenView.h"

#include <gtest/gtest.h>

using namespace mirevale;

namespace {

struct HomeScreen : ScreenView {
	HomeScreen()
	    : ScreenView("samples/screen.xml", {.tab = 1, .bar = ScreenFrame::Full, .main = true}) {}
};
struct ShopScreen : ScreenView {
	ShopScreen()
	    : ScreenView("samples/screen.xml", {.tab = 6}) {}
};
struct SubScreen : ScreenView {
	SubScreen()
	    : ScreenView("samples/screen.xml") {}
};
struct Minigame : ScreenView {
	Minigame()
	    : ScreenView("samples/screen.xml", {.bar = ScreenFrame::None, .tabs = false}) {}
};

/// What the bars show: how much of the upper one, and the lit tab.
std::string bars(Driver& client) {
	client.pass(0.3);
	auto light = client.find("light");
	// Panel_2 is asked for first, so it decides when both panels are there.
	std::string text = client.find("Panel_2") ? "all " : client.find("Panel_1") ? "money " : "nothing ";
	// A tab is 107 wide and the cast cuts the fraction: x = 540 gives 5, so tab 6.
	return text + (light ? std::to_string(1 + static_cast<int>(light->position().x / 107)) : "without tabs");
}

} // namespace

TEST(Bars, FollowTheOpenScreen) {
	GameClient client;
	client.enterReady([](auto& role) { role.level = 25; });
	the<Features>().announce("town", [](int) { open<HomeScreen>(); });
	the<Features>().announce("shop", [](int) { open<ShopScreen>(); });
	open<HomeScreen>();
	EXPECT_EQ(bars(client), "all 1");
	client.savePicture("home");
	client.tap("Button_6");
	EXPECT_EQ(bars(client), "money 6");
	client.savePicture("shop");
	open<SubScreen>();
	EXPECT_EQ(bars(client), "money 6") << "a feature inside a tab leaves the tab lit";
	open<Minigame>();
	EXPECT_EQ(bars(client), "nothing without tabs");
	back();
	// This handler opens nothing, so the tap on Button_4 must leave the shop's tab lit.
	the<Features>().announce("campaign", [](int) {});
	client.tap("Button_4");
	EXPECT_EQ(bars(client), "money 6") << "a tab that doesn't open stays dark";
	client.tap("Button_1");
	EXPECT_EQ(bars(client), "all 1");
}

TEST(Bars, TellThePlayersState) {
	GameClient client;
	client.enterReady();
	open<HomeScreen>();
	auto& role = *mainRole();
	role.coins = 250'000'000;
	role.golds = 9'999'999;
	role.current_exp = 900;
	role.max_exp = 300;
	fire(GlobalEventType::FIGURE_UPDATE);
	client.pass(1);
	for (auto text : {"云小舟", "25000万", "9999999", "900/300"}) EXPECT_TRUE(client.shows(text)) << text;
	// The second argument is the limit: below it the number stays whole, from it on it is divided
	// by 10,000.
	EXPECT_EQ(menuTitle::shortAmount(99'999'999, 100'000'000), "99999999");
	EXPECT_EQ(menuTitle::shortAmount(100'000'000, 100'000'000), "10000万");
	client.savePicture("rich");

	role.coins = 12;
	fire(GlobalEventType::COIN_AND_GOLD_UPDATE);
	fire(GlobalEventType::GET_REWARD, 30, 20);
	client.pass(0.5);
	for (auto text : {"12", "获得经验 ＋ 30", "获得金币 ＋ 20"}) EXPECT_TRUE(client.shows(text)) << text;
	client.savePicture("reward");
	client.pass(1.5);
	EXPECT_FALSE(client.shows("获得"));
}
