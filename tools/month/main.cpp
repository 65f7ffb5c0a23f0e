#include "config/All.h"
#include "config/Elves.h"
#include "config/Goods.h"
#include "config/Scene.h"
#include "engine/base/Clock.h"
#include "engine/files/Files.h"
#include "localserver/battle/campaign/Campaign.h"
#include "localserver/battle/fight/Battle.h"
#include "localserver/battle/fight/enemies.h"
#include "localserver/challenges/tower/Tower.h"
#include "localserver/contests/arena/Arena.h"
#include "localserver/guild/guild/Guilds.h"
#include "localserver/items/badge/Gems.h"
#include "localserver/items/bag/Bag.h"
#include "localserver/items/treasure/Treasure.h"
#include "localserver/pay/recharge/Recharge.h"
#include "localserver/pets/codex/Codex.h"
#include "localserver/pets/guardian/Guardians.h"
#include "localserver/pets/pet/Pets.h"
#include "localserver/pets/stage/Stages.h"
#include "localserver/pets/starMap/StarMap.h"
#include "localserver/pets/summoning/Summoning.h"
#include "localserver/trainer/fashion/Fashion.h"
#include "localserver/trainer/talent/Talents.h"
#include "tools/month/Gamer.h"

#include <cstdio>

// month [HABIT] [DAYS] [SEED]: plays the local server for some weeks and prints what each day brought, for whoever
// changes the numbers of the game. Another seed is another course of luck.

using namespace month;

