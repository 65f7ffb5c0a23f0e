#include "config/Vip.h"
#include "localserver/role/experience.h"
#include "modules/role/RoleController.h"
#include "modules/role/RoleEvents.h"
#include "tests/support/GameClient.h"

#include <gtest/gtest.h>

using namespace mirevale;
using namespace mirevale::role;

namespace {

/// Counts how often each change is told.
struct Changes : Listener {
	Changes() {
		listen(GlobalEventType::FIGURE_UPDATE, [this] { ++role; });
		listen(GlobalEventType::COIN_AND_GOLD_UPDATE, [this] { ++money; });
		listen(GlobalEventType::ROLE_UP_LEVEL, [this] { ++level; });
	}
	int role = 0, money = 0, level = 0;
};

} // namespace

TEST(Role, FollowsWhatTheServerTells) {
	GameClient client;
	auto& player = client.enterReady([](auto& role) { role.level = 12; });
	auto& roles = RoleController::getInstance();
	EXPECT_EQ(Config::Vip_MAX(), 1);

	Changes changes;
	localserver::earn(player, {.golds = 5, .coins = 3'000'000'000});
	client.waitFor([&] { return changes.money == 1; }, "the money");
	EXPECT_EQ(mainRole()->golds, 105);
	EXPECT_EQ(mainRole()->coins, 3'000'010'000u);

	int attack = mainRole()->att;
	roles.playLevelUp();
	localserver::gainExp(player, localserver::expForNextLevel(12) + 7);
	client.waitFor([&] { return changes.level == 1; }, "the level");
	EXPECT_EQ(mainRole()->level, 13);
	EXPECT_EQ(mainRole()->current_exp, 7u);
	client.pass(1);
	EXPECT_EQ(mainRole()->att, attack) << "the rest comes when the battle has ended";
	roles.playLevelUp();
	client.waitForText("攻击+");
	client.pass(1.2);
	client.savePicture("a new level");
	EXPECT_GT(mainRole()->att, attack);
	int records = changes.role;
	roles.playLevelUp();
	client.pass(1);
	EXPECT_EQ(changes.role, records) << "once";

	auto& faults = client.server().faults();
	faults.push(MessageWriter(13012).write<"ci">(1, 104));
	faults.push(MessageWriter(13012).write<"ci">(1, 105));
	client.pass(0.2);
	EXPECT_EQ(roles.isMapChange(), 105);
	EXPECT_EQ(roles.isMapChange(), 0);

	EXPECT_TRUE(roles.is_chat_open());
	roles.request13011({1, 0, 0, 0, 0, 1});
	client.waitFor([&] { return !roles.is_chat_open(); }, "the settings");
}
