/*
 * Checks how a server's records survive writing and reading, and how the helpers that change a
 * player keep his numbers whole. A module's state is a struct with a name and FIELDS; asking a
 * player or the records for it by type yields a live reference, and Records::write and
 * Records::read carry it as text. The later tests call pay, earn, gainExp, give and take on a bare
 * Player, then read the messages these leave in player.news in order.
 */
#include "engine/base/Log.h"
#include "engine/base/Singletons.h"
#include "engine/files/Files.h"
#include "engine/net/MessageReader.h"
#include "localserver/Records.h"
#include "localserver/items/bag/Bag.h"
#include "localserver/trainer/role/experience.h"

#include <gtest/gtest.h>
#include <set>

using namespace localserver;

namespace {

enum class Mood { Calm, Merry };

struct Diary {
	struct Page {
		std::string text;
		double weight = 1;
		std::pair<int, int> place;
		FIELDS(text, weight, place);
	};
	static constexpr const char* name = "diary";
	Mood mood = Mood::Calm;
	bool locked = false;
	uint64_t seed = 0;
	std::map<int, Page> pages;
	std::set<std::string> friends;
	std::array<int, 3> marks{1, 2, 3};
	FIELDS(mood, locked, seed, pages, friends, marks);
};

/// The same record as a later version of the module has it.
struct NewDiary {
	// The name is the same as Diary's on purpose, and friends has another element type, so text
	// saved by one can't be read as the other.
	static constexpr const char* name = "diary";
	std::vector<int> friends;
	int pens = 4;
	FIELDS(friends, pens);
};

struct Weather {
	static constexpr const char* name = "weather";
	int rain = 7;
	FIELDS(rain);
};

// Stands for a server's restart: what is written is read into fresh Records, so nothing survives
// but the text.
Records restarted(const Records& records) {
	Records next;
	EXPECT_TRUE(next.read(records.write()));
	return next;
}

} // namespace

TEST(ServerRecords, ModulesKeepTheirOwn) {
	const std::string awkward = "茶\n\"\\\x01 {[:,";
	Records records;
	auto& diary = records.players.emplace_back().state<Diary>();
	// The values are those a text format loses easily: a seed that no double holds exactly, a
	// negative key, a fraction without an exact binary form, and quotes, a line break and brackets
	// inside a string.
	diary = {Mood::Merry, true, ~uint64_t(0), {{-3, {awkward, 0.1, {4, -5}}}}, {"半夏", "b"}, {9, 8, 7}};
	// The callback gets the state when it is made for the first time, with its defaults still in
	// place. After the restarts it must not run again, which the ADD_FAILURE below watches.
	records.states.get<Weather>([](Weather& fresh) { EXPECT_EQ(fresh.rain, 7); }).rain = 3;

	// Nobody asks for it in between.
	Records next = restarted(restarted(records));
	auto& read = next.players.at(0).state<Diary>();
	EXPECT_EQ(read.mood, Mood::Merry);
	EXPECT_TRUE(read.locked);
	EXPECT_EQ(read.seed, ~uint64_t(0));
	ASSERT_TRUE(read.pages.contains(-3));
	EXPECT_EQ(read.pages[-3].text, awkward);
	EXPECT_EQ(read.pages[-3].weight, 0.1);
	EXPECT_EQ(read.pages[-3].place, std::pair(4, -5));
	EXPECT_EQ(read.friends, diary.friends);
	EXPECT_EQ(read.marks, diary.marks);
	EXPECT_EQ(next.states.get<Weather>([](Weather&) { ADD_FAILURE(); }).rain, 3);
	EXPECT_THROW(next.players[0].state<NewDiary>(), std::logic_error) << "two modules with one name";
}

TEST(ServerRecords, WhatAModuleCantReadIsKept) {
	std::vector<std::string> lines;
	// The sink refers to the local vector, so it has to be taken away before the test ends.
	engine::setLogSink([&](std::string_view line) { lines.emplace_back(line); });
	Records records;
	records.players.emplace_back().state<Diary>().friends = {"半夏"};
	Records later = restarted(records);
	// Friends can't be read as numbers, so the whole state starts from its defaults and one line
	// is logged. The old text moves to a name of its own and lasts through another restart.
	EXPECT_EQ(later.players[0].state<NewDiary>().pens, 4);
	EXPECT_EQ(lines.size(), 1u);
	engine::setLogSink(nullptr);
	std::string text = restarted(later).write();
	EXPECT_NE(text.find("\"diary (damaged)\":{"), text.npos);
	EXPECT_NE(text.find("半夏"), text.npos);
}

