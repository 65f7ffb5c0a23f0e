/*
 * Runs auctions that work like raffles: bidders pay in, and one of them is drawn with a chance
 * that follows the payment. Once a second, keep clears away old auctions, opens new ones, adds
 * invented bidders and calls draw for those that are due. Between these rounds, join lets players
 * in for points or tickets. All of them work on the one AuctionState of the game, and the answers
 * at the end read it for the clients.
 */
#include "localserver/Game.h"
#include "localserver/home/mail/Mail.h"
#include "localserver/items/bag/Bag.h"
#include "localserver/pay/ledger/Ledger.h"

namespace localserver {

namespace {

constexpr int points = 1031, ticket = 1032, pointsOfTicket = 10;
constexpr int prices[] = {10, 30, 100};
constexpr int running = 2 * oneHour, shownAfterwards = 10 * 60;

/// Somebody who takes part in an auction, and what it has paid in points: the more, the better its chance.
struct Bidder {
	int player = 0, paid = 0;
	FIELDS(player, paid);
};

/// An auction of one prize. It is drawn when enough was paid or its time is over.
struct Auction {
	int id = 0, prize = 0;
	double ends = 0;
	bool drawn = false;
	std::vector<Bidder> bidders;

	int gathered() const {
		int sum = 0;
		for (const auto& bidder : bidders) sum += bidder.paid;
		return sum;
	}
	FIELDS(id, prize, ends, drawn, bidders);
};

struct Winner {
	std::string name;
	int type = 0, num = 0;
	FIELDS(name, type, num);
};

/// All auctions, which run side by side, and who has won the latest of them.
struct AuctionState {
	static constexpr const char* name = "auctions";
	std::vector<Auction> auctions;
	std::vector<Winner> winners;
	// The number of the auction opened last, from which the next number and its prize follow.
	int last = 0;
	FIELDS(auctions, winners, last);
};

/// What is auctioned, and how much has to come together for it.
struct Prize {
	int type, num, needed;
};
constexpr Prize prizes[] = {{61003, 30, 400},   {1001, 1000, 600}, {391'019, 1, 700}, {391'020, 1, 1500},
                            {920'000, 30, 600}, {64001, 50, 500},  {391'006, 2, 450}, {1023, 10, 550}};

const Prize& prizeOf(const Auction& auction) {
	// The clamp keeps the index inside the list for any stored prize number.
	return prizes[static_cast<size_t>(std::clamp(auction.prize, 0, static_cast<int>(std::size(prizes)) - 1))];
}

void draw(Game& game, AuctionState& state, Auction& auction) {
	// From here on, ends no longer means the draw but the moment when the auction leaves the list.
	auction.drawn = true;
	// What ended long ago, while nobody was there, makes room for new ones at once.
	auction.ends = std::min(auction.ends, game.steady()) + shownAfterwards;
	const Prize& prize = prizeOf(auction);
	// Each bidder covers as many numbers as it paid points. With 10, 30 and 100 paid, a draw of 25
	// leaves 15 after the first and -15 after the second, who wins. Without bidders, the lower
	// bound of 1 keeps the range valid and the loop finds nobody.
	int luck = game.chance.between(1, std::max(1, auction.gathered()));
	for (const auto& bidder : auction.bidders) {
		luck -= bidder.paid;
		Player* winner = luck <= 0 ? game.people.find(bidder.player) : nullptr;
		// A bidder who can't be found is passed over; luck stays at or below zero, so the next one
		// who is found wins.
		if (!winner) continue;
		constexpr size_t kept = 30;
		// The latest winner stands in front, so the oldest drops off the end.
		state.winners.insert(state.winners.begin(), {winner->name, prize.type, prize.num});
		if (state.winners.size() > kept) state.winners.pop_back();
		if (!winner->invented)
			sendMail(game, *winner,
			         {.text = "岑半两：一锤定音！你拍到的宝贝打包好了，记得拿走。",
			          .goods = {.type = prize.type, .num = prize.num}});
		break;
	}
	for (Player* player : game.playersIn()) player->push(MessageWriter(64905).write<"h">(auction.id));
}

/// Opens auctions, has invented players join them, and draws those whose time has come.
void keep(Game& game) {
	auto& state = game.state<AuctionState>();
	std::erase_if(state.auctions, [&](const Auction& each) { return each.drawn && each.ends <= game.steady(); });
	constexpr size_t atOnce = 4;
	// On a fresh start, the first four get a quarter, a half, three quarters and all of the
	// running time, so that they don't end together. Later ones get all of it.
	while (state.auctions.size() < atOnce) {
		// The first ones end one after another.
		const double time = running * static_cast<double>(state.auctions.size() + 1) / atOnce;
		// Numbers run from 1 to 30'000 and begin again, which keeps them within the 16 bits that
		// messages give them. The prize is the remainder by eight: number 9 has the prize at index
		// 1.
		state.last = state.last % 30'000 + 1;
		state.auctions.push_back({.id = state.last,
		                          .prize = state.last % static_cast<int>(std::size(prizes)),
		                          .ends = game.steady() + (state.last <= static_cast<int>(atOnce) ? time : running)});
	}
	const auto others = game.people.invented();
	for (auto& auction : state.auctions) {
		if (auction.drawn) continue;
		constexpr int secondsBetween = 300;
		constexpr size_t atFirst = 4;
		// Up to the fourth bidder there is an attempt each second, afterwards on about one second
		// in 300. An attempt adds nobody when the chosen one has already joined.
		if (auction.bidders.size() < atFirst || game.chance.between(1, secondsBetween) == 1) {
			const auto* other = game.chance.pick(others);
			// The product of the two draws favours the lowest price: 0 in either gives index 0,
			// and only a 1 in the second lets 30 or 100 through.
			if (std::ranges::find(auction.bidders, other->id, &Bidder::player) == auction.bidders.end())
				auction.bidders.push_back({other->id, prices[game.chance.between(0, 2) * game.chance.between(0, 1)]});
		}
		// draw marks the auction but leaves the list itself alone, so the loop can go on.
		if (auction.gathered() >= prizeOf(auction).needed || game.steady() >= auction.ends) draw(game, state, auction);
	}
}

// All reasons to refuse are checked before the payment, and the bidder is added only after it, so
// nobody pays without taking part or the other way round.
int join(Game& game, Player& player, int id, int tier, int kind) {
	enum { Failed, Done, Over, NoPoints, JoinedBefore, Full, Drawing };
	enum { Points = 1, Tickets };
	auto& auctions = game.state<AuctionState>().auctions;
	auto auction = std::ranges::find(auctions, id, &Auction::id);
	if (auction == auctions.end()) return Over;
	if (auction->drawn) return Drawing;
	if (tier < 1 || tier > static_cast<int>(std::size(prices)) || (kind != Points && kind != Tickets)) return Failed;
	if (std::ranges::find(auction->bidders, player.id, &Bidder::player) != auction->bidders.end()) return JoinedBefore;
	const int price = prices[tier - 1];
	// Tickets are rounded up, so a price between two tens would not come cheaper: 30 points take 3
	// tickets, 25 would take 3 as well. The bidder's chance follows the price in points either
	// way.
	const bool paid = kind == Points ? take(player, points, price)
	                                 : take(player, ticket, (price + pointsOfTicket - 1) / pointsOfTicket);
	if (!paid) return NoPoints;
	auction->bidders.push_back({player.id, price});
	return Done;
}

} // namespace

void auctionModule(Game& game) {
	game.everySecond([&](int) { keep(game); });
	// Whoever tops up gets a point for each yuan.
	onPayment(game, [](Player& player, const Payment& payment) { give(player, points, payment.yuan); });

	// The pointer leads into the list that keep changes each second, so it may be used within one
	// answer but not stored.
	const auto find = [&game](int id) -> const Auction* {
		const auto& auctions = game.state<AuctionState>().auctions;
		auto found = std::ranges::find(auctions, id, &Auction::id);
		return found == auctions.end() ? nullptr : &*found;
	};
	const auto left = [&game](const Auction& auction) { return auction.drawn ? 0 : game.secondsUntil(auction.ends); };
	game.answer(64900, [=, &game](Player&, MessageReader&, MessageWriter& out) {
		enum Status { Open = 1, Drawn };
		out.list(game.state<AuctionState>().auctions, [&](const Auction& auction) {
			out.write<"ihhi">(left(auction), auction.drawn ? Drawn : Open, auction.id, prizeOf(auction).type);
		});
	});
	game.answer(64901, [=, &game](Player&, MessageReader& in, MessageWriter& out) {
		const Auction* auction = find(in.read<"h">());
		std::vector<std::pair<std::string, int>> bidders;
		if (auction)
			for (const auto& bidder : auction->bidders)
				if (const Player* player = game.people.find(bidder.player))
					bidders.push_back({player->name, bidder.paid});
		out.list<"sh">(bidders);
	});
	game.order<"hhc">(64902, join);
	game.answer(64903, [=](Player& player, MessageReader& in, MessageWriter& out) {
		const Auction* auction = find(in.read<"h">());
		// Stands in for an auction that has left the list: it shows no time left and nothing
		// gathered.
		const Auction none{.drawn = true};
		const Auction& shown = auction ? *auction : none;
		const Prize& prize = prizeOf(shown);
		// The last payment can overshoot, so the sum is capped: 390 and another 100 show as 400 of
		// 400.
		out.write<"ihhhhhihi">(left(shown), std::min(shown.gathered(), prize.needed), prize.needed, prices[0],
		                       prices[1], prices[2], prize.type, prize.num, countOf(player, points));
	});
	game.answer(64904, [&](Player&, MessageReader&, MessageWriter& out) {
		out.list(game.state<AuctionState>().winners,
		         [&](const Winner& winner) { out.write<"sih">(winner.name, winner.type, winner.num); });
	});
}

} // namespace localserver
