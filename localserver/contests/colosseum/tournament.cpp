#include "localserver/contests/colosseum/Tournament.h"

#include "config/Feature.h"
#include "config/Skill.h"
#include "localserver/battle/fight/Battle.h"
#include "localserver/home/mail/Mail.h"

#include <cmath>
#include <numeric>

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

/// How good a skill is when there is but one enemy.
int duelWorth(int skill) {
	constexpr int singleEnemy = 2;
	const auto& row = Config::Skill[skill];
	return row.target == singleEnemy ? row.power : 0;
}

/// The eight of a tournament: who has registered, the strongest first, and invented players of about their strength.
std::vector<Entry> drawEntries(Game& game, std::vector<Entry> registered) {
	std::ranges::stable_sort(registered, std::greater(), &Entry::power);
	constexpr size_t all = TournamentState::entrants;
	if (registered.size() > all) registered.resize(all);
	std::vector<Entry> others;
	for (const auto& players : {game.people.invented(), game.people.rivals()})
		for (const auto* player : players)
			if (Entry entry = entryOf(*player); entry.pets.size() >= duelsOfMatch) others.push_back(std::move(entry));
	std::ranges::stable_sort(others, std::greater(), &Entry::power);
	const int power = (registered.empty() ? others : registered).front().power;
	std::ranges::stable_sort(others, {}, [&](const Entry& entry) {
		return std::abs(std::log(double(std::max(1, entry.power)) / std::max(1, power)));
	});
	for (auto& other : others) {
		if (registered.size() == all) break;
		// Duels almost always go to the stronger pet. So these are about as well prepared as whoever they meet, lest
		// everybody knows the winners.
		constexpr int range = 3;
		const int64_t share = int64_t{100} * power / std::max(1, other.power) + game.chance.between(-range, range);
		other.power = percent(other.power, share);
		for (auto& one : other.pets) {
			for (auto [name, value] : Config::goodsAttributes)
				one.attributes.*value = percent(one.attributes.*value, share);
			std::ranges::stable_sort(one.skills, std::greater(), duelWorth);
		}
		registered.push_back(std::move(other));
	}
	game.chance.shuffle(registered);
	return registered;
}

void draw(Game& game, TournamentState& state, int day) {
	auto registered = std::exchange(state.registered, {});
	state.day = day;
	state.entries = drawEntries(game, std::move(registered));
	state.matches = {};
	state.chances.clear();
	for (int i = 0; i < 4; ++i) {
		auto& match = state.matches[static_cast<size_t>(i)];
		match.first = 2 * i;
		match.second = 2 * i + 1;
	}
}

/// The pets of an entry in the order in which they come out; none when its player is gone.
std::vector<Fighter> lineUpOf(Game& game, const Entry& entry) {
	std::vector<Fighter> pets;
	const auto* player = game.people.find(entry.player);
	for (int place = 1; player && place <= duelsOfMatch; ++place) {
		auto found = std::ranges::find(entry.pets, place, &EntryPet::place);
		const EntryPet& one = found == entry.pets.end() ? entry.pets.front() : *found;
		Fighter& fighter = pets.emplace_back(fighterOf(*player, one.pet));
		fighter.id = 0;
		fighter.pos = 2;
		fighter.attributes = one.attributes;
		fighter.skills = one.skills;
		fighter.keepsOrder = true;
	}
	return pets;
}

/// The pets of two players who meet.
struct Meeting {
	Meeting(Game& game, const Entry& first, const Entry& second)
	    : sides{lineUpOf(game, first), lineUpOf(game, second)}
	    , duels(std::min(sides[0].size(), sides[1].size())) {}

	/// They take turns to attack.
	static size_t attackerOf(size_t duel) { return duel % 2; }
	BattleReport fight(size_t duel, engine::Random& chance) const {
		const size_t attacker = attackerOf(duel);
		return localserver::fight({sides[attacker][duel]}, {sides[1 - attacker][duel]}, chance);
	}

	std::vector<Fighter> sides[2];
	size_t duels;
};

void play(Game& game, TournamentState& state, int number) {
	auto& match = state.matches[static_cast<size_t>(number)];
	const Entry* const sides[] = {&state.entries[static_cast<size_t>(match.first)],
	                              &state.entries[static_cast<size_t>(match.second)]};
	const Meeting meeting(game, *sides[0], *sides[1]);
	int won[] = {0, 0};
	for (size_t duel = 0; duel < meeting.duels; ++duel) {
		const size_t attacker = Meeting::attackerOf(duel);
		auto report = meeting.fight(duel, game.chance);
		const size_t winner = report.won ? attacker : 1 - attacker;
		++won[winner];
		match.duels.push_back({.attacker = sides[attacker]->player, .winner = sides[winner]->player});
		match.reports.push_back(std::move(report));
	}
	const bool first = won[0] > won[1];
	match.winner = sides[first ? 0 : 1]->player;
	if (number + 1 == TournamentState::matchCount) return;
	auto& next = state.matches[static_cast<size_t>(4 + number / 2)];
	(number % 2 == 0 ? next.first : next.second) = first ? match.first : match.second;
}

