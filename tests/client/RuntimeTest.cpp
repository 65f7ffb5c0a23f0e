/*
 * Tests the runtime beneath the client: events, listeners, timed actions, the tick runner, text
 * helpers and the reading of server lists. Tests that need shared objects begin with their own
 * Singletons, so the<...>() gives them fresh ones. Time stands still until pass() steps the Stage
 * or a test calls Runner::Update itself.
 */
#include "core/EventSystem.h"
#include "core/Runner.h"
#include "core/utils.h"
#include "engine/scene/Stage.h"
#include "launch/GetServerList.h"

#include <gtest/gtest.h>

using namespace mirevale;

namespace {

constexpr EventId<int> grown;
constexpr EventId<> ended;

struct Counter : Runnable {
	// The tick is counted after the callback, so a callback that throws leaves ticks unchanged.
	void Update(double, double) override {
		if (then) then();
		++ticks;
	}
	int ticks = 0;
	std::function<void()> then;
};

/// Notes what it hears: the seconds until the event, the event, and something later.
struct Ear : Listener {
	Ear() {
		listen(ended, [this] {
			stop(seconds);
			heard += "event ";
		});
		seconds = every(1, [this] { heard += "second "; });
		after(2.5, [this] { heard += "later "; });
	}
	ActionId seconds;
	std::string heard;
};

struct Feature : Transient {
	Ear ear;
};

void pass(double seconds) {
	// Steps are counted from zero instead of summing up time, so rounding errors don't pile up; a
	// part of a step at the end becomes a whole one.
	for (int i = 0; i * Stage::stepLength < seconds; ++i) the<Stage>().step();
}

} // namespace

TEST(EventSystem, HandlersMayBindUnbindAndFireMeanwhile) {
	Singletons program;
	GlobalEventSystem bus;
	std::string heard;
	Binding second, late;
	Binding first = bus.Bind(grown, [&](int value) {
		heard += "first" + std::to_string(value) + " ";
		// second is still waiting for its turn in this Fire, yet must not be called any more;
		// late, bound during it, has to wait for the next Fire.
		second.end();
		late = bus.Bind(grown, [&](int) { heard += "late "; });
		bus.Fire(ended);
	});
	second = bus.Bind(grown, [&](int) { heard += "second "; });
	Binding other = bus.Bind(ended, [&] { heard += "ended "; });
	bus.Fire(grown, 3);
	EXPECT_EQ(heard, "first3 ended ");

	heard.clear();
	first.end();
	first.end();
	bus.Fire(grown, 4);
	EXPECT_EQ(heard, "late ");
}

TEST(Listener, HearsUntilItEndsAndAsPartOfALoginUntilThatEnds) {
	Singletons program;
	auto& ofLogin = the<Feature>().ear;
	Ear lasting;
	auto gone = std::make_unique<Ear>();
	pass(1.1);
	gone.reset();
	the<GlobalEventSystem>().endLogin();
	pass(1);
	fire(ended);
	pass(1);
	EXPECT_EQ(ofLogin.heard, "second ");
	// After 2.1 seconds lasting has heard two of them. The event then stops its repeating action,
	// so the last pass, up to 3.1, adds only the action due at 2.5.
	EXPECT_EQ(lasting.heard, "second second event later ");
}

TEST(Runner, ObjectsJoinAndLeaveInTheMiddleOfATick) {
	Singletons program;
	auto& runner = the<Runner>();
	Counter first, later;
	auto gone = std::make_unique<Counter>();
	EXPECT_TRUE(runner.AddRunObj(first, 1));
	EXPECT_FALSE(runner.AddRunObj(first, 3)) << "it is there already";
	runner.AddRunObj(*gone, 3);
	first.then = [&] {
		runner.AddRunObj(later, 3);
		// gone was due later in this very tick, so the runner must notice that it left.
		gone.reset();
	};
	runner.Update(0, 0);
	EXPECT_EQ(later.ticks, 1) << "a later priority is still to come in this tick";
}

TEST(Runtime, AnErrorEndsOnlyItsOwnCallback) {
	Singletons program;
	std::string done;
	auto fail = [] { throw std::runtime_error("on purpose"); };
	Counter failing, last;
	failing.then = fail;
	the<Runner>().AddRunObj(failing, 1);
	auto& bus = the<GlobalEventSystem>();
	Binding first = bus.Bind(ended, fail), second = bus.Bind(ended, [&] { done += "event"; });
	fire(ended);
	the<Runner>().AddRunObj(last, 4);
	setLogSink([](std::string_view) {});
	for (int i = 0; i < 2; ++i) the<Runner>().Update(0, 0);
	setLogSink(nullptr);
	EXPECT_EQ(done, "event");
	EXPECT_EQ(last.ticks, 2);
}

TEST(Utils, CountDownsAndTexts) {
	EXPECT_EQ(percentOf(30, 40), 75);
	EXPECT_EQ(percentOf(50, 40), 100);
	EXPECT_EQ(percentOf(5, 0), 0);
	EXPECT_EQ(formatDownTime(3725), "01:02:05");
	// Hours don't wrap into days, and the fraction of a second is cut off.
	EXPECT_EQ(formatDownTime(360000.9), "100:00:00");
	EXPECT_EQ(formatDownTime(-5), "00:00:00");
	// 90061 = 86400 + 3600 + 60 + 1, one of each unit; the seconds appear only on request.
	EXPECT_EQ(formatDownTime2(90061), "01天01时01分");
	EXPECT_EQ(formatDownTime2(90061, true), "01天01时01分01秒");
	EXPECT_EQ(formatDownTime2(-1), "永久");
	EXPECT_EQ(formatDownTime3(65), "01:05");
	EXPECT_EQ(formatDownTime3(3725), "01:02:05");
	EXPECT_EQ(Split("a::b:", ":"), (std::vector<std::string>{"a", "", "b"}));
	EXPECT_TRUE(Split("", ":").empty());
	EXPECT_EQ(urlencode("a b.c_-\n"), "a+b%2Ec_-%0D%0A");
	EXPECT_EQ(toQuot("a\"b"), "\"a&quot;b\"");
	EXPECT_EQ(toNumber("12x"), 0);
}

TEST(ServerList, RecordsOfAnyQualityAreRead) {
	auto servers = GetServerList::readServers(R"([
		{"server_id": 3, "server_name": "三", "server_status": "2", "server_url": "a.example:8001", "open_time": "明天"},
		{"server_id": "12", "server_url": "nowhere"},
		{"server_name": "no id"}, 7,
		{"server_id": "7", "server_url": "b:99999999"}])");
	ASSERT_TRUE(servers);
	ASSERT_EQ(servers->size(), 3u);
	// The order is by number from high to low: 12, 7, 3. As text, 7 would come first. The record
	// without an id and the bare 7 are dropped.
	EXPECT_EQ((*servers)[0].server_id, "12");
	EXPECT_EQ((*servers)[0].port, 0);
	EXPECT_EQ((*servers)[2].server_status, 2);
	EXPECT_EQ((*servers)[2].port, 8001);
	for (const char* wrong : {"", "{}", "<html>", "[1"}) EXPECT_FALSE(GetServerList::readServers(wrong)) << wrong;

	auto notices =
	    GetServerList::readNotices(R"({"content": [{"order_id": "2", "des1": "题"}], "new": "", "assert": 5})");
	ASSERT_TRUE(notices);
	EXPECT_EQ(notices->content.at(0).order_id, 2);
	EXPECT_EQ(notices->news, "");
}
