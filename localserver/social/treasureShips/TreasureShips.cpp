/*
 * Answers the players' messages about ships: launching, entrusting, attacking, rescuing,
 * protecting and listing them. Each player's counters, protection and log are in SailingState,
 * while ships, robberies and the cards that work for everybody are in the shared Sea. The actions
 * test their conditions first, then take payment or use up an attempt, and change the state last,
 * so a refusal costs nothing. Sailing itself goes through setSail and rob, and the module also
 * sets up the timers that bring ships home and send pirates.
 */
#include "localserver/social/treasureShips/TreasureShips.h"

#include "config/Vip.h"
#include "localserver/battle/campaign/Campaign.h"
#include "localserver/battle/fight/Battle.h"
#include "localserver/pets/pet/Pets.h"
#include "localserver/social/friends/Friends.h"
#include "localserver/social/treasureShips/Sea.h"

namespace localserver {

/// What the messages answer; the client has the texts.
enum class VoyageResult {
	// The numbers themselves are sent, so an entry has to keep its value when others are added.
	Failed = 0,
	Done = 1,
	NoVoyages = 2,
	NoDiamonds = 3,
	TooYoung = 4,
	AtSea = 5,
	UnderAttack = 7,
	Empty = 8,
	Lost = 9,
	NoRobs = 10,
	NotRobbed = 11,
	Expired = 12,
	OwnShip = 13,
	NoVip = 15,
	NothingToTrust = 16,
	Trusted = 17,
	Protected = 20,
	ProtectedAlready = 21,
	DoubleUsed = 22,
	DoubleRuns = 23,
	SunshineUsed = 24,
	SunshineRuns = 25,
	NoSmallCard = 26,
	NoLargeCard = 27,
	NoDoubleCard = 28,
	NoSunshineCard = 29,
	NothingToProtect = 30,
};

namespace {

using Record = SailingState::Record;

constexpr int robsADay = 10, afterAttack = 180, cardTime = 1800;

struct Card {
	int type, price, seconds;
	VoyageResult missing;
};
// Indexed by the protection kind less one, with the price in diamonds. The item types of all four
// cards run on from here without a gap, and isSailingCard relies on that to test a plain range.
constexpr Card protections[] = {{24001, 20, oneHour, VoyageResult::NoSmallCard},
                                {24002, 60, 4 * oneHour, VoyageResult::NoLargeCard}};
constexpr int doubleCard = 24003, sunshineCard = 24004;

int voyagesADay(const Player& player) {
	constexpr int all = 3;
	return all + vipValue(player.vip, Config::Perk::Voyages);
}

int voyagesLeft(const Game& game, const Player& player) {
	return player.state<SailingState>().voyages.left(game, voyagesADay(player));
}

/// In diamonds.
int priceOf(int grade) {
	// The first grade is free. The grade is used as an index, so callers check that it is 1 to 3.
	constexpr int prices[] = {0, 30, 88};
	return prices[grade - 1];
}

VoyageResult launch(Game& game, Player& player, int kind, int grade) {
	using enum VoyageResult;
	auto& state = player.state<SailingState>();
	if (kind < 1 || kind > 2 || grade < 1 || grade > 3) return Failed;
	if (!maySail(player)) return TooYoung;
	if (game.state<Sea>().find(player.id)) return AtSea;
	if (voyagesLeft(game, player) <= 0) return NoVoyages;
	// Payment is the last thing that can fail, so a voyage is counted and a ship added just when
	// the diamonds are there.
	if (!pay(player, {.golds = priceOf(grade)})) return NoDiamonds;
	state.voyages.use(game);
	setSail(game, player, kind, grade);
	return Done;
}

// Buys all voyages left today in one go. With three left at grade 2 that costs 3 * 30 = 90
// diamonds. They are counted as used right here, because arrive does not count them when it
// launches the later ones.
VoyageResult trust(Game& game, Player& player, int kind, int grade) {
	using enum VoyageResult;
	constexpr int vip = 3;
	auto& state = player.state<SailingState>();
	if (kind < 1 || kind > 2 || grade < 1 || grade > 3) return Failed;
	if (!maySail(player)) return TooYoung;
	if (player.vip < vip) return NoVip;
	if (state.trustLeft > 0) return Trusted;
	const int left = voyagesLeft(game, player);
	if (left <= 0) return NothingToTrust;
	if (!pay(player, {.golds = priceOf(grade) * left})) return NoDiamonds;
	state.trustKind = kind;
	state.trustGrade = grade;
	state.trustLeft = left;
	state.voyages.use(game, left);
	// With a ship at sea, its arrival starts the first entrusted voyage. Without one nothing would
	// ever arrive to set off the chain, so the first has to sail now: of three bought, two stay in
	// trustLeft.
	if (game.state<Sea>().find(player.id)) return Done;
	--state.trustLeft;
	setSail(game, player, kind, grade);
	return Done;
}

/// Whether a player may attack a ship; the codes of the client's texts.
VoyageResult checkAttack(const Game& game, const Player& player, const Sea::Ship* ship, const Player* owner) {
	using enum VoyageResult;
	if (!maySail(player)) return TooYoung;
	// Comes before the test for a missing ship, so players who pick themselves get this answer
	// even with no ship at sea.
	if (owner == &player) return OwnShip;
	if (!ship || !owner) return Empty;
	if (player.state<SailingState>().robs.left(game, robsADay) <= 0) return NoRobs;
	if (isProtected(game, *owner)) return Protected;
	if (ship->robs <= 0) return Empty;
	// The time of the last attack counts whether it was won or lost, and pirates set it as well.
	return game.steady() - ship->attacked < afterAttack ? UnderAttack : Done;
}

// Writes the rewards along with the report, so attack has to fill them in before calling this. A
// refused attack or rescue sends the result code alone.
void writeBattle(MessageWriter& out, const BattleReport& report, const Player& player, const Player& other) {
	using enum VoyageResult;
	out.write<"c">(report.won ? Done : Lost);
	report.write(out);
	out.write<"ss">(player.name, other.name);
}

void attack(Game& game, Player& player, int id, MessageWriter& out) {
	auto* ship = game.state<Sea>().find(id);
	Player* owner = game.people.find(id);
	// Done also means that neither ship nor owner is null, which the code below depends on.
	if (VoyageResult result = checkAttack(game, player, ship, owner); result != VoyageResult::Done)
		return void(out.write<"c">(result));
	// Used up before the battle, so a lost one counts against the day's limit too.
	player.state<SailingState>().robs.use(game);
	note(game, *owner, Record::Attacked, player.name);
	ship->attacked = game.steady();
	auto report = fight(teamOf(player), teamOf(*owner), game.chance);
	if (report.won) {
		// The gain comes back already doubled if the double card runs, so the report shows what
		// the robber really received.
		const Goods loot = rob(game, player, *ship);
		if (loot.type == coinGoods)
			report.rewards.coins = loot.num;
		else
			report.rewards.goods = {{.type = loot.type, .count = loot.num}};
	}
	writeBattle(out, report, player, *owner);
}

// Fights the robber for the first matching robbery. The loot goes to the victim and nothing is
// taken from the robber. A lost battle leaves the entry in place, so friends can try again until
// sailOn drops it.
void rescue(Game& game, Player& player, int id, MessageWriter& out) {
	using enum VoyageResult;
	auto& robberies = game.state<Sea>().robberies;
	// Nobody saves a friend from oneself, but from all others.
	auto found = std::ranges::find_if(
	    robberies, [&](const Sea::Robbery& each) { return each.victim == id && each.robber != player.id; });
	Player* victim = game.people.find(id);
	if (found == robberies.end() || !victim) return void(out.write<"c">(Expired));
	Player* robber = game.people.find(found->robber);
	if (!robber || !player.state<FriendState>().find(id)) return void(out.write<"c">(NotRobbed));
	auto report = fight(teamOf(player), teamOf(*robber), game.chance);
	if (report.won) {
		give(*victim, found->goods, found->amount);
		note(game, *victim, Record::Rescued, player.name);
		// Must come after the last use of the entry; it also keeps the same loot from being given
		// back twice.
		robberies.erase(found);
	}
	writeBattle(out, report, player, *robber);
}

VoyageResult protect(Game& game, Player& player, int kind, bool fromBag) {
	using enum VoyageResult;
	if (kind < 1 || kind > std::ssize(protections)) return Failed;
	const Card& card = protections[kind - 1];
	if (isProtected(game, player)) return ProtectedAlready;
	const auto* ship = game.state<Sea>().find(player.id);
	// A ship that cannot be robbed any more needs no protection, so neither card nor diamonds are
	// spent on it.
	if (!ship || ship->robs <= 0) return NothingToProtect;
	if (fromBag && !take(player, card.type)) return card.missing;
	if (!fromBag && !pay(player, {.golds = card.price})) return NoDiamonds;
	player.state<SailingState>().protectedUntil = game.steady() + card.seconds;
	return Done;
}

/// Uses a card that works for everybody, once a day.
VoyageResult useForAll(Game& game, Player& player, int card, double& until, int& day, VoyageResult used,
                       VoyageResult runs, VoyageResult missing) {
	// Both references point into Sea, so the time and the day hold for the whole server: once one
	// player has used the card, others are refused that day. The running time is tested first, so
	// a card still working past midnight cannot be extended.
	if (until > game.steady()) return runs;
	if (day == game.today()) return used;
	if (!take(player, card)) return missing;
	until = game.steady() + cardTime;
	day = game.today();
	return VoyageResult::Done;
}

void writeState(Game& game, MessageWriter& out, Player& player) {
	auto& state = player.state<SailingState>();
	auto& sea = game.state<Sea>();
	const auto* ship = sea.find(player.id);
	out.write<"ccchhhh">(voyagesLeft(game, player), state.robs.left(game, robsADay), ship != nullptr,
	                     ship ? game.secondsUntil(ship->until) : 0, priceOf(1), priceOf(2), priceOf(3));
	// The client gets six entries by position: the three grades of coins, then the three of
	// crystals.
	std::vector<std::pair<int, int>> cargo;
	for (int kind : {1, 2})
		for (int grade : {1, 2, 3}) {
			auto goods = cargoOf(player, kind, grade);
			cargo.emplace_back(goods.type, goods.num);
		}
	out.list<"hi">(cargo);
	constexpr int notSold = 0;
	out.write<"chhhh">(state.trustLeft > 0, protections[0].price, protections[1].price, notSold, notSold);
	out.write<"iii">(game.secondsUntil(sea.sunshineUntil), game.secondsUntil(sea.doubleUntil),
	                 game.secondsUntil(state.protectedUntil));
}

void writeShips(Game& game, MessageWriter& out, const Player& player) {
	// Has to run before the pointers are collected, since adding ships can move the list they
	// point into.
	fillSea(game);
	enum { Open = 0, Cooling = 1, Safe = 2 };
	// The sea has room for a few: first the player's own ship, then those of others who really play.
	std::vector<const Sea::Ship*> ships;
	for (const auto& ship : game.state<Sea>().ships)
		if (game.people.find(ship.owner)) ships.push_back(&ship);
	// False sorts before true: the player's own ship gives (false, ...), other real players (true,
	// false) and invented ones (true, true). Equal ones stay in the order in which they set sail.
	// Ships without a known owner were left out above, so the lookups here find somebody.
	std::ranges::stable_sort(ships, {}, [&](const Sea::Ship* ship) {
		return std::pair(ship->owner != player.id, game.people.find(ship->owner)->invented);
	});
	out.list(ships, [&](const Sea::Ship* ship) {
		const Player& owner = *game.people.find(ship->owner);
		const int state = isProtected(game, owner)                       ? Safe
		                  : game.steady() - ship->attacked < afterAttack ? Cooling
		                                                                 : Open;
		out.write<"kschi">(owner.key(), owner.name, ship->grade, ship->goods, owner.level);
		out.write<"hcic">(std::min(game.secondsUntil(ship->until), voyage), state, ship->amount, ship->robs);
	});
}

} // namespace

// Puts the entry in front and drops the oldest from the end beyond thirty. Invented players keep
// no log, so callers need not ask.
void note(const Game& game, Player& player, Record::Type type, std::string content) {
	constexpr size_t most = 30;
	if (player.invented) return;
	auto& records = player.state<SailingState>().records;
	records.insert(records.begin(), {static_cast<int64_t>(game.now()), type, std::move(content)});
	if (records.size() > most) records.pop_back();
}

bool isProtected(const Game& game, const Player& player) {
	return player.state<SailingState>().protectedUntil > game.steady();
}

bool isSailingCard(int type) { return type >= protections[0].type && type <= sunshineCard; }

VoyageResult useSailingCard(Game& game, Player& player, int type) {
	using enum VoyageResult;
	auto& sea = game.state<Sea>();
	if (type == doubleCard)
		return useForAll(game, player, type, sea.doubleUntil, sea.doubleDay, DoubleUsed, DoubleRuns, NoDoubleCard);
	if (type == sunshineCard)
		return useForAll(game, player, type, sea.sunshineUntil, sea.sunshineDay, SunshineUsed, SunshineRuns,
		                 NoSunshineCard);
	// Whatever is neither of the shared cards nor the small protection is taken for the large one,
	// so the type has to pass isSailingCard beforehand.
	return protect(game, player, type == protections[0].type ? 1 : 2, true);
}

void treasureShipsModule(Game& game) {
	game.answer(62000, [&](Player& player, MessageReader&, MessageWriter& out) { writeState(game, out, player); });
	game.order<"cc">(62001, launch);
	game.answer(62002, [&](Player& player, MessageReader&, MessageWriter& out) { writeShips(game, out, player); });
	game.answer(62003, [&](Player& player, MessageReader& in, MessageWriter& out) {
		constexpr int robbing = 1;
		auto [key, kind] = in.read<"kc">();
		// Kind 1 is an attack; any other value is treated as a rescue.
		kind == robbing ? attack(game, player, key.id, out) : rescue(game, player, key.id, out);
	});
	game.answer(62004, [](Player& player, MessageReader&, MessageWriter& out) {
		out.list(player.state<SailingState>().records,
		         [&](const Record& record) { out.write<"ics">(record.time, record.type, record.content); });
	});
	game.answer(62005, [&](Player& player, MessageReader&, MessageWriter& out) {
		std::vector<Sea::Robbery> open;
		for (const auto& robbery : game.state<Sea>().robberies)
			if (player.state<FriendState>().find(robbery.victim) && robbery.robber != player.id)
				open.push_back(robbery);
		out.list(open, [&](const Sea::Robbery& robbery) {
			const Player* victim = game.people.find(robbery.victim);
			// Robbery times are on the steady clock and are turned into clock time for the client:
			// robbed at 4900 with steady 5000 means 100 seconds before now.
			out.write<"iihhsh">(static_cast<int64_t>(robbery.time - game.steady() + game.now()), robbery.victim,
			                    serverId, platformId, victim ? victim->name : "",
			                    game.secondsUntil(robbery.time + rescueTime));
		});
	});
	game.answer(62006, [&](Player&, MessageReader& in, MessageWriter& out) {
		const Player* owner = game.people.find(in.read<"k">().id);
		out.write<"hi">(owner ? owner->level : 0, owner ? teamPowerOf(*owner) : 0);
	});
	game.order<"cc">(62007, trust);
	game.answer(62008, [](Player& player, MessageReader&, MessageWriter& out) {
		const auto& state = player.state<SailingState>();
		out.write<"ccc">(state.trustKind, state.trustGrade, state.trustLeft);
	});
	game.order<"cc">(62009, protect);
	// The card is captured by value, as the loop variable is gone by the time a message comes in.
	for (auto [messageId, card] : {std::pair(62010, doubleCard), {62011, sunshineCard}})
		game.order<"c">(messageId,
		                [card](Game& game, Player& player, int) { return useSailingCard(game, player, card); });
	game.everySecond([&](int seconds) { sailOn(game, seconds); });
	game.nowAndThen(180, 480, [&] { sendPirates(game); });
}

} // namespace localserver
