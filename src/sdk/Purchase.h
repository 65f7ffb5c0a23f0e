#pragma once

#include <span>
#include <string>

/// What the adapters tell their platforms of a purchase.
namespace mirevale::sdk {

/// The month card's entry in the top-up list, and its type of entry.
inline constexpr int monthCard = 1, monthCardType = 2;
/// What a yuan buys.
inline constexpr int diamondsPerYuan = 10;

/// "月卡", or how many diamonds an entry gives.
inline std::string productText(int entry, int diamonds) {
	return entry == monthCard ? "月卡" : std::to_string(diamonds) + "钻石";
}

/// A store's name for what costs so many yuan.
struct StoreProduct {
	int price;
	const char* id;
};
/// The store's product for a price; empty when it sells none.
inline std::string productFor(std::span<const StoreProduct> products, int price) {
	for (const auto& product : products)
		if (product.price == price) return product.id;
	return {};
}

} // namespace mirevale::sdk
