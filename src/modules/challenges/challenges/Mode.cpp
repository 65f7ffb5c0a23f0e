#include "modules/challenges/challenges/Mode.h"

namespace mirevale::challenges {

namespace {

constexpr std::string_view everyDay = "1234567";
// Twelve rounds, and then they are over.
constexpr double rounds = 0.07;
constexpr Opening teams[] = {{everyDay, 16, 16 + rounds}, {everyDay, 21, 21 + rounds}};
constexpr Opening boss[] = {{everyDay, 12, 12.5}, {everyDay, 18, 18.5}};
constexpr Opening pool[] = {{"7", 20, 22}};
constexpr Opening guilds[] = {{"2345", 19, 19.5}};
constexpr Opening ladder[] = {{"135", 20, 21}};
constexpr Opening armies[] = {{"246", 20, 21}};

constexpr Mode all[] = {
    {1, "teamBattle", 101, false, teams},
    {2, "worldBoss", 107, true, boss, HomeIcon::WorldBoss},
    {3, "treasureShips", 103, true},
    {4, "coinPool", 109, true, pool},
    {5, "trial", 108, true},
    {6, "guildTeamFight", 106, true, guilds},
    {7, "peakArena", 102, false, ladder, HomeIcon::PeakArena},
    {8, "twoArmies", 105, false, armies, HomeIcon::TwoArmies},
    {.index = 9, .feature = "pointsContest", .map = 100, .mark = "contest_prize"},
    {.index = 10, .feature = "matchThree", .map = 104, .mark = "sanxiao_prize"},
    {11, "maze", 101},
    {.index = 12, .feature = "quiz", .map = 109, .mark = "ANSWER_REWARD"},
};

} // namespace

std::span<const Mode> modes() { return all; }

} // namespace mirevale::challenges
