#include "launch/Launcher.h"
#include "core/Services.h"
#include "core/info.h"
#include "engine/base/Loop.h"
#include "engine/files/Files.h"
#include "engine/files/Settings.h"
#include "engine/graphics/Pictures.h"
#include "engine/net/HttpServer.h"
#include "localserver/LocalServer.h"
#include "startClient.h"
#include "tests/support/Driver.h"

#include <chrono>
#include <csignal>
#include <gtest/gtest.h>
#include <sys/wait.h>
#include <thread>
#include <unistd.h>

using namespace mirevale;
namespace fs = std::filesystem;

namespace {

/// A phone's start against the local web services, which offer two updates.
struct LauncherTest : testing::Test {
	LauncherTest() {
		offer("10070", "new", "first");
		offer("10071", "newer", "second");
		fs::create_directories(updates / "10070/res/icon");
		Image(10, 10).savePng(updates / "10070/res/icon/logo.png");
	}
	void offer(const std::string& number, const std::string& text, const std::string& own) {
		fs::path src = updates / number / "src";
		fs::create_directories(src);
		Files::writeSafely(src / "greeting.txt", text);
		Files::writeSafely(src / (own + ".txt"), own);
	}
	/// Starts and waits for the hand-over; gives what the client then reads of a file.
	std::string launch(const std::function<void()>& before = [] {}) {
		std::unique_ptr<localserver::LocalServer> server;
		bool done = false;
		Driver client(
		    [&] {
			    server = std::make_unique<localserver::LocalServer>(localserver::Options{.updates = updates.path()});
			    the<Files>().setSearchPaths({"src", "res"});
			    the<Services>().useAll(server->services());
			    the<Services>().setPackageKey(server->packageKey());
			    the<Info>().plat_id = Platform::Android;
			    before();
			    the<Launcher>().init([&] { done = true; });
		    },
		    {.folder = phone.path()});
		auto ended = [&] {
			EXPECT_TRUE(done || !the<Files>().exists("first.txt")) << "a broken update would stop its own repair";
			return done || client.shows("确 认");
		};
		client.waitFor(ended, "the end of the start", 60);
		if (!done) {
			client.pass(0.5);
			client.savePicture("refused");
		}
		version = the<Settings>().number("res_version");
		logoWidth = the<Pictures>().get("icon/logo.png")->size().width;
		std::string text = the<Files>().read("greeting.txt").value_or("none");
		server.reset();
		return done ? text : "alert";
	}

	TempFolder updates, phone;
	int64_t version = 0;
	float logoWidth = 0;
};

} // namespace

TEST_F(LauncherTest, PackagesAreAppliedOneAfterAnotherAndStay) {
	EXPECT_EQ(launch(), "newer");
	EXPECT_EQ(version, 10071);
	EXPECT_TRUE(fs::exists(phone / "updatetmp/temp/src/first.txt")) << "a package lies over the one before";
	EXPECT_EQ(logoWidth, 10) << "the launcher itself has shown the old one";
	EXPECT_EQ(launch(), "newer") << "with nothing new";
	EXPECT_EQ(logoWidth, 10);
}

TEST_F(LauncherTest, SurvivesBeingKilledAtAnyMoment) {
	using Time = std::chrono::steady_clock;
	auto start = Time::now();
	launch();
	auto wholeStart = Time::now() - start;
	constexpr int moments = 6;
	for (int i = 1; i < moments; ++i) {
		fs::remove_all(phone.path());
		fs::create_directories(phone.path());
		pid_t child = fork();
		if (child == 0) {
			launch();
			pause();
		}
		std::this_thread::sleep_for(wholeStart * i / moments);
		kill(child, SIGKILL);
		waitpid(child, nullptr, 0);
		EXPECT_EQ(launch(), "newer") << "killed after " << i << " of " << moments << " parts of the start";
		EXPECT_EQ(version, 10071);
	}
}

