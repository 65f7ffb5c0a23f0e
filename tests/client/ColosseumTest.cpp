/*
 * Tests the tournament of the colosseum: registration, bets, bracket, replays, exchange and the
 * strength of the teams. Days pass by raising ahead, which is added to the server's clock only,
 * while the shared Clock runs on from the registration. Some tests go through the screens like a
 * player and compare the result with the TournamentState of the server. Others leave the screens
 * out and let the server play many tournaments, to judge the odds and what decides a match. The
 * server works out its matches when its clock has passed them, so the clock has to be moved before
 * results are read.
 */
#include "engine/base/Clock.h"
#include "launch/GameContrl.h"
#include "localserver/Faults.h"
#include "localserver/contests/colosseum/Tournament.h"
#include "modules/contests/colosseum/ChampionPredict.h"
#include "modules/contests/colosseum/ColosseumController.h"
#include "modules/contests/colosseum/ColosseumView.h"
#include "modules/contests/colosseum/MatchReplayView.h"
#include "modules/contests/colosseum/TeamView.h"
#include "modules/start/loginNotice/LoginNoticeController.h"
#include "playback/ReplayView.h"
#include "player/RoleController.h"
#include "tests/support/GameClient.h"
#include "ui/Features.h"

#include <gtest/gtest.h>

using namespace mirevale;
using namespace mirevale::colosseum;

