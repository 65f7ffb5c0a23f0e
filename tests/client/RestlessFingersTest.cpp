#include "config/Goods.h"
#include "core/GameNet.h"
#include "core/utils.h"
#include "engine/base/Random.h"
#include "engine/scene/Stage.h"
#include "engine/ui/Button.h"
#include "launch/GameContrl.h"
#include "localserver/Faults.h"
#include "localserver/items/bag/Bag.h"
#include "localserver/pets/pet/Pets.h"
#include "tests/support/GameClient.h"
#include "ui/Features.h"

#include <gtest/gtest.h>

using namespace mirevale;

namespace {

/// All buttons that can be pressed now, the topmost last. Nobody logs out.
void collectButtons(const Ref<Node>& node, std::vector<Ref<Node>>& buttons) {
	if (!node->visible()) return;
	auto* button = dynamic_cast<Button*>(node.get());
	const bool logsOut = button && button->title().text() == "退出登录";
	if (button && !logsOut && node->touchable() && node->visibleOnScreen()) buttons.push_back(node);
	for (const auto& child : node->children()) collectButtons(child, buttons);
}

/// All that can be pressed now.
std::vector<Ref<Node>> buttonsSeen() {
	std::vector<Ref<Node>> buttons;
	for (const auto& layer : the<Stage>().root().children()) collectButtons(layer, buttons);
	return buttons;
}

int roundsOr(int usual) {
	const char* wish = std::getenv("MIREVALE_ROUNDS");
	return wish ? std::atoi(wish) : usual;
}

Vec2 middleOf(const Node& node) { return node.toScreen({node.size().width / 2, node.size().height / 2}); }

} // namespace

/// Somebody presses whatever there is, quicker than answers come, while some of them are lost or refused, the link
/// breaks now and then, and who has had enough logs out and in again. Every error that the client reports fails the
/// test. MIREVALE_ROUNDS=700 has it last for some minutes.
TEST(RestlessFingers, NeverBreakTheGame) {
	const auto features =
	    Split("activity arena auction badge bag campaign challenges chat codex coinPool colosseum dailyGift "
	          "dailyTasks equipBuild exploration fashion fight figure friends fund furnace guardian guild "
	          "guildBox guildCave guildTeamFight mail matchThree maze peakArena pet petAwaken petCompose "
	          "petEvolve petMutate petReborn petUplevel plunder pointsContest powerTarget quiz rank rebirth "
	          "recharge shop signIn skill stage starMap summoning talent teamBattle title tower town treasure "
	          "treasureShips trial troop twoArmies worldBoss worship",
	          " ");
	const int rounds = roundsOr(30);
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
	// Each number of rounds is another course.
	Random chance(static_cast<uint64_t>(rounds));
	auto& faults = client.server().faults();
	auto misbehave = [&] {
		constexpr int ofFeatures = 16'000;
		std::vector<int> ids;
		for (const auto& [id, handler] : the<GameNet>().handlers())
			if (id > ofFeatures) ids.push_back(id);
		// Who has logged out hears nothing of features.
		if (ids.empty()) return;
		const int id = chance.pick(ids);
		switch (chance.between(0, 3)) {
		case 0:
			return faults.delay(id, chance.between(0.5f, 5.f), 1);
		case 1:
			return faults.silence(id, 1);
		case 2:
			return faults.refuse(id, chance.between(0, 9), 1);
		default:
			return faults.hangUp(id, 1);
		}
	};
	for (int round = 0; round < rounds && !testing::Test::HasFailure(); ++round) {
		if (chance.between(0, 9) == 0) the<GameContrl>().logout();
		// The last press may have led out, too.
		if (the<GameContrl>().stateType() == StateType::Login) {
			faults.clear();
			// What keeps a second tap from the start screen goes first.
			client.pass(chance.between(0.32f, 1.f));
			client.logIn();
			client.waitForGame();
		}
		for (int i = 0; i < 3; ++i) misbehave();
		const auto& feature = chance.pick(features);
		ASSERT_TRUE(the<Features>().stands(feature)) << feature;
		the<Features>().open(feature);
		client.pass(0.8);
		for (int press = 0; press < 14; ++press) {
			const auto buttons = buttonsSeen();
			// Somebody who has logged out and in again waits for the game.
			if (buttons.empty()) {
				client.pass(1);
				continue;
			}
			// Most of them on what lies on top.
			const int last = static_cast<int>(buttons.size()) - 1;
			const auto& button =
			    buttons.at(static_cast<size_t>(chance.between(chance.between(0, 2) ? std::max(0, last - 6) : 0, last)));
			client.tap(middleOf(*button));
			client.pass(chance.between(0, 3) ? chance.between(0.02f, 0.3f) : 0.8);
		}
		if (chance.between(0, 20) == 0) faults.closeLinks();
		client.pass(0.3);
		if (client.shows("是否重连")) client.answer("是否重连");
	}
}

/// The same on the way into the game, with a server that refuses, hangs up, kicks and is silent now and then. When it
/// has come to its senses, everybody gets in who presses what stands there.
TEST(RestlessFingers, NeverKeepANewPlayerOut) {
	constexpr int messages[] = {10000, 10002, 10003, 10004, 10010, 13001, 15001};
	constexpr std::pair<int, int> refusals[] = {{10000, -2}, {10000, -1}, {10003, 0},
	                                            {10003, 5},  {10004, 0},  {10010, 0}};
	for (int round = 0; round < roundsOr(3) && !testing::Test::HasFailure(); ++round) {
		SCOPED_TRACE(round);
		const auto seed = static_cast<uint64_t>(round) + 1;
		GameClient client({.seed = seed});
		auto& faults = client.server().faults();
		Random chance(seed);
		auto misbehave = [&] {
			const int id = chance.pick(messages);
			const auto [refused, code] = chance.pick(refusals);
			switch (chance.between(0, 6)) {
			case 0:
				return faults.refuse(refused, code, 1);
			case 1:
				return faults.delay(id, chance.between(1.f, 6.f), 1);
			case 2:
				return faults.silence(id, 1);
			case 3:
				return faults.cutShort(id, chance.between(0, 5), 1);
			case 4:
				return faults.hangUp(id, 1);
			case 5:
				return faults.closeLinks();
			default:
				return faults.push(MessageWriter(10008).write<"cc">(chance.between(0, 5), 0));
			}
		};
		auto inGame = [&] { return the<GameContrl>().stateType() == StateType::Game && !client.find("LoadingBar_1"); };
		for (int press = chance.between(10, 120); press > 0 && !inGame(); --press) {
			if (chance.between(0, 4) == 0) misbehave();
			const auto buttons = buttonsSeen();
			if (buttons.empty())
				client.tap({320, 568});
			else
				client.tap(middleOf(*buttons[static_cast<size_t>(chance.between(0, std::ssize(buttons) - 1))]));
			client.pass(chance.between(0, 3) ? chance.between(0.02f, 0.3f) : 2);
		}
		faults.clear();
		client.waitFor(
		    [&] {
			    if (inGame()) return true;
			    // A name may be taken by a role whose answer never came.
			    if (auto dice = client.find("dice")) client.tap(middleOf(*dice));
			    for (const char* button : {"confirmBtn", "confirm", "closeBtn", "loginBtn", "skipBtn", "role"})
				    if (auto seen = client.find(button)) {
					    client.tap(middleOf(*seen));
					    client.pass(0.5);
					    return false;
				    }
			    client.tap({320, 568});
			    client.pass(0.5);
			    return false;
		    },
		    "the game", 150);
	}
}
