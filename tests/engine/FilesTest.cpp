#include "engine/files/Files.h"
#include "engine/base/Singletons.h"
#include "tests/support/TempFolder.h"

#include <gtest/gtest.h>

#include <fstream>

using namespace engine;
namespace fs = std::filesystem;

TEST(Files, FirstSearchPathThatHoldsANameWins) {
	Singletons program;
	TempFolder folder;
	fs::create_directories(folder / "update");
	fs::create_directories(folder / "builtin");
	ASSERT_TRUE(Files::writeSafely(folder / "builtin/a.txt", "old"));
	ASSERT_TRUE(Files::writeSafely(folder / "builtin/b.txt", "only"));
	ASSERT_TRUE(Files::writeSafely(folder / "update/a.txt", "new"));

	auto& files = the<Files>();
	files.setRoot(folder.path());
	files.setSearchPaths({"update", "builtin"});
	EXPECT_EQ(files.read("a.txt"), "new");
	EXPECT_EQ(files.read("b.txt"), "only");
	EXPECT_FALSE(files.read("c.txt"));
	EXPECT_FALSE(files.exists("")) << "a folder is not a file";
}

TEST(Files, WhatCantBeReadIsntReplaced) {
	Singletons program;
	TempFolder folder;
	auto& files = the<Files>();
	int told = 0;
	files.onFailure = [&] { ++told; };
	const auto file = folder / "a.txt";
	// Nobody can read a link to itself.
	fs::create_symlink(file, file);
	EXPECT_FALSE(files.save(file, "new"));
	EXPECT_TRUE(fs::is_symlink(file));
	fs::remove(file);
	Files::writeSafely(file, "old");
	EXPECT_FALSE(files.save(file, "new"));
	EXPECT_EQ(Files::readFile(file), "old") << "it can be read again";
	EXPECT_EQ(told, 1);
	EXPECT_FALSE(files.save(folder / "gone/b.txt", "new"));
	EXPECT_EQ(told, 2) << "another file has its own trouble";
}

TEST(Files, TheWorkingFolderDoesntReplaceTheProgramsOwn) {
	TempFolder folder;
	for (const char* name : {"src", "res"}) fs::create_directories(folder / name);
	fs::path before = fs::current_path();
	fs::current_path(folder.path());
	fs::path root = Files().root();
	fs::current_path(before);
	EXPECT_TRUE(fs::exists(root / "src/edition.json")) << root;
}

TEST(Files, MakesAndRemovesFoldersOfTheWritableOneOnly) {
	Singletons program;
	TempFolder folder;
	fs::create_directories(folder / "other");
	fs::create_directories(folder / "mine");
	auto& files = the<Files>();
	files.setWritableFolder(folder / "mine");
	fs::create_directory_symlink(folder / "other", folder / "mine/link");

	EXPECT_TRUE(files.makeFolder("updatetmp/temp/src/"));
	EXPECT_TRUE(fs::is_directory(folder / "mine/updatetmp/temp/src"));
	EXPECT_TRUE(files.removeFolder("updatetmp/"));
	EXPECT_TRUE(files.removeFolder("updatetmp/"));
	EXPECT_FALSE(fs::exists(folder / "mine/updatetmp"));

	for (fs::path bad :
	     {fs::path(), fs::path("."), fs::path("../other"), fs::path("link"), fs::path("a/../.."), folder / "other"})
		EXPECT_FALSE(files.removeFolder(bad)) << bad;
	EXPECT_FALSE(files.makeFolder("../new"));
	EXPECT_TRUE(fs::exists(folder / "other"));
	EXPECT_TRUE(fs::exists(folder / "mine"));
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
