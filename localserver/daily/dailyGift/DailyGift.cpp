#include "localserver/Game.h"
#include "localserver/items/bag/Bag.h"

#include <map>
#include <set>

namespace localserver {

namespace {

/// The gifts that a player has had.
struct DailyGiftState {
	static constexpr const char* name = "dailyGift";
	/// The kinds that come once and were claimed.
	std::set<int> claimed;
	/// The kinds that were claimed on a day; how many of the gifts for the first days and for levels were.
	int day = 0;
	std::set<int> today;
	int days = 0, levels = 0;
	/// The gift codes that were redeemed.
	std::set<std::string> codes;
	/// When the gift for the next day was promised, in seconds since 1970; and whether it was taken.
	int64_t promised = 0;
	bool nextTaken = false;

	void begin(Player& player) { promised = static_cast<int64_t>(player.entered); }
	FIELDS(claimed, day, today, days, levels, codes, promised, nextTaken);
};

constexpr int welcomeGift = 330'188;
constexpr int nextDayGifts[] = {300'002, 330'275};

/// Gifts that anybody may have, one after another: for each of the first seven days, and for every tenth level.
constexpr int firstDayGift = 300'011, gifts = 7, firstLevelGift = 310'001, levelGifts = 20;
constexpr int dayGift = 300'003, firstVipGift = 311'000;

struct DailyGift {
	enum Kind { Welcome = 1, Day, FirstDays, Level, Vip } kind;
	int gift;
	bool waits;
};

DailyGiftState& giftStateOn(int day, Player& player) {
	auto& state = player.state<DailyGiftState>();
	if (state.day != day) {
		state.day = day;
		state.today.clear();
	}
	return state;
}

/// How many gifts a player's levels have brought so far.
int levelGiftsOf(const Player& player) {
	constexpr int levelsEach = 10;
	return std::min(player.level / levelsEach, levelGifts);
}

/// The gifts that a player sees. A gift that can't be had is shown as taken, so what is still to come isn't there.
std::vector<DailyGift> giftsOf(const Player& player, const DailyGiftState& state) {
	auto waits = [&](DailyGift::Kind kind) { return !state.today.contains(kind); };
	std::vector<DailyGift> all = {{DailyGift::Day, dayGift, waits(DailyGift::Day)}};
	if (!state.claimed.contains(DailyGift::Welcome)) all.push_back({DailyGift::Welcome, welcomeGift, true});
	const bool seen = !waits(DailyGift::FirstDays);
	if (state.days < gifts || seen)
		all.push_back({DailyGift::FirstDays, firstDayGift + state.days - (seen ? 1 : 0), !seen});
	if (state.levels < levelGiftsOf(player)) all.push_back({DailyGift::Level, firstLevelGift + state.levels, true});
	if (player.vip > 0) all.push_back({DailyGift::Vip, firstVipGift + player.vip, waits(DailyGift::Vip)});
	return all;
}

enum class CodeResult { Unknown, Redeemed, Invalid, NotYet, Expired, WrongChannel, WrongServer, Used, SameKind };
struct GiftCode {
	std::string_view code;
	int gift;
	CodeResult result = CodeResult::Redeemed;
};
/// Whoever has redeemed one for a gift can't redeem another for the same.
constexpr GiftCode codes[] = {{"XINGCHAO", 300'001},
                              {"CHAOLU", 300'001},
                              {"GUAZI", 330'188},
                              {"MINGTIAN", 0, CodeResult::NotYet},
                              {"ZUOTIAN", 0, CodeResult::Expired},
                              {"LINZHEN", 0, CodeResult::WrongServer}};

CodeResult redeem(Player& player, std::string_view text) {
	using enum CodeResult;
	auto found = std::ranges::find(codes, text, &GiftCode::code);
	if (found == std::end(codes)) return Unknown;
	if (found->result != Redeemed) return found->result;
	auto& redeemed = player.state<DailyGiftState>().codes;
	for (const auto& each : codes)
		if (each.gift == found->gift && redeemed.contains(std::string(each.code)))
			return each.code == text ? Used : SameKind;
	redeemed.insert(std::string(text));
	give(player, found->gift);
	return Redeemed;
}

bool nextDayHasCome(const DailyGiftState& state, double now) {
	return dayOf(now) != dayOf(static_cast<double>(state.promised));
}

/// Tells those who play of a gift that a new level or a new day has brought.
void announceGifts(Game& game, std::map<int, int64_t>& known) {
	for (Player* player : game.playersIn()) {
		const auto all = giftsOf(*player, giftStateOn(game.today(), *player));
		const int64_t now = std::ranges::count(all, true, &DailyGift::waits) + levelGiftsOf(*player);
		auto [before, isNew] = known.try_emplace(player->id, now);
		if (!isNew && now > before->second) player->push(MessageWriter(24002));
		before->second = now;
	}
}

} // namespace

void dailyGiftModule(Game& game) {
	game.everySecond([&game, known = std::map<int, int64_t>()](int) mutable { announceGifts(game, known); });
	game.answer(24000, [&game](Player& player, MessageReader&, MessageWriter& out) {
		out.list(giftsOf(player, giftStateOn(game.today(), player)),
		         [&](const DailyGift& each) { out.write<"cic">(each.kind, each.gift, each.waits); });
	});
	game.answer(24001, [&game](Player& player, MessageReader& in, MessageWriter& out) {
		constexpr int failed = 0, done = 1, hadIt = 2;
		const int kind = in.read<"c">();
		auto& state = giftStateOn(game.today(), player);
		const auto all = giftsOf(player, state);
		auto found = std::ranges::find(all, kind, &DailyGift::kind);
		const bool had =
		    kind == DailyGift::Welcome ? state.claimed.contains(kind) : found != all.end() && !found->waits;
		out.write<"c">(had ? hadIt : found == all.end() ? failed : done);
		if (had || found == all.end()) return;
		(kind == DailyGift::Welcome ? state.claimed : state.today).insert(kind);
		state.days += kind == DailyGift::FirstDays;
		state.levels += kind == DailyGift::Level;
		give(player, unpack(player, found->gift, game.chance));
	});
	game.order<"s">(27000, redeem);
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
