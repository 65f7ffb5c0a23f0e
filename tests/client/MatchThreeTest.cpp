#include "localserver/games/matchThree/MatchThree.h"
#include "core/CoreEvents.h"
#include "localserver/trainer/title/Titles.h"
#include "modules/games/matchThree/MatchThreeAlgorithm.h"
#include "tests/support/GameClient.h"
#include "ui/Features.h"
#include "ui/Marks.h"
#include "ui/ModulesManager.h"

#include <gtest/gtest.h>

using namespace mirevale;
using namespace mirevale::matchThree;

namespace {

using localserver::MatchThreeState;

/// A board from rows of digits. A letter is a special tile: a to d clear a row, e to h a column, i to l blast, and m to
/// p are colour bombs, each of the kinds 1 to 4.
Board boardOf(const std::vector<std::string>& rows) {
	Board board(static_cast<int>(rows.size()));
	for (int y = 1; y <= board.size(); ++y)
		for (int x = 1; x <= board.size(); ++x) {
			const char c = rows[size_t(y - 1)][size_t(x - 1)];
			board[{x, y}] = c >= 'a' ? Tile{(c - 'a') % 4 + 1, (c - 'a') / 4 + 1} : Tile{c - '0', Ordinary};
		}
	return board;
}

/// The first move that there is.
std::pair<Spot, Spot> moveOn(const Board& board) {
	for (int y = 1; y <= 6; ++y)
		for (int x = 1; x <= 6; ++x)
			for (Spot to : {Spot{x + 1, y}, Spot{x, y + 1}})
				if (MatchThreeAlgorithm::canSwap(board, {x, y}, to) > 0) return {{x, y}, to};
	return {};
}

std::string cell(Spot spot) { return fmt::format("Button_{}_{}", spot.y, spot.x); }

struct Game : GameClient {
	/// On the board, with these rows if there are any.
	MatchThreeState& enter(const std::vector<std::string>& rows = {}) {
		player = &enterReady([&](localserver::Player& role) {
			role.level = 90;
			role.golds = 5000;
			auto& state = role.state<MatchThreeState>();
			state.day = server().game().today();
			state.week = (state.day + 3) / 7;
			if (!rows.empty()) state.setBoard(boardOf(rows));
		});
		the<Features>().open("matchThree");
		pass(1.5);
		return player->state<MatchThreeState>();
	}
	void swap(std::pair<Spot, Spot> move) {
		tap(cell(move.first));
		tap(cell(move.second));
	}
	localserver::Player* player = nullptr;
};

} // namespace

TEST(SanXiaoRules, RunsLeaveSpecialTilesAndTheseGoOff) {
	struct Case {
		const char* what;
		std::vector<std::string> rows;
		/// How many tiles go, how many of them at each level of the chain, and the special tile that stays.
		size_t removed;
		std::vector<size_t> levels;
		int made;
	};
	const Case cases[] = {
	    {"three", {"111234", "342341", "431423", "342314", "423142", "314231"}, 3, {0}, Ordinary},
	    {"four with tiles beside it", {"234234", "342143", "411113", "342314", "421142", "314231"}, 5, {0}, RowClearer},
	    {"four down", {"234234", "312143", "413123", "114314", "412142", "324231"}, 4, {0}, ColumnClearer},
	    {"five", {"234234", "342143", "111112", "342314", "423142", "314231"}, 6, {0}, ColourBomb},
	    {"a corner makes nothing", {"111234", "142341", "131423", "342314", "423142", "314231"}, 5, {0}, Ordinary},
	    {"a row goes off", {"a11234", "342341", "431423", "342314", "423142", "314231"}, 6, {3}, Ordinary},
	    {"one sets off another", {"a11f34", "342341", "431423", "342314", "423142", "314231"}, 11, {1, 7}, Ordinary},
	};
	for (const auto& each : cases) {
		SCOPED_TRACE(each.what);
		Board board = boardOf(each.rows);
		Random random;
		random.seed(3);
		const Resolution done = MatchThreeAlgorithm::updateMap(board, random);
		EXPECT_EQ(done.removed.size(), each.removed);
		std::vector<size_t> levels;
		for (const auto& level : done.levels) levels.push_back(level.size());
		EXPECT_EQ(levels, each.levels);
		int made = Ordinary;
		for (int y = 1; y <= 6; ++y)
			for (int x = 1; x <= 6; ++x) made = std::max(made, board[{x, y}].ex);
		EXPECT_EQ(made, each.made);
	}
}

