/*
 * Tries the table reader on small files written for the purpose, then loads the real tables.
 * writeThings stores a JSON file and makes its folder the only search path, so it has to come
 * before the first use of Things in a test. Complaints arrive through the log sink in lines, where
 * the tests count them.
 */
#include "config/All.h"
#include "config/Buff.h"
#include "config/TableReader.h"

#include "engine/files/Files.h"

#include <filesystem>
#include <gtest/gtest.h>

using namespace mirevale;
using engine::the;

namespace {

struct Price {
	int item = 0, count = 0;
	FIELDS(item, count);
};

struct ThingRow {
	// What a row and its defaults leave out keeps these values, and so does the placeholder for an
	// unknown key.
	int id = 0;
	std::string name = "unknown";
	int64_t size = 7;
	std::vector<Price> prices;

	int key() const { return id; }
	// A row that fails this is left out, such as one of size -1.
	bool isSound() const { return size > 0; }
	FIELDS(id, name, size, prices);
};
constexpr Config::Table<"things", "Things", ThingRow> Things;

class TableTest : public testing::Test {
protected:
	TableTest() {
		engine::setLogSink([this](std::string_view line) { lines.emplace_back(line); });
		the<engine::Files>().setSearchPaths({"src"});
	}
	~TableTest() override { engine::setLogSink(nullptr); }

	void writeThings(const std::string& content) {
		// Named after the running test, so tests don't overwrite each other's file.
		std::filesystem::path folder =
		    std::filesystem::path(testing::TempDir()) / testing::UnitTest::GetInstance()->current_test_info()->name();
		std::filesystem::create_directories(folder / "config");
		ASSERT_TRUE(engine::Files::writeSafely(folder / "config/config_things.json", content));
		the<engine::Files>().setSearchPaths({folder.string()});
	}

	engine::Singletons program;
	std::vector<std::string> lines;
};

TEST_F(TableTest, RowsTakeTheirOwnValuesThenTheGroupsThenTheTables) {
	writeThings(R"({"Things": {"columns": ["id", "name"], "defaults": {"size": 2}, "groups": [
		{"rows": [[1, "plain"], [2, "special", {"size": 5000000000}], [3]]},
		{"defaults": {"size": 3, "prices": [[1001, 5], [1002]]}, "columns": ["name", "id"], "rows": [["priced", 4]]}]}})");
	// Row 1 takes the table's size 2, row 2 its own, and row 4 its group's 3 in place of the
	// table's 2.
	EXPECT_EQ(Things[1].size, 2);
	EXPECT_EQ(Things[2].size, 5000000000);
	EXPECT_EQ(Things[3].name, "unknown");
	EXPECT_EQ(Things[4].size, 3);
	ASSERT_EQ(Things[4].prices.size(), 2u);
	EXPECT_EQ(Things[4].prices[0].count, 5);
	EXPECT_EQ(lines, std::vector<std::string>{});
}

TEST_F(TableTest, WrongRowsAreReportedAndLeftOut) {
	writeThings(R"({"Things": {"columns": ["id", "name", "size"], "rows": [
		[1, "good", 1], [2, 3, 1], [4, "size of a text", "1"], [5, "too long", 1, 1], [6, "unsound", -1],
		[7, "strange", {"colour": 1}], 8, [], [9, "good", 1], [10, "wrong list", 1, {"prices": [[1, 2, 3]]}]]}})");
	// Rows 1 and 9 are sound; the eight other entries explain the least number of lines expected
	// below.
	EXPECT_EQ(Things.size(), 2u) << testing::PrintToString(lines);
	EXPECT_TRUE(Things.find(1) && Things.find(9));
	EXPECT_GE(lines.size(), 8u);
}

TEST_F(TableTest, AnUnknownKeyGivesAPlaceholderAndOneLine) {
	writeThings("damaged");
	EXPECT_EQ(Things[5].name, "unknown");
	// Counted after the first lookup, so the complaints about the file and key 5 are already in.
	size_t before = lines.size();
	EXPECT_EQ(Things[5].size, 7);
	EXPECT_EQ(Things.find(5), nullptr);
	EXPECT_EQ(lines.size(), before);
}

TEST_F(TableTest, AllTablesLoadWithoutAComplaint) {
	Config::loadAll();
	EXPECT_EQ(lines, std::vector<std::string>{});
	EXPECT_EQ(Config::Buff[1102].desc, "35%生命上限生命值");
}

} // namespace
