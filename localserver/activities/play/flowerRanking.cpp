#include "localserver/activities/Calendar.h"
#include "localserver/couple/Love.h"
#include "localserver/fashion/Fashion.h"
#include "localserver/standings.h"

namespace localserver {

namespace {

constexpr int shownPlayers = 20;

/// The most loved of one sex.
std::vector<Standing> ranking(Game& game, int sex) {
	auto all = standings(game, [sex](const Player& player) {
		// Invented players are sent flowers too.
		const int flowers = player.invented ? player.chance().between(20, 1500) : 0;
		return player.sex == sex ? player.state<LoveState>().points + flowers : 0;
	});
	if (all.size() > shownPlayers) all.resize(shownPlayers);
	return all;
}

struct Title {
	int number;
	const char* text;
	int life, attack;
};
constexpr Title titles[] = {{1, "收到的花多得要用麻袋装", 8000, 600}, {2, "走到哪里，哪里就开花", 8000, 600}};

} // namespace

void flowerRankingModule(Game& game) {
	constexpr int activity = 29;
	addActivity(game, {.type = activity, .days = 3});
	game.answer(30230, [&game](Player&, MessageReader&, MessageWriter& out) {
		for (int sex : {0, 1})
			out.list(ranking(game, sex), [&](const Standing& each) {
				const Player& who = *each.player;
				out.write<"cihhshci">(each.place, who.id, serverId, platformId, who.name, who.level, sex + 1, each.value);
			});
	});
	game.answer(30231, [&game](Player&, MessageReader&, MessageWriter& out) {
		out.list(titles, [&](const Title& title) {
			const auto best = ranking(game, title.number - 1);
			constexpr int nobody = 0;
			if (best.empty())
				return void(out.write<"cihhcssiic">(title.number, nobody, nobody, nobody, nobody, "", title.text, title.life,
				                                    title.attack, nobody));
			const Player& who = *best.front().player;
			out.write<"cihhcssiic">(title.number, who.id, serverId, platformId, who.job, who.name, title.text, title.life,
			                        title.attack, who.state<FashionState>().worn);
		});
	});
}

} // namespace localserver
