#include "common/Features.h"
#include "localserver/gem/Gems.h"
#include "localserver/pets/Pets.h"
#include "modules/rank/RankController.h"
#include "modules/rank/RankMoreView.h"
#include "modules/role/RoleController.h"
#include "tests/support/GameClient.h"

#include <gtest/gtest.h>

using namespace mirevale;
using namespace mirevale::rank;

TEST(Rank, ShowsTheLeadersAndTheirBoards) {
	GameClient client;
	auto& player = client.enterReady([](auto& role) { role.level = 19; });
	the<Features>().open("rank");
	client.waitForText("Lv.20");
	player.level = 250;
	for (int slot = 1; slot <= 3; ++slot) player.state<localserver::GemState>().at(1, slot).level = 10;
	role::RoleController::getInstance().request13001();
	client.pass(0.5);

	the<Features>().open("rank");
	client.waitForText("第一战力");
	client.pass(0.5);
	client.savePicture("the leaders");
	client.tap("查看榜单");
	client.waitForText("全服竞技前20名");
	open<RankMoreView>(RANK_FIGHTNUM);
	client.waitForText("全服战力前20名");
	client.waitForText("我的排名：");
	client.pass(0.5);
	EXPECT_FALSE(client.shows("我的排名：--"));
	client.savePicture("power");
	open<RankMoreView>(RANK_PET);
	client.waitForText("精灵排行榜");
	client.pass(0.5);
	client.savePicture("pets");
	open<RankMoreView>(RANK_GUILD);
	client.waitForText("榜上还没有人");

	// What was asked for another board, or by another screen, changes nothing here.
	RankController::getInstance().requestBoard(RANK_EXP);
	client.pass(0.5);
	EXPECT_TRUE(client.shows("榜上还没有人"));
	back();
	client.waitForText("第一战力");
}
