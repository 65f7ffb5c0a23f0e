#include "modules/challenges/challenges/Mode.h"

namespace mirevale::challenges {

namespace {

/// Teams fight twelve rounds of 20 seconds, and then rest until their hours end.
constexpr int rest = 1550;

constexpr Mode all[] = {
    {.index = 1, .feature = "teamBattle", .map = 101, .rest = rest, .before = "开战前先组队"},
    {2, "worldBoss", 107, true, 0, HomeIcon::WorldBoss},
    {3, "treasureShips", 103, true},
    {4, "coinPool", 109, true},
    {5, "trial", 108, true},
    {6, "guildTeamFight", 106, true},
    {7, "peakArena", 102, false, 0, HomeIcon::PeakArena},
    {.index = 8, .feature = "twoArmies", .map = 105, .icon = HomeIcon::TwoArmies, .before = "开战前先报名"},
    {9, "pointsContest", 100},
    {10, "matchThree", 104},
    {11, "maze", 101},
    {.index = 12, .feature = "quiz", .map = 109, .isUsual = true},
};

} // namespace

std::span<const Mode> modes() { return all; }

} // namespace mirevale::challenges
