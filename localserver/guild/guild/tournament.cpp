/*
 * Shows the present and the former tournament, lets members choose teams, and replays duels.
 * Results of a stage are already stored while it counts as being fought, so they are held back
 * from a player until the match has been watched to its end. Opening a match stores it in the
 * player's Watched state; asking for the duels of a fighter then searches that match and hands out
 * numbers, and such a number is enough to find the duel and fight it again. Teams can't change
 * while a stage is fought.
 */
#include "config/Feature.h"
#include "localserver/battle/campaign/Campaign.h"
#include "localserver/battle/fight/Battle.h"
#include "localserver/guild/guild/Contest.h"
#include "localserver/guild/guild/members.h"
#include "localserver/pets/pet/Pets.h"

/// What players see of the tournament, and how they choose their teams.
namespace localserver {

namespace {

using enum GuildResult;

// These values come from the client as they are, so they must keep their numbers.
enum Kind { Present = 1, Former = 2 };
constexpr int teams = 3, teamSize = 7;

/// The match that a player watches, so that the duels of somebody in it can be told; and when those of this week that
/// it has watched are over for it.
struct Watched {
	// kind and match are what the player opened last. ends holds times of game.steady() by match,
	// and counts for the contest of week alone.
	static constexpr const char* name = "guildWatched";
	int kind = Present, match = 0, week = 0;
	std::map<int, double> ends;

