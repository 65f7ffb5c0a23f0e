#include "localserver/battle/plunder/Plunder.h"

#include "localserver/battle/campaign/Campaign.h"
#include "localserver/battle/fight/Battle.h"
#include "localserver/home/mail/Mail.h"

namespace localserver {

namespace {

constexpr int oneMinute = 60, protection = 30 * oneMinute;
constexpr int priceOfNames = 500;

constexpr int freeRaids = 5;

/// In diamonds; each one of a day costs more.
int priceOfFight(const Game& game, const PlunderState& state) { return 20 * (state.tries.bought.used(game) + 1); }
int priceOfRefresh(const Player& player) { return 1000 * player.level; }

int safeFor(const Game& game, const PlunderState& state) { return game.secondsUntil(state.safeUntil); }

/// Whoever has its battles on the player's map, and invented players who may travel there, those of its own level
/// first.
std::vector<Player*> neighbours(Game& game, const Player& player) {
	auto all = game.people.all();
	std::erase_if(all, [&](const Player* other) {
		return other->id == player.id || !other->mayOpen("plunder") ||
		       (other->invented ? newestMap(*other) < player.scene : other->scene != player.scene);
	});
	std::ranges::stable_sort(all, {}, [&](const Player* other) { return std::abs(other->level - player.level); });
	return all;
}

/// Some of those near the player, by their ids: others than it sees already, as far as there are any.
std::vector<int> lookAround(Game& game, const Player& player) {
	constexpr size_t near = 16, shown = 8;
	auto all = neighbours(game, player);
	all.resize(std::min(all.size(), near));
	std::vector<int> found;
	while (!all.empty()) found.push_back(game.chance.draw(all)->id);
	const auto& seen = player.state<PlunderState>().seen;
	std::ranges::stable_sort(found, {}, [&](int id) { return std::ranges::count(seen, id); });
	found.resize(std::min(found.size(), shown));
	return found;
}

void show(const Player& player, PlunderState& state, std::vector<int> others) {
	state.seen = std::move(others);
	state.map = player.scene;
	state.named = false;
}

/// Has the winner take a share of the loser's coins, and nobody come to the loser again for a while.
int rob(const Game& game, Player& winner, Player& loser) {
	const int64_t most = 2000 * int64_t(winner.level), share = loser.coins / 20;
	const int64_t coins = std::min(most, share);
	pay(loser, {.coins = coins});
	earn(winner, {.coins = coins});
	loser.state<PlunderState>().safeUntil = game.steady() + protection;
	return static_cast<int>(coins);
}

std::optional<BattleReport> plunder(Game& game, Player& player, int victimId) {
	Player* victim = game.people.find(victimId);
	// Another one may have been there meanwhile.
	if (!victim || safeFor(game, victim->state<PlunderState>()) > 0 ||
	    !player.state<PlunderState>().tries.use(game, freeRaids))
		return std::nullopt;
	BattleReport report = fight(teamOf(player), teamOf(*victim), game.chance);
	if (!report.won) return report;
	report.rewards.coins = rob(game, player, *victim);
	if (!victim->invented)
		sendMail(game, *victim,
		         {.text = fmt::format("{}路过你的营地，抢走了{}金币。{}", player.name, report.rewards.coins,
		                              revengeTag(player))});
	return report;
}

/// Lets the player fight another one next, if that is allowed. The codes are those of the client's texts.
int startFight(Game& game, Player& player, MessageReader& in) {
	enum { Failed, Done, Protected, UsedUp };
	const int id = in.read<"k">().id;
	auto& state = player.state<PlunderState>();
	Player* victim = game.people.find(id);
	if (!victim || id == player.id || !player.mayOpen("plunder")) return Failed;
	if (state.tries.left(game, freeRaids) == 0) return UsedUp;
	if (safeFor(game, victim->state<PlunderState>()) > 0) return Protected;
	// Who attacks others isn't protected any more.
	state.safeUntil = 0;
	announceBattle(player, [&game, &player, id] { return plunder(game, player, id); });
	return Done;
}

} // namespace

void perhapsPlunder(Game& game, Player& player) {
	constexpr int between = 90 * oneMinute;
	if (!player.mayOpen("plunder")) return;
	auto& state = player.state<PlunderState>();
	if (state.nextVisit == 0) state.nextVisit = game.steady() + between;
	if (game.steady() < state.nextVisit || safeFor(game, state) > 0) return;
	state.nextVisit = game.steady() + between;
	auto all = neighbours(game, player);
	std::erase_if(all, [](const Player* other) { return !other->invented; });
	if (all.empty()) return;
	Player& visitor = *all[static_cast<size_t>(game.chance.between(0, std::min(5, static_cast<int>(all.size()) - 1)))];
	if (!fight(teamOf(visitor), teamOf(player), game.chance).won) return;
	const int coins = rob(game, visitor, player);
	sendMail(game, player,
	         {.text = fmt::format("你打盹的时候，{}溜进营地抢走了{}金币，还留了张纸条：多谢款待！{}", visitor.name,
	                              coins, revengeTag(visitor))});
}

void plunderModule(Game& game) {
	enum { Failed, Done, TooPoor, NobodyElse = 4 };

	game.answer(12110, [&](Player& player, MessageReader&, MessageWriter& out) {
		auto& state = player.state<PlunderState>();
		if (state.map != player.scene) show(player, state, lookAround(game, player));
		std::vector<Player*> others;
		for (int id : state.seen)
			if (Player* other = game.people.find(id)) others.push_back(other);
		out.write<"hhii">(state.tries.left(game, freeRaids), safeFor(game, state), priceOfFight(game, state),
		                  priceOfRefresh(player));
		out.list(others, [&](Player* other) {
			out.write<"khchs">(other->key(), other->level, other->job, safeFor(game, other->state<PlunderState>()),
			                   state.named ? other->name : "");
		});
	});
	game.answer(12111, [&](Player& player, MessageReader&, MessageWriter& out) {
		auto& state = player.state<PlunderState>();
		auto others = lookAround(game, player);
		const bool same = std::ranges::is_permutation(others, state.seen);
		const auto result = same ? NobodyElse : pay(player, {.coins = priceOfRefresh(player)}) ? Done : TooPoor;
		if (result == Done) show(player, state, std::move(others));
		out.write<"c">(result);
	});
	game.answer(12112, [&](Player& player, MessageReader&, MessageWriter& out) {
		auto& state = player.state<PlunderState>();
		if (!pay(player, {.golds = priceOfFight(game, state)})) {
			out.write<"c">(TooPoor);
			return;
		}
		state.tries.buy(game);
		out.write<"chi">(Done, state.tries.left(game, freeRaids), priceOfFight(game, state));
	});
	game.answer(12113, [&](Player& player, MessageReader&, MessageWriter& out) {
		const bool paid = pay(player, {.golds = priceOfNames});
		if (paid) player.state<PlunderState>().named = true;
		out.write<"c">(paid ? Done : TooPoor);
	});
	for (int messageId : {12114, 12115})
		game.answer(messageId, [&](Player& player, MessageReader& in, MessageWriter& out) {
			out.write<"c">(startFight(game, player, in));
		});
}

} // namespace localserver
