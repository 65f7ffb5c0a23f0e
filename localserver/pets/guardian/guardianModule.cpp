#include "config/Guardian.h"
#include "localserver/Game.h"
#include "localserver/pets/guardian/growth.h"
#include "localserver/pets/guardian/results.h"
#include "player/petGates.h"

namespace localserver {

namespace {

constexpr int firstType = 910'000;

/// Has a guardian protect an entry of the pet bar in place of whoever did, or none.
GuardianResult protect(Player& player, Guardian& guardian, int entry) {
	using enum GuardianResult;
	if (guardian.fights) return FightsInstead;
	if (entry < 0 || entry > mirevale::openTeamPlaces(player.level)) return Failed;
	if (entry != 0 && guardian.protects != 0) return Protects;
	for (auto& other : player.state<GuardianState>().guardians)
		if (other.protects == entry) other.protects = 0;
	guardian.protects = entry;
	return Done;
}

GuardianResult fight(Player& player, Guardian& guardian) {
	using enum GuardianResult;
	if (guardian.fights) return FightsAlready;
	if (guardian.protects != 0) return ProtectsInstead;
	for (auto& other : player.state<GuardianState>().guardians) other.fights = false;
	guardian.fights = true;
	return Done;
}

void writeChips(Player& player, MessageWriter& out) {
	const auto& guardians = player.state<GuardianState>().guardians;
	std::vector<const Config::GuardianRow*> rows;
	for (const auto& row : Config::Guardian) rows.push_back(&row);
	// Those that are nearly complete come first.
	std::ranges::stable_sort(rows, std::greater(), [&](const Config::GuardianRow* row) {
		return std::min<int64_t>(100, countOf(player, row->id + toChips) * 100 / std::max(1, row->chips));
	});
	out.list(rows, [&](const Config::GuardianRow* row) {
		constexpr int plain = 1, owned = 2;
		bool owns = std::ranges::find(guardians, row->id, &Guardian::type) != guardians.end();
		out.write<"iiiiic">(row->id + toChips, row->id - firstType, row->chips,
		                    shown(countOf(player, row->id + toChips)), row->coins, owns ? owned : plain);
	});
}

GuardianResult compose(Player& player, int chip) {
	using enum GuardianResult;
	const auto* row = Config::Guardian.find(int64_t{chip} - toChips);
	if (!row) return NoChip;
	if (auto lack = pay(player, {{chip, row->chips}}, {.coins = row->coins}); lack != Lack::Nothing)
		return lack == Lack::Goods ? TooFewItems : NoCoins;
	addGuardian(player, row->id);
	return Done;
}

/// What comes out of a guardian: half of what it was made of, the mist that it leaves, and all that has grown it.
std::vector<Goods> remainsOf(const Guardian& guardian) {
	constexpr int beastSoul = 1018, soulsForQuality = 20;
	const auto& row = Config::Guardian[guardian.type];
	std::vector<Goods> all{{beastSoul, soulsForQuality * row.quality}, {guardian.type + toChips, row.chips / 2}};
	for (const auto& more : investedIn(guardian)) {
		auto same = std::ranges::find(all, more.type, &Goods::type);
		same == all.end() ? all.push_back(more) : void(same->num += more.num);
	}
	return all;
}

void decompose(Player& player, MessageReader& in, MessageWriter& out) {
	using enum GuardianResult;
	enum Operation { Preview = 1, Decompose = 2 };
	auto [key, operation] = in.read<"kc">();
	auto& state = player.state<GuardianState>();
	const auto* found = state.find(key);
	if (!found || found->fights || found->protects != 0 || (operation != Preview && operation != Decompose)) {
		auto result = !found ? NoGuardian : found->fights ? Fights : found->protects != 0 ? Protects : Failed;
		out.write<"c">(result);
		return;
	}
	const Guardian guardian = *found;
	constexpr int coinsForQuality = 100;
	int cost = coinsForQuality * (Config::Guardian[guardian.type].quality + 1);
	auto remains = remainsOf(guardian);
	if (operation == Decompose) {
		if (!pay(player, {.coins = cost})) {
			out.write<"c">(NoCoins);
			return;
		}
		std::erase_if(state.guardians, [&](const Guardian& each) { return each.key == guardian.key; });
		give(player, remains);
	}
	out.write<"c">(Done).write<"kci">(key, operation, cost);
	out.list(remains, [&](const Goods& each) { out.write<"ii">(each.type, each.num); });
}

} // namespace

void guardianModule(Game& game) {
	using enum GuardianResult;
	game.answer(58001, [](Player& player, MessageReader&, MessageWriter& out) {
		out.list(player.state<GuardianState>().guardians, [&](const Guardian& each) { writeGuardian(out, each); });
	});
	game.answer(58002, [](Player& player, MessageReader& in, MessageWriter& out) {
		auto [key, entry] = in.read<"kc">();
		auto* guardian = player.state<GuardianState>().find(key);
		out.write<"c">(guardian ? protect(player, *guardian, entry) : NoGuardian);
	});
	game.answer(58003, [](Player& player, MessageReader& in, MessageWriter& out) {
		auto* guardian = player.state<GuardianState>().find(in.read<"k">());
		out.write<"c">(guardian ? fight(player, *guardian) : NoGuardian);
	});
	game.answer(58040, [](Player& player, MessageReader&, MessageWriter& out) { writeChips(player, out); });
	game.answer(58041, [](Player& player, MessageReader& in, MessageWriter& out) {
		auto result = compose(player, in.read<"i">());
		out.write<"c">(result);
		if (result == Done) writeGuardian(out, player.state<GuardianState>().guardians.back());
	});
	game.answer(58043, decompose);
	answerGuardianGrowth(game);
}

} // namespace localserver
