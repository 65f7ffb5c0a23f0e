#include "launch/GetServerList.h"
#include "modules/start/loginNotice/LoginNoticeController.h"
#include "modules/start/loginNotice/noticeText.h"
#include "modules/unopened/LoginNoticeView.h"
#include "tests/support/GameClient.h"
#include "ui/ColorUtils.h"

#include <gtest/gtest.h>

using namespace mirevale;
using loginNotice::LoginNoticeController;

/// Lines as "text:size:colour" runs.
static std::string read(std::string_view text) {
	std::string result;
	for (const auto& line : loginNotice::readNotice(text)) {
		for (const auto& run : line) {
			int colour = 1;
			while (colour < 17 && ColorUtils::rgbColor[colour] != run.color) ++colour;
			result += fmt::format("<{}:{}:{}>", run.text, run.size, colour);
		}
		result += "\n";
	}
	return result;
}

TEST(Notice, ReadsItsMarkup) {
	for (auto [text, lines] : std::vector<std::pair<const char*, const char*>>{
	         {"", "<:20:1>\n"},
	         {"Plain[n][n]Text", "<Plain:20:1>\n<:20:1>\n<Text:20:1>\n"},
	         {"[a24][c2]Hello[c2][a24][a20][c6]World[c6][a20]", "<Hello:24:2><World:20:6>\n"},
	         {"Hi [a22][c3]there[c3][a22]!", "<there:22:3>\n"},
	         {"[c2][a24]X[a24][c2]", "<[a24]X[a24]:24:2>\n"},
	         {"[a30]big[a30]", "<[a30]big[a30]:20:1>\n"},
	         {"[a18][c10]ten[c10][a18]", "<ten:18:10>\n"},
	         {"[c2]odd[n][a20][c2]next[c2][a20]", "<[c2]odd:20:1>\n<next:20:2>\n"},
	     })
		EXPECT_EQ(read(text), lines) << text;
}

TEST(Notice, TheBoardLeadsFromTitlesToTexts) {
	GameClient client;
	auto& notices = the<GetServerList>().NoticeArray.content;
	std::swap(notices.front(), notices.back());
	auto& controller = the<LoginNoticeController>();
	controller.onEnter();
	client.pass(1);
	client.savePicture("titles");
	EXPECT_GT(client.find("欢迎来到云岚")->toScreen({0, 0}).y, client.find("训练师小贴士")->toScreen({0, 0}).y);
	client.tap("欢迎来到云岚");
	client.pass(0.5);
	client.savePicture("text");
	EXPECT_TRUE(client.shows("新朋友，你好！"));
	EXPECT_FALSE(client.shows("训练师小贴士"));
	client.tap("closeBtn");
	EXPECT_TRUE(client.shows("训练师小贴士"));
	client.tap("exitBtn");
	EXPECT_FALSE(client.shows("训练师小贴士"));

	notices.clear();
	controller.onExit();
	controller.onEnter();
	client.pass(1);
	EXPECT_FALSE(client.shows("训练师小贴士"));
	client.tap("exitBtn");

	for (const auto& lines :
	     {loginNotice::LoginNoticeView::builtInText(), loginNotice::LoginNoticeView::builtInPage()}) {
		loginNotice::LoginNoticeView older(lines);
		older.onEnter();
		client.pass(1);
		client.savePicture("older");
		client.tap("closeBtn");
	}
}