TEST_F(LauncherTest, APackageOfAnotherSignerIsNeverUsed) {
	EXPECT_EQ(launch([] { the<Services>().setPackageKey(std::string(64, 'a')); }), "alert");
	EXPECT_EQ(version, 10069);
	EXPECT_FALSE(fs::exists(phone / "updatetmp/temp/src/greeting.txt"));
	EXPECT_EQ(launch(), "newer") << "the next start tries again";
}

TEST_F(LauncherTest, ANewerProgramDropsOldDownloads) {
	launch();
	EXPECT_EQ(launch([] { the<Settings>().setNumber("res_version", 10050); }), "none");
	EXPECT_EQ(version, 10069);
	EXPECT_FALSE(fs::exists(phone / "updatetmp"));
}

/// A start with web services that answer what the test wants, and nothing at first.
struct FaultyStart {
	explicit FaultyStart(Platform platform) {
		the<Files>().setSearchPaths({"src", "res"});
		web.start();
		the<Services>().useAll(fmt::format("http://127.0.0.1:{}", web.port()));
		the<Info>().plat_id = platform;
		the<Launcher>().init([this] { done = true; });
	}
	void confirm(std::string_view text) {
		client.waitForText(text, 30);
		client.pass(0.5);
		client.tap("确 认");
	}
	Driver client{[] {}};
	HttpServer web;
	Ref<void> turns = the<Loop>().everyTurn([this] { web.update(); });
	bool done = false;
};

TEST(LauncherFailures, AServerListIsAskedForAgain) {
	FaultyStart start(Platform::Desktop);
	start.client.waitForText("是否重新获取服务器列表");
	start.web.handle("/Home/Server/getServer", [](const auto&) { return HttpReply{.status = 200, .body = "[]"}; });
	start.confirm("是否重新获取服务器列表");
	start.client.waitFor([&] { return start.done; }, "the hand-over, also without notices");
}

TEST(LauncherFailures, PackagesAreTriedAgainFiveTimes) {
	FaultyStart start(Platform::Android);
	int attempts = 0;
	start.web.handle("/Home/Platform/getData", [](const auto&) {
		return HttpReply{.status = 200, .body = R"({"res_version": [{"version": 10070, "size": 1, "url": "a"}]})"};
	});
	start.web.handle("/resource/android_hv/a/version.php", [&](const auto&) {
		++attempts;
		return HttpReply{.status = 500, .body = ""};
	});
	start.confirm("更新包下载失败，请保证在网络通畅的情况下进行游戏");
	EXPECT_EQ(attempts, 6);
	EXPECT_TRUE(the<Loop>().ended());
	EXPECT_EQ(the<Settings>().number("res_version"), 10069);
}

TEST(LauncherFailures, ASecondClientOnTheSameDataSaysSoAndEnds) {
	TempFolder data;
	Files other;
	other.setWritableFolder(data.path());
	ASSERT_TRUE(other.claimWritableFolder());
	bool claimed = true;
	Driver client([&] { claimed = claimData(); }, {.folder = data.path()});
	EXPECT_FALSE(claimed);
	client.waitForText("游戏已经在运行");
	client.pass(0.5);
	client.savePicture("second");
	client.pass(10);
	EXPECT_TRUE(the<Loop>().ended());
}

TEST(VersionReply, IsReadWhateverItsForm) {
	auto reply = Launcher::readVersions(R"({"game_version": "1.1.0", "res_version": [
		{"version": "10072", "size": "300.55", "pass": 0, "url": "b"},
		{"version": 10070, "size": 200, "pass": "1", "url": "a"},
		{"version": -1, "size": 1, "url": "c"}, {"version": 10071, "size": 1}, 5]})");
	ASSERT_TRUE(reply);
	ASSERT_EQ(reply->packages.size(), 2u);
	EXPECT_EQ(reply->packages[0].version, 10070);
	EXPECT_TRUE(reply->packages[0].skipped);
	EXPECT_DOUBLE_EQ(reply->packages[1].kilobytes, 300.55);
	EXPECT_FALSE(Launcher::readVersions("[]"));
}
