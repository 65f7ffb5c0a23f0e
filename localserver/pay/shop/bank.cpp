#include "localserver/Game.h"
#include "localserver/items/bag/room.h"
#include "localserver/pay/shop/Shop.h"

namespace localserver {

namespace {

/// What a player has put into each of the coin banks that it has activated.
struct BankState {
	static constexpr const char* name = "bank";
	std::vector<int64_t> saved;
	FIELDS(saved);
};

struct Bank {
	int vip, golds;
	int64_t most;
};
constexpr Bank banks[] = {{0, 50, 5'000'000},
                          {2, 200, 50'000'000},
                          {4, 500, 500'000'000},
                          {6, 1000, 5'000'000'000},
                          {8, 2000, 30'000'000'000}};

enum class BankResult {
	Failed,
	Done,
	NotActive,
	OverMost,
	NotSaved,
	NoCoins,
	PurseIsFull,
	IsActive,
	FormerFirst,
	NoBank,
	NoDiamonds,
	VipTooLow
};

BankResult move(Player& player, int index, int way, uint32_t amount) {
	using enum BankResult;
	enum { In = 1, Out };
	auto& saved = player.state<BankState>().saved;
	if (index < 1 || index > static_cast<int>(saved.size())) return NotActive;
	auto& coins = saved[static_cast<size_t>(index - 1)];
	if (amount == 0) return Failed;
	if (way == In) {
		if (amount > player.coins) return NoCoins;
		if (coins + amount > banks[index - 1].most) return OverMost;
		pay(player, {.coins = amount});
		coins += amount;
		return Done;
	}
	if (way != Out) return Failed;
	if (amount > coins) return NotSaved;
	if (!hasRoomFor(player, {.coins = amount})) return PurseIsFull;
	coins -= amount;
	earn(player, {.coins = amount});
	return Done;
}

BankResult activate(Player& player, int index) {
	using enum BankResult;
	auto& saved = player.state<BankState>().saved;
	const int active = static_cast<int>(saved.size());
	if (index < 1 || index > static_cast<int>(std::size(banks))) return NoBank;
	if (index <= active) return IsActive;
	if (index > active + 1) return FormerFirst;
	const Bank& bank = banks[index - 1];
	if (player.vip < bank.vip) return VipTooLow;
	if (!pay(player, {.golds = bank.golds})) return NoDiamonds;
	saved.push_back(0);
	return Done;
}

} // namespace

void answerBank(Game& game) {
	game.answer(28800, [](Player& player, MessageReader&, MessageWriter& out) {
		const auto& saved = player.state<BankState>().saved;
		int index = 0;
		out.list(banks, [&](const Bank& bank) {
			const auto place = static_cast<size_t>(index++);
			const bool active = place < saved.size();
			out.write<"ccciss">(index, active, bank.vip, bank.golds, std::to_string(active ? saved[place] : 0),
			                    std::to_string(bank.most));
		});
	});
	game.order<"ccI">(28801, move);
	game.order<"c">(28802, activate);
}

} // namespace localserver
