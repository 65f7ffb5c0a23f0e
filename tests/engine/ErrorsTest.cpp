#include "engine/base/Errors.h"
#include "engine/base/Log.h"
#include "engine/base/Loop.h"
#include "engine/base/Singletons.h"
#include "engine/scene/Stage.h"

#include <gtest/gtest.h>

using namespace engine;

/// Outside of any namespace's shadow, so that the stack trace has a name to show.
[[gnu::noinline]] void troublemaker(const std::string& text) { throw std::runtime_error(text); }

TEST(Log, TextsFromOutsideDontSteerTheTerminal) {
	std::string line;
	setLogSink([&](std::string_view text) { line = text; });
	log("{}\t进入", "小\x1b[2J云\n\u009b1m\x9b\x7f");
	setLogSink({});
	EXPECT_EQ(line, "小\\x1b[2J云\\x0a\\x9b1m\\x9b\\x7f\t进入");
}

TEST(Errors, ArePrintedAndEndNothingButTheirOwnCall) {
	Singletons program;
	std::vector<std::string> lines;
	setLogSink([&](std::string_view line) { lines.emplace_back(line); });

	int ticks = 0;
	std::string order;
	auto& loop = the<Loop>();
	auto kept = loop.everyTurn([&] { order += "every "; });
	the<Stage>().root().every(0.02, [&] {
		if (++ticks == 1) troublemaker("100% {} %s");
	});
	loop.callLater([&] {
		order += "first ";
		loop.callLater([&] { order += "next "; });
		std::vector<int>().at(3);
	});
	loop.callLater([&] { order += "second "; });
	for (int i = 0; i < 3; ++i) {
		the<Stage>().step();
		loop.turn();
		if (i == 1) kept.reset();
	}
	setLogSink({});

	EXPECT_EQ(ticks, 3);
	EXPECT_EQ(order, "every first second every next ");
	EXPECT_EQ(the<Errors>().count(), 2);
	ASSERT_GT(lines.size(), 4u);
	const std::string line(40, '-');
	EXPECT_EQ(lines[0], line);
	EXPECT_EQ(lines[1], "100% {} %s");
	EXPECT_NE(lines[2].find("troublemaker"), std::string::npos) << lines[2];
	EXPECT_EQ(std::count(lines.begin(), lines.end(), line), 4);
	EXPECT_EQ(lines.back(), line);
}
