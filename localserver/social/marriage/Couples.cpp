/*
 * Lets friends grow love with flowers, propose and marry, and has invented players send flowers,
 * propose and answer as well. Love is raised on both sides by grow(), found through loveOf(), and
 * moves to LoveState at the wedding. A proposal lives in the proposer's CoupleState: propose()
 * sets the money for the ring aside, then marry() uses it up, or withdraw() gives it back after a
 * refusal or when time has run out. The module answers the client's messages, looks for late
 * proposals every second, and once at the start restores what invented players know of their
 * friends.
 */
#include "localserver/social/marriage/Couples.h"

#include "engine/base/Utf8.h"
#include "localserver/items/bag/Bag.h"
#include "localserver/pay/ledger/Ledger.h"
#include "localserver/pets/pet/Pets.h"
#include "localserver/social/chat/Chat.h"
#include "localserver/social/friends/Friends.h"
#include "localserver/social/marriage/Love.h"
#include "localserver/social/redPacket/RedPackets.h"
#include "localserver/trainer/fashion/Fashion.h"
#include "ui/ColorUtils.h"

namespace localserver {

namespace {

/// What the messages answer; the client has the texts.
enum class MarriageResult {
	Failed = 0,
	Done = 1,
	// Answers a flower; a proposal to somebody who isn't online gets OtherGone instead.
	NotOnline = 2,
	TooPoor = 3,
	MarriedAlready = 4,
	OtherMarried = 5,
	TooLittleLove = 6,
	TooSoon = 7,
	// Also the answer when no proposal from that player is waiting at all, as after a withdrawal.
	TooLate = 8,
	ProposerGone = 9,
	OtherGone = 10,
	NoMoneyForRing = 12,
	AcceptorMarried = 13,
};

/// The love that it takes, the price of the ring, how long an answer may take, and the pause between two proposals.
constexpr int loveToMarry = 520, ringPrice = 520, patience = 60, betweenProposals = 90;
// The type of the item that a wedding gives to each of the two who has none yet.
constexpr int ring = 260701;

// Kinds must count up from 1 in the order of the table, since sendBack() takes the flower at kind
// - 1. Four of kind 3 cost 396 golds and bring exactly the 520 that a proposal needs.
struct Flower {
	int kind, cost, love;
};
constexpr Flower flowers[] = {{1, 10, 10}, {2, 52, 60}, {3, 99, 130}};

/// All who have married on this server.
struct Registry {
	static constexpr const char* name = "marriages";
	int couples = 0;
	FIELDS(couples);
};

// Picks the place where this love is kept: LoveState for the spouse, the map for anybody else,
// where a missing entry is added as 0. The choice hangs on spouse, so whoever sets that must move
// the love too.
int& loveOf(Player& player, int other) {
	auto& state = player.state<CoupleState>();
	return state.spouse == other ? player.state<LoveState>().points : state.love[other];
}

// Both sides get the same, because think() judges by the love of the player while propose() then
// checks that of the friend who asks. The flowers count grows for both as well, married or not.
void grow(Player& one, Player& other, int love) {
	loveOf(one, other.id) += love;
	loveOf(other, one.id) += love;
	for (Player* player : {&one, &other}) player->state<LoveState>().flowers += love;
}

/// How a friend is shown: who may be proposed to is single and loved enough.
enum class Marriage { Single = 0, Married = 1, Open = 2, Spouse = 3 };
// The spouse is tested first, as it would otherwise count as Married. A married player sees its
// single friends as Single however great the love is, since it can't propose to them.
Marriage marriageOf(Player& player, Player& other) {
	if (spouseOf(player) == other.id) return Marriage::Spouse;
	if (spouseOf(other)) return Marriage::Married;
	return !spouseOf(player) && loveOf(player, other.id) >= loveToMarry ? Marriage::Open : Marriage::Single;
}

void writeCouples(Game& game, MessageWriter& out, Player& player) {
	out.write<"ii">(loveToMarry, ringPrice);
	out.list(friendsOf(game, player), [&](Player* other) {
		out.write<"khsiicccc">(other->key(), other->level, other->name, teamPowerOf(*other), loveOf(player, other->id),
		                       isOnline(game, *other), marriageOf(player, *other), other->job,
		                       other->state<FashionState>().worn);
	});
}

/// Ends a proposal and gives the money for the ring back.
void withdraw(Player& proposer) {
	// Clearing paid while reading it makes a second call give nothing back, so this may also run
	// on a player without a proposal. The time of the proposal stays, so the pause of 90 seconds
	// counts on even after a refusal.
	auto& state = proposer.state<CoupleState>();
	state.proposedTo = 0;
	if (int paid = std::exchange(state.paid, 0)) earn(proposer, {.golds = paid});
}

void tellAnswer(Player& proposer, const Player& other, bool accepted, int number) {
	proposer.push(MessageWriter(61109).write<"ksci">(other.key(), other.name, accepted, number));
}

/// Joins two players for good and has everybody know it; gives the number of the couple.
int marry(Game& game, Player& one, Player& other) {
	// One ring is enough: whoever said yes may have bought another.
	withdraw(other);
	// Runs once for each side, so that both end up with the same marriage whoever proposed.
	for (auto [who, partner] : {std::pair{&one, &other}, {&other, &one}}) {
		auto& state = who->state<CoupleState>();
		// The love must leave the map now, because loveOf() reads LoveState as soon as spouse is
		// set. With 530 in the map and 0 points, the couple starts at 530.
		who->state<LoveState>().points += std::exchange(state.love[partner->id], 0);
		state.love.erase(partner->id);
		state.spouse = partner->id;
		state.proposedTo = 0;
		// Only the proposer can still have something in paid, as withdraw() has cleared the
		// other's. Clearing it here keeps a later withdraw() from giving the price of a used ring
		// back.
		spend(*who, std::exchange(state.paid, 0));
		const auto& items = who->state<BagState>().items;
		if (!who->invented && !std::ranges::count(items, ring, &Item::type)) give(*who, ring);
	}
	using mirevale::ColorUtils::formatRichText;
	constexpr int white = 1, yellow = 12;
	// Raised before it is read, so the first couple gets number 1.
	const int number = ++game.state<Registry>().couples;
	announce(game, formatRichText(white, "恭喜 ") + formatRichText(yellow, one.name) + formatRichText(white, " 与 ") +
	                   formatRichText(yellow, other.name) +
	                   formatRichText(white, fmt::format(" 喜结连理，成为本服第{}对夫妻！", number)));
	constexpr int falling = 1;
	for (Player* guest : game.playersIn()) guest->push(MessageWriter(61110).write<"c">(falling));
	constexpr int diamonds = 188, shares = 10;
	// The packet goes out in the name of the proposer, who isn't charged for it.
	offerPacket(game, one, diamonds, shares);
	return number;
}

constexpr std::string_view notes[] = {"今天的风里有你的名字。", "路过花田，觉得这朵像你。", "谢谢你一直在。",
                                      "我家精灵说，一定要送你一朵。", "愿你今晚的灯，比星星还暖。"};

void sendBack(Game& game, Player& to, Player& from) {
	constexpr int simple = 1, fine = 2;
	// Any draw but 0 gives the simple flower, so the fine one is rarer.
	const int kind = game.chance.between(0, 3) ? simple : fine;
	grow(to, from, flowers[kind - 1].love);
	const auto note = game.chance.pick(notes);
	to.push(MessageWriter(61103).write<"kscs">(from.key(), from.name, kind, note));
}

MarriageResult sendFlower(Game& game, Player& player, const engine::Key& who, int kind, const std::string& words) {
	using enum MarriageResult;
	constexpr size_t longest = 60;
	Player* other = game.people.find(who.id);
	const auto flower = std::ranges::find(flowers, kind, &Flower::kind);
	// All that can be wrong with the message is tested before the stock is touched. An unknown
	// kind would otherwise add an entry to the map, and a refused flower could cost something.
	if (!other || flower == std::end(flowers) || !player.state<FriendState>().find(who.id) || words.empty() ||
	    !engine::isUtf8(words) || engine::characterCount(words) > longest)
		return Failed;
	if (!isOnline(game, *other)) return NotOnline;
	int& stock = player.state<CoupleState>().flowers[kind];
	// Flowers in stock go first; golds are asked for only when there are none of this kind.
	if (stock > 0)
		--stock;
	else if (!pay(player, {.golds = flower->cost}))
		return TooPoor;
	grow(player, *other, flower->love);
	other->push(MessageWriter(61103).write<"kscs">(player.key(), player.name, kind, words));
	// Some flowers are answered after 8 to 25 seconds. The player is looked up again by its id
	// then, while the pointer to the invented one may wait, since People keeps those it has made.
	if (other->invented && game.chance.between(0, 2) > 0)
		game.later(game.chance.between(8, 25), [&game, other, to = player.id] {
			if (Player* friendly = game.people.find(to)) sendBack(game, *friendly, *other);
		});
	return Done;
}

/// What an invented player says to a proposal. Whoever loves more than is needed never refuses.
void answerProposal(Game& game, Player& proposer, Player& other) {
	// The proposal may have been withdrawn since the answer was planned. An old answer can't meet
	// a newer proposal: it comes after 20 seconds at most, and proposals lie at least 90 apart.
	if (proposer.state<CoupleState>().proposedTo != other.id) return;
	constexpr int sure = loveToMarry + 100;
	// From 620 love on no chance is drawn. Below that a draw of 0 refuses, and somebody who has
	// married meanwhile refuses in any case.
	const bool accepts = !spouseOf(other) && (loveOf(proposer, other.id) >= sure || game.chance.between(0, 3) > 0);
	if (!accepts) {
		withdraw(proposer);
		return tellAnswer(proposer, other, false, 0);
	}
	// The wedding takes place while the arguments are worked out, so the proposer hears of it
	// before this answer.
	tellAnswer(proposer, other, true, marry(game, proposer, other));
}

/// Has a player ask another one for the answer of its life.
MarriageResult propose(Game& game, Player& player, int id) {
	using enum MarriageResult;
	Player* other = game.people.find(id);
	auto& state = player.state<CoupleState>();
	if (!other || !player.state<FriendState>().find(id)) return Failed;
	if (spouseOf(player)) return MarriedAlready;
	if (spouseOf(*other)) return OtherMarried;
	if (loveOf(player, id) < loveToMarry) return TooLittleLove;
	// One proposal at a time, and 90 seconds from one to the next, however the last one ended.
	if (state.proposedTo || game.steady() - state.proposed < betweenProposals) return TooSoon;
	if (!isOnline(game, *other)) return OtherGone;
	// The money comes last, so that none of the refusals above has to give any back. Invented
	// players pay nothing and keep paid at 0, so that withdraw() has nothing to return to them.
	if (!player.invented && !setAside(player, ringPrice)) return NoMoneyForRing;
	state.paid = player.invented ? 0 : ringPrice;
	state.proposedTo = id;
	state.proposed = game.steady();
	state.until = game.steady() + patience;
	other->push(MessageWriter(61106).write<"ksch">(player.key(), player.name, player.job, patience));
	if (other->invented)
		game.later(game.chance.between(6, 20), [&game, other, from = player.id] {
			if (Player* proposer = game.people.find(from)) answerProposal(game, *proposer, *other);
		});
	return Done;
}

/// Friends think of the players who are here: with flowers, and who loves one enough proposes.
void think(Game& game) {
	for (Player* player : game.playersIn()) {
		auto friends = friendsOf(game, *player);
		// Only invented friends who are online now may act, since propose() and sendBack() act in
		// their name.
		std::erase_if(friends, [&](const Player* other) { return !other->invented || !isOnline(game, *other); });
		if (friends.empty()) continue;
		Player& other = *game.chance.pick(friends);
		// Here the friend proposes to the player, unless the player is waiting for an answer
		// itself. Otherwise the friend sends a flower, but a married player gets these from its
		// spouse alone.
		if (marriageOf(*player, other) == Marriage::Open && !player->state<CoupleState>().proposedTo)
			propose(game, other, player->id);
		else if (!spouseOf(*player) || spouseOf(*player) == other.id)
			sendBack(game, *player, other);
	}
}

/// Invented players remember no longer than the server runs, so that those who love one tell them what there is.
void remind(Game& game) {
	for (Player& player : game.records.players) {
		const auto& state = player.state<CoupleState>();
		for (Player* other : friendsOf(game, player)) {
			if (!other->invented) continue;
			// The spouse has to be set before the love is copied, so that loveOf() puts it into
			// LoveState and not into the map.
			if (state.spouse == other->id) other->state<CoupleState>().spouse = player.id;
			loveOf(*other, player.id) = loveOf(player, other->id);
		}
	}
}

void withdrawLate(Game& game) {
	// Goes through all who have a role, here or not, so that those who left get their money back
	// too. A proposal made at second 100 is withdrawn at the first check after second 160.
	for (Player* player : game.people.all()) {
		auto& couple = player->state<CoupleState>();
		if (couple.proposedTo && game.steady() > couple.until) withdraw(*player);
	}
}

/// The player who has proposed to another one and still waits for the answer, or nothing.
Player* proposerOf(Game& game, const Player& player, int id) {
	Player* proposer = game.people.find(id);
	return proposer && proposer->state<CoupleState>().proposedTo == player.id ? proposer : nullptr;
}

} // namespace

int spouseOf(const Player& player) { return player.state<CoupleState>().spouse; }

void marriageModule(Game& game) {
	using enum MarriageResult;
	game.answer(61100, [&](Player& player, MessageReader&, MessageWriter& out) { writeCouples(game, out, player); });
	game.answer(61101, [](Player& player, MessageReader&, MessageWriter& out) {
		out.list(flowers, [&](const Flower& flower) {
			out.write<"ciii">(flower.kind, flower.cost, flower.love, player.state<CoupleState>().flowers[flower.kind]);
		});
	});
	game.order<"kcs">(61102, sendFlower);
	game.answer(61104, [&](Player& player, MessageReader& in, MessageWriter& out) {
		out.write<"ch">(propose(game, player, in.read<"k">().id), patience);
	});
	game.answer(61107, [&](Player& player, MessageReader& in, MessageWriter& out) {
		const int id = in.read<"k">().id;
		// Of two who have proposed to each other, one says yes first.
		if (id != 0 && spouseOf(player) == id) return void(out.write<"ci">(Done, game.state<Registry>().couples));
		// A proposal counts only while it still names this player, so a late or repeated yes finds
		// nobody and marries no one.
		Player* proposer = proposerOf(game, player, id);
		const MarriageResult result = !proposer                    ? TooLate
		                              : !isOnline(game, *proposer) ? ProposerGone
		                              : spouseOf(player)           ? AcceptorMarried
		                                                           : Done;
		// The player's own answer carries the number of the couple, so only the proposer needs the
		// extra message.
		const int number = result == Done ? marry(game, *proposer, player) : 0;
		out.write<"ci">(result, number);
		if (result == Done) tellAnswer(*proposer, player, true, number);
	});
	game.answer(61108, [&](Player& player, MessageReader& in, MessageWriter& out) {
		Player* proposer = proposerOf(game, player, in.read<"k">().id);
		out.write<"c">(proposer ? Done : TooLate);
		if (!proposer) return;
		withdraw(*proposer);
		tellAnswer(*proposer, player, false, 0);
	});
	remind(game);
	game.everySecond([&](int) { withdrawLate(game); });
	game.nowAndThen(900, 2400, [&] { think(game); });
}

} // namespace localserver
