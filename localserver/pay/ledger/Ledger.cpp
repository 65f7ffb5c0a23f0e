#include "localserver/pay/ledger/Ledger.h"

#include "localserver/Game.h"

#include <numeric>

namespace localserver {

namespace {

/// Those who want to hear of payments. They are set up anew with every start.
struct PaymentListeners {
	static constexpr const char* name = "paymentListeners";
	std::vector<std::function<void(Player&, const Payment&)>> functions;
	void fields(auto&&) {}
};

/// Who is there today, and when what was spent within the last second was.
void keep(Game& game, Player& player) {
	constexpr int minute = 60, most = 3000;
	auto& ledger = player.state<LedgerState>();
	ledger.days.insert(game.today());
	if (auto spent = std::exchange(ledger.spentNow, 0)) {
		const auto now = static_cast<int64_t>(game.now());
		ledger.spent[now - now % minute] += spent;
		// By their age all would go when the clock is ahead.
		if (ledger.spent.size() > most) ledger.spent.erase(ledger.spent.begin());
	}
}

/// Invented players top up every few days, those with a higher VIP level more, and spend it at once.
void liveOn(Game& game, Player& player) {
	auto& ledger = player.state<LedgerState>();
	constexpr int past = 30, longestPause = 5;
	// The clock was set back by so much that nobody would top up for long.
	if (ledger.nextPayment > game.now() + longestPause * oneDay) ledger = {};
	if (ledger.nextPayment == 0)
		ledger.nextPayment = game.now() - past * oneDay + player.chance().between(0, 5 * oneDay);
	while (ledger.nextPayment <= game.now()) {
		// The course of a player's payments is the same in every run.
		engine::Random chance(static_cast<uint64_t>(player.id) * 1000 + ledger.payments.size());
		constexpr int prices[] = {6, 30, 68, 128, 328, 648};
		const int most = std::clamp(player.vip / 2, 0, static_cast<int>(std::size(prices)) - 1);
		const int yuan = prices[chance.between(0, most)];
		const Payment payment{ledger.nextPayment, 0, yuan, yuan * 100};
		ledger.payments.push_back(payment);
		ledger.spent[static_cast<int64_t>(payment.time)] += payment.golds * chance.between(60, 100) / 100;
		ledger.nextPayment += chance.between(1, 9) * oneDay / 2;
	}
}

} // namespace

int64_t paidSince(const Player& player, double time) {
	int64_t sum = 0;
	for (const auto& payment : paymentsSince(player, time)) sum += payment.golds;
	return sum;
}

int64_t spentSince(const Player& player, double time) {
	const auto& ledger = player.state<LedgerState>();
	constexpr int minute = 60;
	int64_t sum = ledger.spentNow;
	for (const auto& [began, golds] : ledger.spent)
		if (std::min(static_cast<double>(began), ledger.now) > time - minute) sum += golds;
	return sum;
}

int daysSince(const Player& player, int first) {
	const auto& ledger = player.state<LedgerState>();
	const int today = dayOf(ledger.now);
	return static_cast<int>(std::ranges::count_if(ledger.days, [=](int day) { return day >= first && day <= today; }));
}

std::vector<Payment> paymentsSince(const Player& player, double time) {
	const auto& ledger = player.state<LedgerState>();
	std::vector<Payment> result;
	for (Payment payment : ledger.payments) {
		payment.time = std::min(payment.time, ledger.now);
		if (payment.time >= time) result.push_back(payment);
	}
	return result;
}

bool setAside(Player& player, int golds) {
	const bool done = pay(player, {.golds = golds});
	if (done) player.state<LedgerState>().spentNow -= golds;
	return done;
}

void spend(Player& player, int golds) { player.state<LedgerState>().spentNow += golds; }

void onPayment(Game& game, std::function<void(Player&, const Payment&)> listener) {
	game.state<PaymentListeners>().functions.push_back(std::move(listener));
}

void bookPayment(Game& game, Player& player, const Payment& payment) {
	player.state<LedgerState>().payments.push_back(payment);
	for (const auto& listener : game.state<PaymentListeners>().functions) listener(player, payment);
}

void keepLedgers(Game& game) {
	for (auto* player : game.people.all()) player->state<LedgerState>().now = game.now();
	for (auto* player : game.playersIn()) keep(game, *player);
	for (auto* player : game.people.invented()) liveOn(game, *player);
}

void ledgerModule(Game& game) {
	game.everySecond([&](int) { keepLedgers(game); });
}

} // namespace localserver
