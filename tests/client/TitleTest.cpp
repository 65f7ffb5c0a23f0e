/*
 * Follows a title and a badge from winning them to wearing them, and the title to its loss, then
 * opens the hall of titles. The server's functions give and take them, while the client's own
 * role, marks and open list must follow by themselves. The order matters: the role gets the title
 * before it can wear it, and wears it before it is lost.
 */
#include "localserver/trainer/role/experience.h"
#include "localserver/trainer/title/Titles.h"
#include "modules/trainer/figure/RoleInfo.h"
#include "modules/trainer/title/CrossTitleView.h"
#include "modules/trainer/title/TitleController.h"
#include "player/RoleController.h"
#include "tests/support/GameClient.h"
#include "ui/Marks.h"
#include "ui/ModulesManager.h"

#include <gtest/gtest.h>

using namespace mirevale;
using namespace mirevale::title;

TEST(Titles, AreWonWornAndLost) {
	GameClient client;
	auto& player = client.enterReady([](auto& role) { role.level = 9; });
	// One level is missing to 10, where the first title is won.
	localserver::gainExp(player, localserver::expForNextLevel(9));
	client.waitForText("获得称号 初级训练师");
	EXPECT_TRUE(the<Marks>().lit("figure"));

	open<figure::RoleInfo>();
	client.pass(2);
	EXPECT_TRUE(the<Marks>().lit("figure.title"));
	client.savePicture("a mark");
	client.tap("称 号");
	client.waitForText("已获得：1 / 40");
	client.pass(0.5);
	// Opening the list counts as having seen the new title, so the mark goes out.
	EXPECT_FALSE(the<Marks>().lit("figure"));
	client.tap("btn");
	client.pass(0.3);
	client.savePicture("titles");
	client.tap({112, 590});
	client.tap("佩 戴");
	// The answer takes a moment, so the test waits for the client's role to change before it goes
	// on.
	client.waitFor([] { return mainRole()->title_type == 28; }, "the title is worn");

	localserver::winBadge(player, 4);
	client.waitForText("获得徽章 竞技银徽");
	client.tap("徽 章");
	client.pass(0.5);
	client.savePicture("badges");
	client.tap("btn");
	client.pass(0.5);
	client.savePicture("a badge");
	client.pass(4);
	the<ModulesManager>().closePopup();
	client.tap({78, 489});
	client.tap("佩 戴");
	client.waitForText("精灵总战力：+");

	localserver::loseTitle(player, 28);
	client.waitForText("失去称号 初级训练师");
	client.waitFor([] { return mainRole()->title_type == 0; }, "it is not worn any more");
	// The list was opened before the loss and has to forget the worn title without being opened
	// again.
	client.waitFor([] { return the<TitleController>().titles->dress == 0; }, "the open list follows");
	open<CrossTitleView>();
	client.waitForText("空缺中");
	client.pass(0.5);
	client.savePicture("hall");
}
