/*
 * Answers the messages by which players register for the tournament, look at its bracket, line-ups
 * and matches, and rearrange their own entry. Most handlers reach the state through
 * tournament(game), so what is due has been played before they read or change it. Changes of
 * skills and places go into the stored Entry, not into the player's pets, and clear the cached
 * chances. colosseumModule also sets up the bets, the exchange and the keeping of the tournament.
 */
#include "config/Elves.h"
#include "localserver/contests/colosseum/Tournament.h"
#include "localserver/trainer/fashion/Fashion.h"
#include "player/GoodsUtils.h"

namespace localserver {

namespace {

/// The codes are those of the client's texts.
enum class ColosseumResult { Failed, Done, NotInvited, Registered, TooFewPets, TakesNoPart = 14, NoSuchPet, Expired };

/// For the next tournament; whoever fought in the latest one may come again.
bool isRegistered(const TournamentState& state, const Player& player) {
	return std::ranges::find(state.registered, player.id, &Entry::player) != state.registered.end();
}

// Nothing is stored until all the checks have passed. The entry is a copy of the line-up at this
// moment, which is why it can be counted here and then moved into the list.
ColosseumResult signUp(Game& game, Player& player) {
	using enum ColosseumResult;
	auto& state = tournament(game);
	if (!takesRegistration(game, player)) return NotInvited;
	if (isRegistered(state, player)) return Registered;
	Entry entry = entryOf(player);
	if (entry.pets.size() < duelsOfMatch) return TooFewPets;
	state.registered.push_back(std::move(entry));
	return Done;
}

void writeLineUp(Game& game, MessageWriter& out, int id) {
	const Entry* entry = tournament(game).find(id);
	// Static, so that the list below can refer to it without a copy. A player without an entry is
	// written as power 0 and no pets.
	static const std::vector<EntryPet> none;
	out.write<"i">(entry ? entry->power : 0);
	out.list(entry ? entry->pets : none, [&](const EntryPet& one) {
		const auto& row = Config::Elves[one.pet.type];
		out.write<"kics">(one.pet.key, one.pet.type, row.fate_type, row.name);
		out.write<"hcci">(one.pet.level, one.pet.star, one.pet.position, powerOf(one.attributes));
		// The client gets each property by its place in baseProperties, from 1, so a change of
		// that order changes the message.
		int code = 0;
		out.list(mirevale::GoodsUtils::baseProperties,
		         [&](const auto& property) { out.write<"ci">(++code, one.attributes.*property.value); });
		out.list(one.skills, [&](int skill) { out.write<"i">(skill); });
		out.write<"c">(one.place);
	});
}

void writeBracket(Game& game, const Player& player, MessageWriter& out) {
	auto& state = tournament(game);
	std::vector<const TournamentMatch*> matches;
	// The sides of matches are places in entries. Until all eight are there, the client gets an
	// empty list instead of a bracket.
	if (state.entries.size() == TournamentState::entrants)
		for (const auto& match : state.matches) matches.push_back(&match);
	int number = 0;
	out.list(matches, [&](const TournamentMatch* match) {
		out.write<"c">(++number);
		for (int side : {match->first, match->second}) {
			// A side is -1 while its fighter isn't known. That and a player who can't be found are
			// written alike, as zeros and an empty name.
			const auto* one = side < 0 ? nullptr : game.people.find(state.entries[static_cast<size_t>(side)].player);
			out.write<"ihhs">(one ? one->id : 0, one ? serverId : 0, one ? platformId : 0, one ? one->name : "");
		}
		out.write<"i">(match->winner);
	});
	out.write<"c">(state.find(player.id) != nullptr);
}

/// Gives a pet of the player's entry the same skills in another order.
ColosseumResult orderSkills(Game& game, const Player& player, int pet, std::vector<int> skills) {
	using enum ColosseumResult;
	Entry* entry = tournament(game).find(player.id);
	if (!entry) return TakesNoPart;
	EntryPet* one = entry->find(pet);
	if (!one) return NoSuchPet;
	// Compares the numbers regardless of order, so nothing can be added, dropped or doubled: for
	// 3, 5, 7 it takes 7, 3, 5 and refuses 3, 3, 5.
	if (!std::ranges::is_permutation(skills, one->skills)) return Failed;
	one->skills = std::move(skills);
	// The cached chances follow from the line-ups, so they have to be worked out again after a
	// change.
	tournament(game).chances.clear();
	return Done;
}

/// Has a pet come out at a place; whoever had that takes its former one.
ColosseumResult putAt(Game& game, const Player& player, int pet, int place) {
	using enum ColosseumResult;
	Entry* entry = tournament(game).find(player.id);
	if (!entry) return TakesNoPart;
	EntryPet* one = entry->find(pet);
	if (!one) return NoSuchPet;
	if (place < 1 || place > duelsOfMatch) return Failed;
	// This has to come before the pet gets its new place, as the former one is still read here. If
	// a pet at 2 goes to 4, the one at 4 gets 2; if it comes from 0, the other gets 0 and no
	// longer fights.
	for (auto& other : entry->pets)
		if (other.place == place) other.place = one->place;
	one->place = place;
	tournament(game).chances.clear();
	return Done;
}

void writeMatch(Game& game, int number, MessageWriter& out) {
	const auto& state = tournament(game);
	// The range is checked before the index is used. A match without a winner counts as unknown
	// and is answered with no sides and no duels.
	const bool known = number >= 1 && number <= TournamentState::matchCount &&
	                   state.matches[static_cast<size_t>(number - 1)].winner != 0;
	static const TournamentMatch none;
	const auto& match = known ? state.matches[static_cast<size_t>(number - 1)] : none;
	std::vector<const Entry*> sides;
	if (known)
		for (int side : {match.first, match.second}) sides.push_back(&state.entries[static_cast<size_t>(side)]);
	out.write<"c">(number);
	out.list(sides, [&](const Entry* entry) {
		const auto* one = game.people.find(entry->player);
		out.write<"ihhscciic">(entry->player, serverId, platformId, one ? one->name : "", one ? one->job : 1,
		                       one ? one->state<FashionState>().worn : 0, 0, entry->power,
		                       match.winner == entry->player);
	});
	int index = 0;
	out.list(match.duels,
	         [&](const TournamentMatch::Duel& duel) { out.write<"cii">(++index, duel.winner, duel.attacker); });
}

} // namespace

void colosseumModule(Game& game) {
	using enum ColosseumResult;
	game.answer(57101, [&](Player& player, MessageReader&, MessageWriter& out) {
		constexpr int quiet = 0, registration = 1;
		// The same conditions as in signUp, but without building an entry. Once the player has
		// registered, the answer is quiet.
		const bool invited = takesRegistration(game, player) && fightingPets(player).size() >= duelsOfMatch &&
		                     !isRegistered(game.state<TournamentState>(), player);
		out.write<"c">(invited ? registration : quiet);
	});
	game.order(57102, signUp);
	game.answer(57103,
	            [&](Player&, MessageReader& in, MessageWriter& out) { writeLineUp(game, out, in.read<"k">().id); });
	game.answer(57104, [&](Player& player, MessageReader&, MessageWriter& out) { writeBracket(game, player, out); });
	game.answer(57112, [&](Player& player, MessageReader& in, MessageWriter& out) {
		// Read in a statement of its own: C++ doesn't fix the order in which arguments are
		// evaluated, and the pet comes before the skills in the message.
		const int pet = in.read<"i">();
		out.write<"c">(orderSkills(game, player, pet, in.list([&] { return int(in.read<"i">()); })));
	});
	game.order<"ic">(57113, putAt);
	game.answer(57114, [&](Player&, MessageReader& in, MessageWriter& out) { writeMatch(game, in.read<"c">(), out); });
	game.answer(57115, [&](Player&, MessageReader& in, MessageWriter& out) {
		auto [number, duel] = in.read<"cc">();
		const auto& state = tournament(game);
		// The reports aren't among the saved fields, so after a restart a decided match can have
		// duels but no reports. Its size is then 0 and the answer is Expired.
		const bool known = number >= 1 && number <= TournamentState::matchCount && duel >= 1 &&
		                   duel <= std::ssize(state.matches[static_cast<size_t>(number - 1)].reports);
		out.write<"c">(known ? Done : Expired);
		if (known) state.matches[static_cast<size_t>(number - 1)].reports[static_cast<size_t>(duel - 1)].write(out);
	});
	answerBets(game);
	answerExchange(game);
	keepTournament(game);
}

} // namespace localserver
