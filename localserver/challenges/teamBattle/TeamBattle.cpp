#include "localserver/challenges/teamBattle/TeamBattle.h"

#include "localserver/Game.h"
#include "localserver/Rounds.h"
#include "localserver/home/mail/Mail.h"
#include "localserver/pets/pet/Pets.h"

namespace localserver {

namespace {

using BattleTeam = TeamBattleState::Team;
using Match = TeamBattleState::Match;

constexpr int createPrice = 50, removePrice = 20;
constexpr int inventedTeams = 8, rounds = 12;
/// Seconds until the first round is paired, those that a round takes, and until somebody finds a team.
constexpr double pairing = 20, roundTime = 20, search = 6;

TeamBattleState& battle(Game& game) { return game.state<TeamBattleState>(); }

int teamOfPlayer(const TeamBattleState& state, int id) {
	for (const auto& [number, team] : state.teams)
		if (std::ranges::find(team.members, id) != team.members.end()) return number;
	return 0;
}

/// An invented player without a team, or 0.
int freePlayer(Game& game) {
	std::vector<int> free;
	for (const Player* player : game.people.invented())
		if (teamOfPlayer(battle(game), player->id) == 0) free.push_back(player->id);
	return free.empty() ? 0 : game.chance.pick(free);
}

Player* leaderOf(Game& game, const BattleTeam& team) {
	return team.members.empty() ? nullptr : game.people.find(team.members[0]);
}

/// Invented players meet before anybody has asked.
void invite(Game& game) {
	auto& state = battle(game);
	if (!state.teams.empty()) return;
	for (int i = 0; i < inventedTeams; ++i) {
		BattleTeam& team = state.teams[++state.lastTeam];
		for (int left = game.chance.between(3, 4); left > 0; --left)
			if (int id = freePlayer(game)) team.members.push_back(id);
	}
	std::erase_if(state.teams, [](const auto& one) { return one.second.members.empty(); });
}

void writeMatches(const TeamBattleState& state, MessageWriter& out, const std::vector<Match>& matches) {
	auto name = [&](int team) {
		auto found = state.names.find(team);
		return found == state.names.end() ? std::string() : found->second;
	};
	out.list(matches, [&](const Match& match) {
		out.write<"hiscisc">(match.round, match.first, name(match.first), match.firstWon, match.second,
		                     name(match.second), !match.firstWon);
	});
}

/// How the event stands for a player.
void writeState(Game& game, const Player& player, MessageWriter& out) {
	enum { Alone, Searching, InTeam } place = Alone;
	const auto& state = battle(game);
	const int number = teamOfPlayer(state, player.id);
	bool leads = false;
	if (number != 0) {
		const auto& members = state.teams.at(number).members;
		leads = members[0] == player.id;
		place = members.size() > 1 ? InTeam : Searching;
	} else if (state.searching.contains(player.id)) {
		place = Searching;
	}
	out.write<"ichic">(state.fights ? 0 : secondsUntilNext(game, "teamBattle"), place, state.round, number, leads);
	std::vector<Match> now;
	for (const Match& match : state.matches)
		if (state.fights && match.round == state.round) now.push_back(match);
	writeMatches(state, out, now);
}

/// Tells a player who has waited that it has found company.
void tellState(Game& game, int id) {
	Player* player = game.people.find(id);
	if (!player || player->invented) return;
	MessageWriter out(25001);
	writeState(game, *player, out);
	player->push(out);
}

/// Where somebody who searches belongs: friends who do so at the same time find each other before invented teams.
BattleTeam& teamFor(Game& game) {
	auto& state = battle(game);
	BattleTeam* best = nullptr;
	auto players = [&](const BattleTeam& team) {
		return std::ranges::count_if(team.members, [&](int id) { return !game.people.find(id)->invented; });
	};
	for (auto& [number, team] : state.teams)
		if (team.members.size() < TeamBattleState::teamSize && (!best || players(team) > players(*best))) best = &team;
	const bool alone = state.searching.empty();
	return best && (alone || players(*best) > 0) ? *best : state.teams[++state.lastTeam];
}

/// Places those who have searched long enough, and sends members to leaders who wait for some.
void fill(Game& game) {
	auto& state = battle(game);
	const double now = game.steady();
	for (auto one = state.searching.begin(); one != state.searching.end();) {
		const auto [id, since] = *one;
		if (now - since < search) {
			++one;
			continue;
		}
		one = state.searching.erase(one);
		teamFor(game).members.push_back(id);
		tellState(game, id);
	}
	for (auto& [number, team] : state.teams) {
		const Player* leader = leaderOf(game, team);
		if (!leader || leader->invented || team.members.size() >= TeamBattleState::teamSize) continue;
		if (game.chance.between(1, 8) == 1)
			if (int id = freePlayer(game)) {
				team.members.push_back(id);
				if (team.members.size() == 2) tellState(game, leader->id);
			}
	}
}

void pairTeams(Game& game) {
	auto& state = battle(game);
	++state.round;
	std::vector<int> order;
	for (const auto& [number, team] : state.teams) order.push_back(number);
	game.chance.shuffle(order);
	for (size_t i = 0; i < order.size(); i += 2) {
		BattleTeam& first = state.teams[order[i]];
		if (i + 1 == order.size()) {
			++first.wins;
			state.matches.push_back({state.round, order[i], 0, true});
			break;
		}
		BattleTeam& second = state.teams[order[i + 1]];
		// Luck decides among equals, hardly ever against twice the power.
		auto strength = [](const BattleTeam& team) { return std::pow(static_cast<double>(team.power), 3); };
		const double share = strength(first) / std::max(1.0, strength(first) + strength(second));
		const bool firstWon = game.chance.between(0.f, 1.f) < share;
		++(firstWon ? first : second).wins;
		state.matches.push_back({state.round, order[i], order[i + 1], firstWon});
	}
	state.next = game.steady() + roundTime;
}

void beginTeamBattle(Game& game) {
	auto& state = battle(game);
	invite(game);
	for (auto& [id, since] : state.searching) since = 0;
	fill(game);
	state.matches.clear();
	state.names.clear();
	for (auto& [number, team] : state.teams) {
		team.power = 1;
		for (int id : team.members)
			if (const auto* member = game.people.find(id)) team.power += teamPowerOf(*member);
		if (const auto* leader = leaderOf(game, team)) state.names[number] = leader->name;
	}
	state.fights = true;
	state.round = 0;
	state.next = game.steady() + pairing;
}

void endTeamBattle(Game& game) {
	constexpr int essence = 63001;
	auto& state = battle(game);
	if (!std::exchange(state.fights, false)) return;
	for (const auto& [number, team] : state.teams)
		for (int id : team.members) {
			Player* member = game.people.find(id);
			if (!member || member->invented) continue;
			const bool leads = id == team.members[0];
			Mail mail{.text =
			              fmt::format("组队战斗结束，{}的队伍赢了{}场，这是你的奖励。", state.names[number], team.wins),
			          .money = {.coins = (leads ? 30'000 : 15'000) * (4 + team.wins)}};
			if (leads) mail.goods = {essence, 10 + 2 * team.wins};
			sendMail(game, *member, std::move(mail));
		}
	state.round = 0;
	state.teams.clear();
	state.searching.clear();
}

void runTeamBattle(Game& game) {
	auto& state = battle(game);
	// The clock was set back.
	if (state.fights && !hoursNow(game, "teamBattle")) state.fights = false;
	if (state.fights) {
		if (game.steady() < state.next) return;
		state.round == rounds ? endTeamBattle(game) : pairTeams(game);
	} else if (!state.teams.empty() || !state.searching.empty()) {
		// While nobody looks, nobody needs to gather.
		fill(game);
	}
}

enum class TeamResult { Failed, Done, NoDiamonds, NotLeader, NoTeam };

} // namespace

void teamBattleModule(Game& game) {
	using enum TeamResult;
	follow(game, {.name = "teamBattle",
	              .begin = [&](const Round&) { beginTeamBattle(game); },
	              .settle = [&](const Round&) { endTeamBattle(game); }});
	game.everySecond([&](int) { runTeamBattle(game); });

	game.answer(25001, [&](Player& player, MessageReader&, MessageWriter& out) {
		if (!battle(game).fights) invite(game);
		writeState(game, player, out);
	});

	game.answer(25002, [&](Player& player, MessageReader&, MessageWriter& out) {
		auto& state = battle(game);
		const bool may = !state.fights && teamOfPlayer(state, player.id) == 0;
		if (may) state.searching.try_emplace(player.id, game.steady());
		out.write<"c">(may);
	});
	game.order(25003, [](Game& game, Player& player) { return battle(game).searching.erase(player.id) > 0; });
	game.answer(25004, [&](Player& player, MessageReader&, MessageWriter& out) {
		auto& state = battle(game);
		TeamResult result = Done;
		if (state.fights || teamOfPlayer(state, player.id) != 0)
			result = Failed;
		else if (!pay(player, {.golds = createPrice}))
			result = NoDiamonds;
		if (result == Done) {
			state.searching.erase(player.id);
			state.teams[++state.lastTeam].members = {player.id};
		}
		out.write<"ci">(result, state.lastTeam);
	});
	game.answer(25005, [&](Player& player, MessageReader&, MessageWriter& out) {
		auto& state = battle(game);
		const int number = teamOfPlayer(state, player.id);
		const bool may = !state.fights && number != 0;
		if (may) {
			std::erase(state.teams[number].members, player.id);
			if (state.teams[number].members.empty()) state.teams.erase(number);
		}
		out.write<"c">(may);
	});

	game.answer(25006, [&](Player&, MessageReader& in, MessageWriter& out) {
		const auto& state = battle(game);
		auto found = state.teams.find(in.read<"i">());
		std::vector<const Player*> members;
		int power = 0;
		if (found != state.teams.end())
			for (int id : found->second.members)
				if (const auto* member = game.people.find(id)) {
					members.push_back(member);
					power += teamPowerOf(*member);
				}
		out.write<"ci">(members.empty() ? NoTeam : Done, power);
		out.list(members, [&](const Player* member) {
			out.write<"kchcsic">(member->key(), member->turn, member->level, member->job, member->name,
			                     teamPowerOf(*member), member == members[0]);
			out.list<"H">(std::vector<int>());
			out.list(fightingPets(*member), [&](const Pet* pet) { out.write<"ic">(pet->type, pet->star); });
		});
	});

	game.answer(25007, [&](Player& player, MessageReader& in, MessageWriter& out) {
		auto& state = battle(game);
		auto [id, server, platform] = in.read<"ihh">();
		const int number = teamOfPlayer(state, player.id);
		TeamResult result = Done;
		if (number == 0)
			result = NoTeam;
		else if (state.teams[number].members[0] != player.id)
			result = NotLeader;
		else if (state.fights || id == player.id || teamOfPlayer(state, id) != number)
			result = Failed;
		else if (!pay(player, {.golds = removePrice}))
			result = NoDiamonds;
		if (result == Done) std::erase(state.teams[number].members, id);
		out.write<"c">(result);
	});

	game.answer(25008, [&](Player&, MessageReader&, MessageWriter& out) {
		writeMatches(battle(game), out, battle(game).matches);
	});
}

} // namespace localserver