/// How likely one entry is to beat another, from 0 to 1. The same two always get the same answer, which is never quite
/// sure.
double tryOut(const Meeting& meeting) {
	constexpr int trials = 30;
	engine::Random chance(1);
	// How likely the first is to win so many duels.
	std::array<double, duelsOfMatch + 1> victories{1};
	for (size_t duel = 0; duel < meeting.duels; ++duel) {
		int won = 0;
		for (int i = 0; i < trials; ++i) won += meeting.fight(duel, chance).won == (Meeting::attackerOf(duel) == 0);
		// Somebody who has lost all trials still has a chance.
		const double share = (won + 1.0) / (trials + 2);
		for (size_t count = duelsOfMatch; count > 0; --count)
			victories[count] += share * (victories[count - 1] - victories[count]);
		victories[0] *= 1 - share;
	}
	const double most = std::accumulate(victories.begin() + duelsOfMatch / 2 + 1, victories.end(), 0.0);
	return std::clamp(most, 0.01, 0.99);
}

double chanceAgainst(Game& game, const TournamentState& state, size_t one, size_t other) {
	if (one > other) return 1 - chanceAgainst(game, state, other, one);
	auto [known, isNew] = state.chances.try_emplace({one, other});
	if (isNew) known->second = tryOut({game, state.entries[one], state.entries[other]});
	return known->second;
}

/// How likely each entry is to win a match, from 0 to 1.
std::array<double, TournamentState::entrants> winnersOf(Game& game, const TournamentState& state, int number) {
	constexpr int quarterFinals = 4;
	const auto& match = state.matches[static_cast<size_t>(number)];
	std::array<double, TournamentState::entrants> sides[2]{}, winners{};
	for (int side : {0, 1})
		if (number < quarterFinals)
			sides[side][static_cast<size_t>(side == 0 ? match.first : match.second)] = 1;
		else
			sides[side] = winnersOf(game, state, 2 * (number - quarterFinals) + side);
	for (size_t one = 0; one < winners.size(); ++one)
		for (size_t other = 0; other < winners.size(); ++other) {
			const double meet = sides[0][one] * sides[1][other];
			if (meet <= 0) continue;
			const int winner = match.winner;
			const double chance =
			    winner == 0 ? chanceAgainst(game, state, one, other) : state.entries[one].player == winner;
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

/// Plays the matches that have begun, or all.
void playDue(Game& game, TournamentState& state, bool all = false) {
	if (state.entries.size() < TournamentState::entrants) return;
	for (int next = state.next();
	     next < TournamentState::matchCount && (all || secondsUntilMatch(game, state, next) == 0);
	     next = state.next()) {
		play(game, state, next);
		settleBets(game, state, next);
		if (next + 1 == TournamentState::matchCount) payPrizes(game, state);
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
	// A clock that is corrected by some minutes changes nothing.
	if (day > state.day || game.now() < midnightOf(state.day) - oneHour) {
		// The former one ends first, lest stakes are lost.
		playDue(game, state, true);
		draw(game, state, day);
	}
	playDue(game, state);
	return state;
}

void keepTournament(Game& game) {
	game.everySecond([&](int) {
		// Nobody has looked yet when nothing was drawn.
		const auto& state = game.state<TournamentState>();
		if (state.day != 0 || !state.registered.empty()) tournament(game);
	});
}

int chanceInMatch(Game& game, const TournamentState& state, int match, int player) {
	const auto& sides = state.matches[static_cast<size_t>(match)];
	if (sides.first < 0 || sides.second < 0) return 50;
	const auto first = static_cast<size_t>(sides.first);
	const double chance = chanceAgainst(game, state, first, static_cast<size_t>(sides.second));
	return static_cast<int>(std::lround(100 * (player == state.entries[first].player ? chance : 1 - chance)));
}

int chanceOfTitle(Game& game, const TournamentState& state, int player) {
	const auto entry = std::ranges::find(state.entries, player, &Entry::player);
	if (entry == state.entries.end() || state.entries.size() < TournamentState::entrants) return 0;
	const double chance =
	    winnersOf(game, state, TournamentState::matchCount - 1)[static_cast<size_t>(entry - state.entries.begin())];
	return chance > 0 ? std::max(1, static_cast<int>(std::lround(100 * chance))) : 0;
}

} // namespace localserver
