#include "config/ElvesExp.h"
#include "config/Feature.h"
#include "config/Gemstone.h"
#include "config/Scene.h"
#include "engine/files/Files.h"
#include "localserver/Game.h"
#include "localserver/battle/campaign/Campaign.h"
#include "localserver/battle/fight/Battle.h"
#include "localserver/battle/fight/enemies.h"
#include "localserver/items/badge/Gems.h"
#include "localserver/items/bag/Bag.h"
#include "localserver/items/treasure/Treasure.h"
#include "localserver/pets/pet/Pets.h"
#include "localserver/pets/pet/evolve.h"
#include "localserver/pets/starMap/StarMap.h"
#include "localserver/trainer/fashion/Fashion.h"
#include "localserver/trainer/role/experience.h"
#include "player/petGates.h"

#include <gtest/gtest.h>

using namespace localserver;
using mirevale::Config::Scene;

/// At every level a week of idle battles pays for the next step of the badges and of the treasure. Both are felt, but
/// the pets' own strength counts more.
TEST(WeeksWork, BringsBadgesAndTreasureOn) {
	engine::Singletons program;
	engine::the<engine::Files>().setSearchPaths({"src"});
	Game game({.seed = 3, .clock = [] { return 1e9; }});
	constexpr int badgeStone = 63001, contractStone = 64001, week = 7 * 24 * 3600;
	for (int level : {10, 50, 100, 200, 326}) {
		SCOPED_TRACE(level);
		Player player;
		player.invented = true;
		player.level = level;
		for (const auto& map : Scene)
			if (map.lv_down <= level) player.scene = map.id;
		const Pet& pet = *player.state<PetState>().at(1);
		auto own = powerOf(Fighter::pet(pet.type, pet.level, pet.star, pet.evolution).attributes);
		auto parts = partsOf(player, pet);
		EXPECT_LT(powerOf(parts.badges), own / 3);
		EXPECT_LT(powerOf(parts.contract), own / 5);
		if (level >= 100) {
			EXPECT_GT(powerOf(parts.badges), own / 20);
			EXPECT_GT(powerOf(parts.contract), own / 30);
		}

		int64_t badgeStones = countOf(player, badgeStone), contractStones = countOf(player, contractStone);
		rewardFor(game, player, player.scene, week);
		badgeStones = countOf(player, badgeStone) - badgeStones;
		contractStones = countOf(player, contractStone) - contractStones;
		constexpr int attackBadge = 1, expOfTry = 100;
		const auto& gem = player.state<GemState>().at(attackBadge, 1);
		EXPECT_GE(badgeStones, mirevale::Config::GemstoneUp[gem.level + 1][attackBadge]);
		if (level >= mirevale::Config::levelOf("treasure")) {
			EXPECT_GE(contractStones * expOfTry, player.state<TreasureState>().need());
		}
	}
}

/// What costumes and stars give grows with the players, from those who have just begun to those who have come far.
TEST(WeeksWork, KeepsCostumesAndStarsInProportion) {
	engine::Singletons program;
	engine::the<engine::Files>().setSearchPaths({"src"});
	for (int level : {30, 100, 150, 200, 326}) {
		SCOPED_TRACE(level);
		Player player;
		player.invented = true;
		player.level = level;
		const Pet& pet = *player.state<PetState>().at(1);
		const auto own = powerOf(Fighter::pet(pet.type, pet.level, pet.star, pet.evolution).attributes);
		player.state<FashionState>() = {.costumes = {{5, {.strength = level / 8, .stars = 3}}}, .worn = 5};
		EXPECT_GT(powerOf(fashionBonus(player)), own / 50);
		EXPECT_LT(powerOf(fashionBonus(player)), own / 3);
		EXPECT_LT(powerOf(starMapBonus(player, pet.key)), own / 5);
		if (level >= 150) {
			EXPECT_GT(powerOf(starMapBonus(player, pet.key)), own / 50);
		}
	}
}

