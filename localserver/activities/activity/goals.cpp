/*
 * Offers two ladders whose steps are goals in a player's progress, such as level, pets, runes or
 * badges. Small functions each measure one thing as a number, and the tables pair such a function
 * with the amount to reach. The ladders get the amounts as their steps and call the function of a
 * step to see how far a player is. In the first ladder the gifts are limited for all players
 * together, and GoalState counts them; the second has no such limit.
 */
#include "localserver/activities/activity/Ladder.h"
#include "localserver/battle/campaign/Campaign.h"
#include "localserver/items/badge/Gems.h"
#include "localserver/items/bag/Bag.h"
#include "localserver/pets/codex/Codex.h"
#include "localserver/pets/pet/Pets.h"

namespace localserver {

namespace {

int levelOf(const Player& player) { return player.level; }
int vipOf(const Player& player) { return player.vip; }
int metBy(const Player& player) { return static_cast<int>(player.state<CodexState>().met.size()); }
// Maps are numbered on from firstMap, so a player who has beaten just that one has 1, and one who
// has beaten up to firstMap + 2 has 3.
int mapsOf(const Player& player) { return player.state<CampaignState>().beaten - firstMap + 1; }

int badgesOf(const Player& player) {
	int sum = 0;
	for (int badge = 1; badge <= 10; ++badge) sum += player.state<GemState>().total(badge);
	return sum;
}

// Without a pet it is 0, which reaches no goal.
int bestStars(const Player& player) {
	int best = 0;
	for (const auto& pet : player.state<PetState>().pets) best = std::max(best, pet.star);
	return best;
}

// The last two digits of a stone's number count as its level, so a stone numbered 1507 would add
// 7. Only the pets that fight are counted.
int runesOf(const Player& player) {
	int sum = 0;
	for (const auto* pet : fightingPets(player))
		for (auto [place, stone] : pet->runes) sum += stone % 100;
	return sum;
}

// Passes over the gear that lies loose in the bag and calls the function for the pieces that pets
// wear.
template <class Function>
void eachPiece(const Player& player, Function&& function) {
	for (const auto& item : player.state<BagState>().items)
		if (item.place == Place::OnPet) function(item.gear);
}

/// How far the least strengthened piece of the fighting pets is.
int strengthOf(const Player& player) {
	// The first piece sets the least, as starting from 0 would never let it rise. Strengths of 9,
	// 6 and 8 give 6, and no pieces at all give 0.
	int least = 0, pieces = 0;
	eachPiece(player,
	          [&](const Gear& gear) { least = pieces++ == 0 ? gear.strength : std::min(least, gear.strength); });
	return least;
}

int doubleGods(const Player& player) {
	int count = 0;
	// The comparison adds 1 for a piece with at least two entries in god.
	eachPiece(player, [&](const Gear& gear) { count += gear.god.size() > 1; });
	return count;
}

// A goal's place in its table, counted from 1, is its step number in the ladder. Claims and counts
// use that number, so a row put in between would move those after it to other steps.
struct Goal {
	const char* text;
	int (*value)(const Player&);
	int amount;
	/// How many of its gifts there are.
	int stock;
};
constexpr Goal goals[] = {
    {"训练师达到20级", levelOf, 20, 500},     {"训练师达到50级", levelOf, 50, 300},
    {"训练师达到100级", levelOf, 100, 100},   {"图鉴收集10只精灵", metBy, 10, 500},
    {"图鉴收集30只精灵", metBy, 30, 200},     {"拥有一只3星精灵", bestStars, 3, 300},
    {"拥有一只5星精灵", bestStars, 5, 100},   {"击败3张地图的首领", mapsOf, 3, 500},
    {"击败10张地图的首领", mapsOf, 10, 200},  {"徽章总等级达到30", badgesOf, 30, 200},
    {"全身符石等级达到20", runesOf, 20, 200}, {"成为VIP1", vipOf, 1, 300},
};

/// Goals of which the client knows the texts.
constexpr Goal carnival[] = {{"等级", levelOf, 150, 0}, {"强化", strengthOf, 6, 0},   {"徽章", badgesOf, 101, 0},
                             {"符石", runesOf, 101, 0}, {"双神器", doubleGods, 9, 0}, {"VIP", vipOf, 5, 0}};

// Keeps the order of the table, which lets a step number lead back to its goal.
std::vector<int64_t> amountsOf(const auto& all) {
	std::vector<int64_t> amounts;
	for (const Goal& goal : all) amounts.push_back(goal.amount);
	return amounts;
}

/// How many gifts of each goal players have taken in the present run.
struct GoalState {
	static constexpr const char* name = "goals";
	// The start of the run that the counts belong to. It is copied from the run and not computed,
	// so comparing it exactly is sound.
	double run = 0;
	std::map<int, int> taken;
	FIELDS(run, taken);
};

constexpr int goalWeek = 16;

/// With those that invented players take, some every day.
int takenOf(Game& game, int step) {
	const Round run = runOf(game, goalWeek);
	// Without a run there is no span to divide by below.
	if (!run) return 0;
	auto& state = game.state<GoalState>();
	// The first call in a new run drops the counts of the last one, so no separate reset is
	// needed.
	if (state.run != run.start) state = {run.start, {}};
	const Goal& goal = goals[step - 1];
	const auto able = std::ranges::count_if(game.people.invented(),
	                                        [&](const Player* player) { return goal.value(*player) >= goal.amount; });
	// The part of the run that has passed. If 40 invented players meet a goal, 20 of its gifts
	// count as gone halfway through, besides those that real players took.
	const double passed = (game.now() - run.start) / (run.end - run.start);
	return state.taken[step] + static_cast<int>(static_cast<double>(able) * passed);
}

} // namespace

void addGoals(Game& game) {
	addLadder(game, {.type = goalWeek,
	                 .days = 7,
	                 .list = 39000,
	                 .claim = 39001,
	                 .key = 'c',
	                 .gift = 330'201,
	                 .steps = amountsOf(goals),
	                 .reached = [](Player& player, const Round&, int step) { return goals[step - 1].value(player); },
	                 .write =
	                     [&game](MessageWriter& out, Player& player, const LadderSheet& sheet) {
		                     out.list(sheet.steps, [&](const Step& step) {
			                     const Goal& goal = goals[step.number - 1];
			                     constexpr int all = 100;
			                     // Progress in percent: level 15 of 20 gives 15 * 100 / 20 = 75.
			                     // Level 25 would give 125 and is cut to 100.
			                     const int done = std::clamp(goal.value(player) * all / goal.amount, 0, all);
			                     out.write<"csccchhi">(step.number, goal.text, done, all, step.sign,
			                                           takenOf(game, step.number), goal.stock, step.gift);
		                     });
	                     },
	                 .refusals = {.notYet = 2, .taken = 4, .over = 0},
	                 .approve =
	                     [&game](Player&, int step) {
		                     constexpr int done = 1, noneLeft = 3;
		                     // This call must come before the count below, since it also clears
		                     // the counts of an earlier run. A step that passes is counted at
		                     // once, so approve has to run once for each gift. Its codes 1 and 3
		                     // fit between the refusals 0, 2 and 4 above.
		                     if (takenOf(game, step) >= goals[step - 1].stock) return noneLeft;
		                     ++game.state<GoalState>().taken[step];
		                     return done;
	                     }});
	// The stock is 0 in this table and is not looked at, because no approve is given here.
	addLadder(game, {.type = 24,
	                 .days = 3,
	                 .list = 30372,
	                 .claim = 30373,
	                 .key = 'c',
	                 .gift = 330'266,
	                 .steps = amountsOf(carnival),
	                 .reached = [](Player& player, const Round&, int step) { return carnival[step - 1].value(player); },
	                 .write =
	                     [](MessageWriter& out, Player&, const LadderSheet& sheet) {
		                     out.list(sheet.steps, [&](const Step& step) {
			                     out.write<"csic">(step.number, carnival[step.number - 1].text, step.gift, step.sign);
		                     });
	                     }});
}

} // namespace localserver
