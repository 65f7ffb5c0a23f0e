#include "localserver/pay/recharge/Recharge.h"

#include "config/Vip.h"
#include "core/Edition.h"
#include "localserver/Game.h"
#include "localserver/items/bag/Bag.h"
#include "localserver/pay/ledger/Ledger.h"
#include "localserver/pay/recharge/cards.h"

namespace localserver {

namespace {

/// Entries of the top-up list. The first of each brings three times the diamonds.
struct Offer {
	int id, yuan;
};
constexpr int monthCard = 1, special = 101, custom = 99, leastCustom = 1000;
constexpr Offer offers[] = {{monthCard, 30},      {2, 6}, {3, 30}, {4, 68}, {5, 128}, {6, 328}, {7, 648}, {special, 98},
                            {custom, leastCustom}};

/// The orders that were credited, and the number of the latest that the server made up.
struct OrderState {
	static constexpr const char* name = "orders";
	std::set<std::string> credited;
	int last = 0;
	FIELDS(credited, last);
};

bool hasBought(const Player& player, int offer) {
	return std::ranges::any_of(player.state<LedgerState>().payments,
	                           [&](const Payment& payment) { return payment.offer == offer; });
}

/// Whether a player has bought diamonds; the month card isn't any.
bool hasToppedUp(const Player& player) {
	return std::ranges::any_of(player.state<LedgerState>().payments,
	                           [](const Payment& payment) { return payment.offer != monthCard; });
}

/// What an entry pays, in per cent: the very first top-up brings five times its diamonds, as the gift for it promises.
int payoutOf(const Player& player, int offer) {
	if (offer == monthCard) return 100;
	if (!hasToppedUp(player)) return 500;
	if (offer == custom) return 100;
	return offer == special ? 150 : hasBought(player, offer) ? 100 : 300;
}

} // namespace

int diamondsPerYuan() { return engine::the<mirevale::Edition>().MIREVALE_IS_SPECIAL == 30 ? 100 : 10; }

int paidVip(const Player& player) {
	const int64_t paid = paidSince(player, 0);
	int level = 0;
	for (const auto& row : Config::Vip)
		if (paid > 0 && row.golds <= paid) level = std::max(level, row.lv);
	return level;
}

bool credit(Game& game, const Order& order) {
	Player* player = game.records.find(order.player);
	auto offer = std::ranges::find(offers, order.offer, &Offer::id);
	if (!player || offer == std::end(offers) || order.id.empty()) return false;
	const bool right = offer->id == custom ? order.yuan >= offer->yuan : order.yuan == offer->yuan;
	constexpr int most = 1'000'000;
	if (!right || order.yuan > most || !game.state<OrderState>().credited.insert(order.id).second) return false;

	const int bought = order.yuan * diamondsPerYuan();
	if (offer->id == monthCard)
		sellMonthCard(game, *player);
	else
		earn(*player, {.golds = int64_t{bought} * payoutOf(*player, offer->id) / 100});
	bookPayment(game, *player, {game.now(), offer->id, order.yuan, bought});
	if (const int vip = paidVip(*player); vip > player->vip) {
		player->vip = vip;
		player->state<CardState>().trialEnd = 0;
	}
	constexpr int unused = 0;
	player->push(MessageWriter(13013).write<"iis">(player->golds, unused, order.id));
	return true;
}

bool credit(Game& game, Player& player, int offer) {
	auto found = std::ranges::find(offers, offer, &Offer::id);
	if (found == std::end(offers)) return false;
	return credit(game, {fmt::format("own-{}", ++game.state<OrderState>().last), player.id, offer, found->yuan});
}

void rechargeModule(Game& game) {
	game.answer(28000, [&](Player& player, MessageReader&, MessageWriter& out) {
		// Clients show the date, or reckon it from the seconds that are left.
		const int trial = game.secondsUntil(static_cast<double>(player.state<CardState>().trialEnd));
		out.write<"cii">(player.vip, paidSince(player, 0), trial);
	});
	game.answer(29000, [&](Player& player, MessageReader&, MessageWriter& out) {
		const bool never = !hasToppedUp(player);
		out.write<"c">(never).list(offers, [&](const Offer& offer) {
			enum { Diamonds = 1, MonthCard };
			enum { Open = 1, LastsLong };
			constexpr int diamondsItem = 1001, monthCardItem = 10004;
			const bool card = offer.id == monthCard;
			const int payout = payoutOf(player, offer.id);
			out.write<"hciiiic">(offer.id, card ? MonthCard : Diamonds, card ? monthCardItem : diamondsItem,
			                     offer.yuan * diamondsPerYuan() * payout / 100, offer.yuan, payout,
			                     card && monthCardLasts(game, player) ? LastsLong : Open);
		});
	});
}

} // namespace localserver
