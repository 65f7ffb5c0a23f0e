/*
 * Runs a hall where players praise a king and write lines on a barrage, and where the king
 * collects gifts as praises add up. The handlers reach the shared HallState through hallOf, which
 * first brings the king up to date with the latest tournament. WorshipState holds what each player
 * did today and the gifts taken in the current reign. A step every second adds praises and lines
 * and brings out a new prize word from time to time.
 */
#include "localserver/social/worship/Worship.h"

#include "engine/base/Utf8.h"
#include "localserver/contests/arena/Arena.h"
#include "localserver/contests/colosseum/Tournament.h"
#include "localserver/contests/peakArena/PeakArena.h"
#include "localserver/items/bag/PrizeSteps.h"
#include "localserver/pets/pet/Pets.h"
#include "localserver/social/people/homes.h"
#include "localserver/standings.h"

namespace localserver {

namespace {

enum class WorshipResult { Failed = 0, Done = 1, PraisedToday = 2, WroteToday = 3, BadWord = 4, NotKing = 5 };

/// The king's gifts, each of which more praises than this open.
constexpr int neededPraises[] = {50, 200, 500, 1000, 2000};
constexpr PrizeSteps kingsGifts{
    .amounts = neededPraises, .firstGift = 340'021, .notYet = WorshipResult::Failed, .taken = WorshipResult::Failed};

constexpr std::string_view words[] = {"星星落在茶碗里", "潮露今天特别甜", "陪你走一段夜路", "灯亮着就不怕黑",
                                      "今晚的风会唱歌"};

constexpr std::string_view talk[] = {
    "精灵王好帅 /3/",     "给大王递茶 /15/", "我也想坐上去试试",   "大王今天笑了！！", "求带 /16/",
    "膜拜一下，升级快快", "签到 /21/",       "大王的精灵在打瞌睡", "花送给你 /24/",    "一步一步来，总有一天",
    "口令是什么来着 /6/", "前排卖瓜子",      "沾沾喜气 /25/",      "雾鹿也来看大王了",
};

/// The hall, with the winner of the latest tournament as its king.
HallState& hallOf(Game& game) {
	auto& hall = game.state<HallState>();
	const auto& latest = tournament(game);
	// A winner of 0 means that the tournament has no result yet, so the old king stays. Comparing
	// the day makes the change happen once per tournament; without it the praises would be reset
	// at each call.
	if (const int winner = latest.matches.back().winner; winner != 0 && hall.reign != latest.day) {
		hall.king = winner;
		hall.reign = latest.day;
		hall.praises = 0;
	}
	constexpr size_t some = 10;
	// Picks by the current length, so an empty hall is filled with the first ten lines of talk,
	// none twice.
	while (hall.lines.size() < some)
		hall.lines.push_back({game.chance.between(1, 3), std::string(talk[hall.lines.size() % std::size(talk)])});
	return hall;
}

void writeDown(HallState& hall, std::string text, int color) {
	constexpr size_t most = 40;
	hall.lines.push_back({color, std::move(text)});
	if (hall.lines.size() > most) hall.lines.erase(hall.lines.begin());
}

// The word counter starts at 1 and wraps round the five words: 1 and 6 both give the first. No
// word is offered before the first one is due or once its prizes are gone.
std::string_view wordOf(const HallState& hall) {
	return hall.word > 0 && hall.prizes > 0 ? words[(hall.word - 1) % std::ssize(words)] : "";
}

void writeHall(Game& game, MessageWriter& out, const Player& player) {
	const auto& hall = hallOf(game);
	const auto& own = player.state<WorshipState>();
	const Player& king = kingOf(game);
	// The most that one praise can bring, 100'000 + 10'000 * 90; it has to change along with the
	// sum in the praise handler.
	constexpr int coins = 1'000'000;
	out.write<"cciiici">(own.praised.used(game) > 0, own.wrote.used(game) > 0, king.id, serverId, platformId,
	                     king.job - 1, coins);
	out.write<"hs">(hall.praises, king.name);
	const auto [champion, best] = towerHeroes(game);
	for (const Player* hero : {champion, best}) out.write<"hs">(hero ? homeOf(*hero) : 0, hero ? hero->name : "");
	const auto arena = arenaPlaces(game);
	out.write<"ss">(arena.empty() ? "" : arena[0]->name, wordOf(hall));
}

/// Takes a line for the barrage; gives the diamonds that the word has won.
std::pair<WorshipResult, int> write(Game& game, Player& player, const std::string& text) {
	using enum WorshipResult;
	constexpr size_t longest = 60;
	constexpr std::string_view forbidden[] = {"官方", "系统", "客服", "管理员"};
	auto& own = player.state<WorshipState>();
	if (own.wrote.used(game) > 0) return {WroteToday, 0};
	if (text.empty() || !engine::isUtf8(text) || engine::characterCount(text) > longest) return {Failed, 0};
	for (auto word : forbidden)
		if (text.find(word) != text.npos) return {BadWord, 0};
	auto& hall = hallOf(game);
	// Counted after the checks, so a rejected text can be corrected and sent again on the same
	// day.
	own.wrote.use(game);
	const bool wins = !wordOf(hall).empty() && text == wordOf(hall);
	writeDown(hall, text, wins ? 3 : 2);
	if (!wins) return {Done, 0};
	--hall.prizes;
	const int diamonds = game.chance.between(8, 38);
	earn(player, {.golds = diamonds});
	return {Done, diamonds};
}

std::set<int>& giftsOf(Game& game, Player& player) {
	auto& own = player.state<WorshipState>();
	const int reign = hallOf(game).reign;
	// Stores the present reign and compares the former one in a single step, so the gifts taken
	// are forgotten at the first call after a new king was crowned.
	if (std::exchange(own.reign, reign) != reign) own.gifts.clear();
	return own.gifts;
}

void writeGifts(Game& game, MessageWriter& out, Player& player) {
	constexpr int nothing = 3;
	const bool king = &kingOf(game) == &player;
	// One praise is taken off because a step needs more than its number: 50 praises are passed on
	// as 49, 51 as 50. takeGift has to do the same, or the list and the taking would disagree.
	out.list(kingsGifts.show(hallOf(game).praises - 1, giftsOf(game, player)), [&](const Step& gift) {
		// Players other than the king see the steps not reached as they are, and the rest with a
		// neutral sign, since they cannot take them.
		const int sign = king || gift.sign == Sign::NotYet ? newSign(gift.sign) : nothing;
		out.write<"chci">(gift.number, gift.amount, sign, gift.gift);
	});
}

WorshipResult takeGift(Game& game, Player& player, int tier) {
	using enum WorshipResult;
	if (&kingOf(game) != &player) return NotKing;
	if (tier < 1 || tier > std::ssize(neededPraises)) return Failed;
	return kingsGifts.take(game, player, neededPraises[tier - 1], hallOf(game).praises - 1, giftsOf(game, player));
}

void goOn(Game& game) {
	if (!game.options.idleBattles) return;
	// The tournament is played when somebody asks for the king.
	auto& hall = game.state<HallState>();
	// Called every second, a chance of about one in 200 comes true every three to four minutes on
	// average. The prizes dwindle at that pace too, so twenty of them last little more than an
	// hour even if no player guesses the word.
	constexpr int rare = 200, shares = 20;
	// Invented players come by all day long.
	if (game.chance.between(0, rare) == 0) hall.praises += game.chance.between(1, 3);
	if (game.chance.between(0, 2 * rare) == 0)
		writeDown(hall, std::string(game.chance.pick(talk)), game.chance.between(1, 3));
	if (hall.prizes > 0 && game.chance.between(0, rare) == 0) --hall.prizes;
	if (game.steady() < hall.nextWord) return;
	// A new word comes every four hours and starts with its full number of prizes, whatever was
	// left of the last.
	hall.nextWord = game.steady() + 4 * oneHour;
	++hall.word;
	hall.prizes = shares;
}

} // namespace

// Falls back on the player with the strongest team when the stored id finds nobody. Callers
// compare the address of the result to tell whether a player is king.
Player& kingOf(Game& game) {
	if (Player* king = game.people.find(hallOf(game).king)) return *king;
	return *standings(game, [](const Player& player) { return teamPowerOf(player); }).front().player;
}

void worshipModule(Game& game) {
	using enum WorshipResult;
	game.answer(64200, [&](Player& player, MessageReader&, MessageWriter& out) { writeHall(game, out, player); });
	game.answer(64201, [&](Player&, MessageReader&, MessageWriter& out) {
		out.list(hallOf(game).lines, [&](const HallState::Line& line) { out.write<"cs">(line.color, line.text); });
	});
	game.answer(64202, [&](Player& player, MessageReader&, MessageWriter& out) {
		auto& praised = player.state<WorshipState>().praised;
		if (praised.used(game) > 0) return void(out.write<"ci">(PraisedToday, 0));
		praised.use(game);
		++hallOf(game).praises;
		// The king is seldom in a generous mood.
		const int luck = std::min({game.chance.between(0, 90), game.chance.between(0, 90), game.chance.between(0, 90)});
		// The lowest of three draws makes large sums rare: 40, 12 and 75 give a luck of 12 and
		// thus 220'000 coins.
		const int coins = 100'000 + 10'000 * luck;
		earn(player, {.coins = coins});
		out.write<"ci">(Done, coins);
	});
	game.answer(64203, [&](Player& player, MessageReader& in, MessageWriter& out) {
		auto [result, diamonds] = write(game, player, in.read<"s">());
		out.write<"ch">(result, diamonds);
	});
	game.answer(64204, [&](Player& player, MessageReader&, MessageWriter& out) { writeGifts(game, out, player); });
	game.order<"c">(64205, takeGift);
	game.everySecond([&](int) { goOn(game); });
}

} // namespace localserver
