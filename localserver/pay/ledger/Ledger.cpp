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
	constexpr int minute = 60, kept = 60;
	auto& ledger = player.state<LedgerState>();
	// What was done while the clock was ahead was done now.
	for (auto& payment : ledger.payments) payment.time = std::min(payment.time, game.now());
	ledger.days.erase(ledger.days.upper_bound(game.today()), ledger.days.end());
	ledger.days.insert(game.today());
	const auto now = static_cast<int64_t>(game.now());
	for (auto ahead = ledger.spent.upper_bound(now); ahead != ledger.spent.end(); ahead = ledger.spent.erase(ahead))
		ledger.spentNow += ahead->second;
	if (auto spent = std::exchange(ledger.spentNow, 0)) {
		ledger.spent[now - now % minute] += spent;
		std::erase_if(ledger.spent, [&](const auto& entry) { return entry.first < now - int64_t{kept} * oneDay; });
	}
}

/// Invented players top up every few days, those with a higher VIP level more, and spend it at once.
void liveOn(Game& game, Player& player) {
	auto& ledger = player.state<LedgerState>();
	// The clock was set back: what lies ahead hasn't happened.
	if (!ledger.payments.empty() && ledger.payments.back().time > game.now()) ledger = {};
	constexpr int past = 30;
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
	for (const auto& payment : player.state<LedgerState>().payments)
		if (payment.time >= time) sum += payment.golds;
	return sum;
}

int64_t spentSince(const Player& player, double time) {
	const auto& ledger = player.state<LedgerState>();
	constexpr int minute = 60;
	int64_t sum = ledger.spentNow;
	for (const auto& [began, golds] : ledger.spent)
		if (static_cast<double>(began) > time - minute) sum += golds;
	return sum;
}

int daysSince(const Player& player, int first) {
	const auto& days = player.state<LedgerState>().days;
	return static_cast<int>(std::distance(days.lower_bound(first), days.end()));
}

std::vector<Payment> paymentsSince(const Player& player, double time) {
	std::vector<Payment> result;
	for (const auto& payment : player.state<LedgerState>().payments)
		if (payment.time >= time) result.push_back(payment);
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
	for (auto* player : game.playersIn()) keep(game, *player);
	for (auto* player : game.people.invented()) liveOn(game, *player);
}

void ledgerModule(Game& game) {
	game.everySecond([&](int) { keepLedgers(game); });
}

} // namespace localserver
