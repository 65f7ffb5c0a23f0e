#include "ui/Price.h"

#include "config/Goods.h"
#include "ui/currency.h"

namespace mirevale {

Price Price::ofItems(int type, int64_t count) {
	Price price(count);
	price.item = type;
	return price;
}

Price Price::ofPoints(int64_t amount, std::string sign, std::string name, std::optional<int64_t> owned) {
	Price price(amount, Money::Kind::Diamonds, owned);
	price.sign = std::move(sign);
	price.name = std::move(name);
	return price;
}

std::optional<int64_t> Price::owned() const {
	const auto& purse = the<Purse>();
	if (item > 0) return purse.items ? purse.items(item) : 0;
	if (ownedPoints || !sign.empty()) return ownedPoints;
	return purse.money ? purse.money(money) : 0;
}

int64_t Price::affordable(int64_t most) const {
	const auto have = owned();
	return number > 0 && have ? std::min(*have / number, most) : most;
}

bool Price::isWithin(const Price& agreed) const {
	return number <= 0 || (number <= agreed.number && item == agreed.item && sign == agreed.sign &&
	                       (item > 0 || !sign.empty() || money == agreed.money));
}

void Price::show(Money& label, int64_t times) const {
	if (item > 0)
		label.setPicture(fmt::format("icon/goods/{}.png", Config::Goods[item].icon_id));
	else if (!sign.empty())
		label.setPicture(sign);
	else
		label.setKind(money);
	label.setAmount(number * times);
	label.setLacking(!isOwned(times));
}

std::string Price::unit() const {
	if (item > 0) return Config::Goods[item].goods_name;
	if (!sign.empty()) return name;
	return std::string(currencyOf(money).name);
}

std::string Price::text() const {
	return item > 0 ? fmt::format("{}x{}", unit(), number) : std::to_string(number) + unit();
}

std::string Price::lackText() const { return unit() + "不足"; }

} // namespace mirevale
