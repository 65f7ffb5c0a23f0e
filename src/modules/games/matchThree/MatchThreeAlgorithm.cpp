#include "modules/games/matchThree/MatchThreeAlgorithm.h"

#include <algorithm>
#include <utility>

namespace mirevale::matchThree {

namespace {

constexpr Spot right{1, 0}, down{0, 1};

Spot moved(Spot p, Spot by, int times = 1) { return {p.x + by.x * times, p.y + by.y * times}; }
Spot turned(Spot way) { return {way.y, way.x}; }

/// How many tiles of one kind end at a place, coming along a way.
int countTo(const Board& board, Spot end, Spot way) {
	int length = 1;
	while (board.is(moved(end, way, -length), board[end].value)) ++length;
	return length;
}

/// The length of the run that ends there; 0 when none does.
int runEndingAt(const Board& board, Spot end, Spot way) {
	if (board.is(moved(end, way), board[end].value)) return 0;
	const int length = countTo(board, end, way);
	return length >= 3 ? length : 0;
}

/// Whether a kind would get three in a row at a place that it comes to, with two tiles beyond it along the way that it
/// came, or two beside it.
bool completes(const Board& board, int value, Spot p, Spot way) {
	auto two = [&](Spot to) { return board.is(moved(p, to), value) && board.is(moved(p, to, 2), value); };
	const Spot side = turned(way), back{-side.x, -side.y};
	return two(way) || two(side) || two(back) || (board.is(moved(p, side), value) && board.is(moved(p, back), value));
}

class Resolver {
public:
	Resolver(Board& newBoard, engine::Random& newRandom)
	    : board(newBoard)
	    , random(newRandom)
	    , marked(static_cast<size_t>(board.size() * board.size())) {}

	Resolution resolve() {
		const int n = board.size();
		for (int y = 1; y <= n; ++y)
			for (int x = 1; x <= n; ++x)
				for (Spot way : {down, right})
					if (int length = runEndingAt(board, {x, y}, way)) resolveRun({x, y}, way, length);
		fire(1);
		fall();
		return std::move(result);
	}

private:
	std::vector<bool>::reference mark(Spot p) {
		return marked[static_cast<size_t>((p.y - 1) * board.size() + p.x - 1)];
	}

	void take(Spot p) {
		mark(p) = true;
		result.removed.push_back({p.x, p.y, board[p].value, board[p].ex});
	}

	void resolveRun(Spot end, Spot way, int length) {
		const int value = board[end].value;
		if (result.featured == 0) result.featured = value;
		// A run makes one special tile at most.
		bool free = true;
		auto takeOrTurn = [&](Spot p, Special special) {
			if (free && board[p].ex == Ordinary) {
				board[p].ex = special;
				free = false;
			} else {
				take(p);
			}
		};

		int sides = 0;
		Spot first;
		for (int i = 0; i < length; ++i) {
			const Spot p = moved(end, way, -i);
			if (!mark(p)) {
				if (i == 0 && length >= 5 && board[p].ex == Ordinary) {
					board[p].ex = ColourBomb;
					free = false;
				} else {
					take(p);
				}
			}
			const Spot across = turned(way);
			for (Spot side : {moved(p, across, -1), moved(p, across)}) {
				if (!board.is(side, value)) continue;
				if (length > 3) {
					if (!mark(side)) takeOrTurn(side, way == down ? ColumnClearer : RowClearer);
				} else if (sides == 0) {
					// One alone stays.
					first = side;
					sides = 1;
				} else {
					if (sides == 1 && !mark(side) && !mark(first)) takeOrTurn(first, Blast);
					if (!mark(side)) {
						takeOrTurn(side, Blast);
						++sides;
					}
				}
			}
		}
	}

