#include "localserver/bag/Bag.h"
#include "localserver/recharge/Recharge.h"
#include "modules/activity/ActivityController.h"
#include "modules/activity/ActivityPages.h"
#include "tests/client/openActivity.h"

#include <gtest/gtest.h>

using namespace mirevale;

/// Somebody who has paid a little looks at everything.
TEST(ActivityPages, AllAreWorthLookingAt) {
	GameClient client;
	auto& game = client.server().game();
	auto& player = client.enterReady([](localserver::Player& role) { role.level = 60; });
	const auto types = localserver::activityTypes(game);
	for (int type : types) localserver::openActivity(game, type);
	constexpr int thirtyYuan = 3;
	localserver::credit(game, player, thirtyYuan);
	client.pass(2);
	for (int type : types) {
		if (the<activity::ActivityPages>().isAlone(type)) continue;
		the<Features>().open("activity", type);
		client.pass(1.6);
		client.savePicture(fmt::format("{}", type));
		EXPECT_FALSE(client.shows("这里暂时没有")) << type;
	}
}