TEST(SanXiaoRules, BoardsKnowTheirMoves) {
	Random random;
	random.seed(1);
	for (int i = 0; i < 300; ++i) {
		const Board board = MatchThreeAlgorithm::randomMap(6, 4, random);
		bool movable = false;
		for (int y = 1; y <= 6; ++y)
			for (int x = 1; x <= 6; ++x)
				for (Spot to : {Spot{x + 1, y}, Spot{x, y + 1}}) {
					const int made = MatchThreeAlgorithm::canSwap(board, {x, y}, to);
					if (made < 0) continue;
					// What the move test promises must come about.
					Board swapped = board;
					std::swap(swapped[{x, y}], swapped[to]);
					EXPECT_EQ(MatchThreeAlgorithm::checkValid(swapped) == 1, made > 0);
					movable = movable || made > 0;
				}
		EXPECT_EQ(MatchThreeAlgorithm::checkValid(board), movable ? 0 : -1);
	}
	EXPECT_EQ(MatchThreeAlgorithm::checkValid(boardOf({"123412", "341234", "123412", "341234", "123412", "341234"})),
	          -1);
}

TEST(MatchThree, AMoveRunsDownAndItsPointsFlyToTheScore) {
	Game client;
	auto& state = client.enter();
	client.savePicture("board");
	for (int i = 0; i < 6; ++i) {
		const int before = state.score;
		client.swap(moveOn(state.board()));
		client.pass(0.7);
		if (i == 0) client.savePicture("burst");
		client.pass(0.25);
		if (i == 0) client.savePicture("fall");
		client.waitFor([&] { return MatchThreeAlgorithm::checkValid(state.board()) != 1; }, "the end of the cascade");
		client.pass(2.5);
		EXPECT_GT(state.score, before);
		EXPECT_EQ(state.step, 19 - i);
		EXPECT_TRUE(client.shows(std::to_string(state.score)));
		if (MatchThreeAlgorithm::checkValid(state.board()) == -1) break;
	}
	client.savePicture("later");
	EXPECT_TRUE(client.player->state<localserver::TitleState>().titles.won.contains(27)) << "that of who has played";
}

TEST(MatchThree, SpecialTilesOfAllKindsShowAndGoOff) {
	Game client;
	// The swap of the lower left corner with its neighbour lines up three of the first column.
	auto& state = client.enter({"234k34", "3421d3", "2m3123", "j423e4", "143p42", "213231"});
	client.savePicture("special tiles");
	client.swap(moveOn(state.board()));
	client.pass(0.8);
	client.savePicture("they go off");
	client.pass(4);
	EXPECT_GT(state.score, 0);
}

TEST(MatchThree, ARefusedMoveAndALostAnswerLeaveTheServersBoard) {
	Game client;
	auto& state = client.enter();
	auto& faults = client.server().faults();
	const Board before = state.board();
	const auto move = moveOn(before);
	for (int i = 0; i < 2; ++i) {
		faults.refuse(57002, 0, 1);
		client.swap(move);
		client.waitForText("失败");
		client.pass(4);
		EXPECT_EQ(state.board(), before);
		EXPECT_EQ(state.step, 20);
	}
	// The server has made this move, but the client never hears of it.
	faults.silence(57002, 1);
	client.swap(move);
	client.pass(18);
	EXPECT_EQ(state.step, 19);
	const int score = state.score;
	client.swap(moveOn(state.board()));
	client.pass(5);
	EXPECT_EQ(state.step, 18);
	EXPECT_GT(state.score, score);

	// A link that breaks in the middle of a move brings the server's board too.
	client.swap(moveOn(state.board()));
	client.pass(0.25);
	faults.closeLinks();
	client.answer("是否重连");
	client.pass(10);
	const int left = state.step;
	client.swap(moveOn(state.board()));
	client.pass(5);
	EXPECT_EQ(state.step, left - 1);

	// Nobody is kept here by an answer that doesn't come.
	faults.silence(57002);
	client.swap(moveOn(state.board()));
	client.pass(0.5);
	client.tap("closeBtn");
	client.pass(1);
	EXPECT_FALSE(client.shows("潮露消消乐"));
}

