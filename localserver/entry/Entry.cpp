#include "localserver/Game.h"

namespace localserver {

static constexpr int none = 0;

/// What a client asks when it enters the game, for features that have no module yet: a player who owns nothing there.
void entryModule(Game& game) {
	auto answer = [&](int messageId, auto write) {
		game.answer(messageId, [write](Player&, MessageReader&, MessageWriter& out) { write(out); });
	};

	// The world boss: asleep until noon.
	answer(31000, [&game](MessageWriter& out) {
		constexpr int day = 24 * 3600, noon = 4 * 3600, life = 1'000'000, picture = 600'041;
		int left = day - static_cast<int>(std::fmod(game.now() - noon + day, day));
		out.write<"iiishcc">(left, none, none, "鼾山", 50, 1, none);
		out.write<"iiciii">(life, life, none, none, 20, 50);
		out.write<"ciicici">(none, none, none, none, none, none, picture);
	});
	// The reward pool: its coins, the price of a draw, prizes and winners.
	answer(64000, [](MessageWriter& out) { out.write<"Iihh">(none, 10'000, none, none); });
}

} // namespace localserver
