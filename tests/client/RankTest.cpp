#include "common/Features.h"
#include "localserver/pets/Pets.h"
#include "modules/pet/PetUtils.h"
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
	for (int position = 2; position <= 6; ++position) localserver::addPet(player, 600'001, position);
	for (auto& pet : player.state<localserver::PetState>().pets) {
		pet.level = 250;
		pet.star = 7;
	}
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
	// Everywhere a player is as strong as the pets that fight.
	pet::PetController::getInstance().request50001();
	client.pass(0.5);
	const auto& board = RankController::getInstance().model.boards.at(RANK_FIGHTNUM);
	auto own = std::ranges::find(board, player.name, &RankVo::name);
	ASSERT_NE(own, board.end());
	EXPECT_EQ(own->fightNum, pet::PetUtils::getFightTotal());
	open<RankMoreView>(RANK_PET);
	client.waitForText("精灵排行榜");
	client.pass(0.5);
	client.savePicture("pets");
	open<RankMoreView>(RANK_GUILD);
	client.waitForText("晚灯会");

	// What was asked for another board, or by another screen, changes nothing here.
	RankController::getInstance().requestBoard(RANK_EXP);
	client.pass(0.5);
	EXPECT_TRUE(client.shows("晚灯会"));
	back();
	client.waitForText("第一战力");
}