/// Costumes are found now and then, and none of them twice.
TEST(WeeksWork, BringsCostumes) {
	engine::Singletons program;
	engine::the<engine::Files>().setSearchPaths({"src"});
	Game game({.seed = 3, .clock = [] { return 1e9; }});
	Player player{.level = 100, .scene = 120, .starter = 600'001};
	rewardFor(game, player, player.scene, 30 * 24 * 3600);
	int64_t found = 0;
	for (int costume = 30'002; costume <= 30'040; ++costume) {
		EXPECT_LE(countOf(player, costume), 1);
		found += countOf(player, costume);
	}
	EXPECT_GE(found, 3);
}

/// Who has come far finds within a month all that super evolution takes, and in the next ones pets to evolve with.
TEST(WeeksWork, BringsWhatPetsEvolveWith) {
	engine::Singletons program;
	engine::the<engine::Files>().setSearchPaths({"src"});
	Game game({.seed = 3, .clock = [] { return 1e9; }});
	Player player{.level = 250, .scene = 150, .starter = 600'001};
	const int month = 30 * 24 * 3600;
	rewardFor(game, player, player.scene, month);
	constexpr int firstCore = 2011, sevenStars = 391'021;
	for (int element = 1; element <= 5; ++element) {
		const auto price = priceOf({.type = 600'000 + 3 * element, .star = 7, .evolution = 9});
		for (auto [type, num] : price.goods) EXPECT_TRUE(has(player, type, num)) << type;
		EXPECT_TRUE(has(player, firstCore + element - 1, 10));
	}
	rewardFor(game, player, player.scene, 2 * month);
	EXPECT_TRUE(has(player, sevenStars));
}

/// Nobody stands before a screen that has just opened with empty hands, and the whole team keeps up with its trainer.
TEST(WeeksWork, PreparesForWhatOpensNext) {
	engine::Singletons program;
	engine::the<engine::Files>().setSearchPaths({"src"});
	Game game({.seed = 3, .clock = [] { return 1e9; }});
	constexpr int contractStone = 64001, brick = 10401, stew = 930'002;
	for (auto [level, goods] : {std::pair(50, contractStone), {80, starDust}, {90, brick}, {160, stew}}) {
		SCOPED_TRACE(level);
		Player player{.level = level - 1, .starter = 600'001};
		for (const auto& map : Scene)
			if (map.lv_down <= player.level) player.scene = map.id;
		const auto& map = Scene[player.scene];
		const int middle = (map.lv_down + map.lv_up) / 2, day = 24 * 3600;
		rewardFor(game, player, player.scene, day);
		const double levels = player.level - (level - 1) + double(player.exp) / expForNextLevel(player.level);
		EXPECT_TRUE(has(player, goods));

		double found = 0;
		for (int crystal = 1005; crystal <= 1010; ++crystal)
			found += static_cast<double>(countOf(player, crystal)) * mirevale::Config::Goods[crystal].effect;
		const double team = mirevale::openTeamPlaces(level);
		double share = found / (levels * team * static_cast<double>(mirevale::Config::ElvesExp[middle].exp));
		EXPECT_GT(share, 0.6);
		EXPECT_LT(share, 2.5);
	}
}

/// Levels alone beat the first bosses. Later ones fall to who evolves, equips and teaches pets as well, at their level,
/// and to all others much later.
TEST(WeeksWork, BossesTakeMoreThanLevels) {
	engine::Singletons program;
	engine::the<engine::Files>().setSearchPaths({"src"});
	engine::Random chance(1);
	auto wins = [&](int map, int level, bool grown) {
		Player player{.level = level, .starter = 600'001};
		player.invented = grown;
		if (!grown) {
			auto& pets = player.state<PetState>().pets;
			const Pet first = pets.front();
			pets.clear();
			for (int place = 1; place <= std::min(6, 1 + level / 10); ++place) {
				Pet& pet = pets.emplace_back(first);
				pet.key.id = pet.position = place;
				pet.type = first.type + 3 * (place - 1);
				pet.level = level;
				pet.star = std::min(7, 3 + level / 60);
			}
		}
		int won = 0;
		for (int i = 0; i < 20; ++i) won += fight(teamOf(player), mapBoss(map), chance).won;
		return won;
	};
	EXPECT_GE(wins(100, Scene[100].lv_up, false), 15);
	EXPECT_GE(wins(104, Scene[104].lv_up, false), 10);
	for (int map : {114, 120, 135, 150}) {
		SCOPED_TRACE(map);
		const int level = Scene[map].lv_up;
		EXPECT_GE(wins(map, level, true), 10);
		EXPECT_LE(wins(map, level, false), 5);
	}
	EXPECT_GE(wins(114, Scene[114].lv_up + 30, false), 10);
}
