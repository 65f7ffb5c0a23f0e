#include "tests/support/Driver.h"

#include "engine/base/Clock.h"
#include "engine/base/Loop.h"
#include "engine/files/Settings.h"
#include "engine/net/HttpServer.h"
#include "engine/scene/Label.h"
#include "engine/scene/Stage.h"

#include <gtest/gtest-spi.h>
#include <gtest/gtest.h>

using namespace engine;

namespace {

/// A client of two screens: the first counts its starts, a tap on its button leads to the second after half a minute.
void startSmallClient() {
	auto& settings = the<Settings>();
	settings.setNumber("starts", settings.number("starts") + 1);

	auto add = [](const char* name, const char* text, Vec2 position) {
		auto label = make<Label>(text, 30);
		label->setName(name);
		label->setPosition(position);
		the<Stage>().root().add(label);
		return label;
	};
	auto count = add("count", "", {320, 900});
	count->setText(fmt::format("第{}次", settings.number("starts")));
	auto button = add("startBtn", "进入游戏", {320, 300});
	auto inner = add("inner", "新", {60, 20});
	button->add(inner);
	auto hidden = add("startBtn", "进入游戏", {320, 600});
	hidden->setVisible(false);
	auto outside = add("outside", "屏幕外", {-200, 600});
	button->onTouch([add, button = button.get()](Node&, TouchPhase phase, Touch&) {
		if (phase == TouchPhase::Ended) button->after(30, [add] { add("home", "主城", {320, 568}); });
	});
}

} // namespace

TEST(Driver, PlaysAWholeClientAgainAndAgain) {
	TempFolder folder;
	for (int start = 1; start <= 2; ++start) {
		Driver client(startSmallClient, {.folder = folder.path()});
		double before = the<Clock>().now();
		EXPECT_TRUE(client.shows(fmt::format("第{}次", start)));
		EXPECT_FALSE(client.shows("屏幕外"));
		client.tap("新");
		EXPECT_TRUE(client.waitForText("主城", 31));
		EXPECT_NEAR(the<Clock>().now() - before, 30, 0.2);
		auto texts = client.texts();
		ASSERT_EQ(texts.size(), 4u);
		EXPECT_EQ(texts.back().text, "主城");
		EXPECT_EQ(texts.back().size, 30);
		EXPECT_TRUE(texts.back().place.contains({320, 568}));
		client.savePicture("home");
	}
}

TEST(Driver, LetsServersOnThisMachineAnswer) {
	HttpServer server;
	ASSERT_TRUE(server.start());
	server.handle("/notice", [](const auto&) { return HttpReply{.status = 200, .body = "今晚维护"}; });
	Ref<void> turns;
	Driver client([&] {
		turns = the<Loop>().everyTurn([&] { server.update(); });
		the<Http>().get(fmt::format("http://localhost:{}/notice", server.port()), [](const HttpReply& reply) {
			auto label = make<Label>(reply.body);
			label->setPosition(320, 568);
			the<Stage>().root().add(label);
		});
	});
	EXPECT_TRUE(client.waitForText("维护", 5));
}

TEST(Driver, FailsWhatAPlayerCouldNotDo) {
	Driver client(startSmallClient);
	EXPECT_NONFATAL_FAILURE(client.tap("屏幕外"), "nothing to tap on");
	EXPECT_NONFATAL_FAILURE(client.waitForText("主城", 1), "in vain");
	EXPECT_NONFATAL_FAILURE(client.type("小云"), "No field");

	auto dimmer = make<Node>();
	dimmer->setName("dimmer");
	dimmer->setSize(designSize);
	dimmer->setTouchable(true);
	the<Stage>().root().add(dimmer);
	EXPECT_NONFATAL_FAILURE(client.tap("startBtn"), "\"dimmer\" lies over \"startBtn\"");

	the<Loop>().callLater([] { throw std::runtime_error("no such pet"); });
	EXPECT_NONFATAL_FAILURE(client.pass(0.1), "no such pet");
}