namespace {

/// Wednesday the 15th of November 2023, 23:55 in China: the last minutes of the registration.
constexpr double registration = 1'700'063'700, hour = 3600;

// Gives a team that fills the places up to 6 at level 120 with five stars. The returned reference
// belongs to the client's server, so it mustn't be used once the client is gone.
localserver::Player& enterStrong(GameClient& client) {
	return client.enterReady([](localserver::Player& player) {
		player.level = 120;
		for (int position = 2; position <= 6; ++position) localserver::addPet(player, 600'003, position).level = 120;
		for (auto& pet : player.state<localserver::PetState>().pets) pet.star = 5;
	});
}

} // namespace

TEST(Colosseum, ATournamentFromRegistrationToTheChampion) {
	// The server's calendar jumps ahead when hours should pass.
	double ahead = 0;
	// The lambda holds ahead by reference, so each change counts at once. It also means that ahead
	// has to be declared before the client, which then is destroyed first.
	GameClient client({.clock = registration},
	                  {.idleBattles = false, .clock = [&ahead] { return the<Clock>().now() + ahead; }});
	enterStrong(client);
	client.waitForText("我要报名");
	client.pass(0.5);
	client.savePicture("invitation");
	client.tap("我要报名");
	client.answer("报名后您的战斗属性将被锁定");
	client.waitForText("成功");
	auto& state = client.server().game().state<localserver::TournamentState>();
	ASSERT_EQ(state.registered.size(), 1u);

	// The next morning the eight are known, and bets are taken.
	ahead += 8 * hour;
	the<Features>().open("colosseum");
	client.waitForText("8强第1场即将开始");
	client.pass(0.5);
	client.savePicture("next match");
	client.tap("支 持");
	client.waitForText("猜中可得");
	client.pass(0.5);
	const auto& next = the<ColosseumController>().next;
	const int coins = next->coins_remain;
	for (int i = 0; i < 3; ++i) client.tap("addBtn");
	client.pass(0.5);
	client.savePicture("bet");
	// The message 57105 is held up for 3, yet the support has to be visible within 2, so the page
	// may not wait for it.
	client.server().faults().delay(57105, 3, 1);
	client.tap("确 认");
	client.waitForText("已支持", 2);
	// Each tap on addBtn adds a tenth of the coins, rounded down to a multiple of 10. With 1050
	// coins that is 1050 / 100 * 10 = 100, so three taps leave 750.
	EXPECT_EQ(next->coins_remain, coins - 3 * (coins / 100 * 10));

	client.tap("我的竞猜");
	client.waitForText("去预测");
	client.tap("去预测");
	client.waitForText("冠军预测");
	client.pass(0.5);
	client.savePicture("candidates");
	// Joins the amounts of all candidates into one string, so a change in any of them shows
	// without knowing whom the bet went to.
	const auto crowd = [&] {
		std::string all;
		for (const auto& each : client.texts())
			if (each.text.starts_with("已获竞猜币")) all += each.text;
		return all;
	};
	const auto before = crowd();
	client.tap("支 持");
	client.waitForText("猜中可得");
	client.pass(0.5);
	client.tap("addBtn");
	client.tap("确 认");
	client.pass(1);
	EXPECT_NE(crowd(), before) << "the own bet counts, too";
	back();
	client.waitForText("比赛竞猜");
	client.pass(0.5);
	client.savePicture("bets");

	client.tap("对阵图");
	client.waitForText("我的阵容");
	client.pass(0.5);
	client.savePicture("bracket");
	client.tap("我的阵容");
	client.waitForText("出场顺序");
	client.pass(1);
	client.savePicture("line-up");

	// The day passes, and the final with it.
	back();
	client.waitForText("对阵图");
	// With the 8 hours before it this makes 22, so the server now reads 21:55 and the final is
	// over.
	ahead += 14 * hour;
	the<Features>().open("colosseum");
	client.waitFor([&] { return state.next() == localserver::TournamentState::matchCount; }, "the final");
	client.pass(1);
	client.savePicture("decided bracket");
	client.tap("下一场");
	client.waitForText("冠军：");
	// Who wins isn't fixed, so either end of the bet will do.
	client.waitFor([&] { return client.shows("猜中了！") || client.shows("没有猜中"); }, "the end of the bets");
	client.pass(1);
	client.savePicture("champion");
	client.tap("我的竞猜");
	client.pass(1);
	client.savePicture("decided bets");

	open<MatchReplayView>(7);
	client.waitForText("第5场");
	client.pass(0.5);
	client.savePicture("replays");
	client.tap("观看");
	client.pass(0.8);
	client.savePicture("two who meet");
	client.waitFor([] { return the<ReplayView>().isShown(); }, "the battle");
	client.pass(2);
	client.savePicture("duel");
	client.tap("backBtn");
	client.waitForText("第5场");

	open<ColosseumView>();
	client.tap("兑 换");
	client.waitForText("每日限购");
	client.pass(0.5);
	client.savePicture("exchange");
	const auto texts = client.texts();
	// The goods are found by their price as it is drawn. The check against the end comes first,
	// because the place of a text that wasn't found can't be read.
	const auto price = std::ranges::find(texts, "100", &Driver::Text::text);
	ASSERT_NE(price, texts.end());
	client.tap({price->place.x + 5, price->place.y + 5});
	client.waitForText("每日限购：4/5");

	// Whoever has fought is invited again when the next registration opens.
	ahead += 14 * hour;
	the<ColosseumController>().onEnter(true);
	client.waitForText("我要报名");
}

/// Nobody gets rich by always betting on the likelier one.
TEST(Colosseum, TheLikelierOneWinsAsOftenAsTheOddsSay) {
	double ahead = 0;
	GameClient client({.clock = registration},
	                  {.idleBattles = false, .clock = [&ahead] { return the<Clock>().now() + ahead; }});
	auto& game = client.server().game();
	std::set<int> days;
	double expected = 0;
	int won = 0, matches = 0;
	while (days.size() < 15) {
		ahead += 24 * hour;
		const auto& state = localserver::tournament(game);
		// An unfinished tournament is skipped before its day is put into the set, so the same day
		// can still be counted later. A day that is already in the set is not counted twice.
		if (state.next() < localserver::TournamentState::matchCount || !days.insert(state.day).second) continue;
		for (int i = 0; i < localserver::TournamentState::matchCount; ++i, ++matches) {
			const int winner = state.matches[static_cast<size_t>(i)].winner;
			// The chance in percent that the actual winner had. If it was 30, the likelier one
			// lost: expected grows by 0.7 and won stays. If it was 70, expected grows by the same
			// 0.7 and won by one.
			const int chance = localserver::chanceInMatch(game, state, i, winner);
			expected += std::max(chance, 100 - chance) / 100.0;
			won += chance >= 50;
		}
	}
	// The tolerance grows with the number of matches; for 100 of them it would be 12.
	EXPECT_NEAR(won, expected, matches * 0.12);
}

TEST(Colosseum, StrengthSkillsAndTheLineUpDecide) {
	double ahead = 0;
	GameClient client({.clock = registration},
	                  {.idleBattles = false, .clock = [&ahead] { return the<Clock>().now() + ahead; }});
	auto& game = client.server().game();
	using localserver::Entry;
	const Entry team = localserver::entryOf(enterStrong(client));
	// A team whose pets have these shares of their strength, in the order in which they come out.
	auto entry = [&](std::array<int, localserver::duelsOfMatch> shares, const std::vector<int>& skills) {
		Entry made = team;
		for (auto& one : made.pets) {
			one.skills = skills;
			// Place 0 is treated like place 1, so the index into the shares never goes below zero.
			// The multiplication comes before the division, since 80 / 100 alone would be 0 in
			// whole numbers; a value of 240 with a share of 80 becomes 192.
			for (auto [name, value] : Config::goodsAttributes)
				one.attributes.*value =
				    one.attributes.*value * shares[static_cast<size_t>(std::max(1, one.place) - 1)] / 100;
		}
		return made;
	};
	const std::vector<int> goodOrder = {11105, 11101, 11106, 11103}, badOrder = {11103, 11106, 11101, 11105};
	// In the last case the better team is weaker in sum, 400 against 440, but it is stronger in
	// three of the five places. It wins by giving up the first two.
	struct {
		const char* what;
		Entry better, worse;
	} cases[] = {
	    {"twice as strong", entry({100, 100, 100, 100, 100}, goodOrder), entry({50, 50, 50, 50, 50}, {})},
	    {"skills", entry({100, 100, 100, 100, 100}, goodOrder), entry({100, 100, 100, 100, 100}, badOrder)},
	    {"line-up", entry({50, 50, 100, 100, 100}, goodOrder), entry({100, 100, 80, 80, 80}, goodOrder)},
	};
	const auto players = game.people.invented();
	for (auto& [what, better, worse] : cases) {
		// The power is overwritten to serve as a label, by which the two kinds of teams are told
		// apart among the entries later.
		better.power = 2;
		worse.power = 1;
		int won = 0, met = 0;
		for (int day = game.state<localserver::TournamentState>().day; met < 30;) {
			auto& registered = game.state<localserver::TournamentState>().registered;
			registered.clear();
			// Better and worse teams alternate, each under the id of another invented player. The
			// list is emptied and filled anew before every jump of the clock, so that the next
			// tournament is made of these entries.
			for (size_t i = 0; i < localserver::TournamentState::entrants; ++i)
				registered.emplace_back(i % 2 == 0 ? better : worse).player = players[i]->id;
			ahead += 24 * hour;
			const auto& state = localserver::tournament(game);
			// exchange stores the new day and returns the old one. If they are equal, no new
			// tournament has taken place and its matches mustn't be counted again.
			if (std::exchange(day, state.day) == state.day) continue;
			for (const auto& match : state.matches) {
				const Entry& one = state.entries[static_cast<size_t>(match.first)];
				const Entry& other = state.entries[static_cast<size_t>(match.second)];
				// Two teams of the same kind say nothing about which kind is better.
				if (one.power == other.power) continue;
				++met;
				won += match.winner == (one.power > other.power ? one : other).player;
			}
		}
		// Whole numbers are compared: of 30 matches 27 give exactly 90, while 26 give 86 and fail.
		EXPECT_GE(100 * won / met, 90) << what;
	}
}

TEST(Colosseum, TheLineUpCanBeChangedButNotItsStrength) {
	GameClient client({.clock = registration});
	auto& player = enterStrong(client);
	client.pass(1);
	the<ColosseumController>().signUp();
	client.waitForText("成功");
	auto* entry = client.server().game().state<localserver::TournamentState>().find(player.id);
	ASSERT_TRUE(entry);
	const int power = entry->power;
	// The pets grow after the registration. The entry keeps the power it had when it was signed
	// up, which is compared further down.
	for (auto& pet : player.state<localserver::PetState>().pets) pet.star = 7;

	open<TeamView>(mainRole()->key);
	client.waitForText("出场顺序");
	client.pass(0.5);
	// The second pet comes out first, and the first one takes its place.
	client.tap("place1");
	client.pass(0.5);
	client.savePicture("choice");
	client.tap("choice2");
	client.pass(1);
	// The pets keep their index in the entry, and only their places are exchanged.
	EXPECT_EQ(entry->pets[1].place, 1);
	EXPECT_EQ(entry->pets[0].place, 2);
	EXPECT_EQ(entry->power, power);

	// A skill is dragged onto another's place; one that is refused glides back.
	auto& skills = entry->pets[0].skills;
	// Written straight into the server's entry, so the view is opened again to show these two.
	skills = {11101, 12103};
	open<TeamView>(mainRole()->key);
	client.pass(0.5);
	auto drag = [&](const char* from, const char* to) {
		auto middle = [&](const char* name) {
			const auto widget = client.find(name);
			return widget->toScreen({widget->size().width / 2, widget->size().height / 2});
		};
		client.drag(middle(from), middle(to));
		client.pass(1);
	};
	drag("skill1", "skill2");
	EXPECT_EQ(skills, (std::vector<int>{12103, 11101}));
	// Only the next exchange is refused. Had it been carried out as well, the two drags would
	// cancel each other out and the check at the end would fail.
	client.server().game().faults.refuse(57112, 0, 1);
	drag("skill1", "skill2");
	client.waitForText("失败");
	drag("skill1", "skill2");
	EXPECT_EQ(skills, (std::vector<int>{11101, 12103}));
}

TEST(Colosseum, TheInvitationWaitsUntilTheNoticesAreRead) {
	GameClient client({.clock = registration});
	enterStrong(client);
	the<Features>().open("town");
	the<loginNotice::LoginNoticeController>().onEnter();
	client.pass(1);
	EXPECT_FALSE(client.shows("我要报名"));
	the<loginNotice::LoginNoticeController>().onExit();
	// Leaving the town and coming back gives the invitation another occasion, now that the notices
	// are closed.
	the<Features>().open("pet");
	the<Features>().open("town");
	client.waitForText("我要报名");
	client.pass(0.5);
	client.tap("下次再说");
	client.answer("再次点击斗兽场");

	// Another login on the same day isn't greeted again, but who comes for the registration finds it.
	the<GameContrl>().logout();
	client.waitForText("进入游戏");
	client.tap("进入游戏");
	client.waitForGame();
	client.pass(2);
	EXPECT_FALSE(client.shows("我要报名"));
	the<Features>().open("colosseum", 2);
	client.waitForText("我要报名");
}

TEST(Colosseum, EveryAnswerTellsAnewWhetherItIsOpen) {
	GameClient client;
	client.enterReady([](auto& role) { role.level = 60; });
	client.pass(1);
	// Pushes the state without a request from the client, so the feature must follow whatever came
	// last: -1 for not opened, -2 for maintenance, 0 for open.
	auto tellState = [&](int state) {
		MessageWriter message(57101);
		message.write<"c">(state);
		client.server().game().faults.push(message);
		client.pass(0.5);
	};
	tellState(-1);
	the<Features>().open("colosseum");
	client.waitForText("本服尚未开启斗兽场");
	tellState(-2);
	the<Features>().open("colosseum");
	client.waitForText("正在维护");
	client.savePicture("maintenance");
	tellState(0);
	client.pass(0.5);
	EXPECT_FALSE(client.shows("正在维护"));
}
