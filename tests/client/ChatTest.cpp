#include "localserver/social/chat/Chat.h"
#include "core/Edition.h"
#include "engine/base/Clock.h"
#include "engine/files/Settings.h"
#include "engine/scene/Stage.h"
#include "engine/ui/ScrollView.h"
#include "engine/ui/TextField.h"
#include "localserver/guild/guild/members.h"
#include "modules/social/chat/ChatController.h"
#include "modules/social/chat/ChatFormat.h"
#include "modules/social/chat/developerCommand.h"
#include "player/RoleController.h"
#include "tests/support/Neighbour.h"
#include "ui/Features.h"
#include "ui/Marks.h"
#include "ui/RichLabel.h"

#include <gtest/gtest.h>

using namespace mirevale;
using localserver::Ring;

namespace {

/// Somebody who may speak, over the idle battle.
class Chat : public testing::Test {
protected:
	void open() {
		the<Features>().open("chat");
		client.pass(1.5);
	}
	void speak(std::string_view text) {
		client.fill("field", text);
		client.press(Return);
		client.pass(0.5);
	}
	/// What a list shows, a line each.
	static std::vector<std::string> linesOf(const Node& list) {
		std::vector<std::pair<float, std::string>> found;
		std::function<void(const Node&)> walk = [&](const Node& node) {
			if (const auto* label = dynamic_cast<const RichLabel*>(&node))
				found.emplace_back(-label->position().y, label->text());
			for (const auto& child : node.children()) walk(*child);
		};
		walk(list);
		std::ranges::sort(found);
		std::vector<std::string> lines;
		for (auto& [place, text] : found) lines.push_back(text);
		return lines;
	}

	GameClient client;
	localserver::Player& player = client.enterReady([](localserver::Player& role) {
		role.level = 60;
		role.golds = 15;
	});
};

} // namespace

TEST_F(Chat, PlayersTalkAndAreAnswered) {
	Neighbour other(client, "苏小满", [](auto& role) { role.level = 60; });
	open();
	client.savePicture("chat");
	client.tap("toGuild");
	speak("有人吗");
	EXPECT_TRUE(client.shows("您还没有加入公会"));
	client.savePicture("without a guild");
	client.tap("toWorld");
	speak("");
	EXPECT_TRUE(client.shows("请先输入聊天内容"));
	speak("大家好 /3/");
	auto heard = other.hears(11000);
	ASSERT_TRUE(heard);
	MessageReader reader(*heard);
	EXPECT_EQ(reader.read<chat::ChatVo>().content, "大家好 /3/");
	EXPECT_EQ(client.find("field") ? static_cast<TextField&>(*client.find("field")).text() : "?", "");
	speak("再来一句");
	EXPECT_TRUE(client.shows("聊天冷却中"));
	EXPECT_EQ(static_cast<TextField&>(*client.find("field")).text(), "再来一句");

	other.say(MessageWriter(11000).write<"cs">(1, "[image=/etc/passwd][/image]嗨"));
	client.waitFor([&] { return linesOf(*client.find("world")).back().find("嗨") != std::string::npos; }, "the answer");
	EXPECT_TRUE(the<chat::ChatController>().model.other_list.contains({other.role.id, 1, 1}));
	client.savePicture("answered");
	// Somebody who was made up answers a greeting too.
	const size_t before = linesOf(*client.find("world")).size();
	client.waitFor([&] { return linesOf(*client.find("world")).size() > before; }, "an invented player", 15);

	client.tap(*client.find("world"));
	client.pass(0.6);
	client.savePicture("recent chatters");
	client.tap("苏小满");
	client.pass(1);
	EXPECT_TRUE(client.find("friendBtn"));
	client.tap("closeBtn");
	client.pass(1);
	EXPECT_TRUE(client.shows("最近聊天")) << "the way back leads here";
}

