/*
 * Tells by 64600 whether a player has had the reward for rating, and by 64601 mails 200 golds
 * once. The flag is set before the mail goes out, so a second request gets 0 and no mail.
 */
#include "localserver/Game.h"
#include "localserver/home/mail/Mail.h"

namespace localserver {

namespace {

/// Whether a player has had the reward for rating the game.
struct FiveStarState {
	static constexpr const char* name = "fivestar";
	bool rated = false;
	FIELDS(rated);
};

} // namespace

void ratingModule(Game& game) {
	game.answer(64600, [](Player& player, MessageReader&, MessageWriter& out) {
		out.write<"c">(player.state<FiveStarState>().rated);
	});
	game.answer(64601, [&game](Player& player, MessageReader&, MessageWriter& out) {
		auto& state = player.state<FiveStarState>();
		out.write<"c">(!state.rated);
		if (std::exchange(state.rated, true)) return;
		sendMail(game, player, {.text = "五颗星星收到啦！会长说要裱起来，先拿这些去花。", .money = {.golds = 200}});
	});
}

} // namespace localserver
