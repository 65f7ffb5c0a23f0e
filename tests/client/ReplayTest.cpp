#include "localserver/battle/fight/Battle.h"
#include "localserver/battle/fight/enemies.h"
#include "playback/ReplayView.h"
#include "playback/playOrTell.h"
#include "player/RoleController.h"
#include "tests/support/GameClient.h"
#include "ui/Features.h"

#include <gtest/gtest.h>

using namespace mirevale;

namespace {

/// Where battles are opened from.
struct Place : ScreenView {
	Place()
	    : ScreenView("help/helpView.xml") {}
	void onEnter() override {
		ScreenView::onEnter();
		++entries;
	}
	int entries = 0;
};

class ReplayTest : public testing::Test {
protected:
	ReplayTest() { open<Place>(); }

	/// A battle that the server has decided.
	FightReport battle(int level = 60) {
		using localserver::Fighter;
		localserver::Team mine{Fighter::pet(600'003, level, 4), Fighter::pet(600'006, level, 4),
		                       Fighter::pet(600'009, level, 3), Fighter::guardian(910'001, level)};
		auto report = localserver::fight(mine, localserver::mapBoss(108), client.server().game().chance);
		if (report.won) report.rewards = {.exps = 1200, .coins = 3000, .goods = {{1005, 20}}};
		engine::MessageWriter out(1);
		report.write(out);
		engine::MessageReader in(out.body());
		return in.read<FightReport>();
	}
	Replay replay(int level = 60) {
		return {.report = battle(level),
		        .attackers = "[fontColor=ff0000]陆小满",
		        .defenders = "碧波池的青鲤",
		        .title = "木桩擂台",
		        .skip = skipAlways,
		        .won = {{1001, 50}},
		        .onEnd = [this] { ++ends; }};
	}
	bool plays() const { return the<ReplayView>().isShown(); }

	GameClient client;
	localserver::Player& player = client.enterReady([](auto& role) { role.level = 60; });
	int ends = 0;
};

} // namespace

TEST_F(ReplayTest, EndsWithItsResultAndLeadsBack) {
	open<ReplayView>(replay());
	client.pass(4);
	client.savePicture("battle");
	client.tap(engine::Vec2{320, 620});
	EXPECT_TRUE(client.waitForText("战斗中，请稍后"));
	client.tap("1倍速");
	client.waitForText("战斗成功", 120);
	client.pass(1.5);
	EXPECT_TRUE(client.shows("经验 +1200    金币 +3000"));
	client.savePicture("victory");
	EXPECT_EQ(ends, 0);
	client.waitFor([&] { return the<Place>().isShown(); }, "the way back", 5);
	EXPECT_EQ(ends, 1);

	// A battle that is over lies on nobody's way back.
	open<ReplayView>(replay());
	client.pass(2);
	the<Features>().open("mail");
	client.pass(60);
	EXPECT_FALSE(plays());
	EXPECT_EQ(ends, 1);
	back();
	client.pass(0.5);
	EXPECT_TRUE(the<Place>().isShown());
	EXPECT_FALSE(plays());

	// What a lost one has brought is told, too.
	open<ReplayView>(replay(1));
	client.pass(1);
	client.tap("跳 过");
	client.waitForText("战斗失败");
	EXPECT_TRUE(client.waitForText("钻石"));
}

TEST_F(ReplayTest, PlaysOnlyWhereItWasAskedFor) {
	EXPECT_FALSE(playOrTell(replay(), false));
	EXPECT_FALSE(plays());
	EXPECT_TRUE(client.waitForText("木桩擂台：战斗成功")) << "the battle has counted all the same";

	auto open = replay();
	open.onLeave = [] {};
	EXPECT_TRUE(playOrTell(open, true));
	EXPECT_TRUE(plays());
	client.pass(1);
	client.tap("backBtn");
	client.waitForText("木桩擂台：战斗成功");
	EXPECT_TRUE(client.waitForText("经验 +1200    金币 +3000")) << "whoever leaves it hears what it has brought";
	EXPECT_EQ(ends, 0);
}

TEST_F(ReplayTest, IsSkippedByItsRule) {
	auto& role = *mainRole();
	struct Case {
		SkipRule rule;
		int vip, level;
		double watched;
		const char* refusal;
	} const cases[] = {
	    {skipAlways, 0, 1, 0, nullptr},
	    {skipForVeterans, 2, 179, 1, "vip3或180级玩家以上可跳过战斗"},
	    {skipForVeterans, 3, 100, 0, nullptr},
	    {skipForVeterans, 0, 180, 0, nullptr},
	    {{.after = 3}, 0, 1, 1, "战斗中，请稍后"},
	    {{.after = 3}, 0, 1, 4, nullptr},
	    {skipNever, 9, 300, 1, "战斗中，请稍后"},
	};
	for (const Case& each : cases) {
		role.vip_level = each.vip;
		role.level = each.level;
		// Who is as strong as the other side needs a while.
		auto next = replay(40);
		next.skip = each.rule;
		open<ReplayView>(next);
		client.pass(0.7 + each.watched);
		ends = 0;
		client.tap("backBtn");
		client.pass(0.4);
		if (each.refusal) {
			EXPECT_TRUE(client.shows(each.refusal));
			EXPECT_FALSE(client.shows("点击屏幕返回"));
			the<Features>().open("mail");
			back();
			client.pass(3);
		} else {
			client.tap("点击屏幕返回");
			EXPECT_TRUE(the<Place>().isShown());
			client.pass(6);
			EXPECT_EQ(ends, 1) << "once";
		}
	}

	// A defeat has its word too.
	open<ReplayView>(replay(5));
	client.pass(1);
	client.tap("skipBtn");
	client.pass(0.5);
	EXPECT_TRUE(client.shows("战斗失败"));
	client.savePicture("defeat");
	client.pass(3);

	// Who only watches may leave at any time, without an end.
	ends = 0;
	auto old = replay(40);
	old.watched = true;
	old.skip = skipNever;
	open<ReplayView>(old);
	client.pass(2);
	client.tap("backBtn");
	EXPECT_TRUE(the<Place>().isShown());
	client.pass(60);
	EXPECT_EQ(ends, 0);
}
