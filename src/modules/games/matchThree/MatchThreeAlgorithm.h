#pragma once

#include "engine/base/Random.h"

#include <optional>
#include <vector>

/// The rules of the match-three board, for the client, which plays every step at once, and the server, which checks it.
/// Places are columns and rows from 1, counted from the upper left corner.
namespace mirevale::matchThree {

struct Spot {
	int x = 0, y = 0;
	bool operator==(const Spot&) const = default;
};

/// What a tile does when it is removed, besides going.
enum Special {
	Ordinary = 0,
	RowClearer = 1,
	ColumnClearer = 2,
	Blast = 3,     ///< The square of nine around it.
	ColourBomb = 4 ///< Every tile of its own kind.
};

struct Tile {
	/// Its kind, from 1.
	int value = 1;
	int ex = Ordinary;
	bool operator==(const Tile&) const = default;
};

/// A tile that was removed, as it was then.
struct Removed {
	int x = 0, y = 0, v = 0, ex = 0;
	bool operator==(const Removed&) const = default;
};

/// A square of tiles.
class Board {
public:
	explicit Board(int newSize = 6)
	    : tiles(static_cast<size_t>(newSize * newSize))
	    , side(newSize) {}

	int size() const { return side; }
	bool holds(Spot p) const { return p.x >= 1 && p.y >= 1 && p.x <= side && p.y <= side; }
	Tile& operator[](Spot p) { return tiles[static_cast<size_t>((p.y - 1) * side + p.x - 1)]; }
	const Tile& operator[](Spot p) const { return const_cast<Board&>(*this)[p]; }
	/// Whether a tile of this kind lies there; never outside.
	bool is(Spot p, int value) const { return holds(p) && (*this)[p].value == value; }
	bool operator==(const Board&) const = default;

private:
	std::vector<Tile> tiles;
	int side;
};

/// What one resolution did.
struct Resolution {
	/// Every removed tile once, in the order in which they went.
	std::vector<Removed> removed;
	/// Those of them that special tiles cleared: by the first ones, by those that these set off, and so on.
	std::vector<std::vector<Removed>> levels;
	/// For each place, row by row, the row that its tile fell from; 0 for a new one.
	std::vector<int> fallen;
	/// The kind that stands for it all.
	int featured = 0;
};

namespace MatchThreeAlgorithm {

/// How many kinds of tiles there are in the game.
inline constexpr int kinds = 4;

/// A board without three in a row. There may be no move on it.
Board randomMap(int size, int kinds, engine::Random& random);
/// Whether two tiles may change places: -1 for places that never may, 0 when nothing would come of it, otherwise the
/// kind that gets three in a row.
int canSwap(const Board& board, Spot a, Spot b);
/// Swaps two tiles and resolves what comes of it; nothing when they may not be swapped.
std::optional<Resolution> swap(Board& board, Spot a, Spot b, engine::Random& random);
/// Removes what lies three or more in a row with all that this sets off, and fills the board from above. What comes
/// down may lie in a row again.
Resolution updateMap(Board& board, engine::Random& random);
/// 1 when something lies in a row, 0 when there is a move, -1 when there is none.
int checkValid(const Board& board);

} // namespace MatchThreeAlgorithm

} // namespace mirevale::matchThree
