#include "localserver/Game.h"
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

bool nextDayHasCome(const DailyGiftState& state, double now) {
	constexpr int64_t day = 24 * 3600;
	// Days begin at midnight in 云岚.
	constexpr int64_t zone = 8 * 3600;
	return (static_cast<int64_t>(now) + zone) / day > (state.promised + zone) / day;
}

} // namespace

void dailyGiftModule(Game& game) {
	game.answer(24001, [&game](Player& player, MessageReader& in, MessageWriter& out) {
		constexpr int failed = 0, done = 1, hadIt = 2;
		int kind = in.read<"c">();
		int result = kind != welcomeKind                                          ? failed
		             : player.state<DailyGiftState>().claimed.insert(kind).second ? done
		                                                                          : hadIt;
		out.write<"c">(result);
		if (result == done) give(player, unpack(player, welcomeGift, game.chance));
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
		std::vector<Goods> goods;
		for (int gift : nextDayGifts) std::ranges::move(unpack(player, gift, game.chance), std::back_inserter(goods));
		give(player, goods);
	});
}

} // namespace localserver
