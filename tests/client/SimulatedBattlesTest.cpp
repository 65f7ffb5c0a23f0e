/*
 * Runs the server's battles without a client and checks them by their reports. The fixture builds
 * random teams from one source of chance, which fight uses too, so a seed fixes a whole battle.
 * Follower replays a report action by action, recomputing every fighter's hit points from the
 * blows and gathering the kinds of events that occurred. Other tests look at balance: beginners
 * must win, equals must fight for some rounds, and the stronger side must prevail.
 */
#include "config/Buff.h"
#include "config/Elves.h"
#include "config/Guardian.h"
#include "config/Skill.h"
#include "config/Talent.h"
#include "engine/files/Files.h"
#include "localserver/battle/fight/Battle.h"
#include "localserver/battle/fight/enemies.h"

#include <gtest/gtest.h>
#include <map>
#include <set>

using namespace localserver;
using namespace mirevale;
using engine::MessageWriter;
using engine::the;

namespace {

class SimulatedBattlesTest : public testing::Test {
protected:
	SimulatedBattlesTest() { the<engine::Files>().setSearchPaths({"src"}); }

	/// Six pets of a level, all in their last form, with skills of their elements.
	Team team(int level, int star = 3) {
		std::vector<int> types;
		for (const auto& row : Config::Elves)
			if (row.id % 3 == 0 && !row.is_super) types.push_back(row.id);
		Team pets;
		for (int place = 1; place <= 6; ++place) {
			int type = chance.pick(types);
			Fighter& pet = pets.emplace_back(Fighter::pet(type, level, star));
			// Counts on across teams, since Follower needs ids that differ between both sides of a
			// battle.
			pet.id = ++lastId;
			// Skill ids are put together from element, grade and kind. A pet of element 2 at level
			// 250 gets 20,000 + 3 * 1000 + 100 + 1 to 6, so 23101 to 23106; the grade stops at 5.
			// The same skill may be drawn twice.
			for (int i = 0; i < 3; ++i)
				pet.skills.push_back(pet.element * 10'000 + std::min(5, 1 + level / 100) * 1000 + 100 +
				                     chance.between(1, 6));
		}
		return pets;
	}

	// Stands first among the members, so the singletons exist when the constructor's body sets the
	// search path.
	engine::Singletons program;
	engine::Random chance;
	int lastId = 100;
};

/// Follows reports blow by blow and collects what occurs in them.
struct Follower {
	// What is known of a fighter after his latest record. Hit points of -1 mean that he has woken
	// and his next record has to tell how many he has.
	struct State {
		int hp;
		bool wakes = false, isGuardian = false;
	};

	void follow(const BattleReport& report) {
		std::map<int, State> fighters;
		for (const Team* team : {&report.attackers, &report.defenders})
			for (const Fighter& one : *team)
				ASSERT_TRUE(fighters.insert({one.id, {one.hp, false, one.pos == 0}}).second) << one.id;
		int round = 0;
		std::set<int> acted;
		for (const BattleAction& action : report.actions) {
			if (action.round != round) {
				// Rounds start at 1 and none may be skipped; a gap fails here.
				ASSERT_EQ(action.round, ++round);
				acted.clear();
				for (auto& [id, one] : fighters)
					if (std::exchange(one.wakes, false)) one.hp = -1; // Its first record tells.
			}
			Outcome outcome = action.actor.outcome;
			bool reacts =
			    outcome == Outcome::Counter || outcome == Outcome::Reflection || outcome == Outcome::Redemption;
			// A fighter has one turn a round. Counters, reflections and redemptions answer someone
			// else's turn and don't count.
			ASSERT_TRUE(reacts || acted.insert(action.actor.id).second) << "acts twice";
			// Being stunned is the only reason for an action without targets, and a stunned actor
			// may not have any.
			ASSERT_EQ(action.targets.empty(), outcome == Outcome::Stunned);
			actorOutcomes.insert(outcome);
			record(fighters.at(action.actor.id), action.actor);
			for (const FighterRecord& target : action.targets) {
				ASSERT_FALSE(fighters.at(target.id).isGuardian);
				targetOutcomes.insert(target.outcome);
				record(fighters.at(target.id), target);
			}
			ASSERT_TRUE(!action.actor.combo || action.targets.at(0).hurts.size() > 1);
		}
		bool stands[2] = {};
		for (const Team* team : {&report.attackers, &report.defenders})
			for (const Fighter& one : *team) {
				int last = fighters.at(one.id).hp;
				// A fighter who woke but was in no later record still has -1, so there is nothing
				// to compare.
				EXPECT_TRUE(last == -1 || last == one.hpLeft);
				// Guardians have place 0 and don't keep a side standing.
				stands[team == &report.defenders] |= one.hpLeft > 0 && one.pos;
			}
		EXPECT_TRUE(round == 30 || !stands[0] || !stands[1]);
		// Attackers win only by felling everyone, so a battle that ends at round 30 with defenders
		// on their feet is lost.
		EXPECT_EQ(report.won, !stands[1]);
		++rounds[round];
	}

