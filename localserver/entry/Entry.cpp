#include "localserver/Game.h"

namespace localserver {

static constexpr int none = 0;

/// What a client asks when it enters the game, for features that have no module yet: a player who owns nothing there.
void entryModule(Game& game) {
	auto answer = [&](int messageId, auto write) {
		game.answer(messageId, [write](Player&, MessageReader&, MessageWriter& out) { write(out); });
	};

	// The reward pool: its coins, the price of a draw, prizes and winners.
	answer(64000, [](MessageWriter& out) { out.write<"Iihh">(none, 10'000, none, none); });
}

} // namespace localserver
