/*
 * Checks the ranking boards and the season view, which shows a ranking and the prizes for its
 * places. The first test changes the player on the server, has the client ask again and then goes
 * through the boards one by one. The second feeds the season view with data built by hand: the
 * view asks for prizes through a callback, and the test plays the answering side by calling renew.
 * Both also make sure that an answer meant for another screen, or one that comes too late, changes
 * nothing.
 */
#include "localserver/pets/pet/Pets.h"
#include "modules/trainer/rank/RankController.h"
#include "modules/trainer/rank/RankMoreView.h"
#include "pieces/SeasonView.h"
#include "player/PetController.h"
#include "player/RoleController.h"
#include "tests/support/GameClient.h"
#include "ui/Features.h"

#include <gtest/gtest.h>

using namespace mirevale;
using namespace mirevale::rank;

TEST(Rank, ShowsTheLeadersAndTheirBoards) {
	GameClient client;
	auto& player = client.enterReady([](auto& role) { role.level = 19; });
	the<Features>().open("rank");
	// At level 19 the feature is still closed and names the level it needs.
	client.waitForText("Lv.20");
	player.level = 250;
	for (int position = 2; position <= 6; ++position) localserver::addPet(player, 600'001, position);
	for (auto& pet : player.state<localserver::PetState>().pets) {
		pet.level = 500;
		pet.star = 7;
	}
	// The level was changed on the server alone, so the client has to fetch its own record before
	// the feature opens for it.
	the<RoleController>().record.ask();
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
	// Dashes stand for a player without a place, so their absence shows that the strong team got
	// onto the board.
	EXPECT_FALSE(client.shows("我的排名：--"));
	client.savePicture("power");
	// Everywhere a player is as strong as the pets that fight.
	the<PetController>().pets.ask();
	client.pass(0.5);
	const auto& board = the<RankController>().power->places;
	auto own = std::ranges::find(board, player.name, &RankVo::name);
	// Stops the test here if the player isn't on the board, as the next line would otherwise read
	// past its end.
	ASSERT_NE(own, board.end());
	EXPECT_EQ(own->fightNum, the<PetController>().teamPower());
	open<RankMoreView>(RANK_PET);
	client.waitForText("精灵排行榜");
	client.pass(0.5);
	client.savePicture("pets");
	open<RankMoreView>(RANK_GUILD);
	client.waitForText("晚灯会");

	// What was asked for another board, or by another screen, changes nothing here.
	the<RankController>().levels.ask();
	client.pass(0.5);
	EXPECT_TRUE(client.shows("晚灯会"));
	back();
	client.waitForText("第一战力");
}

TEST(Rank, ASeasonShowsItsRankingAndWhatPlacesWin) {
	GameClient client;
	auto& player = client.enterReady([](auto& role) { role.level = 60; });
	auto people = client.server().game().people.all();
	std::vector<Ranked> ranking;
	for (int place = 1; place <= 40; ++place) {
		// The player takes the fifth place instead of person number 5, which matches the place
		// given to the season below.
		const auto& one = place == 5 ? player : *people[static_cast<size_t>(place)];
		ranking.push_back({.who = {one.id, localserver::serverId, localserver::platformId},
		                   .place = place,
		                   .job = one.job,
		                   .turn = place % 3,
		                   .level = one.level,
		                   .name = one.name + "(5服)",
		                   .guild = place % 2 ? "晨星牧场" : "",
		                   .line = "[fontColor=FDFF75]本周12胜[/fontColor]"});
	}
	int asked = 0;
	Season season{.title = "积分赛",
	              .place = 5,
	              .points = "积分：1200",
	              .left = 90'061,
	              .ranking = std::move(ranking),
	              .askPrizes = [&] { ++asked; }};
	open<SeasonView>(season);
	client.waitForText("我的排名：5");
	client.pass(0.5);
	EXPECT_TRUE(client.shows("1天1小时1分"));
	client.savePicture("ranking");

	client.tap("奖 励");
	// The season has no prizes yet, so opening their page asks for them once. Nothing arrives
	// until renew brings the same season with its prizes.
	EXPECT_EQ(asked, 1);
	season.prizes = {{.from = 1, .to = 1, .goods = {{1013, 3000}, {1001, 800}}},
	                 {.from = 2, .to = 3, .title = 6, .note = "称号限时7天"},
	                 {.from = 4, .to = 10, .title = 7}};
	the<SeasonView>().renew(season);
	client.waitForText("第4~10名");
	client.pass(0.5);
	client.savePicture("prizes");

	// A card opened from here leads back to here.
	client.tap("排 行");
	client.pass(0.5);
	// The suffix is part of the name in the ranking, so it is needed to find the row of the first
	// place.
	client.tap(people[1]->name + "(5服)");
	client.waitForText("返 回");
	client.pass(0.5);
	client.tap("返 回");
	client.waitForText("我的排名：5");

	// An answer that comes too late doesn't open anything again.
	client.pass(1);
	client.savePicture("back from the card");
	client.tap("奖 励");
	client.pass(0.5);
	client.tap("closeBtn");
	client.pass(1);
	client.savePicture("closed");
	the<SeasonView>().renew(season);
	client.pass(0.5);
	EXPECT_FALSE(client.shows("我的排名：5"));
	// Opening it on purpose still works after the late answer was ignored, and the ranking is
	// there again.
	open<SeasonView>(season);
	client.waitForText(people[1]->name);
}