	/// Hit points follow from the blows. A blow may take more than there was.
	void record(State& one, const FighterRecord& now) {
		// The woken have three tenths of their maximum, rounded down: 1005 gives 301.
		if (one.hp == -1) one.hp = now.hpMax * 3 / 10;
		ASSERT_GT(one.hp, 0) << "has fallen";
		int64_t hp = one.hp;
		for (const Hurt& hurt : now.hurts) {
			kinds.insert(hurt.kind);
			bool gain =
			    hurt.kind == Hurt::Kind::Gain || hurt.kind == Hurt::Kind::Leech || hurt.kind == Hurt::Kind::OwnHealing;
			hp += gain ? hurt.amount : -hurt.amount;
		}
		// The sum is limited only from below: 50 less 80 gives 0. A gain therefore has to be
		// reported as what was really added, or the maximum would be passed.
		ASSERT_EQ(now.hp, std::max<int64_t>(0, hp));
		ASSERT_LE(now.hp, now.hpMax);
		ASSERT_TRUE(now.mp >= 0 && now.mp <= now.mpMax);
		for (ActiveBuff buff : now.buffs) {
			ASSERT_GT(buff.rounds, 0);
			buffs.insert(Config::Buff[buff.id].type);
		}
		resisted += static_cast<int>(now.resisted.size());
		ASSERT_TRUE(!now.wakes || now.hp == 0);
		one.hp = now.hp;
		one.wakes = now.wakes;
	}

