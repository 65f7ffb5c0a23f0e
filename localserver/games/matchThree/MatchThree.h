#pragma once

#include "engine/base/fields.h"
#include "modules/games/matchThree/MatchThreeAlgorithm.h"

#include <set>

namespace localserver {

/// A player's game, and what it has brought this week.
struct MatchThreeState {
	static constexpr const char* name = "sanxiao";
	static constexpr int side = 6, stepsOfGame = 20;
	using Board = mirevale::matchThree::Board;
	using Spot = mirevale::matchThree::Spot;

	/// The kind and ten times the special kind of each tile, row by row; empty before the first game.
	std::vector<int> tiles;
	int score = 0, step = stepsOfGame, purchases = 0;
	int day = 0, dayScore = 0, dayPurchases = 0, dayGames = 0;
	int week = 0, weekScore = 0;
	/// The milestones of the week whose reward was taken.
	std::set<int> claimed;

	FIELDS(tiles, score, step, purchases, day, dayScore, dayPurchases, dayGames, week, weekScore, claimed);

	Board board() const {
		Board result(side);
		for (size_t i = 0; i < tiles.size() && i < size_t(side * side); ++i)
			result[spotOf(i)] = {tiles[i] % 10, tiles[i] / 10};
		return result;
	}
	void setBoard(const Board& board) {
		tiles.clear();
		for (size_t i = 0; i < size_t(side * side); ++i)
			tiles.push_back(board[spotOf(i)].value + 10 * board[spotOf(i)].ex);
	}
	static Spot spotOf(size_t i) { return {static_cast<int>(i) % side + 1, static_cast<int>(i) / side + 1}; }
};

} // namespace localserver
