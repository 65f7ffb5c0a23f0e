#include "common/Features.h"
#include "config/Goods.h"
#include "engine/base/Random.h"
#include "engine/scene/Stage.h"
#include "engine/ui/Button.h"
#include "localserver/bag/Bag.h"
#include "localserver/pets/Pets.h"
#include "tests/support/GameClient.h"

#include <gtest/gtest.h>

using namespace mirevale;

namespace {

/// All buttons that can be pressed now, the topmost last. Nobody logs out.
void collectButtons(const Ref<Node>& node, std::vector<Ref<Node>>& buttons) {
	if (!node->visible()) return;
	auto* button = dynamic_cast<Button*>(node.get());
	const bool logsOut = button && button->title().text() == "注 销";
	if (button && !logsOut && node->touchable() && node->visibleOnScreen()) buttons.push_back(node);
	for (const auto& child : node->children()) collectButtons(child, buttons);
}

Vec2 middleOf(const Node& node) { return node.toScreen({node.size().width / 2, node.size().height / 2}); }

} // namespace

/// Somebody presses whatever there is, quicker than answers come, while the link breaks now and then. Every error that the
/// client reports fails the test. MIREVALE_ROUNDS=700 has it last for two minutes.
TEST(RestlessFingers, NeverBreakTheGame) {
	constexpr const char* features[] = {
	    "activity",  "arena",       "bag",     "colosseum", "copy",     "equipBuild", "equipFire", "escortGoods", "exploration",
	    "fight",     "friends",     "gem",     "guardian",  "guild",    "guildBox",   "lottery",   "magicJewel",  "mail",
	    "mainUI",    "mazeMap",     "pet",     "petCompose", "petEvolve", "sanxiao",   "shop",      "skill",       "teamFight"};
	const char* wish = std::getenv("MIREVALE_ROUNDS");
	const int rounds = wish ? std::atoi(wish) : 30;
	GameClient client;
	client.enterReady([](localserver::Player& role) {
		role.level = 200;
		role.vip = 9;
		role.golds = 500'000;
		role.coins = 500'000'000;
		for (int i = 0; i < 12; ++i) {
			auto& pet = localserver::addPet(role, 600'003 + 3 * (i % 5), i < 5 ? i + 2 : 0);
			pet.star = 5 + i % 3;
			pet.level = 60;
		}
		int fine = 0;
		for (const auto& row : Config::Goods)
			if (row.type == 1 && !row.fashion && row.color == 4 && row.lv >= 60 && ++fine <= 20)
				localserver::put(role, row.goods_type);
	});
	Random chance;
	for (int round = 0; round < rounds && !testing::Test::HasFailure(); ++round) {
		the<Features>().open(features[chance.between(0, std::ssize(features) - 1)]);
		client.pass(0.8);
		for (int press = 0; press < 14; ++press) {
			std::vector<Ref<Node>> buttons;
			for (const auto& layer : the<Stage>().root().children()) collectButtons(layer, buttons);
			// Most of them on what lies on top.
			const int last = static_cast<int>(buttons.size()) - 1;
			const auto& button = buttons.at(static_cast<size_t>(chance.between(chance.between(0, 2) ? std::max(0, last - 6) : 0, last)));
			client.tap(middleOf(*button));
			client.pass(chance.between(0, 3) ? chance.between(0.02f, 0.3f) : 0.8);
		}
		if (chance.between(0, 20) == 0) client.server().faults().closeLinks();
		client.pass(0.3);
		if (client.shows("是否重连")) client.answer("是否重连");
	}
}
