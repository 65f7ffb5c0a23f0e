#include "config/Feature.h"
#include "core/GameNet.h"
#include "engine/files/Files.h"
#include "engine/ui/Layouts.h"
#include "launch/GameContrl.h"
#include "localserver/items/bag/Bag.h"
#include "localserver/pets/guardian/Guardians.h"
#include "localserver/pets/pet/Pets.h"
#include "modules/home/guide/Guide.h"
#include "modules/home/town/MainUIView.h"
#include "player/RoleController.h"
#include "player/RoleUtils.h"
#include "tests/support/GameClient.h"
#include "ui/Features.h"

#include <gtest/gtest.h>

#include <regex>

using namespace mirevale;

namespace {

/// A feature at one of its places, and the button that matters most there.
struct Screen {
	const char* feature;
	int place;
	const char* button;
};

constexpr Screen screens[] = {
    {"petUplevel", 1, "升 10 级"}, {"petEvolve", 1, "进 化"},
    {"petAwaken", 2, "btnUp"},     {"petMutate", 0, "超进化"},
    {"petCompose", 0, "合 成"},    {"petReborn", 0, "重 生"},
    {"skill", 0, "升 级"},         {"talent", 0, "重 置"},
    {"fashion", 0, "强 化"},       {"starMap", 1, "激 活"},
    {"badge", 0, "开启徽章"},      {"treasure", 0, "每日首次免费"},
    {"guardian", 0, "培 养"},      {"codex", 0, "btn_treasure"},
    {"shop", 1, "3000"},           {"stage", 1, "激 活"},
    {"troop", 0, "阵 型"},         {"matchThree", 0, "得分奖励"},
    {"maze", 0, "btnReset"},       {"exploration", 0, "exploreBtn"},
};

using Texts = std::map<std::string, std::vector<std::string>>;

/// What every feature shows, without what stands on the bars.
Texts lookAround(GameClient& client) {
	Texts seen;
	for (const Screen& screen : screens) {
		the<Features>().open(screen.feature, screen.place);
		client.pass(1.5);
		for (const auto& text : client.texts())
			if (text.place.y > 60 && text.place.y < 1040) seen[screen.feature].push_back(text.text);
	}
	return seen;
}

void logOut(GameClient& client) {
	the<GameContrl>().logout();
	client.waitForText("进入游戏");
	client.pass(0.5);
}

} // namespace

/// A button of a layout names the feature that it opens, and so does a row of the table.
TEST(AllFeatures, StandWhereLayoutsLeadToThem) {
	GameClient client;
	client.enterReady();
	const std::regex leads("opens=\"([^\"{]+)\"");
	std::set<std::string> named;
	for (const std::string& name : engine::Layouts::names()) {
		const std::string text = the<Files>().read("layout/" + name).value_or("");
		for (std::sregex_iterator each(text.begin(), text.end(), leads), end; each != end; ++each)
			named.insert((*each)[1]);
	}
	EXPECT_TRUE(named.contains("recharge"));
	// What has a level or hours of its own within a feature is named after it.
	for (const auto& row : Config::Feature) named.insert(row.name.substr(0, row.name.find('.')));
	for (const std::string& feature : named) EXPECT_TRUE(the<Features>().stands(feature)) << feature;
}

TEST(AllFeatures, TellWhoComesTooEarlyWhenTheyOpen) {
	GameClient client;
	client.enterReady([](localserver::Player& role) { role.level = 19; });
	for (auto [feature, words] : {std::pair{"rank", "训练师Lv.20开放排行榜"},
	                              {"plunder", "野外PK玩法20级开启"},
	                              {"trial", "功能100级开启"},
	                              {"troop", "玩家等级100级开放"},
	                              {"guildCave", "主角150级开启公会魔窟，加紧升级吧！"},
	                              {"guardian", "玩家等级160开放"},
	                              {"maze", "主角160级开启神兽迷雾，加紧升级吧！"}}) {
		the<Features>().open(feature);
		client.pass(0.5);
		EXPECT_TRUE(client.shows(words)) << feature;
		// The next toast waits for this one.
		client.pass(3);
	}
	mainRole()->level = 20;
	the<Features>().open("rank");
	client.pass(0.5);
	EXPECT_FALSE(the<town::MainUIView>().isShown());
}

/// Somebody rich presses everything, never waits for an answer, and leaves in the middle of it.
TEST(AllFeatures, LeaveNothingToTheNextLogin) {
	GameClient client;
	auto& rich = client.server().game().records.add("rich", "金满堂");
	rich.starter = 600'007;
	rich.level = 330;
	rich.coins = 900'000'000;
	rich.golds = 900'000;
	for (int type : {1005, 1030, 1021, 63001, 64001, 65001, 1001, 1002}) put(rich, type, 400);
	for (int type = 600'001; type < 600'031; ++type) addPet(rich, type, type < 600'006 ? type - 599'999 : 0).star = 5;
	rich.state<localserver::PetState>().at(2)->star = 7;
	addGuardian(rich, 910'001).fights = true;
	guide::GuideProgress(RoleUtils::uniqueId({rich.id, localserver::serverId, localserver::platformId}), rich.id)
	    .finishAll();

	client.enterReady([](localserver::Player& role) { role.level = 330; });
	const Texts before = lookAround(client);
	logOut(client);

	client.logIn("rich");
	client.waitForGame();
	EXPECT_NE(lookAround(client), before);
	for (const auto& [id, handler] : the<GameNet>().handlers())
		if (id > 14000) client.server().faults().delay(id, 0.7);
	for (const Screen& screen : screens) {
		SCOPED_TRACE(screen.feature);
		the<Features>().open(screen.feature, screen.place);
		client.pass(1.5);
		client.tap(screen.button);
		client.pass(0.4);
		for (auto answer : {"确 认", "不去"})
			if (client.shows(answer)) client.tap(answer);
	}
	logOut(client);
	client.server().faults().clear();

	client.logIn("test");
	client.waitForGame();
	const Texts after = lookAround(client);
	for (const auto& [feature, texts] : before) EXPECT_EQ(after.at(feature), texts) << feature;
}
