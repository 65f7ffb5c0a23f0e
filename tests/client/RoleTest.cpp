#include "config/Vip.h"
#include "core/Edition.h"
#include "core/utils.h"
#include "engine/audio/Audio.h"
#include "engine/base/Clock.h"
#include "engine/net/Digest.h"
#include "localserver/guild/guild/Guilds.h"
#include "localserver/items/bag/Bag.h"
#include "localserver/trainer/role/experience.h"
#include "modules/guild/guild/GuildController.h"
#include "modules/trainer/figure/RoleInfo.h"
#include "modules/trainer/figure/partnerPage.h"
#include "modules/trainer/role/ChangeName.h"
#include "modules/unopened/FigureView.h"
#include "player/BagEvents.h"
#include "player/ItemLocation.h"
#include "player/PetController.h"
#include "player/RoleController.h"
#include "player/RoleEvents.h"
#include "sdk/PhoneBridge.h"
#include "tests/support/GameClient.h"
#include "ui/Features.h"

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

/// Notes the page that the phone is to show.
struct Phone : sdk::PhoneBridge {
	std::optional<nlohmann::json> call(std::string_view method, const nlohmann::json& values) override {
		if (method == "openWebView") page = values.at(0);
		return nlohmann::json();
	}
	std::string page;
};

} // namespace

TEST(Role, FollowsWhatTheServerTells) {
	GameClient client;
	auto& player = client.enterReady([](auto& role) { role.level = 12; });
	auto& roles = the<RoleController>();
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
	EXPECT_EQ(mainRole()->turn_lv, 13);
	auto isCelebrated = [&] {
		return std::ranges::any_of(client.texts(),
		                           [](const auto& text) { return text.text == "Lv.13" && text.size > 50; });
	};
	EXPECT_FALSE(isCelebrated()) << "not before the battle has ended";
	roles.playLevelUp();
	client.pass(1);
	EXPECT_TRUE(isCelebrated());
	EXPECT_EQ(the<Audio>().effects().back().path, "sounds/new_level.ogg");
	client.savePicture("a new level");
	EXPECT_GT(mainRole()->att, attack);
	EXPECT_EQ(mainRole()->max_exp, localserver::expForNextLevel(13));
	client.pass(1.2);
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

	faults.push(MessageWriter(13013).write<"iis">(777, 0, "order"));
	client.waitFor([] { return mainRole()->golds == 777; }, "the payment");

	std::set<int> lists;
	changes.listen(GlobalEventType::GOODS_UPDATE, [&](int location) { lists.insert(location); });
	faults.closeLinks();
	client.answer("是否重连");
	client.waitFor([&] { return lists.contains(LOCATION_FIGURE) && lists.contains(LOCATION_BAG); }, "the items");

	EXPECT_TRUE(roles.is_chat_open());
	roles.saveFlags({{true, false, false, false, false, true}});
	client.waitFor([&] { return !roles.is_chat_open(); }, "the settings");
}

TEST(Role, PlayersLookAtThemselvesAndTakeAnotherName) {
	GameClient client;
	auto& player = client.enterReady([](auto& role) {
		role.level = 35;
		role.turn = 2;
		localserver::give(role, 21001, 1);
	});
	open<figure::RoleInfo>();
	client.waitForText("2转35级");
	client.pass(0.5);
	EXPECT_TRUE(client.shows("训 练 师"));
	EXPECT_TRUE(client.shows("功能尚未开启"));
	client.savePicture("the own trainer");

	auto rename = [&](std::string_view name, std::string_view answer) {
		client.pass(2);
		the<Features>().open("rename", ChangeName::Role);
		client.pass(0.5);
		client.tap("确 认");
		client.waitForText("请输入新的名字！");
		client.fill("TextField_1", name);
		client.savePicture("a new name");
		client.tap("确 认");
		client.waitForText(answer);
	};
	rename("客服小云", "改名失败");
	EXPECT_EQ(player.name, "云小舟");
	rename(client.server().game().people.all().back()->name, "名字已经被使用");
	rename("云大舟", "改名成功");
	client.waitFor([] { return mainRole()->name == "云大舟"; }, "the new name");
	EXPECT_TRUE(client.shows("云大舟")) << "the open pop-up follows";
	rename("云中舟", "更名卡不存在");
}

TEST(Role, ARenamedGuildIsCalledByItsNewName) {
	GameClient client;
	auto& player = client.enterReady([](auto& role) {
		role.level = 60;
		localserver::give(role, 21002, 1);
	});
	client.pass(1);
	auto* guild = localserver::guildsByPower(client.server().game()).front();
	guild->members.push_back({.id = player.id, .rank = localserver::GuildRank::Leader});
	the<guild::GuildController>().membership.ask();
	client.waitFor([&] { return mainRole()->guild_name == guild->name; }, "the guild");
	the<Features>().open("rename", ChangeName::Guild);
	client.pass(0.5);
	client.fill("TextField_1", "灯下长桌");
	client.tap("确 认");
	client.waitFor([] { return mainRole()->guild_name == "灯下长桌"; }, "the new name");
}

TEST(Role, IsExplainedAndReborn) {
	GameClient client;
	auto& player = client.enterReady([](auto& role) {
		role.level = 99;
		role.turn = 2;
		role.coins = 90'000'000;
	});
	open<figure::FigureView>();
	client.pass(0.5);
	client.savePicture("attributes");
	client.tap("属性详情");
	client.waitForText("基础属性");
	client.pass(0.5);
	client.savePicture("explained");

	the<Features>().open("rebirth");
	client.pass(0.5);
	client.tap("Button_2");
	client.waitForText("等级不足，不能转生");
	player.level = 100;
	the<RoleController>().record.ask();
	client.pass(0.5);
	client.tap("Button_2");
	const auto power = the<PetController>().teamPower();
	client.answer("是否花费80000000金币");
	client.waitFor([] { return mainRole()->turn == 3; }, "the rebirth");
	client.pass(0.4);
	client.savePicture("reborn");
	EXPECT_GT(the<PetController>().teamPower(), power) << "the pets gain from it too";
	client.pass(2);
	the<Features>().open("figure");
	client.pass(0.5);
	client.savePicture("the trainer");
	client.tap("turnLife");
	client.pass(0.5);
	EXPECT_TRUE(client.shows("转生等级已达上限"));
	EXPECT_EQ(player.coins, 10'000'000u);
}

TEST(Role, ThePartnersServiceGetsASignedAddress) {
	auto bridge = std::make_unique<Phone>();
	auto& phone = *bridge;
	GameClient client({}, {}, [&] { Singletons::current().put<sdk::PhoneBridge>(std::move(bridge)); });
	client.enterReady();
	the<Edition>().MIREVALE_SDK_CHANNEL_ID = "78";
	EXPECT_FALSE(figure::hasPartnerPage()) << "without a key";
	setenv("MIREVALE_PARTNER_KEY", "some_key", 1);
	open<figure::RoleInfo>();
	client.pass(0.5);
	client.tap("联系客服");
	unsetenv("MIREVALE_PARTNER_KEY");
	int64_t now = the<Clock>().seconds();
	std::string sign = md5(fmt::format("云小舟test{}1{}100some_key", mainRole()->key.id, now));
	EXPECT_EQ(phone.page, fmt::format("https://partner.mirevale.example/service?uname={}&sign={}&sid=1&time={}&uid={}"
	                                  "&openid=test&ac=1&cid=100&pay=0",
	                                  urlencode("云小舟"), sign, now, mainRole()->key.id));
}
