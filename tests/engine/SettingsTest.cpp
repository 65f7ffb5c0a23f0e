#include "engine/files/Settings.h"

#include "engine/base/Clock.h"
#include "engine/base/Log.h"
#include "engine/base/Loop.h"
#include "engine/base/Singletons.h"
#include "engine/files/Files.h"
#include "tests/support/TempFolder.h"

#include <gtest/gtest.h>

using namespace engine;
namespace fs = std::filesystem;

namespace {

struct SettingsTest : testing::Test {
	TempFolder folder;
	fs::path file = folder / "settings.json";

	/// Runs a whole program that uses the settings.
	void start(const std::function<void(Settings&)>& use) {
		Singletons program;
		the<Files>().setWritableFolder(folder.path());
		use(the<Settings>());
	}
};

} // namespace

TEST_F(SettingsTest, KeepTheirValuesAndKinds) {
	start([](Settings& settings) {
		EXPECT_EQ(settings.number("res_version", 7), 7);
		settings.setText("last_login_account", "小云 \"1\"\n\xff");
		settings.setNumber("res_version", 10069);
		settings.setReal("background_volume", 0.3);
		settings.setFlag("effect_play", false);
		settings.setText("last_login_server1", "0");
	});
	start([](Settings& settings) {
		EXPECT_EQ(settings.text("last_login_account"), "小云 \"1\"\n\uFFFD") << "a broken byte costs one letter";
		EXPECT_EQ(settings.number("res_version"), 10069);
		EXPECT_EQ(settings.text("res_version"), "10069");
		EXPECT_EQ(settings.real("background_volume"), 0.3);
		EXPECT_FALSE(settings.flag("effect_play", true));
		EXPECT_TRUE(settings.flag("background_play", true));
		EXPECT_FALSE(settings.flag("last_login_server1", true));
	});
}

TEST_F(SettingsTest, ACrashLosesNothing) {
	start([&](Settings& settings) {
		settings.setText("guide", "12");
		the<Loop>().turn();
		EXPECT_NE(Files::readFile(file)->find("12"), std::string::npos) << "written without waiting for the end";
	});
	// The process died between writing the new file and putting it in place.
	ASSERT_TRUE(Files::writeSafely(folder / "settings.json.new", "{\"guide\": \"1"));
	start([](Settings& settings) {
		EXPECT_EQ(settings.text("guide"), "12");
		settings.setText("guide", "13");
	});
	start([](Settings& settings) { EXPECT_EQ(settings.text("guide"), "13"); });
}

TEST_F(SettingsTest, WhatCannotBeWrittenIsTriedAgain) {
	setLogSink([](std::string_view) {});
	start([](Settings& settings) { settings.setText("guide", "12"); });
	start([&](Settings& settings) {
		double time = 0;
		the<Clock>().setSource([&] { return time; });
		// A folder stands where the new file would be written.
		fs::create_directory(folder / "settings.json.new");
		int told = 0;
		the<Files>().onFailure = [&] { ++told; };
		settings.setText("guide", "13");
		for (; time < 60; ++time) the<Loop>().turn();
		EXPECT_EQ(told, 1);
		EXPECT_NE(Files::readFile(file)->find("12"), std::string::npos) << "the old file stays whole";
		fs::remove(folder / "settings.json.new");
		for (; time < 70; ++time) the<Loop>().turn();
		EXPECT_NE(Files::readFile(file)->find("13"), std::string::npos);
		fs::create_directory(folder / "settings.json.new");
		settings.setText("guide", "14");
		for (; time < 130; ++time) the<Loop>().turn();
		EXPECT_EQ(told, 2) << "the next time";
		the<Clock>().setSource(nullptr);
	});
	setLogSink(nullptr);
}

TEST_F(SettingsTest, ABrokenFileIsPutAside) {
	for (const char* broken : {"", "{\"guide\": \"12", "[1]", "{\"guide\": {}}"}) {
		ASSERT_TRUE(Files::writeSafely(file, broken));
		start([](Settings& settings) {
			EXPECT_EQ(settings.text("guide"), "");
			settings.setText("guide", "1");
		});
		start([](Settings& settings) { EXPECT_EQ(settings.text("guide"), "1"); });
		EXPECT_EQ(Files::readFile(folder / "settings.broken.json"), broken);
	}
}
