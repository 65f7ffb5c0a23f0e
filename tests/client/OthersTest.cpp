#include "modules/trainer/figure/OthersController.h"
#include "modules/trainer/figure/OthersInfo.h"
#include "modules/trainer/rank/RankMainView.h"
#include "player/RoleController.h"
#include "tests/support/GameClient.h"
#include "ui/Features.h"

#include <gtest/gtest.h>

using namespace mirevale;
using namespace mirevale::figure;

TEST(Others, APlayerIsLookedAtFromALeaderboard) {
	GameClient client;
	client.enterReady([](auto& role) { role.level = 60; });
	the<Features>().open("rank");
	client.waitForText("查看榜单");
	client.tap("查看榜单");
	client.waitForText("凌晨阿柚");
	client.pass(0.5);
	client.tap("凌晨阿柚");
	client.waitForText("查看属性");
	client.pass(1);
	client.savePicture("pet");
	client.tap("查看属性");
	client.savePicture("attributes");
	client.tap("stoneBtn");
	client.pass(1);
	client.savePicture("runes");
	client.tap("guardian");
	client.pass(0.5);
	client.savePicture("guardian");
	client.tap("btn_3");
	client.pass(1);
	EXPECT_TRUE(client.shows("神炼等级"));
	client.tap("closeBtn");
	client.pass(0.5);
	client.tap("roleTouchPanel");
	client.pass(0.5);
	client.savePicture("trainer");
	client.tap("光环详情");
	client.pass(0.5);
	client.savePicture("aura");
	open<OthersInfo>();
	client.pass(0.5);
	client.tap("formationBtn");
	client.waitForText("阵 型");
	back();
	client.waitForText("返 回");
	client.pass(0.5);
	client.tap("返 回");
	client.waitForText("全服竞技前20名");
}

TEST(Others, NobodyIsTakenForSomebodyElse) {
	GameClient client;
	client.enterReady();
	auto people = client.server().game().people.all();
	auto& roles = the<RoleController>();
	roles.showPlayer({people[5]->id, 1, 1});
	client.waitForText("查看属性");

	// The next one's pets don't come at first, and come late then, when a third one is looked at.
	client.server().faults().delay(13005, 3, 1);
	roles.showPlayer({people[30]->id, 1, 1});
	client.pass(1);
	EXPECT_FALSE(client.shows("查看属性"));
	EXPECT_TRUE(client.shows(people[30]->name)) << "the trainer stands there meanwhile";
	client.savePicture("no pets yet");
	client.server().faults().silence(13005);
	roles.showPlayer({people[40]->id, 1, 1});
	client.pass(4);
	EXPECT_FALSE(client.shows("查看属性"));
	client.server().faults().clear();

	roles.showPlayer({people[40]->id, 2, 1}, true);
	client.pass(1);
	EXPECT_TRUE(client.shows("查看属性"));
	EXPECT_FALSE(client.shows("加为好友")) << "on another server";
	back();
	client.server().faults().delay(13004, 1, 1);
	roles.showPlayer({people[5]->id, 1, 1});
	open<rank::RankMainView>();
	client.pass(2);
	EXPECT_TRUE(client.shows("第一战力")) << "who has gone on is left alone";
	roles.showPlayer(mainRole()->key);
	client.pass(1);
	EXPECT_EQ(the<OthersController>().player.key.id, people[40]->id);
}
