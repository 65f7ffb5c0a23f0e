#include "localserver/games/maze/Maze.h"
#include "localserver/items/bag/Bag.h"
#include "localserver/pets/pet/Pets.h"
#include "tests/support/GameClient.h"
#include "ui/Features.h"

#include <gtest/gtest.h>

using namespace mirevale;

namespace {

using localserver::MazeState;

/// A maze without a wall: the hero stands in the upper left corner, a chest to its right, then steps and a monster, and
/// the guardian below.
MazeState smallMaze(int today) {
	MazeState maze{.day = today, .steps = 12, .hero = 0, .boss = 8, .guardian = 910'006};
	maze.things = {{1, 1, MazeState::Chest}, {2, 2, MazeState::Steps}, {40, 9, MazeState::Monster}};
	return maze;
}

struct MazeClient : GameClient {
	MazeState& enter(const std::function<void(MazeState&)>& prepare = nullptr) {
		player = &enterReady([&](localserver::Player& role) {
			role.level = 170;
			role.golds = 3000;
			role.vip = 4;
			for (int type : {600'003, 600'012, 600'021}) addPet(role, type, 4).level = 165;
			auto& maze = role.state<MazeState>();
			maze = smallMaze(server().game().today());
			if (prepare) prepare(maze);
		});
		the<Features>().open("maze");
		pass(1.5);
		return player->state<MazeState>();
	}
	void step(int x, int y) {
		tap(fmt::format("field_{}_{}", x, y));
		pass(0.8);
	}
	localserver::Player* player = nullptr;
};

} // namespace

TEST(Maze, TheHeroWalksThroughTheMistAndFindsThings) {
	MazeClient client;
	auto& maze = client.enter([](MazeState& fresh) { fresh.walls = {10, 19, 20, 27, 33}; });
	client.savePicture("maze");
	const auto bag = client.player->state<localserver::BagState>().items.size();
	client.tap("field_1_2");
	client.pass(0.25);
	client.savePicture("on the way");
	client.waitForText("发 现");
	client.pass(1);
	client.savePicture("chest");
	EXPECT_GE(client.player->state<localserver::BagState>().items.size(), bag);
	client.tap("确 定");
	client.pass(0.5);
	client.step(1, 3);
	client.waitForText("获得奖励移动步数");
	client.pass(1);
	client.savePicture("steps");
	EXPECT_GT(maze.steps, 10);
	EXPECT_EQ(maze.things.size(), 1u);
	client.tap("确 定");
	client.pass(0.5);
	EXPECT_TRUE(client.shows(std::to_string(maze.steps)));

	// Who walks on before the steps that were found have come sees the right number too.
	maze.things.push_back({3, 50, MazeState::Steps});
	client.tap("btnClose");
	client.answer("是否确定退出");
	client.pass(1);
	the<Features>().open("maze");
	client.pass(1.5);
	client.tap("field_1_4");
	client.pass(0.55);
	client.tap("field_1_3");
	client.waitForText("获得奖励移动步数");
	client.pass(1);
	EXPECT_EQ(maze.hero, 2);
	EXPECT_TRUE(client.shows(std::to_string(maze.steps)));
	client.tap("确 定");
	client.pass(0.5);

	// A field that isn't beside the hero takes no step.
	const int left = maze.steps;
	client.step(1, 5);
	EXPECT_EQ(maze.steps, left);
	client.step(2, 3 + 1);
	EXPECT_EQ(maze.steps, left);

	// Beyond the fourth column the ground slides.
	for (int y : {4, 5}) client.step(1, y);
	client.savePicture("further on");
	EXPECT_EQ(maze.hero, 4);
}

TEST(Maze, TheGuardianIsCaughtWithAThrow) {
	MazeClient client;
	auto& maze = client.enter();
	client.step(2, 1);
	client.waitForText("投 掷");
	client.pass(1);
	client.savePicture("guardian");
	client.drag({340, 290}, {360, 400});
	client.pass(0.6);
	client.savePicture("throw");
	client.pass(1.5);
	client.savePicture("rings");
	client.pass(2.2);
	client.savePicture("bounce");
	client.waitForText("哇哦！获得了");
	client.pass(1);
	client.savePicture("caught");
	EXPECT_TRUE(maze.caught);
	EXPECT_GE(countOf(*client.player, 920'006), 6);
	client.tap("确 定");
	client.pass(0.5);
	EXPECT_TRUE(client.shows("神兽迷雾"));
}

TEST(Maze, AMonsterIsFoughtAndTheMazeIsThereAfterwards) {
	MazeClient client;
	auto& maze = client.enter([](MazeState& fresh) {
		// It can't leave its place.
		fresh.things = {{1, 9, MazeState::Monster}};
		fresh.walls = {2, 9};
	});
	// It wanders every two seconds, and could leave when the hero comes.
	client.pass(1);
	client.tap("field_1_2");
	client.waitForText("迷雾地图众小怪");
	client.pass(1);
	client.savePicture("fight");
	client.tap("跳 过");
	client.pass(2);
	client.savePicture("result");
	client.pass(1);
	EXPECT_EQ(maze.hero, 1);
}

TEST(Maze, WhoeverWinsAgainstTheHeroIsStillThereAtTheNextVisit) {
	MazeClient client;
	// Later monsters are stronger.
	auto& maze = client.enter([](MazeState& fresh) {
		fresh.things = {{1, 90, MazeState::Monster}};
		fresh.walls = {2, 9};
	});
	client.pass(1);
	client.tap("field_1_2");
	client.waitForText("迷雾地图众小怪");
	client.pass(1);
	client.tap("跳 过");
	client.waitForText("战斗失败");
	client.pass(1.5);
	client.savePicture("lost");
	EXPECT_EQ(maze.things.size(), 1u);
	EXPECT_FALSE(has(*client.player, 920'006));
	client.tap(engine::Vec2{320, 200});
	client.waitForText("步 数");
}

TEST(Maze, NothingIsMetBehindABattle) {
	MazeClient client;
	// The guardian waits behind the monster.
	auto& maze = client.enter([](MazeState& fresh) {
		fresh.things = {{1, 9, MazeState::Monster}};
		fresh.walls = {3, 8, 9, 10};
		fresh.boss = 2;
	});
	client.server().faults().delay(41008, 0.5, 1);
	client.tap("field_1_2");
	client.pass(0.55);
	client.tap("field_1_3");
	client.waitForText("迷雾地图众小怪");
	client.pass(1);
	EXPECT_EQ(maze.hero, 1);
	EXPECT_FALSE(maze.caught);
	client.tap("跳 过");
	client.pass(1);
	client.tap(engine::Vec2{320, 200});
	client.pass(1);
	client.step(1, 3);
	client.waitForText("投 掷");
}

TEST(Maze, VeryLargeOnesAreWalkedToo) {
	MazeClient client;
	constexpr int side = 250, hero = 200, steps = 9;
	client.enterReady([](localserver::Player& role) { role.level = 170; });
	client.server().game().answer(41001, [=](localserver::Player&, MessageReader&, MessageWriter& out) {
		out.write<"hhCCCCCChiccc">(0, steps, side, side, hero, hero, 1, 1, 1, 5, 0, 3, 3);
		for (int list = 0; list < 4; ++list) out.write<"h">(0);
	});
	std::vector<std::tuple<int, int>> walked;
	client.server().game().answer(41002, [&](localserver::Player&, MessageReader& in, MessageWriter& out) {
		walked.push_back(in.read<"CC">());
		out.write<"c">(0);
	});
	the<Features>().open("maze");
	client.pass(1.5);
	client.step(hero, hero + 1);
	client.step(hero + 1, hero + 1);
	client.savePicture("large");
	EXPECT_EQ(walked, (std::vector<std::tuple<int, int>>{{hero, hero + 1}, {hero + 1, hero + 1}}));
	EXPECT_TRUE(client.shows(std::to_string(steps - 2)));
}

TEST(Maze, LostAndRefusedAnswersBringTheMazeAnew) {
	MazeClient client;
	auto& maze = client.enter();
	auto& faults = client.server().faults();
	// The chest that the server refused is there again.
	faults.refuse(41004, 0, 1);
	client.step(1, 2);
	client.waitForText("失败");
	client.pass(1);
	EXPECT_EQ(maze.things.size(), 3u);
	client.step(1, 1);
	client.step(1, 2);
	client.waitForText("发 现");
	client.pass(0.6);
	client.tap("确 定");
	client.pass(0.5);

	// Another maze, whose first answer is lost.
	client.tap("btnReset");
	client.answer("是否花费50钻石重置地图");
	faults.silence(41001, 1);
	client.pass(9);
	EXPECT_EQ(maze.resets, 1);
	EXPECT_EQ(client.player->golds, 2950);
	client.savePicture("another maze");
	EXPECT_TRUE(client.shows("重置(2/3)"));

	// Without steps there is a question instead.
	maze.steps = 0;
	client.tap("btnClose");
	client.answer("是否确定退出");
	client.pass(1);
	the<Features>().open("maze");
	client.pass(1.5);
	client.tap(fmt::format("field_{}_{}", maze.hero / 8 + 1, maze.hero % 8 + 1));
	client.answer("是否花费100钻石购买1次步数", "购买一次");
	client.pass(1);
	EXPECT_EQ(maze.steps, 5);
}
