#include "config/Gift.h"
#include "localserver/Game.h"
#include "localserver/Modules.h"
#include "localserver/bag/Bag.h"

#include <set>

namespace localserver {

namespace {

/// The gifts that a player has had.
struct DailyGiftState {
	static constexpr const char* name = "dailyGift";
	/// The kinds that were claimed; those for newcomers come once.
	std::set<int> claimed;
	/// When the gift for the next day was promised, in seconds since 1970; and whether it was taken.
	int64_t promised = 0;
	bool nextTaken = false;

	void begin(Player& player) { promised = static_cast<int64_t>(player.entered); }
	void fields(auto&& field) {
		field("claimed", claimed);
		field("promised", promised);
		field("nextTaken", nextTaken);
	}
};

constexpr int welcomeKind = 1, welcomeGift = 330'188;
constexpr int nextDayGifts[] = {300'002, 330'275};

/// Gives what lies in a gift for somebody of the player's job.
void giveGift(Player& player, int gift) {
	std::vector<Goods> goods;
	for (const auto& item : mirevale::Config::Gift[gift].goods)
		if (item.job == 0 || item.job == player.job) goods.push_back({.type = item.type_id, .num = item.num});
	give(player, goods);
}

bool nextDayHasCome(const DailyGiftState& state, double now) {
	constexpr int64_t day = 24 * 3600;
	// Days begin at midnight in 云岚.
	constexpr int64_t zone = 8 * 3600;
	return (static_cast<int64_t>(now) + zone) / day > (state.promised + zone) / day;
}

} // namespace

void dailyGiftModule(Game& game) {
	game.answer(24001, [](Player& player, MessageReader& in, MessageWriter& out) {
		constexpr int failed = 0, done = 1, hadIt = 2;
		int kind = in.read<"c">();
		int result = kind != welcomeKind                                          ? failed
		             : player.state<DailyGiftState>().claimed.insert(kind).second ? done
		                                                                          : hadIt;
		out.write<"c">(result);
		if (result == done) giveGift(player, welcomeGift);
	});
	game.answer(24010, [&game](Player& player, MessageReader&, MessageWriter& out) {
		constexpr int awaited = 1, finished = 2;
		const auto& state = player.state<DailyGiftState>();
		out.write<"cc">(state.nextTaken ? finished : awaited, !state.nextTaken && nextDayHasCome(state, game.now()));
	});
	game.answer(24011, [&game](Player& player, MessageReader&, MessageWriter& out) {
		auto& state = player.state<DailyGiftState>();
		bool good = !state.nextTaken && nextDayHasCome(state, game.now());
		out.write<"c">(good);
		if (!good) return;
		state.nextTaken = true;
		for (int gift : nextDayGifts) giveGift(player, gift);
	});
}

} // namespace localserver