	// True once the time for watching has run out, not as soon as the match was opened. Ends noted
	// in another week don't count.
	bool knowsEnd(const Game& game, const Contest& contest, int id) const {
		const auto end = ends.find(id);
		return contest.week == week && end != ends.end() && end->second <= game.steady();
	}
	FIELDS(kind, match, week, ends);
};

/// How long it takes to watch a match.
double lengthOf(const ContestMatch& match) {
	// In seconds. Three rounds of 5, 7 and 4 duels take 3 * 2.6 + 16 * 1.6 = 33.4.
	constexpr double duel = 1.6, between = 2.6;
	double length = 0;
	for (const auto& round : match.rounds) length += between + duel * static_cast<double>(round.duels.size());
	return length;
}

const Contest& contestOf(Game& game, int kind) {
	const auto& state = contestOf(game);
	// Any kind other than Former gives the present contest.
	return kind == Former ? state.former : state.now;
}

const ContestMatch* findMatch(Game& game, int kind, int id) {
	for (const auto& stage : contestOf(game, kind).stages)
		for (const auto& match : stage)
			if (match.id == id) return &match;
	return nullptr;
}

/// The matches of all stages. Those of a stage that is being fought tell their end to who has watched it.
void writeStages(const Game& game, MessageWriter& out, const Contest& contest, int fighting, const Watched& watched) {
	// Stages count from 1, so a fighting of 0 matches none of them and holds nothing back.
	int stage = 0;
	out.list(contest.stages, [&](const auto& matches) {
		out.write<"c">(++stage);
		out.list(matches, [&](const ContestMatch& match) {
			enum { Won = 1, Lost = 2, Now = 3 };
			// A match without a second guild has nothing to watch, so its result is shown at once.
			const bool open = stage == fighting && match.guilds[1] != 0 && !watched.knowsEnd(game, contest, match.id);
			out.write<"i">(match.id);
			// firstWon speaks of side 0. Comparing it with side == 0 turns it round for side 1, so
			// that one side is told it won and the other that it lost.
			for (size_t side = 0; side < 2; ++side)
				out.write<"sihhc">(match.names[side], match.guilds[side], serverId, platformId,
				                   open                            ? Now
				                   : match.firstWon == (side == 0) ? Won
				                                                   : Lost);
		});
	});
}

/// Three teams, each with its players.
void writeTeams(Game& game, MessageWriter& out, const std::vector<std::pair<int, int>>& players) {
	std::map<int, std::vector<const Player*>> all;
	// Makes an entry for each team beforehand, so that empty teams are written too. Members in
	// team 0 find no entry and are left out.
	for (int team = 1; team <= teams; ++team) all[team];
	for (auto [id, team] : players)
		if (const Player* player = game.people.find(id); player && all.contains(team)) all[team].push_back(player);
	out.list(all, [&](const auto& entry) {
		out.write<"c">(entry.first);
		out.list(entry.second, [&](const Player* who) {
			out.write<"kshchc">(who->key(), who->name, who->level, who->turn, who->level, who->job);
		});
	});
}

std::vector<std::pair<int, int>> teamsOf(const Guild* guild) {
	std::vector<std::pair<int, int>> players;
	if (guild)
		for (const auto& member : guild->members) players.push_back({member.id, member.team});
	return players;
}

/// Its number among the sixteen that take part; 0 when it doesn't.
int numberOf(Game& game, const Guild& guild) {
	const auto& stages = contestOf(game, Present).stages;
	if (stages.empty()) {
		// Before the first stage is drawn the number is the guild's rank by power, so it can still
		// change.
		const auto all = guildsByPower(game);
		const auto number = std::ranges::find(all, &guild) - all.begin() + 1;
		return number <= contestEntrants ? static_cast<int>(number) : 0;
	}
	// Afterwards it is read back from the pairs of the first stage. The first guild of a pair has
	// the seed of that place, the second what is missing to seventeen: seed 3 meets 14.
	for (size_t place = 0; place < stages.front().size(); ++place) {
		const auto& guilds = stages.front()[place].guilds;
		if (guilds[0] == guild.id) return contestSeeds[place];
		if (guilds[1] == guild.id) return contestEntrants + 1 - contestSeeds[place];
	}
	return 0;
}

/// Whether it fights in the next stage.
bool isIn(Game& game, const Guild& guild) {
	const auto& stages = contestOf(game, Present).stages;
	// While there are no stages, a place among the entrants is enough. Later the guild must be a
	// winner of the last stage that is stored.
	return stages.empty() ? numberOf(game, guild) != 0
	                      : std::ranges::any_of(stages.back(), [&](const ContestMatch& match) {
		                        return match.guilds[match.firstWon ? 0 : 1] == guild.id;
	                        });
}

void writeOwnTeams(Game& game, const Player& player, MessageWriter& out) {
	const Guild* guild = guildOf(game, player);
	writeTeams(game, out, teamsOf(guild));
	// Relies on guildOf giving a guild that has the player as a member. Team 0 means none.
	out.write<"c">(guild ? guild->find(player.id)->team : 0);
}

/// Shows all others who play in the guild how its teams are now.
void tellTeams(Game& game, const Player& who) {
	for (Player* player : playersOf(game, guildOf(game, who))) {
		if (player == &who) continue;
		// Made anew for each player, because the message ends with the reader's own team.
		MessageWriter news(18043);
		writeOwnTeams(game, *player, news);
		player->push(std::move(news));
	}
}

GuildResult joinTeam(Game& game, Guild& guild, Player& player, int team) {
	// Teams can be joined only by members of a guild that has a number in the tournament.
	if (team < 1 || team > teams || numberOf(game, guild) == 0) return Failed;
	if (contestTime(game).fighting) return Fighting;
	auto* member = guild.find(player.id);
	if (member->team == team) return InTeam;
	// The member's old team isn't looked at: writing the new number moves the player over and
	// frees the old place. With seven already in the new team, nothing changes.
	if (std::ranges::count(guild.members, team, &GuildMember::team) >= teamSize) return TeamFull;
	member->team = team;
	tellTeams(game, player);
	return Done;
}

GuildResult leaveTeam(Game& game, Guild& guild, Player& player, int team, engine::Key whom) {
	if (!leads(guild, player)) return NoRight;
	if (contestTime(game).fighting) return Fighting;
	auto* member = guild.find(whom.id);
	// The team must be the one that the leader saw. If the member has changed teams meanwhile, the
	// order does nothing.
	if (!member || member->team != team) return NoMember;
	member->team = 0;
	tellTeams(game, player);
	return Done;
}

void writeFighter(MessageWriter& out, const Player& who) { out.write<"kcsh">(who.key(), who.job, who.name, who.level); }

/// Duels have the numbers of their match and their place in it, those of the former tournament with a sign before.
constexpr int duelsInMatch = 100, formerDuels = 1'000'000;

/// The same fight again. Their pets may have grown since, but it ends as it did.
BattleReport repeat(Game& game, const Duel& duel, int id) {
	const Player *one = game.people.find(duel.one), *two = game.people.find(duel.two);
	// A duel can't be fought again without both players; the report is then empty.
	if (!one || !two) return {};
	Team first = teamOf(*one), second = teamOf(*two);
	// Seeded once with the duel's number, so the same teams give the same fight each time. Later
	// tries go on in the same sequence and so differ from the first.
	engine::Random chance(static_cast<uint64_t>(id));
	constexpr int tries = 40, patience = 8, boost = 115;
	BattleReport report;
	// Fights until the stored winner wins. The first nine fights are at the teams' own strength;
	// from the tenth on, the side that should win has grown by 15 percent after each failure,
	// which doubles it after about five. If forty fights aren't enough, the last one is returned.
	for (int i = 0; i < tries; ++i) {
		report = fight(first, second, chance);
		if (report.won == duel.won) break;
		if (i < patience) continue;
		// Changes the copies made by teamOf for this replay. The raises add up from one try to the
		// next.
		for (auto& fighter : duel.won ? first : second) {
			fighter.attributes.att = percent(fighter.attributes.att, boost);
			fighter.attributes.hp_lim = percent(fighter.attributes.hp_lim, boost);
		}
	}
	return report;
}

} // namespace

void callToTournament(Game& game) {
	constexpr double before = 300;
	const auto time = contestTime(game);
	// Goes on only during the last 300 seconds before the time is up.
	if (time.left <= 0 || time.left > before) return;
	auto& state = contestOf(game);
	// Week and stage in one number, as in 28902 for stage 2 of week 2890; this needs stages below
	// ten.
	const int now = state.now.week * 10 + time.stage;
	// Stores the stage before anybody is called, so that calling this function again during the
	// same five minutes sends nothing more. Who comes in later isn't called.
	if (std::exchange(state.called, now) == now) return;
	for (Player* player : game.playersIn()) {
		const Guild* guild = guildOf(game, *player);
		if (guild && isIn(game, *guild))
			player->push(MessageWriter(18047).write<"s">("公会争霸赛就要开战了，快去看看你的队伍！"));
	}
}

void answerTournament(Game& game) {
	keepContests(game);
	game.answer(18040, [&](Player& player, MessageReader&, MessageWriter& out) {
		const auto evening = static_cast<int>(Config::hoursOf("guildTeamFight").from * oneHour);
		const auto time = contestTime(game);
		const auto& contest = contestOf(game, Present);
		out.write<"ccii">(time.stage, weekdayOfStage(time.stage), evening, static_cast<int>(std::ceil(time.left)));
		auto all = guildsByPower(game);
		// Once stages are drawn they name the guilds themselves, so the ranking is sent empty.
		// Until then it is cut to those who would take part.
		if (!contest.stages.empty()) all.clear();
		if (all.size() > contestEntrants) all.resize(contestEntrants);
		int number = 0;
		out.list(all, [&](const Guild* guild) {
			out.write<"hsihhsi">(++number, guild->name, guild->id, serverId, platformId, leaderOf(game, *guild).name,
			                     guildPower(game, *guild));
		});
		// Passing 0 outside of the fights lets all results be seen.
		writeStages(game, out, contest, time.fighting ? time.stage : 0, player.state<Watched>());
		const Guild* own = guildOf(game, player);
		const int ownNumber = own ? numberOf(game, *own) : 0;
		out.write<"ihc">(own ? guildPower(game, *own) : 0, ownNumber, ownNumber != 0);
	});
	game.answer(18041, [&](Player&, MessageReader&, MessageWriter& out) {
		// The former contest is over, so an empty Watched is enough.
		writeStages(game, out, contestOf(game, Former), 0, {});
	});
	game.answer(18043, [&](Player& player, MessageReader&, MessageWriter& out) { writeOwnTeams(game, player, out); });
	orderOfMember<"c">(game, 18044, joinTeam);
	orderOfMember<"ck">(game, 18045, leaveTeam);
	game.answer(18046, [&](Player&, MessageReader& in, MessageWriter& out) {
		auto [kind, stage, id, server, platform] = in.read<"ccihh">();
		const Guild* guild = findGuild(game, id);
		// The teams stored with the contest come first, because members may have changed theirs
		// since. The guild's present teams stand in where none are stored.
		const auto& then = contestOf(game, kind).teams;
		const auto found = then.find(id);
		writeTeams(game, out, found != then.end() ? found->second : teamsOf(guild));
		// A guild that no longer exists still has its name in the matches it fought, and is sent
		// with level 1 and no members.
		std::string name = guild ? guild->name : "";
		for (const auto& matches : contestOf(game, kind).stages)
			for (const auto& match : matches)
				for (size_t side = 0; side < 2 && !guild; ++side)
					if (match.guilds[side] == id) name = match.names[side];
		out.write<"sch">(name, guild ? guild->level : 1, guild ? guild->members.size() : 0);
	});
	game.answer(18050, [&](Player& player, MessageReader& in, MessageWriter& out) {
		auto [kind, id] = in.read<"ci">();
		const auto* match = findMatch(game, kind, id);
		auto& watched = player.state<Watched>();
		if (match) {
			// Kept for 18051, which is sent a fighter but no match.
			watched.kind = kind;
			watched.match = id;
		}
		if (match && kind == Present) {
			const int week = contestOf(game, kind).week;
			// Ends of another week would be taken for those of this one, so they go as soon as the
			// week changes.
			if (std::exchange(watched.week, week) != week) watched.ends.clear();
			// try_emplace keeps the first end: opening the match again doesn't make the player
			// wait longer.
			watched.ends.try_emplace(id, game.steady() + lengthOf(*match));
		}
		out.list(match ? match->rounds : std::vector<ContestRound>(), [&](const ContestRound& round) {
			out.write<"cc">(round.teams[0], round.teams[1]);
			for (const auto& side : round.players)
				out.list(side, [&](int fighter) {
					const Player* who = game.people.find(fighter);
					writeFighter(out, who ? *who : Player{.id = fighter, .name = "神秘训练师"});
					out.write<"c">(0);
				});
			out.list(round.duels, [&](const Duel& duel) { out.write<"iic">(duel.one, duel.two, duel.won ? 1 : 2); });
		});
	});
	game.answer(18051, [&](Player& player, MessageReader& in, MessageWriter& out) {
		const int id = in.read<"k">().id;
		const auto& watched = player.state<Watched>();
		std::vector<std::pair<int, Duel>> duels;
		if (const auto* match = findMatch(game, watched.kind, watched.match)) {
			// Match 12, fifth duel: 1205, or 1001205 in the former tournament. 18052 takes the
			// number apart again, so a match must have fewer than a hundred duels.
			int number = watched.match * duelsInMatch + (watched.kind == Former ? formerDuels : 0);
			for (const auto& round : match->rounds)
				for (const auto& duel : round.duels) {
					// Counts duels that aren't sent as well, since the number tells the duel's
					// place in the whole match.
					++number;
					// Both players must still exist: they are looked up again below and used
					// without another check.
					if ((duel.one == id || duel.two == id) && game.people.find(duel.one) && game.people.find(duel.two))
						duels.push_back({number, duel});
				}
		}
		out.list(duels, [&](const auto& entry) {
			const auto& [report, duel] = entry;
			writeFighter(out, *game.people.find(duel.one));
			writeFighter(out, *game.people.find(duel.two));
			out.write<"ci">(duel.won ? 1 : 2, report);
		});
	});
	game.answer(18052, [&](Player&, MessageReader& in, MessageWriter& out) {
		const int id = in.read<"i">();
		// 1001205 leaves 1205, which is match 12 and duel 5. A number that fits no duel leaves the
		// report empty.
		const int rest = id % formerDuels;
		BattleReport report;
		if (const auto* match = findMatch(game, id >= formerDuels ? Former : Present, rest / duelsInMatch)) {
			int number = rest / duelsInMatch * duelsInMatch;
			for (const auto& round : match->rounds)
				for (const auto& duel : round.duels)
					if (++number == rest) report = repeat(game, duel, id);
		}
		report.write(out);
	});
}

} // namespace localserver