TEST_F(Chat, AReaderWhoLooksBackKeepsThePlace) {
	open();
	auto& game = client.server().game();
	auto list = std::static_pointer_cast<ScrollView>(client.find("world"));
	for (int i = 1; i <= 90; ++i) say(game, player, Ring::World, fmt::format("第{}句", i));
	client.pass(2);
	auto lines = linesOf(*list);
	ASSERT_EQ(lines.size(), 65u);
	EXPECT_NE(lines.back().find("第90句"), std::string::npos);
	EXPECT_NE(lines.front().find("第26句"), std::string::npos);

	list->scrollTo({0, 400});
	auto seen = [&] {
		std::string first;
		float highest = 0;
		for (const auto& text : client.texts())
			if (text.text.find("第") != std::string::npos && text.place.y > highest) {
				highest = text.place.y;
				first = text.text;
			}
		return first;
	};
	const std::string before = seen();
	for (int i = 91; i <= 95; ++i) say(game, player, Ring::World, fmt::format("第{}句", i));
	client.pass(1);
	EXPECT_EQ(seen(), before);
	list->scrollToEnd();
	say(game, player, Ring::World, "第96句");
	client.pass(1);
	EXPECT_TRUE(client.shows("第96句"));
}

TEST_F(Chat, EmoticonsNeverMakeALineThatTheServerRefuses) {
	open();
	auto& field = static_cast<TextField&>(*client.find("field"));
	std::string text;
	for (int i = 0; i < 57; ++i) text += "灯";
	for (int taps : {1, 2}) {
		if (taps == 1) field.setText(text);
		client.tap("expressionBtn");
		client.pass(0.3);
		client.tap("expression3");
		client.pass(0.3);
	}
	EXPECT_EQ(field.text(), text + "/3/");
	EXPECT_TRUE(client.shows("内容太长了"));
	client.tap("sendBtn");
	client.pass(0.5);
	EXPECT_EQ(linesOf(*client.find("world")).back().substr(0, 9), "云小舟") << "it was heard";
}

TEST_F(Chat, WhoSpokeToTheWorldWaitsBeforeSpeakingToAllServers) {
	player.golds = 100;
	open();
	speak("大家好");
	the<Features>().open("crossChat");
	client.pass(0.5);
	speak("各服好");
	EXPECT_TRUE(client.shows("聊天冷却中"));
	client.pass(6);
	client.press(Return);
	client.pass(0.5);
	EXPECT_FALSE(the<Stage>().focus()) << "the question lies over the field";
	client.answer("发送跨服聊天需要10钻石");
	EXPECT_TRUE(client.waitForText("各服好"));
	EXPECT_EQ(player.golds, 90);
}

TEST_F(Chat, WhatAGuildTalksAboutStaysInIt) {
	auto& game = client.server().game();
	const auto guilds = guildsByPower(game);
	auto& heard = the<chat::ChatController>().model.guild;
	auto join = [&](localserver::Guild& guild) {
		guild.members.push_back({.id = player.id});
		tellGuild(game, player);
		client.pass(0.5);
	};
	join(*guilds[0]);
	localserver::say(game, player, Ring::Guild, "只说给你们听");
	client.pass(0.5);
	ASSERT_GT(heard.end(), heard.begin());
	leave(game, *guilds[0], player.id);
	join(*guilds[1]);
	for (size_t i = heard.begin(); i < heard.end(); ++i) EXPECT_NE(heard[i].content, "只说给你们听");
}

TEST_F(Chat, ALineToAllServersCostsDiamonds) {
	the<Features>().open("crossChat");
	client.pass(1);
	client.savePicture("all servers");
	speak("外服的朋友好");
	client.answer("发送跨服聊天需要10钻石");
	client.pass(0.5);
	EXPECT_EQ(player.golds, 5);
	EXPECT_NE(linesOf(*client.find("lines")).back().find("外服的朋友好"), std::string::npos);
	client.pass(7);
	speak("再说一句");
	client.answer("发送跨服聊天需要10钻石");
	client.pass(0.5);
	EXPECT_TRUE(client.shows("钻石不足"));
	EXPECT_EQ(player.golds, 5);
}