	// These gather over all battles followed, so that a test can ask at the end whether everything
	// has occurred.
	std::set<Outcome> actorOutcomes, targetOutcomes;
	std::set<Hurt::Kind> kinds;
	std::set<int> buffs;
	std::map<int, int> rounds;
	int resisted = 0;
};

TEST_F(SimulatedBattlesTest, BeginnersWinWhateverPetTheyHaveChosen) {
	constexpr int firstMap = 100, battles = 300, starters[] = {600'001, 600'004, 600'007};
	for (int starter : starters) {
		int wild = 0, boss = 0;
		for (int i = 0; i < battles; ++i) {
			const Team mine{Fighter::pet(starter, 1, 1)};
			wild += fight(mine, wildOnes(firstMap, chance), chance).won;
			boss += fight(mine, mapBoss(firstMap), chance).won;
		}
		EXPECT_EQ(wild, battles) << starter;
		// At least 294 of 300 battles against the boss must be won, while the wild ones may not
		// win any.
		EXPECT_GE(boss, battles * 98 / 100) << starter;
	}
}

TEST_F(SimulatedBattlesTest, EveryBlowAddsUpAndEverythingOccurs) {
	Follower follower;
	// An ASSERT inside Follower only leaves the function it stands in, so the loop has to ask for
	// failures itself.
	for (int seed = 0; seed < 1500 && !HasFatalFailure(); ++seed) {
		SCOPED_TRACE(seed);
		// Each battle has its own seed, and the trace names it, so a failing one can be repeated
		// alone.
		chance.seed(static_cast<uint64_t>(seed));
		int level = chance.between(1, 400);
		Team mine = team(level);
		mine.push_back(Fighter::guardian(910'001 + chance.between(0, 15), level));
		for (Fighter& pet : mine) pet.learn(30 + chance.between(0, 9));
		// Odd seeds meet another team, even ones a boss whose map grows with the level: 100 at
		// level 1, 140 at 200 and 181 at 400.
		follower.follow(fight(mine, seed % 2 ? team(level) : mapBoss(100 + level * 81 / 400), chance));
	}
	using enum Outcome;
	// The sets must be equal, so an outcome that never occurs fails as much as one that shouldn't
	// be there.
	EXPECT_EQ(follower.actorOutcomes, (std::set{Plain, Critical, Stunned, Counter, Execution, Reflection, Redemption,
	                                            IgnoresSilence, IgnoresStun}));
	EXPECT_EQ(follower.targetOutcomes,
	          (std::set{Plain, Dodged, Stunned, Silenced, Counter, Redemption, IgnoresSilence, IgnoresStun}));
	EXPECT_EQ(follower.kinds.size(), 7u);
	EXPECT_EQ(follower.buffs, (std::set{1, 2, 3, 5, 6, 7, 8, 9, 10, 11, 12}));
	EXPECT_GT(follower.resisted, 0);
}

TEST_F(SimulatedBattlesTest, TheSameChanceGivesTheSameBattle) {
	auto bytes = [&](uint64_t seed) {
		chance.seed(seed);
		// The ids start over as well, because otherwise the second team would differ from the
		// first in spite of the same seed.
		lastId = 100;
		MessageWriter message(20001);
		fight(team(100), wildOnes(121, chance), chance).write(message);
		EXPECT_TRUE(message.good());
		return std::string(message.body());
	};
	EXPECT_EQ(bytes(1), bytes(1));
	EXPECT_NE(bytes(1), bytes(2));
}

/// The wounded go on with what they have, and a mountain of hit points is no harm.
TEST_F(SimulatedBattlesTest, UnusualTeams) {
	chance.seed(1);
	Fighter asleep = Fighter::pet(600'003, 400), wounded = asleep, mountain = Fighter::monster(13'001);
	asleep.hp = 0;
	wounded.hp = 50;
	// Close to the greatest int of 2,147,483,647, so sums of such numbers would overflow if they
	// were kept in an int.
	mountain.attributes.hp_lim = mountain.attributes.att = 2'000'000'000;
	BattleReport report = fight({asleep, wounded}, {mountain}, chance);
	EXPECT_FALSE(report.won);
	// The report keeps the hit points at the start apart from those left at the end.
	EXPECT_EQ(report.attackers[1].hp, 50);
	EXPECT_EQ(report.attackers[1].hpLeft, 0);
	EXPECT_GT(report.defenders[0].hpLeft, 1'900'000'000);
	for (const BattleAction& action : report.actions) EXPECT_NE(action.actor.id, report.attackers[0].id);

	// With nobody awake on one side the battle is over before its first action.
	EXPECT_TRUE(fight({asleep}, {mountain}, chance).actions.empty());
	// Nine are sent, but only six take part.
	EXPECT_EQ(fight(Team(9, wounded), {mountain}, chance).attackers.size(), 6u);
}

TEST_F(SimulatedBattlesTest, EqualsFightLongAndTheStrongWin) {
	chance.seed(1);
	for (int level : {1, 40, 200, 400}) {
		SCOPED_TRACE(level);
		constexpr int battles = 200;
		int won = 0, usual = 0;
		for (int i = 0; i < battles; ++i) {
			BattleReport report = fight(team(level), team(level), chance);
			won += report.won;
			usual += report.actions.back().round >= 4 && report.actions.back().round <= 12;
			EXPECT_TRUE(fight(team(level, 7), team(level, 3), chance).won);
			// The lead grows with the level: 3 against 1, and 252 against 200. No battle may go to
			// the weaker side.
			EXPECT_FALSE(fight(team(level), team(level + 2 + level / 4), chance).won);
		}
		// Of 200 battles 190 must last 4 to 12 rounds, and the attackers must win 67 to 132, so
		// that going first decides little.
		EXPECT_GE(usual, battles * 95 / 100);
		EXPECT_GT(won, battles / 3);
		EXPECT_LT(won, battles * 2 / 3);
	}
}

} // namespace
