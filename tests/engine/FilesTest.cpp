#include "engine/files/Files.h"
#include "engine/base/Singletons.h"

#include <gtest/gtest.h>

#include <fstream>

using namespace engine;
namespace fs = std::filesystem;

TEST(Files, FirstSearchPathThatHoldsANameWins) {
	Singletons program;
	fs::path folder = fs::path(testing::TempDir()) / "files_test";
	fs::remove_all(folder);
	fs::create_directories(folder / "update");
	fs::create_directories(folder / "builtin");
	ASSERT_TRUE(Files::writeSafely(folder / "builtin/a.txt", "old"));
	ASSERT_TRUE(Files::writeSafely(folder / "builtin/b.txt", "only"));
	ASSERT_TRUE(Files::writeSafely(folder / "update/a.txt", "new"));

	auto& files = the<Files>();
	files.setRoot(folder);
	files.setSearchPaths({"update", "builtin"});
	EXPECT_EQ(files.read("a.txt"), "new");
	EXPECT_EQ(files.read("b.txt"), "only");
	EXPECT_FALSE(files.read("c.txt"));
	EXPECT_FALSE(files.exists("")) << "a folder is not a file";
}

namespace {
std::vector<std::string> ended;
struct First {
	~First() { ended.push_back("first"); }
};
struct Second {
	~Second() { ended.push_back("second"); }
};
} // namespace

TEST(Singletons, LiveWithTheirProgramAndEndLastMadeFirst) {
	ended.clear();
	{
		Singletons program;
		First& first = the<First>();
		the<Second>();
		EXPECT_EQ(&first, &the<First>());
	}
	EXPECT_EQ(ended, (std::vector<std::string>{"second", "first"}));
}
