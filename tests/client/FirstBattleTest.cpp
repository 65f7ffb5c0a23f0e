#include "modules/start/login/loginFight/LoginFightView.h"
#include "tests/client/startPieces.h"
#include "tests/support/Driver.h"

#include <gtest/gtest.h>

using namespace mirevale;
using login::LoginFightView;

/// The least that a white bar in a tree shows, in per cent.
static float lowestWhiteBar(const Node& node) {
	auto* bar = dynamic_cast<const LoadingBar*>(&node);
	float lowest = bar && bar->name() == "hpBar2" ? static_cast<float>(bar->percent()) : 100;
	for (const auto& child : node.children()) lowest = std::min(lowest, lowestWhiteBar(*child));
	return lowest;
}

/// Whenever a new player has had enough of it, and also in its last moments: the story goes on once.
TEST(FirstBattle, EndsOnceWheneverItIsSkipped) {
	for (double moment : {0.5, 7.1, 100.0}) {
		SCOPED_TRACE(moment);
		int done = 0;
		std::unique_ptr<LoginFightView> battle;
		Driver client([&] {
			startPieces();
			battle = std::make_unique<LoginFightView>([&] {
				++done;
				battle = nullptr;
			});
			battle->onEnter();
		});
		auto told = [&] { return client.shows("会长：醒啦？"); };
		for (double time = 0; time < moment && client.find("skipBtn"); time += 0.1) client.pass(0.1);
		client.savePicture("battle");
		bool skips = client.find("skipBtn") != nullptr;
		EXPECT_EQ(skips, moment < 60) << "about a minute";
		if (skips) client.tap("skipBtn");
		client.pass(1);
		client.savePicture("victory");
		EXPECT_TRUE(skips || lowestWhiteBar(*the<Display>().UI_GROUP) < 10) << "the white bars follow";
		EXPECT_FALSE(told() || client.find("skipBtn"));
		client.pass(1.5);
		EXPECT_TRUE(client.find("bg1")) << "nothing shows between the battle and the story";
		client.savePicture("fading");
		client.pass(1);
		EXPECT_TRUE(told());
		client.pass(15);
		EXPECT_EQ(done, 1);
		battle = nullptr;
	}
}
