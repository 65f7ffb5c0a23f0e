#include "config/Elves.h"
#include "localserver/Game.h"
#include "localserver/contests/arena/Arena.h"
#include "localserver/guild/guild/Guilds.h"
#include "localserver/pets/pet/Pets.h"
#include "localserver/trainer/fashion/Fashion.h"

namespace localserver {

namespace {

enum Board { Power = 1, FirstJob, SecondJob, ThirdJob, Arena, Guilds, Level, Pets };

constexpr size_t rankedPlaces = 20;

/// Somebody on a board, with one of its pets on that of the pets.
struct Ranked {
	const Player* player = nullptr;
	int value = 0;
	const Pet* pet = nullptr;
};

/// Who may stand on a board: all players, and the most grown of the invented ones. Others wouldn't get there, and what
/// somebody is worth takes long to reckon.
std::vector<Player*> candidates(Game& game, int board) {
	constexpr size_t most = 2 * rankedPlaces;
	auto all = game.people.all();
	std::ranges::copy(game.people.rivals(), std::back_inserter(all));
	if (board >= FirstJob && board <= ThirdJob)
		std::erase_if(all, [board](const Player* player) { return player->job != board - Power; });
	std::ranges::stable_sort(all, std::greater(), [](const Player* player) {
		return player->invented ? player->level : std::numeric_limits<int>::max();
	});
	all.resize(std::min(all.size(), most));
	return all;
}

/// The first of a board.
std::vector<Ranked> ranking(Game& game, int board) {
	std::vector<Ranked> all;
	if (board == Arena) {
		for (const auto* player : arenaPlaces(game))
			if (all.size() < rankedPlaces) all.push_back({player, memberPower(game, player->id)});
		return all;
	}
	for (auto* player : candidates(game, board)) {
		if (board == Pets)
			for (const auto& pet : player->state<PetState>().pets) all.push_back({player, powerOf(*player, pet), &pet});
		else if (board != Guilds)
			all.push_back({player, board == Level ? player->level : memberPower(game, player->id)});
	}
	std::ranges::stable_sort(all, std::greater(), &Ranked::value);
	if (all.size() > rankedPlaces) all.resize(rankedPlaces);
	return all;
}

std::string nameOf(const Pet& pet) { return Config::Elves[pet.type].name; }

void writeGuilds(Game& game, MessageWriter& out) {
	auto guilds = guildsByPower(game);
	if (guilds.size() > rankedPlaces) guilds.resize(rankedPlaces);
	int place = 0;
	out.list(guilds, [&](const Guild* guild) {
		const Player& leader = leaderOf(game, *guild);
		out.write<"cshcsi">(++place, guild->name, guild->level, leader.job, leader.name, guildPower(game, *guild));
	});
}

void writeBoard(Game& game, MessageWriter& out, int board) {
	if (board == Guilds) return writeGuilds(game, out);
	int place = 0;
	out.list(ranking(game, board), [&](const Ranked& one) {
		const auto& who = *one.player;
		++place;
		if (board == Pets)
			return void(out.write<"cikscihsi">(place, one.pet->key.id, who.key(), who.name, who.job, one.pet->type,
			                                   one.pet->level, nameOf(*one.pet), one.value));
		out.write<"cks">(place, who.key(), who.name);
		if (board != Level) out.write<"i">(one.value);
		out.write<"chcs">(who.turn, who.level, who.job, guildNameOf(game, who));
		if (board == Arena) out.write<"c">(who.state<FashionState>().worn);
	});
}

} // namespace

void rankModule(Game& game) {
	game.answer(23001, [&](Player&, MessageReader&, MessageWriter& out) {
		std::vector<std::pair<int, Ranked>> leaders;
		const Guild& best = *guildsByPower(game).front();
		for (int board = Power; board <= Pets; ++board)
			if (board == Guilds)
				leaders.emplace_back(board, Ranked{&leaderOf(game, best), guildPower(game, best)});
			else if (auto first = ranking(game, board); !first.empty())
				leaders.emplace_back(board, first[0]);
		out.list(leaders, [&](const auto& leader) {
			const auto& [board, first] = leader;
			const auto& who = *first.player;
			out.write<"ckcsi">(board, who.key(), who.job,
			                   first.pet         ? nameOf(*first.pet)
			                   : board == Guilds ? best.name
			                                     : who.name,
			                   first.value);
		});
	});
	game.answer(23002, [&](Player&, MessageReader& in, MessageWriter& out) {
		int kind = std::clamp(int(in.read<"c">()), 0, ThirdJob - Power);
		out.write<"c">(kind);
		writeBoard(game, out, Power + kind);
	});
	for (int board = Arena; board <= Pets; ++board)
		game.answer(23003 + board - Arena,
		            [&game, board](Player&, MessageReader&, MessageWriter& out) { writeBoard(game, out, board); });
}

} // namespace localserver
