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
    {1, "组队战斗", "teamBattle", 101, 0, false, teams},
    {2, "世界BOSS", "worldBoss", 107, 0, true, boss, HomeIcon::WorldBoss},
    {3, "宝船远航", "treasureShips", 103, 60, true},
    {4, "奖池大乐透", "coinPool", 109, 70, true, pool},
    {5, "精灵试炼", "trial", 108, 100, true},
    {6, "公会争霸赛", "guildTeamFight", 106, 0, true, guilds},
    {7, "巅峰之塔", "peakArena", 102, 0, false, ladder, HomeIcon::PeakArena},
    {8, "两军对决", "twoArmies", 105, 0, false, armies, HomeIcon::TwoArmies},
    {.index = 9, .name = "跨服积分赛", .feature = "pointsContest", .map = 100, .mark = "contest_prize"},
    {.index = 10, .name = "潮露消消乐", .feature = "matchThree", .map = 104, .mark = "sanxiao_prize"},
    {11, "神兽迷雾", "maze", 101, 160},
    {.index = 12, .name = "知识竞赛", .feature = "quiz", .map = 109, .mark = "ANSWER_REWARD"},
};

} // namespace

std::span<const Mode> modes() { return all; }

} // namespace mirevale::challenges
