#include "localserver/challenges/twoArmies/TwoArmies.h"

#include "localserver/Game.h"
#include "localserver/Rounds.h"
#include "localserver/battle/campaign/Campaign.h"
#include "localserver/battle/fight/Battle.h"
#include "localserver/contests/arena/Arena.h"
#include "localserver/guild/guild/Guilds.h"
#include "localserver/home/mail/Mail.h"
#include "localserver/pets/pet/Pets.h"
#include "localserver/trainer/title/Titles.h"

#include <cmath>

namespace localserver {

namespace {

using Duel = ArmyState::Duel;
using Soldier = ArmyState::Fighter;

constexpr double pause = 6;
constexpr size_t keptReports = 60, shownDuels = 20;

ArmyState& armies(Game& game) { return game.state<ArmyState>(); }

int secondsUntilEvening(Game& game) { return armies(game).runs ? 0 : secondsUntilNext(game, "twoArmies"); }

void tellArmies(Game& game, bool runs) {
	for (Player* player : game.playersIn()) player->push(MessageWriter(38100).write<"c">(runs));
}

/// Those of an army who can still fight.
std::vector<int> standing(const ArmyState& state, int army) {
	std::vector<int> all;
	for (const auto& [id, soldier] : state.fighters)
		if (soldier.army == army && soldier.revives >= 0) all.push_back(id);
	return all;
}

void beginArmies(Game& game) {
	auto& state = armies(game);
	// A third of those who fight in the arena has time for a long evening.
	auto all = arenaPlaces(game);
	std::erase_if(all, [&](const Player* player) { return !player->invented || game.chance.between(1, 3) > 1; });
	for (int id : state.joined)
		if (Player* player = game.people.find(id)) all.push_back(player);
	std::ranges::sort(all, std::greater(), [&](const Player* player) { return memberPower(game, player->id); });
	state.fighters.clear();
	state.duels.clear();
	// The strongest go to one army, the next two to the other, and so on.
	for (size_t i = 0; i < all.size(); ++i) state.fighters[all[i]->id].army = i % 4 == 0 || i % 4 == 3 ? 1 : 2;
	state.joined.clear();
	state.runs = true;
	state.next = game.steady();
	tellArmies(game, true);
}

void endArmies(Game& game) {
	constexpr int honour = 63001;
	auto& state = armies(game);
	if (!std::exchange(state.runs, false)) return;
	const size_t left[] = {standing(state, 1).size(), standing(state, 2).size()};
	const int winner = left[0] > left[1] ? 1 : 2;
	for (const auto& [id, soldier] : state.fighters) {
		Player* player = game.people.find(id);
		if (!player || player->invented) continue;
		const bool won = soldier.army == winner;
		sendMail(game, *player,
		         {.text = fmt::format("两军对决结束，{}战队获胜。你最多连胜{}场，这是你的奖励。",
		                              winner == 1 ? "G" : "R", soldier.best),
		          .money = {.coins = won ? 300'000 : 150'000, .popular = 20 + 10 * soldier.best},
		          .goods = {honour, 10 + 3 * soldier.best}});
	}
	tellArmies(game, false);
}

/// What a team has left, in per cent.
int healthOf(const Team& team) {
	int64_t all = 0, left = 0;
	for (const Fighter& one : team)
		if (one.kind != Fighter::Kind::Guardian) {
			all += one.attributes.hp_lim;
			left += one.hpLeft;
		}
	return static_cast<int>(std::clamp<int64_t>(left * 100 / std::max<int64_t>(1, all), 0, 100));
}

/// Any of them; players have their turn more often, every minute or two.
int pickFighter(Game& game, const std::vector<int>& able) {
	auto& state = armies(game);
	const auto isDue = [&](int one) {
		constexpr int soonest = 10, longest = 30;
		return state.lastDuel - state.fighters[one].latest >= game.chance.between(soonest, longest);
	};
	int id = game.chance.pick(able);
	for (int one : able)
		if (const auto* player = game.people.find(one); player && !player->invented && isDue(one)) id = one;
	return id;
}

void duel(Game& game) {
	auto& state = armies(game);
	std::vector<int> able[] = {standing(state, 1), standing(state, 2)};
	if (able[0].empty() || able[1].empty()) return endArmies(game);
	Duel duel{.key = ++state.lastDuel};
	// One steps forward, and somebody of about the same power takes up the challenge.
	const int first = game.chance.between(0, 1), second = 1 - first;
	duel.ids[first] = pickFighter(game, able[first]);
	auto strange = [&, own = std::log(1.0 + memberPower(game, duel.ids[first]))](int id) {
		return std::abs(std::log(1.0 + memberPower(game, id)) - own);
	};
	std::ranges::sort(able[second], {}, strange);
	constexpr size_t peers = 4;
	if (able[second].size() > peers) able[second].resize(peers);
	duel.ids[second] = pickFighter(game, able[second]);

	Team teams[2];
	for (int side : {0, 1}) {
		const int id = duel.ids[side];
		duel.before[side] = state.fighters[id].health;
		const auto* player = game.people.find(id);
		if (!player) return void(state.fighters.erase(id));
		teams[side] = teamOf(*player);
		for (Fighter& one : teams[side])
			if (one.kind != Fighter::Kind::Guardian)
				one.hp = std::max(1, percent(one.attributes.hp_lim, duel.before[side]));
	}
	duel.report = fight(teams[0], teams[1], game.chance);
	duel.firstWon = duel.report.won;
	for (int side : {0, 1}) {
		Soldier& soldier = state.fighters[duel.ids[side]];
		soldier.latest = duel.key;
		const bool won = duel.firstWon == (side == 0);
		duel.after[side] = won ? std::max(1, healthOf(side == 0 ? duel.report.attackers : duel.report.defenders)) : 0;
		// Who has won gets its breath back before the next duel, though not all of it.
		constexpr int rest = 50;
		soldier.health = won ? std::min(100, duel.after[side] + rest) : 100;
		soldier.streak = won ? soldier.streak + 1 : 0;
		soldier.best = std::max(soldier.best, soldier.streak);
		if (!won) --soldier.revives;
		constexpr int invincible = 12, victories = 5;
		if (soldier.streak >= victories) winTitle(*game.people.find(duel.ids[side]), invincible);
	}
	state.duels.push_back(std::move(duel));
	if (state.duels.size() <= keptReports) return;
	Duel& old = state.duels[state.duels.size() - 1 - keptReports];
	if (std::ranges::none_of(old.ids, [&](int id) { return game.records.find(id) != nullptr; })) old.report = {};
}

void runArmies(Game& game) {
	auto& state = armies(game);
	// The clock was set back.
	if (state.runs && !hoursNow(game, "twoArmies")) state.runs = false;
	if (!state.runs || game.steady() < state.next) return;
	state.next = game.steady() + pause;
	duel(game);
}

std::string nameOf(Game& game, int id) {
	const auto* player = game.people.find(id);
	return player ? player->name : "";
}

std::string keyOf(const Duel& duel) { return fmt::format("duel-{}", duel.key); }

void writeDuels(Game& game, MessageWriter& out, const std::vector<const Duel*>& duels) {
	out.list(duels, [&](const Duel* duel) {
		out.write<"s">(duel->report.actions.empty() ? "0" : keyOf(*duel));
		for (int side : {0, 1})
			out.write<"scccc">(nameOf(game, duel->ids[side]), side + 1, duel->before[side], duel->after[side],
			                   duel->firstWon == (side == 0));
	});
}

} // namespace

void twoArmiesModule(Game& game) {
	follow(game, {.name = "twoArmies",
	              .begin = [&](const Round&) { beginArmies(game); },
	              .settle = [&](const Round&) { endArmies(game); }});
	game.everySecond([&](int) { runArmies(game); });

	game.answer(38100, [&](Player&, MessageReader&, MessageWriter& out) { out.write<"c">(armies(game).runs); });

	game.answer(38101, [&](Player& player, MessageReader&, MessageWriter& out) {
		out.write<"ci">(armies(game).joined.contains(player.id), secondsUntilEvening(game));
	});

	game.answer(38102, [&](Player& player, MessageReader&, MessageWriter& out) {
		enum { Failed, Done, Joined, Fights } result = Done;
		constexpr int window = 71'400;
		auto& state = armies(game);
		if (state.runs)
			result = Fights;
		else if (secondsUntilEvening(game) >= window)
			result = Failed;
		else if (!state.joined.insert(player.id).second)
			result = Joined;
		out.write<"c">(result);
	});

	game.answer(38103, [&](Player& player, MessageReader&, MessageWriter& out) {
		const auto& state = armies(game);
		auto found = state.fighters.find(player.id);
		const Soldier own = found == state.fighters.end() ? Soldier{.army = 0, .revives = 0} : found->second;
		out.write<"cchhhh">(std::max(0, own.revives), own.army, own.streak, own.best, standing(state, 1).size(),
		                    standing(state, 2).size());
		std::vector<const Duel*> latest;
		for (size_t i = state.duels.size() - std::min(state.duels.size(), shownDuels); i < state.duels.size(); ++i)
			latest.push_back(&state.duels[i]);
		writeDuels(game, out, latest);
	});

	game.answer(38104, [&](Player&, MessageReader& in, MessageWriter& out) {
		const auto key = in.read<"s">();
		const auto& duels = armies(game).duels;
		auto found = std::ranges::find_if(duels, [&](const Duel& duel) { return keyOf(duel) == key; });
		const Duel none;
		const Duel& duel = found == duels.end() ? none : *found;
		duel.report.write(out);
		out.write<"hshs">(serverId, nameOf(game, duel.ids[0]), serverId, nameOf(game, duel.ids[1]));
	});

	game.answer(38105, [&](Player& player, MessageReader&, MessageWriter& out) {
		std::vector<const Duel*> own;
		for (const Duel& duel : armies(game).duels)
			if (duel.ids[0] == player.id || duel.ids[1] == player.id) own.push_back(&duel);
		writeDuels(game, out, own);
	});

	game.answer(38106, [&](Player& player, MessageReader&, MessageWriter& out) {
		std::vector<std::pair<Player*, int>> all;
		for (const auto& [id, soldier] : armies(game).fighters)
			if (auto* who = game.people.find(id); who && soldier.best > 0) all.emplace_back(who, soldier.best);
		std::ranges::stable_sort(all, std::greater(), &std::pair<Player*, int>::second);
		auto own = std::ranges::find(all, &player, &std::pair<Player*, int>::first);
		const bool ranked = own != all.end();
		out.write<"hh">(ranked ? own - all.begin() + 1 : 0, ranked ? own->second : 0);
		constexpr size_t most = 50;
		if (all.size() > most) all.resize(most);
		int place = 0;
		out.list(all, [&](const auto& one) {
			const auto& [who, best] = one;
			out.write<"ckchcihss">(++place, who->key(), who->turn, who->level, who->job, teamPowerOf(*who), best,
			                       who->name, guildNameOf(game, *who));
		});
	});
}

} // namespace localserver
