#include "localserver/deeds.h"

#include "localserver/Game.h"

namespace localserver {

namespace {

/// What a player has done on one day.
struct DeedState {
	static constexpr const char* name = "deeds";
	int day = 0;
	/// How often, by the deed.
	std::map<int, int> done;
	FIELDS(day, done);
};

} // namespace

void did(const Game& game, Player& player, Deed deed, int times) {
	if (player.invented || times <= 0) return;
	auto& state = player.state<DeedState>();
	if (state.day != game.today()) state = {.day = game.today()};
	state.done[static_cast<int>(deed)] += times;
}

int doneToday(const Game& game, const Player& player, Deed deed) {
	const auto& state = player.state<DeedState>();
	const auto found = state.done.find(static_cast<int>(deed));
	return state.day == game.today() && found != state.done.end() ? found->second : 0;
}

} // namespace localserver
