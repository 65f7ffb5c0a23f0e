/*
 * Moves ships through the shared Sea state: setSail appends one with a due time on the steady
 * clock, rob cuts its cargo under way, and sailOn takes it out once it is due and pays the owner.
 * An entrusted voyage follows at once, because the arrival launches the next ship. Appending and
 * erasing can move the elements of the ship list, so a pointer into it must not be kept across
 * setSail or sailOn.
 */
#include "localserver/social/treasureShips/Sea.h"

#include "config/Goods.h"
#include "localserver/battle/campaign/Campaign.h"
#include "localserver/battle/fight/Battle.h"
#include "localserver/deeds.h"
#include "localserver/social/friends/Friends.h"

namespace localserver {

bool maySail(const Player& player) { return player.mayOpen("treasureShips"); }

namespace {

using Record = SailingState::Record;

std::string nameOf(int goods, int amount) { return fmt::format("{}*{}", Config::Goods[goods].goods_name, amount); }

// Ships of invented or unknown owners vanish without pay. For an entrusted voyage the delay is
// passed on as a head start: a ship due at 1000 but handled at 1600 gives ago = 600, so the next
// is due at 1000 + voyage, as if it had left on time.
void arrive(Game& game, const Sea::Ship& ship) {
	Player* owner = game.people.find(ship.owner);
	if (!owner || owner->invented) return;
	give(*owner, ship.goods, ship.amount);
	note(game, *owner, Record::Arrived, nameOf(ship.goods, ship.amount));
	auto& state = owner->state<SailingState>();
	if (state.trustLeft <= 0) return;
	--state.trustLeft;
	setSail(game, *owner, state.trustKind, state.trustGrade, game.steady() - ship.until);
}

/// An invented player of about the same level as somebody, and no friend; nothing when there is none.
Player* pirateFor(Game& game, Player& victim) {
	auto all = game.people.invented();
	std::erase_if(all, [&](const Player* other) {
		return other->id == victim.id || victim.state<FriendState>().find(other->id);
	});
	constexpr size_t near = 5;
	std::ranges::stable_sort(all, {}, [&](const Player* other) { return std::abs(other->level - victim.level); });
	// The min matters because resize would pad a shorter list with null pointers.
	all.resize(std::min(all.size(), near));
	return all.empty() ? nullptr : game.chance.pick(all);
}

} // namespace

Sea::Ship* Sea::find(int owner) {
	auto found = std::ranges::find(ships, owner, &Ship::owner);
	return found == ships.end() ? nullptr : &*found;
}

// The grade must be 1 to 3, as it indexes the tables. At level 100, coins of grade 3 come to
// (60'000 + 150'000) * 4 = 840'000; at level 150, crystals of grade 2 are type 1005 + 2 + 1 =
// 1008, 14 of them.
Goods cargoOf(const Player& player, int kind, int grade) {
	constexpr int firstCrystal = 1005, lastCrystal = 1010;
	constexpr int coins[] = {1, 2, 4}, crystals[] = {10, 14, 20};
	if (kind == 1) return {coinGoods, (60'000 + 1500 * player.level) * coins[grade - 1]};
	constexpr int band = 70;
	return {std::min(firstCrystal + player.level / band + grade - 1, lastCrystal), crystals[grade - 1]};
}

void setSail(Game& game, Player& player, int kind, int grade, double ago) {
	const auto cargo = cargoOf(player, kind, grade);
	game.state<Sea>().ships.push_back({.owner = player.id,
	                                   .grade = grade,
	                                   .goods = cargo.type,
	                                   .amount = cargo.num,
	                                   .until = game.steady() + voyage - ago,
	                                   .robs = 2});
	did(game, player, Deed::SetSail);
	note(game, player, Record::Started, nameOf(cargo.type, cargo.num));
}

Goods rob(Game& game, Player& robber, Sea::Ship& ship) {
	Player* victim = game.people.find(ship.owner);
	if (!victim) return {ship.goods, 0};
	auto& sea = game.state<Sea>();
	// The owner loses a plain tenth. A running double card raises just the robber's gain, while
	// the robbery record keeps the plain figure, which is what a rescue gives back. From 840'000
	// the first robbery takes 84'000 and the second 75'600.
	const int loot = std::max(1, ship.amount / 10);
	ship.amount = std::max(0, ship.amount - loot);
	--ship.robs;
	const Goods gain{ship.goods, sea.doubleUntil > game.steady() ? 2 * loot : loot};
	// It shows when the battle has been seen.
	if (gain.type == coinGoods)
		earn(robber, {.coins = gain.num});
	else
		put(robber, gain.type, gain.num);
	note(game, *victim, Record::Robbed, robber.name);
	sea.robberies.push_back(
	    {.victim = victim->id, .robber = robber.id, .time = game.steady(), .goods = ship.goods, .amount = loot});
	return gain;
}

void fillSea(Game& game) {
	constexpr size_t most = 12;
	auto& sea = game.state<Sea>();
	auto all = game.people.invented();
	std::erase_if(all, [&](const Player* player) { return !maySail(*player) || sea.find(player->id); });
	// Nobody has looked for a while when several are missing: they have set sail one after another.
	constexpr int apart = voyage / static_cast<int>(most);
	for (int ago = 0; sea.ships.size() < most && !all.empty(); ago += apart)
		setSail(game, *game.chance.draw(all), game.chance.between(1, 2), game.chance.between(1, 3), ago);
}

void sailOn(Game& game, int seconds) {
	auto& sea = game.state<Sea>();
	const double now = game.steady();
	if (sea.sunshineUntil > now)
		for (auto& ship : sea.ships) ship.until -= seconds;
	// Where one arrives the next one of its owner may set sail, and while nobody was there that has arrived, too.
	auto home = [&] { return std::ranges::find_if(sea.ships, [&](const auto& ship) { return ship.until <= now; }); };
	// Searches afresh each time and copies the ship before erasing it, because arrive may append
	// to the same list. A backdated follow-up can itself be overdue and is then caught here too.
	for (auto found = home(); found != sea.ships.end(); found = home()) {
		const Sea::Ship ship = *found;
		sea.ships.erase(found);
		arrive(game, ship);
	}
	std::erase_if(sea.robberies, [&](const auto& robbery) { return now - robbery.time > rescueTime; });
}

void sendPirates(Game& game) {
	auto& sea = game.state<Sea>();
	std::vector<Sea::Ship*> open;
	for (auto& ship : sea.ships) {
		const Player* owner = game.people.find(ship.owner);
		const bool known = owner && std::ranges::any_of(game.playersIn(), [&](Player* player) {
			                   return player == owner || player->state<FriendState>().find(owner->id);
		                   });
		if (known && ship.robs > 0 && !isProtected(game, *owner)) open.push_back(&ship);
	}
	if (!open.empty()) {
		auto& ship = *game.chance.pick(open);
		Player& victim = *game.people.find(ship.owner);
		if (Player* pirate = pirateFor(game, victim)) {
			note(game, victim, Record::Attacked, pirate->name);
			ship.attacked = game.steady();
			// An invented victim loses without a battle. The attack time is set whatever the
			// outcome, which holds off players' attacks for a while.
			if (victim.invented || fight(teamOf(*pirate), teamOf(victim), game.chance).won) rob(game, *pirate, ship);
		}
	}
	for (auto& robbery : sea.robberies) {
		Player* victim = game.people.find(robbery.victim);
		if (!victim || victim->invented || game.steady() - robbery.time < 120) continue;
		for (const Player* helper : friendsOf(game, *victim)) {
			if (!helper->invented || !isOnline(game, *helper)) continue;
			give(*victim, robbery.goods, robbery.amount);
			note(game, *victim, Record::Rescued, helper->name);
			// Erasing here would upset the running loop, so the entry is given the oldest time
			// instead, for sailOn to drop by its age.
			robbery.time = 0;
			break;
		}
	}
}

} // namespace localserver