namespace {

/// Entries of the top-up list: the month card and the smallest one.
const std::map<int, std::vector<int>> aLittle = {{1, {2}}, {2, {1}}, {14, {3}}};
/// The largest entry first, and later one of each kind.
const std::map<int, std::vector<int>> aLot = {{1, {7}}, {2, {1, 6}}, {3, {5}}, {5, {4}}, {8, {3}}, {15, {7}}};

constexpr int never = 1000;
const std::vector<Habit> habits = {
    {.name = "careless", .visits = {{8, 3}, {21, 5}}, .growsFrom = never},
    {.name = "woken", .visits = {{8, 3}, {21, 5}}, .growsFrom = 15},
    {.name = "brief", .visits = {{8, 3}, {21, 5}}},
    {.name = "daily", .visits = {{12, 5}, {18, 15}, {20, 40}}, .busy = true},
    {.name = "paying", .visits = {{12, 5}, {18, 15}, {20, 40}}, .busy = true, .payments = aLittle},
    {.name = "lavish", .visits = {{12, 5}, {18, 15}, {20, 40}}, .busy = true, .payments = aLot},
};

/// The amounts of one kind by feature, the largest first, as in "idle 120k, arena 3k".
std::string largest(const std::map<std::string, Purse>& books, double Purse::*kind, size_t most) {
	std::vector<std::pair<double, std::string>> all;
	double sum = 0;
	for (const auto& [feature, purse] : books)
		if (purse.*kind > 0) all.emplace_back(purse.*kind, feature), sum += purse.*kind;
	std::ranges::sort(all, std::greater());
	auto shown = [](double amount) {
		return amount >= 1e7   ? fmt::format("{:.0f}M", amount / 1e6)
		       : amount >= 1e4 ? fmt::format("{:.0f}k", amount / 1e3)
		                       : fmt::format("{:.0f}", amount);
	};
	std::string text = shown(sum);
	for (size_t i = 0; i < std::min(most, all.size()); ++i)
		text += fmt::format("{}{} {}", i == 0 ? " (" : ", ", all[i].second, shown(all[i].first));
	return all.empty() ? text : text + ")";
}

/// The fighting pets as stars, form and evolution, as in "4*II+3"; then the middle of what they wear.
std::string describe(const Player& player) {
	std::string text;
	constexpr const char* forms[] = {"I", "II", "III", "IV", "V", "VI"};
	for (const auto* pet : localserver::fightingPets(player))
		text += fmt::format("{}*{}+{}/{} ", pet->star, forms[pet->shape() - 1], pet->evolution, pet->level);
	int pieces = 0, level = 0, quality = 0, strength = 0;
	for (const auto& item : player.state<localserver::BagState>().items) {
		if (item.place != localserver::Place::OnPet) continue;
		++pieces;
		level += mirevale::Config::Goods[item.type].lv;
		quality += mirevale::Config::Goods[item.type].color;
		strength += item.gear.strength;
	}
	int stones = 0, stoneLevels = 0;
	for (const auto* pet : localserver::fightingPets(player))
		for (auto [place, stone] : pet->runes) ++stones, stoneLevels += mirevale::Config::Goods[stone].lv;
	const double all = std::max(1, pieces);
	return fmt::format("{}| {} pieces of level {:.0f}, quality {:.1f}, +{:.1f}; {} runes of level {:.1f}", text, pieces,
	                   level / all, quality / all, strength / all, stones, double(stoneLevels) / std::max(1, stones));
}

/// How much of the team's power would be missing without each of the things that it grows with, in per cent.
std::string weightsOf(const Player& player) {
	using namespace localserver;
	const std::pair<const char*, std::function<void(Player&)>> parts[] = {
	    {"stars",
	     [](Player& one) {
		     for (Pet& pet : one.state<PetState>().pets) pet.star = 1;
	     }},
	    {"evolution",
	     [](Player& one) {
		     for (Pet& pet : one.state<PetState>().pets) pet.type -= pet.form() - 1, pet.evolution = 0;
	     }},
	    {"awakening",
	     [](Player& one) {
		     for (Pet& pet : one.state<PetState>().pets) pet.awakening = 0;
	     }},
	    {"equipment",
	     [](Player& one) {
		     std::erase_if(one.state<BagState>().items, [](const Item& item) { return item.place == Place::OnPet; });
	     }},
	    {"badges", [](Player& one) { one.state<GemState>() = {}; }},
	    {"treasure", [](Player& one) { one.state<TreasureState>() = {}; }},
	    {"runes",
	     [](Player& one) {
		     for (Pet& pet : one.state<PetState>().pets) pet.runes.clear();
	     }},
	    {"talents", [](Player& one) { one.state<TalentState>() = {}; }},
	    {"costumes", [](Player& one) { one.state<FashionState>() = {}; }},
	    {"rebirth", [](Player& one) { one.turn = 0; }},
	    {"star maps", [](Player& one) { one.state<StarMapState>() = {}; }},
	    {"platforms", [](Player& one) { one.state<StageState>() = {}; }},
	    {"guardians", [](Player& one) { one.state<GuardianState>() = {}; }},
	    {"catalogue", [](Player& one) { one.state<CodexState>() = {}; }},
	    {"guild", [](Player& one) { one.state<GuildLife>() = {}; }},
	};
	const double whole = teamPowerOf(player);
	std::string text;
	for (const auto& [name, remove] : parts) {
		Player without = player;
		remove(without);
		text += fmt::format("{} {:.0f}%  ", name, 100 - 100.0 * teamPowerOf(without) / std::max(1.0, whole));
	}
	return text;
}

std::string fightsOf(const Gamer& gamer) {
	std::map<std::string, std::pair<int, int>> all;
	for (const auto& [feature, count] : gamer.wins) all[feature].first = count;
	for (const auto& [feature, count] : gamer.losses) all[feature].second = count;
	std::string text;
	for (const auto& [feature, counts] : all) text += fmt::format("{} {}:{}  ", feature, counts.first, counts.second);
	return text;
}

/// In the arena; beyond its end for who isn't there yet.
int placeOf(localserver::Game& game, const Player& player) {
	const auto places = localserver::arenaPlaces(game);
	return 1 + static_cast<int>(std::ranges::find(places, &player) - places.begin());
}

/// The furthest map whose boss the player would beat more often than not.
int reachOf(const Player& player) {
	engine::Random chance;
	chance.seed(1);
	int map = localserver::newestMap(player);
	for (; map <= localserver::lastMap(); ++map) {
		int won = 0;
		constexpr int tries = 9;
		for (int i = 0; i < tries; ++i)
			won += localserver::fight(localserver::teamOf(player), localserver::mapBoss(map), chance).won;
		if (won <= tries / 2) break;
	}
	return map - 1;
}

/// Tells what each way of growing brings to somebody who has neglected all of them.
void wake(Gamer& gamer) {
	gamer.grows = true;
	for (const Step& step : stepsOfGrowth()) {
		step.take(gamer);
		std::printf("   %-25s power %8d  would beat the bosses up to map %d\n", step.name,
		            localserver::teamPowerOf(gamer.role()), reachOf(gamer.role()));
	}
}

void run(const Habit& habit, int days, unsigned seed, double clock, bool brief) {
	engine::Singletons program;
	engine::the<engine::Files>().setSearchPaths({"src", "res"});
	engine::the<engine::Clock>().setSource([&clock] { return clock; });
	mirevale::Config::loadAll();
	localserver::Game game({.soonest = 0, .latest = 0, .seed = seed, .clock = [&clock] { return clock; }});
	Gamer gamer(game, clock, habit);
	std::map<std::string, Purse> earned, spent;
	std::printf("==== %s ====\n", habit.name.c_str());
	int still = 0;
	int64_t before = 0;
	for (int day = 1; day <= days; ++day) {
		const double midnight = clock;
		const int beaten = gamer.role().state<localserver::CampaignState>().beaten;
		for (auto [hour, minutes] : habit.visits) {
			gamer.wait(std::max(0.0, midnight + hour * 3600 - clock));
			gamer.enter();
			if (auto bought = habit.payments.find(day);
			    bought != habit.payments.end() && hour == habit.visits[0].first) {
				gamer.doing = "top-up";
				for (int offer : bought->second) localserver::credit(game, gamer.role(), offer);
			}
			const double end = clock + minutes * 60;
			// What the time away has brought is told first, and used.
			gamer.doing = "idle battle";
			gamer.ask(engine::MessageWriter(20001));
			collect(gamer);
			if (day == habit.growsFrom && day > 1 && !gamer.grows) wake(gamer);
			gamer.grows = day >= habit.growsFrom;
			grow(gamer);
			campaign(gamer);
			if (habit.busy && minutes >= 15) play(gamer), grow(gamer), campaign(gamer);
			gamer.wait(std::max(0.0, end - clock));
			gamer.doing = "idle battle";
			gamer.ask(engine::MessageWriter(20001));
			gamer.leave();
		}
		gamer.wait(std::max(0.0, midnight + 24 * 3600 - clock));

		const Player& player = gamer.role();
		const int power = localserver::teamPowerOf(player);
		const int newest = player.state<localserver::CampaignState>().beaten;
		const bool stuck = newest == beaten && power < before * 102 / 100;
		still += stuck;
		const int map = localserver::newestMap(player);
		std::printf("day %2d  level %3d  power %8d  map %d (level %d)  tower %d  arena %d  summoned %d  pets %zu  "
		            "coins %u  diamonds %d%s\n",
		            day, player.level, power, map, mirevale::Config::Scene[map].lv_up,
		            player.state<localserver::TowerState>().cleared, placeOf(game, player),
		            localserver::summonsOf(player, game.today() - 1, game.today()),
		            player.state<localserver::PetState>().pets.size(), player.coins, player.golds,
		            stuck ? "  NO PROGRESS" : "");
		before = power;
		if (!brief) {
			std::printf("   %s\n", describe(player).c_str());
			std::printf("   %s\n", weightsOf(player).c_str());
			std::printf("   found     ");
			for (const auto& [pet, count] : gamer.finds)
				std::printf("%d of %d stars (%s), ", count, pet.first, pet.second.c_str());
			std::printf("\n");
			constexpr size_t shown = 5;
			for (auto [name, kind] : purseKinds) {
				std::printf("   %-9s + %s\n", name, largest(gamer.earned, kind, shown).c_str());
				std::printf("             - %s\n", largest(gamer.spent, kind, shown).c_str());
			}
			std::printf("   won:lost  %s\n   lacked    ", fightsOf(gamer).c_str());
			for (const auto& [what, count] : gamer.lacks) std::printf("%s, ", what.c_str());
			std::printf("\n");
		}
		for (auto [from, to] : {std::pair(&gamer.earned, &earned), {&gamer.spent, &spent}}) {
			for (const auto& [feature, purse] : *from)
				for (auto [name, kind] : purseKinds) (*to)[feature].*kind += purse.*kind;
			from->clear();
		}
		for (auto* counts : {&gamer.wins, &gamer.losses, &gamer.lacks}) counts->clear();
		gamer.finds.clear();
		std::fflush(stdout);
	}
	constexpr size_t all = 20;
	std::printf("In all: %d days without progress\n", still);
	for (auto [name, kind] : purseKinds) {
		std::printf("   %-9s + %s\n", name, largest(earned, kind, all).c_str());
		std::printf("             - %s\n", largest(spent, kind, all).c_str());
	}
}

} // namespace

int main(int count, char** arguments) {
	const std::string wanted = count > 1 ? arguments[1] : "all";
	const int days = count > 2 ? std::atoi(arguments[2]) : 30;
	const unsigned seed = count > 3 ? static_cast<unsigned>(std::atoi(arguments[3])) : 1;
	// A Monday at midnight in China.
	constexpr double start = 1'767'542'400;
	for (const Habit& habit : habits)
		if (wanted == "all" || wanted == habit.name) run(habit, days, seed, start, wanted == "all");
}
