#include "localserver/activities/activity/Calendar.h"

namespace localserver {

void addVipWelfare(Game& game);
void addFirstCharge(Game& game);
void addChargeLadders(Game& game);
void addGoals(Game& game);
void addDays(Game& game);
void addSeasons(Game& game);
void addFund(Game& game);
void addSevenDays(Game& game);
void addRedPackets(Game& game);

void activityModule(Game& game) {
	addVipWelfare(game);
	addFirstCharge(game);
	addChargeLadders(game);
	addGoals(game);
	addDays(game);
	addSeasons(game);
	addFund(game);
	addSevenDays(game);
	addRedPackets(game);
	// The list of activities: first those where something waits for the player.
	game.answer(30090, [&](Player& player, MessageReader&, MessageWriter& out) {
		std::vector<std::tuple<int, int, bool>> all;
		for (int type : activityTypes(game)) {
			auto [left, waits] = stateOf(game, player, type);
			all.push_back({type, left, waits});
		}
		std::ranges::stable_partition(all, [](const auto& entry) { return std::get<2>(entry); });
		out.list<"cic">(all);
	});
	// What is doubled now.
	game.answer(30030, [&](Player&, MessageReader&, MessageWriter& out) {
		out.list(activityTypes(game), [&](int type) { out.write<"cc">(type, isDoubled(game, type)); });
	});
}

} // namespace localserver
