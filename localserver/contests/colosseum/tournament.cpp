#include "localserver/contests/colosseum/Tournament.h"

#include "config/Feature.h"
#include "localserver/battle/fight/Battle.h"
#include "localserver/home/mail/Mail.h"
#include "player/GoodsUtils.h"

#include <cmath>

namespace localserver {

namespace {

/// The day of the latest matches that are due.
int matchDay(const Game& game) {
	int day = game.today();
	while (!Config::hoursOf("colosseum").isDay(midnightOf(day))) --day;
	return day;
}
/// The moment at which a match of a day begins: half an hour after the one before.
double beginOf(int day, int match) {
	return midnightOf(day) + (Config::hoursOf("colosseum").from + 0.5 * match) * oneHour;
}

/// The eight of a tournament: who has registered, the strongest first, and invented players of about their strength.
std::vector<Entry> drawEntries(Game& game, std::vector<Entry> registered) {
	std::ranges::stable_sort(registered, std::greater(), &Entry::power);
	constexpr size_t all = TournamentState::entrants;
	if (registered.size() > all) registered.resize(all);
	const int power = registered.empty() ? 0 : registered[0].power;
	std::vector<Entry> others;
	for (const auto* player : game.people.invented())
		if (Entry entry = entryOf(*player); entry.pets.size() >= duelsOfMatch) others.push_back(std::move(entry));
	std::ranges::stable_sort(others, {}, [&](const Entry& entry) {
		return power > 0 ? std::abs(std::log(double(std::max(1, entry.power)) / power)) : -double(entry.power);
	});
	for (auto& other : others)
		if (registered.size() < all) registered.push_back(std::move(other));
	game.chance.shuffle(registered);
	return registered;
}

void draw(Game& game, TournamentState& state, int day) {
	auto registered = std::exchange(state.registered, {});
	state.day = day;
	state.entries = drawEntries(game, std::move(registered));
	state.matches = {};
	for (int i = 0; i < 4; ++i) {
		auto& match = state.matches[static_cast<size_t>(i)];
		match.first = 2 * i;
		match.second = 2 * i + 1;
	}
}

/// The pet that comes out at a place, on a day on which it is so many per cent better than usual.
Fighter fighterAt(const Player& player, const Entry& entry, int place, int better) {
	auto found = std::ranges::find(entry.pets, place, &EntryPet::place);
	const EntryPet& one = found == entry.pets.end() ? entry.pets.front() : *found;
	Fighter fighter = fighterOf(player, one.pet);
	fighter.id = 0;
	fighter.pos = 2;
	fighter.attributes = one.attributes;
	fighter.skills = one.skills;
	for (const auto& kind : mirevale::GoodsUtils::baseProperties) {
		int& value = fighter.attributes.*kind.value;
		value = percent(value, 100 + better);
	}
	return fighter;
}

/// Has two players fight all their duels, each so many per cent better than usual. Returns whether the first has won.
bool playDuels(Game& game, TournamentMatch& match, const Entry* const (&sides)[2], const int (&better)[2]) {
	match.duels.clear();
	match.reports.clear();
	int won[] = {0, 0};
	for (int duel = 1; duel <= duelsOfMatch; ++duel) {
		// They take turns to attack.
		const size_t attacker = duel % 2 == 1 ? 0 : 1;
		const auto *one = game.people.find(sides[attacker]->player),
		           *other = game.people.find(sides[1 - attacker]->player);
		if (!one || !other) continue;
		auto report = fight({fighterAt(*one, *sides[attacker], duel, better[attacker])},
		                    {fighterAt(*other, *sides[1 - attacker], duel, better[1 - attacker])}, game.chance);
		const size_t winner = report.won ? attacker : 1 - attacker;
		++won[winner];
		match.duels.push_back({.attacker = one->id, .winner = sides[winner]->player});
		match.reports.push_back(std::move(report));
	}
	return won[0] > won[1];
}

/// Bets are taken at odds that go by strength alone, and duels hardly ever go against it. So pets have good days: who
/// wins is drawn by the odds, and has as good a day as that takes.
void play(Game& game, TournamentState& state, int number) {
	auto& match = state.matches[static_cast<size_t>(number)];
	const Entry* const sides[] = {&state.entries[static_cast<size_t>(match.first)],
	                              &state.entries[static_cast<size_t>(match.second)]};
	const bool drawn = game.chance.between(1, 100) <= chanceInMatch(state, number, sides[0]->player);
	constexpr int step = 10, best = 400;
	bool first = !drawn;
	for (int better = 0; first != drawn && better <= best; better += step)
		first = playDuels(game, match, sides, {drawn ? better : 0, drawn ? 0 : better});
	match.winner = sides[first ? 0 : 1]->player;
	if (number + 1 == TournamentState::matchCount) return;
	auto& next = state.matches[static_cast<size_t>(4 + number / 2)];
	(number % 2 == 0 ? next.first : next.second) = first ? match.first : match.second;
}

/// How likely one entry is to beat another: by their strength, and never quite sure.
double chanceAgainst(const TournamentState& state, size_t one, size_t other) {
	auto weight = [&](size_t entry) { return std::pow(std::max(1, state.entries[entry].power), 1.5); };
	return std::clamp(weight(one) / (weight(one) + weight(other)), 0.05, 0.95);
}

/// How likely each entry is to win a match, from 0 to 1.
std::array<double, TournamentState::entrants> winnersOf(const TournamentState& state, int number) {
	constexpr int quarterFinals = 4;
	const auto& match = state.matches[static_cast<size_t>(number)];
	std::array<double, TournamentState::entrants> sides[2]{}, winners{};
	for (int side : {0, 1})
		if (number < quarterFinals)
			sides[side][static_cast<size_t>(side == 0 ? match.first : match.second)] = 1;
		else
			sides[side] = winnersOf(state, 2 * (number - quarterFinals) + side);
	for (size_t one = 0; one < winners.size(); ++one)
		for (size_t other = 0; other < winners.size(); ++other) {
			const double meet = sides[0][one] * sides[1][other];
			if (meet <= 0) continue;
			const int winner = match.winner;
			const double chance = winner == 0 ? chanceAgainst(state, one, other) : state.entries[one].player == winner;
			winners[one] += meet * chance;
			winners[other] += meet * (1 - chance);
		}
	return winners;
}

/// The eight get something for how far they have come.
void payPrizes(Game& game, const TournamentState& state) {
	for (const auto& entry : state.entries) {
		auto* player = game.people.find(entry.player);
		if (!player || player->invented) continue;
		const auto victories = std::ranges::count(state.matches, entry.player, &TournamentMatch::winner);
		constexpr int golds[] = {100, 200, 400, 1000};
		constexpr const char* words[] = {"站进了八强", "打进了四强", "拿到了亚军", "拿到了冠军"};
		sendMail(game, *player,
		         {.text = fmt::format("斗兽场的灯灭了，看台上还有人在喊你的名字：你{}。", words[victories]),
		          .money = {.golds = golds[victories]}});
	}
}

} // namespace

EntryPet* Entry::find(int pet) {
	auto found = std::ranges::find(pets, pet, [](const EntryPet& one) { return one.pet.key.id; });
	return found == pets.end() ? nullptr : &*found;
}

Entry* TournamentState::find(int player) {
	for (auto* list : {&registered, &entries})
		for (auto& entry : *list)
			if (entry.player == player) return &entry;
	return nullptr;
}

int TournamentState::next() const {
	for (int i = 0; i < matchCount; ++i)
		if (matches[static_cast<size_t>(i)].winner == 0) return i;
	return matchCount;
}

Entry entryOf(const Player& player) {
	Entry entry{.player = player.id, .power = teamPowerOf(player)};
	for (const Pet* pet : fightingPets(player)) {
		const Fighter fighter = fighterOf(player, *pet);
		const int place = static_cast<int>(entry.pets.size()) + 1;
		entry.pets.push_back({.pet = *pet,
		                      .attributes = fighter.attributes,
		                      .skills = fighter.skills,
		                      .place = place <= duelsOfMatch ? place : 0});
	}
	return entry;
}

bool takesRegistration(const Game& game, const Player& player) {
	constexpr auto entry = "colosseum.entry";
	return Config::secondsLeft(entry, game.now()) > 0 && player.mayOpen(entry);
}

int secondsUntilMatch(const Game& game, const TournamentState& state, int match) {
	return std::max(0, static_cast<int>(beginOf(state.day, match) - game.now()));
}

TournamentState& tournament(Game& game) {
	auto& state = game.state<TournamentState>();
	const int day = matchDay(game);
	if (state.day != day) draw(game, state, day);
	if (state.entries.size() < TournamentState::entrants) return state;
	for (int next = state.next(); next < TournamentState::matchCount && secondsUntilMatch(game, state, next) == 0;
	     next = state.next()) {
		play(game, state, next);
		settleBets(game, state, next);
		if (next + 1 == TournamentState::matchCount) payPrizes(game, state);
	}
	return state;
}

int chanceInMatch(const TournamentState& state, int match, int player) {
	const auto& sides = state.matches[static_cast<size_t>(match)];
	if (sides.first < 0 || sides.second < 0) return 50;
	const auto first = static_cast<size_t>(sides.first);
	const double chance = chanceAgainst(state, first, static_cast<size_t>(sides.second));
	return static_cast<int>(std::lround(100 * (player == state.entries[first].player ? chance : 1 - chance)));
}

int chanceOfTitle(const TournamentState& state, int player) {
	const auto entry = std::ranges::find(state.entries, player, &Entry::player);
	if (entry == state.entries.end() || state.entries.size() < TournamentState::entrants) return 0;
	const double chance =
	    winnersOf(state, TournamentState::matchCount - 1)[static_cast<size_t>(entry - state.entries.begin())];
	return chance > 0 ? std::max(1, static_cast<int>(std::lround(100 * chance))) : 0;
}

} // namespace localserver
