#include "language/formatText.h"
#include "modules/activities/activity/activity_lang.h"
#include "modules/pay/recharge/recharge_lang.h"
#include "modules/unopened/loginNotice_lang.h"
#include "player/bag_lang.h"
#include "ui/help_lang.h"

#include "core/Edition.h"
#include "engine/base/Log.h"
#include "engine/base/Singletons.h"
#include "engine/files/Files.h"

#include <filesystem>
#include <gtest/gtest.h>
#include <nlohmann/json.hpp>

using namespace mirevale;
using engine::the;

namespace {

class TextTableTest : public testing::Test {
protected:
	TextTableTest() {
		engine::setLogSink([this](std::string_view line) { lines.emplace_back(line); });
		the<engine::Files>().setSearchPaths({"src"});
	}
	~TextTableTest() override { engine::setLogSink(nullptr); }

	void writeTable(const std::string& name, const std::string& content) {
		std::filesystem::path folder = std::filesystem::path(testing::TempDir()) / "text_table_test";
		std::filesystem::create_directories(folder / "language");
		ASSERT_TRUE(engine::Files::writeSafely(folder / "language" / (name + ".json"), content));
		the<engine::Files>().setSearchPaths({folder.string(), "src"});
	}

	engine::Singletons program;
	std::vector<std::string> lines;
};

TEST_F(TextTableTest, EveryFormOfEntryIsFound) {
	writeTable("thing_lang", R"({
		"plain": " two\nlines ", "level": 150,
		"result": {"0": "no", "1": "yes", "20": "far"},
		"nested": {"2": {"1": "deep"}},
		"pages": {"first": [["one run", 24, 1], [["left", 22, 2], ["right", 20, 6]], ["", 24, 1]]}})");
	constexpr TextTable thing("thing_lang");
	EXPECT_EQ(thing["plain"], " two\nlines ");
	EXPECT_EQ(thing.number("level"), 150);
	EXPECT_EQ(thing.result(0), "no");
	EXPECT_EQ(thing.result(20), "far");
	EXPECT_EQ(thing.result(2), "") << "a code may have no text";
	EXPECT_EQ(thing.list("nested").list(2)[1], "deep");

	auto page = thing.list("pages").page("first");
	ASSERT_EQ(page.size(), 3u);
	EXPECT_EQ(page[0][0].text, "one run");
	ASSERT_EQ(page[1].size(), 2u);
	EXPECT_EQ(page[1][1].size, 20);
	EXPECT_EQ(page[1][1].colour, 6);
	EXPECT_TRUE(thing.list("pages").page("other").empty());
	EXPECT_EQ(lines, std::vector<std::string>{});
}

TEST_F(TextTableTest, WhatIsMissingIsEmptyAndLoggedOnce) {
	writeTable("damaged_lang", "{\"plain\": ");
	for (int i = 0; i < 2; ++i) {
		EXPECT_EQ(bag_lang["nothing"], "");
		EXPECT_EQ(bag_lang["result"], "") << "a list is no text";
		EXPECT_EQ(bag_lang.list("getContent")[1], "") << "a text is no list";
		EXPECT_EQ(TextTable("damaged_lang")["plain"], "");
	}
	EXPECT_EQ(lines.size(), 3u) << testing::PrintToString(lines);
}

TEST_F(TextTableTest, TheEditionChoosesAmongTheFormsOfAnEntry) {
	EXPECT_EQ(recharge::recharge_lang["content0"], "充值相应金额可获得对应的钻石，充值比例1:100！");
	EXPECT_NE(activity::activity_lang.list("act_show_content1")[2].find("30000钻"), std::string_view::npos);

	engine::Singletons otherProgram;
	the<engine::Files>().setSearchPaths({"src"});
	the<Edition>().MIREVALE_IS_SPECIAL = 1;
	EXPECT_EQ(recharge::recharge_lang["content0"], "充值相应金额可获得对应的钻石，充值比例1:10！");
	EXPECT_EQ(activity::activity_lang.list("act_show_content1")[2].find("30000钻"), std::string_view::npos);
}

TEST(FormatText, FillsPlaceholdersInTheirOrder) {
	std::string player = "%s%d[50%]";
	struct {
		std::string filled, expected;
	} cases[] = {
	    {formatText("获得：%sx%s", "芽茶", 3), "获得：芽茶x3"},
	    {formatText("%s %s %s", 5.0, 2.5, int64_t{9000000000}), "5 2.5 9000000000"},
	    {formatText("%d/%i", 7.9, "8"), "7/8"},
	    {formatText("+%d%%，80%的材料%", 5), "+5%，80%的材料%"},
	    {formatText("[%s][%s]", 1), "[1][]"},
	    {formatText("%s说：%s", player, player), player + "说：" + player},
	};
	for (const auto& each : cases) EXPECT_EQ(each.filled, each.expected);
}

TEST_F(TextTableTest, EveryHelpPageCanBeShown) {
	std::vector<std::vector<TextRow>> pages = {loginNotice::loginNotice_lang.page("content"),
	                                           loginNotice::loginNotice_lang.list("community").page(11111)};
	for (const auto& [name, rows] : help_lang.record("helpContent").items())
		pages.push_back(help_lang.list("helpContent").page(name));
	EXPECT_GT(pages.size(), 40u);
	for (const auto& page : pages) {
		EXPECT_FALSE(page.empty());
		for (const auto& row : page) {
			EXPECT_FALSE(row.empty());
			for (const auto& run : row) EXPECT_TRUE(run.size > 10 && run.colour >= 1 && run.colour <= 17) << run.text;
		}
	}
}

} // namespace