TEST_F(Chat, LinesAreWrittenAsDataWithTheirPicturesAndAge) {
	using namespace chat::ChatFormat;
	auto textOf = [](const std::string& markup) {
		std::string text;
		for (const auto& run : RichLabel::readMarkup(markup))
			text += run.picture.empty() ? run.text : "<" + run.picture + ">";
		return text;
	};
	auto face = [](int number) { return fmt::format("<chat/expression/e{}.png>", number); };
	const std::pair<std::string, std::string> expressions[] = {{"a/3/b", "a" + face(3) + "b"},
	                                                           {"/3/x", face(3) + "x"},
	                                                           {"/0/", "/0/"},
	                                                           {"/26/", "/26/"},
	                                                           {"/25/", face(25)},
	                                                           {"/5/ /5/", face(5) + " " + face(5)},
	                                                           {"1/2", "1/2"},
	                                                           {"", ""}};
	for (const auto& [typed, shown] : expressions) EXPECT_EQ(textOf(formatExpression(typed, 1)), shown) << typed;

	const auto now = static_cast<int64_t>(the<Clock>().seconds());
	auto line = [&](int64_t age, int server = 1) {
		return chat::ChatVo{.who = {7, server, 1}, .name = "甲", .timestamp = now - age, .content = "嗯"};
	};
	const std::pair<int64_t, std::string> ages[] = {
	    {180, ""}, {181, "[3分钟前]"}, {3601, "[1小时前]"}, {86401, "[1天前]"}};
	for (const auto& [age, text] : ages) EXPECT_EQ(textOf(formatLine(line(age))), "甲: 嗯" + text);
	const std::pair<int, std::string> servers[] = {{12, "[12服]"}, {1001, "[1服]"}, {1002, "[外域2服]"}};
	for (auto [server, text] : servers) {
		auto other = line(0, server);
		other.type = chat::Cross;
		EXPECT_EQ(textOf(formatCrossLine(other)), text + "甲: 嗯");
	}

	chat::ChatVo notice{.type = chat::System, .content = "[fontColor=000000]1000000金币[/fontColor]"};
	const auto runs = RichLabel::readMarkup(formatChat(notice));
	EXPECT_EQ(runs.back().text, "1000000金币");
	EXPECT_EQ(runs.back().color, engine::Color(255, 255, 255));
}

TEST_F(Chat, ALineThatCannotGoOutStaysAndCommandsAreForDevelopment) {
	open();
	auto& chats = the<chat::ChatController>();
	auto& channel = the<Edition>().MIREVALE_SDK_CHANNEL_ID;
	EXPECT_TRUE(chat::obeyDeveloper("@mv_testopen_1"));
	EXPECT_TRUE(the<Settings>().flag("game_test_open"));
	EXPECT_FALSE(chat::obeyDeveloper("@all"));
	channel = "2050";
	EXPECT_TRUE(chat::obeyDeveloper("@mv_testopen_0")) << "nobody else reads it";
	EXPECT_TRUE(the<Settings>().flag("game_test_open"));
	channel = "11111";
	the<GameNet>().DisconnectSocket();
	EXPECT_FALSE(chats.say(chat::World, "有人吗"));
	client.waitForText("消息没有发出去");
}

/// Without any other player there is a talk to join, and it goes on.
TEST(ChatAlone, InventedPlayersTalkToEachOther) {
	GameClient client{{}, {}};
	client.enterReady([](auto& role) { role.level = 60; });
	client.pass(3);
	client.savePicture("home");
	the<Features>().open("chat");
	client.pass(2);
	client.savePicture("a talk under way");
	const auto& world = the<chat::ChatController>().model.world;
	EXPECT_GE(world.end(), 10u);
	EXPECT_TRUE(client.shows("分钟前]"));
	const size_t before = world.end();
	client.pass(200);
	client.savePicture("later");
	EXPECT_GT(world.end(), before);
	the<Features>().open("crossChat");
	client.pass(2);
	client.savePicture("all servers talk");
	EXPECT_GT(the<chat::ChatController>().model.cross.end(), 5u);
}