	/// Sets off the special tiles among the removed ones, also those that go meanwhile. One that is set off by another
	/// goes first, with all that is left to do.
	void fire(size_t level) {
		if (result.levels.size() < level) result.levels.resize(level);
		const int n = board.size();
		for (size_t i = 0; i < result.removed.size(); ++i) {
			const Spot p{result.removed[i].x, result.removed[i].y};
			const int special = board[p].ex, value = board[p].value;
			if (special == Ordinary) continue;
			auto clear = [&](int x, int y) {
				const Spot reached{x, y};
				if (!board.holds(reached) || mark(reached)) return;
				take(reached);
				result.levels[level - 1].push_back(result.removed.back());
				if (board[reached].ex != Ordinary) fire(level + 1);
			};
			if (special == RowClearer)
				for (int x = 1; x <= n; ++x) clear(x, p.y);
			if (special == ColumnClearer)
				for (int y = 1; y <= n; ++y) clear(p.x, y);
			if (special == Blast)
				for (int y = p.y - 1; y <= p.y + 1; ++y)
					for (int x = p.x - 1; x <= p.x + 1; ++x) clear(x, y);
			if (special == ColourBomb)
				for (int y = 1; y <= n; ++y)
					for (int x = 1; x <= n; ++x)
						if (board[{x, y}].value == value) clear(x, y);
			board[p].ex = Ordinary;
		}
	}

	void fall() {
		const int n = board.size();
		result.fallen.resize(marked.size());
		for (int x = 1; x <= n; ++x) {
			int to = n;
			auto put = [&](Tile tile, int from) {
				board[{x, to}] = tile;
				result.fallen[static_cast<size_t>((to - 1) * n + x - 1)] = from;
				--to;
			};
			for (int y = n; y >= 1; --y)
				if (!mark({x, y})) put(board[{x, y}], y);
			while (to >= 1) put({random.between(1, MatchThreeAlgorithm::kinds)}, 0);
		}
	}

	Board& board;
	engine::Random& random;
	std::vector<bool> marked;
	Resolution result;
};

} // namespace

namespace MatchThreeAlgorithm {

Board randomMap(int size, int kindCount, engine::Random& random) {
	Board board(size);
	for (int y = 1; y <= size; ++y)
		for (int x = 1; x <= size; ++x) {
			const Spot p{x, y};
			do board[p] = {random.between(1, std::max(3, kindCount))};
			while (countTo(board, p, right) >= 3 || countTo(board, p, down) >= 3);
		}
	return board;
}

int canSwap(const Board& board, Spot a, Spot b) {
	if (a.x != b.x && a.y != b.y) return -1;
	if (a.x > b.x || a.y > b.y) std::swap(a, b);
	if (!board.holds(a) || !board.holds(b)) return -1;
	const Spot way{b.x - a.x, b.y - a.y};
	if (way != right && way != down) return 0;
	const int first = board[a].value, second = board[b].value;
	// Where both are the same, nothing changes.
	if (completes(board, second, a, {-way.x, -way.y})) return second;
	if (completes(board, first, b, way)) return first;
	return 0;
}

std::optional<Resolution> swap(Board& board, Spot a, Spot b, engine::Random& random) {
	const int featured = canSwap(board, a, b);
	if (featured < 1) return std::nullopt;
	std::swap(board[a], board[b]);
	Resolution result = updateMap(board, random);
	result.featured = featured;
	return result;
}

Resolution updateMap(Board& board, engine::Random& random) { return Resolver(board, random).resolve(); }

int checkValid(const Board& board) {
	bool movable = false;
	for (int y = 1; y <= board.size(); ++y)
		for (int x = 1; x <= board.size(); ++x) {
			const Spot p{x, y};
			if (countTo(board, p, right) > 2 || countTo(board, p, down) > 2) return 1;
			movable = movable || canSwap(board, p, moved(p, right)) > 0 || canSwap(board, p, moved(p, down)) > 0;
		}
	return movable ? 0 : -1;
}

} // namespace MatchThreeAlgorithm

} // namespace mirevale::matchThree