TEST(ServerRecords, ReadsPlayersOfOlderServers) {
	Records records;
	ASSERT_TRUE(records.read(R"({"lastId":100002,"players":[{"id":100001,"account":"amu","name":"阿木","golds":55,
		"states":{"bag":{"items":[{"id":3,"type":1005,"num":17}]}}},{"id":100002,"name":"半夏"}]})"));
	Player& player = *records.find(100'001);
	EXPECT_EQ(player.golds, 55);
	// Fields that the text lacks keep the defaults of a new player, and the same goes for the size
	// of the bag.
	EXPECT_EQ(player.coins, Player().coins);
	const auto& bag = player.state<BagState>();
	ASSERT_EQ(bag.items.size(), 1u);
	EXPECT_EQ(bag.items[0].num, 17);
	EXPECT_EQ(bag.size, BagState().size);
	EXPECT_FALSE(records.read("{\"players\":3}"));
	EXPECT_EQ(records.players.size(), 2u) << "what can't be read changes nothing";
}

TEST(ServerRecords, MoneyIsTakenWholeOrNotAtAll) {
	Player player;
	player.golds = 100;
	player.coins = 4'000'000'000;
	player.honour = 5;
	EXPECT_FALSE(pay(player, {.golds = 101}));
	// There is enough gold but one honour too few, so the gold must stay as well.
	EXPECT_FALSE(pay(player, {.golds = 1, .honour = 6}));
	EXPECT_FALSE(pay(player, {.golds = -1})) << "nobody earns by buying less than nothing";
	EXPECT_TRUE(player.news.empty());
	EXPECT_TRUE(pay(player, {.golds = 40, .honour = 5}));
	earn(player, {.coins = 4'000'000'000, .popular = 3});
	ASSERT_EQ(player.news.size(), 2u);
	EXPECT_EQ(player.news[1].id(), 13003);
	// Gold is 100 - 40 = 60. Coins would come to 8,000,000,000 and stop at the greatest 32-bit
	// number instead of wrapping round.
	EXPECT_EQ(engine::MessageReader(player.news[1].body()).read<"iIii">(), std::tuple(60, 4'294'967'295u, 3, 0));
}

TEST(ServerRecords, ExperienceRaisesLevels) {
	Player player;
	gainExp(player, expForNextLevel(1) - 1);
	EXPECT_EQ(player.level, 1);
	// The 1 completes level 1, the next part completes level 2, and 7 are left over at level 3:
	// exp counts from the start of the level.
	gainExp(player, 1 + expForNextLevel(2) + 7);
	EXPECT_EQ(player.level, 3);
	EXPECT_EQ(player.exp, 7u);
	ASSERT_EQ(player.news.size(), 2u);
	engine::MessageReader first(player.news[0].body()), second(player.news[1].body());
	// The last two numbers tell whether a level was gained and which level it is now, so one
	// message covers a raise of two levels.
	EXPECT_EQ(first.read<"IcIhch">(), std::tuple(expForNextLevel(1) - 1, 0, 0u, 0, 0, 1));
	EXPECT_EQ(second.read<"IcIhch">(), std::tuple(7u, 0, 0u, 0, 1, 3));
	gainExp(player, std::numeric_limits<int64_t>::max());
	EXPECT_EQ(player.level, highestLevel);
}

TEST(ServerRecords, ItemsAreTakenFromAllStacks) {
	engine::Singletons program;
	engine::the<engine::Files>().setSearchPaths({"src"});
	constexpr int food = 1005, staff = 100101;
	Player player;
	auto& items = player.state<BagState>().items;
	items.clear();
	give(player, {{food, 10'050}, {staff, 2}});
	give(player, food, 10);
	EXPECT_EQ(items.size(), 4u) << "the food lies on two stacks, each staff alone";
	ASSERT_EQ(player.news.size(), 2u);
	EXPECT_EQ(player.news[0].id(), 15006);
	EXPECT_EQ(engine::MessageReader(player.news[0].body()).list<"ii">(),
	          (std::vector<std::tuple<int, int>>{{food, 10'050}, {staff, 2}}));

	// With the worn one there are three staffs, but only the two in the bag can be taken.
	items.push_back({.key = {99, 1, 1}, .type = staff, .place = Place::Role});
	EXPECT_FALSE(take(player, staff, 3)) << "what is worn stays on";
	EXPECT_FALSE(take(player, food, 10'061));
	EXPECT_FALSE(take(player, food, -1));
	// Of 10,050 + 10 = 10,060 pieces 5 are left, so one of the two stacks has to vanish while the
	// other shrinks.
	EXPECT_TRUE(take(player, food, 10'055));
	EXPECT_TRUE(has(player, food, 5));
	EXPECT_FALSE(has(player, food, 6));
	EXPECT_EQ(items.size(), 4u) << "a stack, two staffs and the worn one";
	ASSERT_TRUE(findItem(player, {99, 1, 1}));
	EXPECT_EQ(findItem(player, {98, 1, 1}), nullptr);
}