TEST(MatchThree, AnOlderBoardUndoesNoMove) {
	Game client;
	auto& state = client.enter();
	client.server().faults().delay(57001, 1.5);
	fire(ASK_ANEW);
	client.swap(moveOn(state.board()));
	client.pass(8);
	client.server().faults().clear();
	EXPECT_TRUE(client.shows("19"));
	client.swap(moveOn(state.board()));
	client.pass(5);
	EXPECT_EQ(state.step, 18);
}

TEST(MatchThree, WhatFollowsByItselfIsToldTwiceAtMost) {
	Game client;
	int told = 0;
	client.enterReady([&](localserver::Player& role) {
		auto& state = role.state<MatchThreeState>();
		state.day = client.server().game().today();
		state.week = (state.day + 3) / 7;
		state.setBoard(boardOf({"111234", "342341", "431423", "342314", "423142", "314231"}));
	});
	client.server().game().answer(57002, [&](localserver::Player&, MessageReader&, MessageWriter& out) {
		++told;
		out.write<"cihii">(8, 0, 0, 0, 0);
	});
	the<Features>().open("matchThree");
	client.pass(10);
	EXPECT_EQ(told, 2);
}

TEST(MatchThree, StepsAreBoughtAndAGameEnds) {
	Game client;
	auto& state = client.enter();
	state.step = 1;
	fire(ASK_ANEW);
	client.pass(1.5);
	client.swap(moveOn(state.board()));
	client.pass(6);
	client.tap(cell({1, 1}));
	client.pass(0.5);
	client.savePicture("no steps");
	client.answer("是否购买剩余步数", "前去购买");
	client.pass(0.5);
	client.savePicture("once or ten times");
	client.answer("是否花费20钻石购买1次步数", "购买十次");
	client.pass(1);
	EXPECT_EQ(state.step, 50);
	EXPECT_EQ(client.player->golds, 4800);
	EXPECT_TRUE(client.shows("50"));

	state.step = 0;
	fire(ASK_ANEW);
	client.pass(1.5);
	client.tap(cell({1, 1}));
	client.answer("是否购买剩余步数", "结束该局");
	client.pass(1.5);
	EXPECT_EQ(state.step, 20);
	EXPECT_EQ(state.score, 0);
}

TEST(MatchThree, ABoardWithoutAMoveGivesWayToANewOne) {
	Game client;
	auto& state = client.enter({"123412", "341234", "123412", "341234", "123412", "341234"});
	client.answer("您已进入死局");
	client.pass(2);
	EXPECT_EQ(MatchThreeAlgorithm::checkValid(state.board()), 0);
	client.swap(moveOn(state.board()));
	client.pass(4);
	EXPECT_EQ(state.step, 19);
}

TEST(MatchThree, ScoresBringRewardsAndPlacesTitles) {
	Game client;
	auto& state = client.enter();
	state.weekScore = 2000;
	the<Features>().open("challenges");
	client.waitFor([] { return the<Marks>().lit("challenges.matchThree"); }, "the mark of its tile");
	for (int i = 0; i < 2; ++i) client.drag({320, 300}, {320, 1000});
	client.savePicture("a marked tile");
	back();
	client.pass(0.5);
	client.tap("得分奖励");
	client.pass(1.5);
	client.savePicture("rewards");
	// Of the first score; those below are still ahead.
	client.tap(engine::Vec2{530, 780});
	client.waitForText("获得：");
	client.pass(1);
	EXPECT_EQ(state.claimed.size(), 1u);
	client.tap("btn_close");
	client.pass(0.5);
	client.tap("排 行 榜");
	client.pass(1.5);
	client.savePicture("ranking");
	EXPECT_TRUE(client.shows("得分：2000"));

	--state.week;
	fire(ASK_ANEW);
	client.pass(1);
	EXPECT_EQ(state.weekScore, 0) << "another week";
}
