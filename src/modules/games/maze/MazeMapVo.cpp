#include "modules/games/maze/MazeMapVo.h"

#include "core/sum.h"

namespace mirevale::maze {

bool MazeMapVo::isLike(const MazeMapVo& other) const {
	return hBlock == other.hBlock && bossTypeID == other.bossTypeID &&
	       std::ranges::equal(map, other.map,
	                          [](const Cell& a, const Cell& b) { return (a.state == Block) == (b.state == Block); });
}

void MazeMapVo::read(MessageReader& in) {
	Field boss;
	int bossKey = 0, bossState = 0;
	std::tie(times, step, wBlock, hBlock, role.x, role.y, boss.x, boss.y, bossKey, bossTypeID, bossState,
	         lastResetTimes, totalResetTimes) = in.read<"hhCCCCCChiccc">();
	bossTypeID = sum(bossTypeID, firstGuardian);
	caught = bossState != 0;
	++wBlock;
	++hBlock;
	if (!holds(role)) throw MessageError("a maze that nobody can stand in");
	map.assign(static_cast<size_t>(wBlock * hBlock), {});
	for (int x = 1; x <= wBlock; ++x) (*this)[{x, hBlock}].state = Block;
	for (int y = 1; y <= hBlock; ++y) (*this)[{wBlock, y}].state = Block;

	auto put = [this](Field field, Kind kind, int key) {
		if (holds(field)) (*this)[field] = {kind, key};
	};
	if (!caught) put(boss, Boss, bossKey);
	for (auto [x, y] : in.list<"CC">()) put({x, y}, Block, 0);
	for (auto [x, y, key] : in.list<"CCh">()) put({x, y}, Box, key);
	for (auto [x, y, key, type] : in.list<"CChi">()) put({x, y}, Monster, key);
	for (auto [x, y, key] : in.list<"CCh">()) put({x, y}, Step, key);
}

} // namespace mirevale::maze
