#include "localserver/activities/activity/Calendar.h"
#include "localserver/activities/activity/prizes.h"
#include "localserver/social/marriage/Love.h"
#include "localserver/social/people/homes.h"
#include "localserver/trainer/fashion/Fashion.h"
#include "localserver/trainer/title/Titles.h"

namespace localserver {

namespace {

constexpr int shownLoved = 20;

/// The most loved of one sex.
std::vector<Standing> mostLoved(Game& game, int sex) {
	auto all = standings(game, [sex](const Player& player) {
		// Invented players are sent flowers too.
		const int flowers = player.invented ? player.chance().between(20, 1500) : 0;
		return player.sex == sex ? player.state<LoveState>().flowers + flowers : 0;
	});
	if (all.size() > shownLoved) all.resize(shownLoved);
	return all;
}

struct Title {
	int number, sex;
	const char* text;
};
constexpr Title titles[] = {{14, 0, "收到的花多得要用麻袋装"}, {15, 1, "走到哪里，哪里就开花"}};

/// Who holds the titles until the next ranking is over.
struct FlowerTitleState {
	static constexpr const char* name = "flowerTitles";
	std::map<int, int> holders;
	FIELDS(holders);
};

/// Gives a title to the most loved.
void crown(Game& game, const Title& title) {
	const auto best = mostLoved(game, title.sex);
	int& holder = game.state<FlowerTitleState>().holders[title.number];
	const int next = best.empty() ? 0 : best.front().player->id;
	if (next == holder) return;
	if (Player* former = game.people.find(holder)) loseTitle(*former, title.number);
	holder = next;
	if (next != 0) winTitle(*best.front().player, title.number);
}

/// Ends a ranking: titles for the first, and gifts for some more. Then all begin anew.
void rewardLoved(Game& game) {
	constexpr int firstGift = 330'431, gifts = 8;
	for (const Title& title : titles) {
		crown(game, title);
		const auto all = mostLoved(game, title.sex);
		for (Player* player : game.people.all()) {
			if (player->sex != title.sex) continue;
			const int place = placeOf(all, *player);
			for (auto [charm, last] : {std::pair{34, 20}, {35, 10}, {36, 3}})
				holdTitle(*player, charm, place >= 1 && place <= last);
		}
		sendPrizes(game, "鲜花排行", all, gifts,
		           [](int place) { return Mail{.goods = {.type = firstGift + place - 1, .num = 1}}; });
	}
	for (Player* player : game.people.all()) player->state<LoveState>().flowers = 0;
}

} // namespace

void flowerRankingModule(Game& game) {
	constexpr int activity = 29;
	addActivity(game, {.type = activity, .days = 3});
	whenOver(game, activity, [&game](const Round&) { rewardLoved(game); });
	game.answer(30230, [&game](Player&, MessageReader&, MessageWriter& out) {
		for (int sex : {0, 1})
			out.list(mostLoved(game, sex), [&](const Standing& each) {
				const Player& who = *each.player;
				out.write<"cihhshci">(each.place, who.id, homeOf(who), platformId, who.name, who.level, sex + 1,
				                      each.value);
			});
	});
	game.answer(30231, [&game](Player&, MessageReader&, MessageWriter& out) {
		int row = 0;
		out.list(titles, [&](const Title& title) {
			// Somebody has held the titles before the first ranking here.
			const auto& holders = game.state<FlowerTitleState>().holders;
			if (!holders.contains(title.number)) crown(game, title);
			const Player* who = game.people.find(holders.at(title.number));
			const auto bonus = titleBonus(title.number);
			constexpr int nobody = 0;
			++row;
			if (!who)
				return void(out.write<"cihhcssiic">(row, nobody, nobody, nobody, nobody, "", title.text, bonus.hp_lim,
				                                    bonus.att, nobody));
			out.write<"cihhcssiic">(row, who->id, homeOf(*who), platformId, who->job, who->name, title.text,
			                        bonus.hp_lim, bonus.att, who->state<FashionState>().worn);
		});
	});
}

} // namespace localserver
