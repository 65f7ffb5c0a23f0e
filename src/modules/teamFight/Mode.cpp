/*
 * Holds the fixed table of the hub's modes and works out from a timestamp whether one is within
 * its hours. The spans in the table point to the constant arrays above it, so they stay valid for
 * the whole run of the program.
 */
#include "modules/teamFight/Mode.h"

#include <algorithm>
#include <cmath>

namespace mirevale::teamFight {

namespace {

using mainUI::HomeIcon;

constexpr std::string_view everyDay = "1234567";
// Twelve rounds, and then they are over.
constexpr Hours teams[] = {{everyDay, 16, 16.14}, {everyDay, 21, 21.14}};
constexpr Hours boss[] = {{everyDay, 12, 12.5}, {everyDay, 18, 18.5}};
constexpr Hours pool[] = {{"7", 20, 22}};
constexpr Hours guilds[] = {{"2345", 19, 19.5}};
constexpr Hours ladder[] = {{"135", 20, 21}};
constexpr Hours armies[] = {{"246", 20, 21}};

// Values go by position in Mode, and what is left out at the end takes its default: level 0, not
// inReview, no hours, no icon.
constexpr Mode all[] = {
    {1, "组队战斗", "teamBattle", 101, 0, false, teams},
    {2, "世界BOSS", "worldBoss", 107, 0, true, boss, HomeIcon::WorldBoss},
    {3, "宝船远航", "escortGoods", 103, 60, true},
    {4, "奖池大乐透", "reward", 109, 70, true, pool},
    {5, "精灵试炼", "perPet", 108, 100, true},
    {6, "公会争霸赛", "guildTeamFight", 106, 0, true, guilds},
    {7, "巅峰之塔", "peakArena", 102, 0, false, ladder},
    {8, "两军对决", "tianGong", 105, 0, false, armies, HomeIcon::TwoArmies},
    {9, "跨服积分赛", "kuafujifensai", 100, 0},
    {10, "潮露消消乐", "sanxiao", 104, 0},
    {11, "神兽迷雾", "mazeMap", 101, 160},
    {12, "知识竞赛", "answer", 109, 0},
};

} // namespace

bool Mode::runs(double time) const {
	constexpr double day = 24 * 3600, china = 8 * 3600;
	// 1970 began on a Thursday.
	const auto days = static_cast<int64_t>(std::floor((time + china) / day));
	// Day 0 gives '4', Thursday; day 3 gives '7', and day 4 starts over at '1'.
	const char weekday = static_cast<char>('1' + (days + 3) % 7);
	const double hour = (time + china - static_cast<double>(days) * day) / 3600;
	// Hours are decimal, so 12.5 is 12:30, and the end itself no longer counts. A mode without
	// hours gives false at any time.
	return std::ranges::any_of(hours, [&](const Hours& each) {
		return each.weekdays.find(weekday) != std::string_view::npos && hour >= each.from && hour < each.until;
	});
}

std::span<const Mode> modes() { return all; }

} // namespace mirevale::teamFight
