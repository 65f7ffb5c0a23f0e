/*
 * Reads a coin bank from a server message; its two sums of coins arrive as text and become 0 where
 * wholeNumber gives no value.
 */
#include "modules/pay/shop/ShopVo.h"

#include "core/wholeNumber.h"

#include <limits>

namespace mirevale::shop {

void GoldBagVo::read(engine::MessageReader& message) {
	auto [number, state, vip, golds, saved, most] = message.read<"ccciss">();
	auto amount = [](const std::string& text) {
		return wholeNumber(text, std::numeric_limits<int64_t>::max()).value_or(0);
	};
	index = number;
	active = state == 1;
	actVip = vip;
	actGolds = golds;
	saveGolds = amount(saved);
	saveGoldsMax = amount(most);
}

} // namespace mirevale::shop
