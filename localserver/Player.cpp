#include "localserver/Player.h"

#include "config/Feature.h"
#include "localserver/pay/ledger/Ledger.h"

namespace localserver {

namespace {

/// A price that is negative, or an amount that is, would turn what a client asked for into its opposite.
bool affordable(int64_t price, int64_t owned) { return price >= 0 && price <= owned; }

/// Adds to a currency as much as its message can tell.
template <class Amount>
void add(Amount& owned, int64_t amount) {
	int64_t room = int64_t(std::numeric_limits<Amount>::max()) - owned;
	owned += static_cast<Amount>(std::clamp(amount, int64_t(0), room));
}

void tellMoney(Player& player) {
	player.push(engine::MessageWriter(13003).write<"iIii">(player.golds, player.coins, player.popular, player.honour));
}

} // namespace

void Player::push(engine::MessageWriter message) { news.push_back(std::move(message)); }

bool Player::mayOpen(std::string_view feature) const { return level >= Config::levelOf(feature); }

engine::Random Player::chance() const { return engine::Random(static_cast<uint64_t>(id)); }

bool pay(Player& player, const Money& price) {
	if (!affordable(price.golds, player.golds) || !affordable(price.coins, player.coins) ||
	    !affordable(price.popular, player.popular) || !affordable(price.honour, player.honour))
		return false;
	player.golds -= static_cast<int>(price.golds);
	if (price.golds > 0) player.state<LedgerState>().spentNow += price.golds;
	player.coins -= static_cast<uint32_t>(price.coins);
	player.popular -= static_cast<int>(price.popular);
	player.honour -= static_cast<int>(price.honour);
	tellMoney(player);
	return true;
}

void earn(Player& player, const Money& money) {
	add(player.golds, money.golds);
	add(player.coins, money.coins);
	add(player.popular, money.popular);
	add(player.honour, money.honour);
	tellMoney(player);
}

} // namespace localserver
