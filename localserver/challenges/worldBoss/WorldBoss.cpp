#include "localserver/challenges/worldBoss/WorldBoss.h"

#include "config/Mon.h"
#include "config/Vip.h"
#include "localserver/Game.h"
#include "localserver/Rounds.h"
#include "localserver/home/mail/Mail.h"
#include "localserver/pets/pet/Pets.h"
#include "modules/challenges/worldBoss/bossPrizes.h"

#include <cmath>

namespace localserver {

namespace {

using mirevale::worldBoss::prizeOf;

constexpr int monster = 13001;
constexpr int minute = 60, rest = 3;
/// In diamonds.
constexpr int pricePlain = 20, priceStrong = 30;

/// What a player has chosen for all fights.
struct Choice {
	static constexpr const char* name = "worldBossChoice";
	bool autoJoin = false;
	FIELDS(autoJoin);
};

using Hits = WorldBossState::Hits;

int freeStrikes(const Player& player) {
	constexpr int all = 3;
	return all + vipValue(player.vip, Config::Perk::FreeStrikes);
}

/// Whether the server may join for a player.
bool mayJoinBySelf(const Player& player) { return player.vip >= vipFor(Config::Perk::BossAutoJoin); }

int bossTimeLeft(const Game& game) { return secondsLeft(game, hoursNow(game, "worldBoss")); }

void tellOfBoss(Game& game, bool up) {
	for (Player* player : game.playersIn()) player->push(MessageWriter(31006).write<"i">(up));
}

/// What a strike takes. Whoever is a hundred times as strong does ten times as much, so that every hand counts and
/// nobody ends it alone.
int strengthOf(const Player& player) { return 1 + static_cast<int>(100 * std::sqrt(std::max(0, teamPowerOf(player)))); }

Hits& join(Game& game, Player& player) {
	auto [place, isNew] = game.state<WorldBossState>().hits.try_emplace(player.id);
	if (isNew) place->second = {.strength = strengthOf(player), .free = freeStrikes(player), .time = game.steady()};
	return place->second;
}

/// Those who have struck, the hardest first.
std::vector<std::pair<Player*, const Hits*>> ranking(Game& game) {
	std::vector<std::pair<Player*, const Hits*>> all;
	for (const auto& [id, hits] : game.state<WorldBossState>().hits)
		if (auto* player = game.people.find(id); player && hits.damage > 0) all.emplace_back(player, &hits);
	std::ranges::stable_sort(all, std::greater(), [](const auto& one) { return one.second->damage; });
	return all;
}

void wakeBoss(Game& game) {
	auto& boss = game.state<WorldBossState>();
	boss = {.up = true};
	int64_t strength = 0;
	for (Player* player : game.people.all()) {
		// Two of three invented players have time today.
		const bool comes = player->invented ? game.chance.between(1, 3) > 1
		                                    : mayJoinBySelf(*player) && player->state<Choice>().autoJoin;
		if (!comes) continue;
		Hits& hits = join(game, *player);
		// Not all strike at the same moment.
		hits.time -= game.chance.between(0, minute - 1);
		strength += hits.strength;
	}
	// They need two thirds of the time without any help.
	constexpr int rounds = 20;
	boss.hpMax = boss.hp = static_cast<int>(std::clamp<int64_t>(strength * rounds, 100'000, 2'000'000'000));
	tellOfBoss(game, true);
}

void endBoss(Game& game) {
	auto& boss = game.state<WorldBossState>();
	if (!std::exchange(boss.up, false)) return;
	int place = 0;
	for (const auto& [player, hits] : ranking(game)) {
		const auto prize = prizeOf(++place);
		if (player->invented) continue;
		sendMail(game, *player,
		         {.text = fmt::format("鼾山翻了个身，又睡着了。你的伤害排在第{}名，这是你的奖励。", place),
		          .money = {.popular = prize.popular},
		          .goods = {mirevale::worldBoss::stoneType, prize.stones}});
	}
	if (auto* killer = game.people.find(boss.killer); killer && !killer->invented) {
		constexpr auto prize = mirevale::worldBoss::lastBlow;
		sendMail(game, *killer,
		         {.text = "最后那一下是你推的，三个镇子的碗都不响了。这是大家凑的谢礼。",
		          .money = {.popular = prize.popular},
		          .goods = {mirevale::worldBoss::stoneType, prize.stones}});
	}
	tellOfBoss(game, false);
}

void strike(Game& game, int id, Hits& hits, int percent = 100) {
	auto& boss = game.state<WorldBossState>();
	hits.critical = game.chance.between(1, 10) == 1;
	const int64_t damage = int64_t{hits.strength} * percent * game.chance.between(90, 110) / 10'000;
	hits.latest = static_cast<int>(std::clamp<int64_t>(hits.critical ? damage * 3 / 2 : damage, 1, boss.hp));
	hits.damage = std::min<int64_t>(hits.damage + hits.latest, std::numeric_limits<int>::max());
	hits.time = game.steady();
	boss.hp -= hits.latest;
	if (boss.hp > 0) return;
	boss.killer = id;
	endBoss(game);
}

void runBoss(Game& game) {
	auto& boss = game.state<WorldBossState>();
	// The clock was set back.
	if (boss.up && bossTimeLeft(game) == 0) boss.up = false;
	for (auto& [id, hits] : boss.hits) {
		if (!boss.up) return;
		if (game.steady() - hits.time >= minute) strike(game, id, hits);
	}
}

enum class WorldBossResult { Failed, Done, Joined, NoDiamonds, NotJoined, TooSoon, NoVip, NotStarted };

WorldBossResult attack(Game& game, Player& player, int price, int percent) {
	using enum WorldBossResult;
	auto& boss = game.state<WorldBossState>();
	if (!boss.up) return NotStarted;
	auto found = boss.hits.find(player.id);
	if (found == boss.hits.end()) return NotJoined;
	Hits& hits = found->second;
	if (hits.latest > 0 && game.steady() - hits.time < rest) return TooSoon;
	const bool free = price == pricePlain && hits.free > 0;
	if (!free && !pay(player, {.golds = price})) return NoDiamonds;
	if (free) --hits.free;
	strike(game, player.id, hits, percent);
	return Done;
}

void tellBoss(Game& game, Player& player, MessageWriter& out) {
	const auto& boss = game.state<WorldBossState>();
	const auto& looks = Config::Mon[monster];
	auto found = boss.hits.find(player.id);
	const Hits own = found == boss.hits.end() ? Hits{.free = freeStrikes(player)} : found->second;
	int place = 0;
	if (own.damage > 0) {
		const auto all = ranking(game);
		place = 1 + static_cast<int>(std::ranges::find(all, &player, [](const auto& one) { return one.first; }) -
		                             all.begin());
	}
	const int round = boss.up && own.time > 0 ? std::clamp(game.secondsUntil(own.time + minute), 1, minute) : 0;
	constexpr int unused = 0;
	out.write<"iiishcciiciiiciicici">(
	    boss.up ? 0 : secondsUntilNext(game, "worldBoss"), boss.up ? std::max(1, bossTimeLeft(game)) : 0,
	    boss.hits.size(), looks.name, looks.level, unused, unused, boss.hpMax, boss.hp,
	    boss.up && found != boss.hits.end(), round, pricePlain, priceStrong, player.state<Choice>().autoJoin,
	    own.damage, place, own.free, own.latest, own.critical, looks.icon);
}

} // namespace

void worldBossModule(Game& game) {
	using enum WorldBossResult;
	follow(game, {.name = "worldBoss",
	              .begin = [&](const Round&) { wakeBoss(game); },
	              .settle = [&](const Round&) { endBoss(game); }});
	game.everySecond([&](int) { runBoss(game); });

	game.answer(31000, [&](Player& player, MessageReader&, MessageWriter& out) { tellBoss(game, player, out); });

	game.answer(31001, [&](Player&, MessageReader&, MessageWriter& out) {
		const auto& boss = game.state<WorldBossState>();
		auto all = ranking(game);
		constexpr size_t most = 50;
		if (all.size() > most) all.resize(most);
		out.list(all, [&](const auto& one) {
			const auto& [player, hits] = one;
			// Whoever has struck has a share.
			const int64_t whole = std::max(1, boss.hpMax), share = (hits->damage * 100 + whole - 1) / whole;
			out.write<"kshiic">(player->key(), player->name, player->level, share, hits->damage, player->job);
		});
		const auto* killer = game.people.find(boss.killer);
		out.write<"s">(killer ? killer->name : "");
	});

	game.answer(31002, [&](Player& player, MessageReader&, MessageWriter& out) {
		const auto& boss = game.state<WorldBossState>();
		const WorldBossResult result = !boss.up ? NotStarted : boss.hits.contains(player.id) ? Joined : Done;
		if (result == Done) join(game, player);
		out.write<"c">(result);
	});
	game.order(31003, [](Game& game, Player& player) { return attack(game, player, pricePlain, 100); });
	game.order(31004, [](Game& game, Player& player) { return attack(game, player, priceStrong, 110); });
	game.answer(31005, [&](Player& player, MessageReader& in, MessageWriter& out) {
		const bool wanted = in.read<"c">() == 1, may = !wanted || mayJoinBySelf(player);
		if (may) player.state<Choice>().autoJoin = wanted;
		out.write<"c">(may ? Done : NoVip);
	});
}

} // namespace localserver
