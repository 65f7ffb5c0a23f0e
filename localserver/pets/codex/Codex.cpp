/*
 * Answers requests about two catalogues, of pets and of guardians, and about the teams that
 * complete sets of pets form. CodexState holds what was met, which gifts were taken and how far
 * teams were raised; values, statuses and bonuses are worked out from it anew for each request. A
 * gift is marked as taken before it is handed out, and a team is raised only after its price has
 * been paid.
 */
#include "localserver/pets/codex/Codex.h"

#include "config/Elves.h"
#include "config/Guardian.h"
#include "localserver/Game.h"
#include "localserver/items/bag/Bag.h"
#include "localserver/pets/guardian/Guardians.h"
#include "localserver/pets/pet/Pets.h"
#include "modules/pets/codex/MorvCodexUtils.h"

namespace localserver {

namespace codex = mirevale::codex;
namespace MorvCodexUtils = codex::MorvCodexUtils;
using Config::Elves;

namespace {

/// The codes that the client has texts for.
enum class CodexResult {
	Failed = 0,
	Done = 1,
	NotYet = 2,
	TakenBefore = 3,
	AtTheEnd = 4,
	NoPet = 5,
	TooFewStars = 6,
	Fights = 7,
	Reinforces = 8,
	Locked = 9,
	NoMaterial = 10,
	NoCoins = 11,
};

/// A catalogue: what it knows of, and what it pays.
struct Catalogue {
	/// How many there are, and who of them was met.
	int total = 0;
	// Numbers as the client gets them, not the item types that CodexState::met holds.
	std::vector<int> met;
	int value = 0;
	/// The first gift, and the values at which they are paid.
	int firstGift = 0;
	// The position of a step also decides its gift: the third one pays firstGift + 2.
	std::vector<int> steps;
};

Catalogue petsOf(const Player& player) {
	const auto& met = player.state<CodexState>().met;
	// Ten steps use the gifts 340,201 to 340,210. The guardians' follow from 340,211 and those of
	// teams from 340,221. All are remembered in one set, so the ranges must not overlap when steps
	// are added.
	Catalogue catalogue{.firstGift = 340'201, .steps = {10, 30, 60, 100, 160, 240, 350, 500, 750, 1000}};
	for (const auto& entry : MorvCodexUtils::getMorvaneList(met)) {
		++catalogue.total;
		if (!entry.owned) continue;
		catalogue.met.push_back(entry.id);
		// A pet of quality 3 with a turn_lv of 1 adds 3 * 2 = 6.
		catalogue.value += Elves[entry.id].quality * (entry.turn_lv + 1);
	}
	return catalogue;
}

Catalogue guardiansOf(const Player& player) {
	const auto& met = player.state<CodexState>().met;
	Catalogue catalogue{.firstGift = 340'211, .steps = {20, 60, 140, 280, 500}};
	for (const auto& row : Config::Guardian) {
		++catalogue.total;
		if (!met.contains(row.id)) continue;
		constexpr int forQuality = 10;
		// The client counts guardians from 1, so the first one's item type becomes 1.
		catalogue.met.push_back(row.id - MorvCodexUtils::firstGuardian + 1);
		catalogue.value += forQuality * row.quality;
	}
	return catalogue;
}

/// What clients know of a gift.
int statusOf(const Player& player, int gift, bool earned) {
	if (player.state<CodexState>().gifts.contains(gift)) return codex::Claimed;
	return earned ? codex::Claimable : codex::NotYet;
}

void writeCatalogue(MessageWriter& out, const Player& player, const Catalogue& catalogue) {
	const int met = static_cast<int>(catalogue.met.size());
	out.write<"iii">(met, catalogue.total - met, catalogue.value).list<"i">(catalogue.met);
	int gift = catalogue.firstGift;
	out.list(catalogue.steps, [&](int step) {
		out.write<"iic">(step, gift, statusOf(player, gift, catalogue.value >= step));
		// Counts on for every step, reached or not, so that the numbers agree with those that
		// takePrize works out from the position.
		++gift;
	});
}

CodexResult takeGift(Game& game, Player& player, int gift, bool earned) {
	using enum CodexResult;
	if (!earned) return NotYet;
	// The insertion is both test and mark: it fails when the gift is there already. It comes after
	// the check of earned, or a request made too early would use the gift up.
	if (!player.state<CodexState>().gifts.insert(gift).second) return TakenBefore;
	give(player, unpack(player, gift, game.chance));
	return Done;
}

CodexResult takePrize(Game& game, Player& player, const Catalogue& catalogue, int value) {
	// The value comes from the client and must be exactly one of the steps. For pets 60 is the
	// third and leads to gift 340,203, while 50 is refused.
	auto step = std::ranges::find(catalogue.steps, value);
	if (step == catalogue.steps.end()) return CodexResult::Failed;
	const int gift = catalogue.firstGift + static_cast<int>(step - catalogue.steps.begin());
	return takeGift(game, player, gift, catalogue.value >= value);
}

bool hasMet(const Player& player, const PetTeam& team) {
	const auto& met = player.state<CodexState>().met;
	// Short teams are filled up with zeros, which count as met. Other numbers become item types
	// first: pet 37 is 600,037.
	return std::ranges::all_of(team.pets, [&](int pet) { return pet == 0 || met.contains(PetTeam::noPet + pet); });
}

const PetTeam* findTeam(int id) {
	// Ids come from clients, so both ends are checked before the subtraction; id 1 is the first
	// element.
	return id >= 1 && id <= std::ssize(petTeams()) ? &petTeams()[static_cast<size_t>(id - 1)] : nullptr;
}

TeamStep stepOf(const Player& player, int team) {
	const auto& teams = player.state<CodexState>().teams;
	auto raised = teams.find(team);
	// A team that was never raised has no entry and stands at stage 1 without stars.
	return raised == teams.end() ? TeamStep() : raised->second;
}

int giftOf(int team) {
	constexpr int beforeFirst = 340'220;
	return beforeFirst + team;
}

void writeMembers(MessageWriter& out, const Player& player, const PetTeam& team) {
	const auto& met = player.state<CodexState>().met;
	out.list(team.members(), [&](int type) { out.write<"ic">(type, met.contains(type)); });
}

void writeStep(MessageWriter& out, const Player& player, const PetTeam& team, const TeamStep& step) {
	out.write<"cc">(step.stage, step.star).list<"hi">(worthOf(team, step, player.level));
}

/// What the step after this one is called.
int kindOf(const TeamStep& step) {
	// At seven stars the next step is a new stage, except at stage 5, where nothing follows.
	return step.breaks() && !step.isLast() ? codex::UpstarPreview::Break : codex::UpstarPreview::Star;
}

/// Whether these pets can be used up to raise a team.
CodexResult check(Player& player, const std::set<int>& pets) {
	using enum CodexResult;
	constexpr int neededStars = 7;
	// Only looks, so a refusal leaves all pets as they were. The first unfit pet decides the
	// answer, and the order of the tests decides which of its faults is told.
	for (int number : pets) {
		const Pet* pet = player.state<PetState>().findOnly(number);
		if (!pet) return NoPet;
		if (pet->star < neededStars) return TooFewStars;
		if (pet->position != 0) return Fights;
		if (pet->troop != 0) return Reinforces;
		if (pet->locked) return Locked;
		if (pet->evolution != 0 || pet->form() != 1) return Failed;
	}
	return Done;
}

/// Takes what the next step costs, whole or not at all.
CodexResult payStep(Player& player, const StepPrice& price, const std::set<int>& pets) {
	using enum CodexResult;
	if (CodexResult result = check(player, pets); result != Done) return result;
	// The set holds each pet once, so its size is the real number of pets. Stages 1 and 2 ask for
	// one, 3 and 4 for two, and 5 for three.
	if (std::ssize(pets) != price.pets) return NoPet;
	// A team of rank 2 at stage 1 with seven stars pays 10,000 * 2 * 8 = 160,000 coins, 20 of 1022
	// and 5 of 1023. This is the last thing that can fail, so it stands before the pets are taken.
	if (auto lack = pay(player, price.materials, {.coins = price.coins}); lack != Lack::Nothing)
		return lack == Lack::Goods ? NoMaterial : NoCoins;
	// Keys are copied out first, so that nothing points into the list of pets while takePets
	// changes it.
	std::vector<engine::Key> taken;
	for (int number : pets) taken.push_back(player.state<PetState>().findOnly(number)->key);
	takePets(player, taken);
	return Done;
}

void raise(Player& player, int id, const std::set<int>& pets, MessageWriter& out) {
	using enum CodexResult;
	const PetTeam* team = findTeam(id);
	const TeamStep step = stepOf(player, id);
	// The order matters: a missing team must be caught before it is dereferenced, and the last
	// step before payStep, since priceAfter returns an empty price there.
	CodexResult result = !team || !hasMet(player, *team) ? Failed
	                     : step.isLast()                 ? AtTheEnd
	                                                     : payStep(player, priceAfter(*team, step), pets);
	out.write<"c">(result);
	if (result != Done) return;
	const TeamStep next = step.next();
	player.state<CodexState>().teams[id] = next;
	// The kind is that of the step just made, so it is asked of the old step, while the worth
	// below belongs to the new one.
	out.write<"ci">(kindOf(step), id);
	writeStep(out, player, *team, next);
}

void writePreview(MessageWriter& out, const Player& player, int id, const PetTeam& team) {
	const TeamStep step = stepOf(player, id);
	const StepPrice price = priceAfter(team, step);
	out.write<"ic">(id, kindOf(step)).list(price.materials, [&](const Goods& each) {
		out.write<"ii">(each.type, each.num);
	});
	out.write<"ic">(price.coins, price.pets);
	// After the last step next() would lead to a sixth stage, so the last one is shown again.
	writeStep(out, player, team, step.isLast() ? step : step.next());
}

/// Calls a function with the id of each team.
void forEachTeam(auto&& function) {
	// Ids run from 1 in the order of the table, as findTeam expects. They are also keys of the
	// saved teams, so the order of the table must stay.
	int id = 0;
	for (const PetTeam& team : petTeams()) function(++id, team);
}

std::map<int, int> sumOfTeams(const Player& player) {
	std::map<int, int> sum;
	forEachTeam([&](int id, const PetTeam& team) {
		if (!hasMet(player, team)) return;
		// Several teams may raise the same attribute, and all give life, so amounts are added up
		// rather than set.
		for (auto [attribute, amount] : worthOf(team, stepOf(player, id), player.level)) sum[attribute] += amount;
	});
	return sum;
}

} // namespace

void CodexState::begin(Player& player) {
	// Pets and guardians must have been added before this runs. Those who come later are entered
	// through meet.
	for (const Pet& pet : player.state<PetState>().pets) met.insert(pet.type);
	for (const Guardian& guardian : player.state<GuardianState>().guardians) met.insert(guardian.type);
}

void meet(Player& player, int type) { player.state<CodexState>().met.insert(type); }

Config::GoodsAttributes codexBonus(const Player& player) {
	Config::GoodsAttributes bonus;
	for (auto [attribute, amount] : sumOfTeams(player)) valueOf(bonus, attribute) += amount;
	return bonus;
}

void codexModule(Game& game) {
	game.answer(
	    59001, [](Player& player, MessageReader&, MessageWriter& out) { writeCatalogue(out, player, petsOf(player)); });
	game.answer(59002, [](Player& player, MessageReader&, MessageWriter& out) {
		writeCatalogue(out, player, guardiansOf(player));
	});
	// Both catalogues differ only in the function that builds them. It is captured by value
	// because the handler outlives the loop, and called at each request, so that the value is the
	// present one.
	for (auto [messageId, catalogueOf] : {std::pair(59003, &petsOf), {59004, &guardiansOf}})
		game.order<"i">(messageId, [catalogueOf](Game& game, Player& player, int value) {
			return takePrize(game, player, catalogueOf(player), value);
		});

	game.answer(59010, [](Player& player, MessageReader&, MessageWriter& out) {
		out.write<"h">(petTeams().size());
		forEachTeam([&](int id, const PetTeam& team) {
			out.write<"i">(id);
			writeMembers(out, player, team);
			writeStep(out, player, team, stepOf(player, id));
			out.write<"c">(team.list);
		});
		out.list<"hi">(sumOfTeams(player));
	});
	game.answer(59011, [](Player& player, MessageReader&, MessageWriter& out) {
		out.write<"h">(petTeams().size());
		forEachTeam([&](int id, const PetTeam& team) {
			out.write<"i">(id);
			writeMembers(out, player, team);
			out.write<"ci">(statusOf(player, giftOf(id), hasMet(player, team)), giftOf(id));
		});
	});
	game.answer(59012, [&](Player& player, MessageReader& in, MessageWriter& out) {
		const int id = in.read<"i">();
		const PetTeam* team = findTeam(id);
		out.write<"c">(team ? takeGift(game, player, giftOf(id), hasMet(player, *team)) : CodexResult::Failed);
	});
	game.answer(59013, [](Player& player, MessageReader& in, MessageWriter& out) {
		const int id = in.read<"i">();
		// An id without a team gets nothing written into its answer.
		if (const PetTeam* team = findTeam(id)) writePreview(out, player, id, *team);
	});
	game.answer(59014, [](Player& player, MessageReader& in, MessageWriter& out) {
		const int id = in.read<"i">();
		const auto pets = in.list<"i">();
		// Making a set merges repeated numbers, so one pet sent twice can't pay for two.
		raise(player, id, {pets.begin(), pets.end()}, out);
	});
}

} // namespace localserver
