#include "modules/bag/Price.h"

#include "config/Goods.h"
#include "language/Texts.h"
#include "modules/bag/BagUtils.h"
#include "modules/role/RoleController.h"

namespace mirevale::bag {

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
	if (item > 0) return BagUtils::getBagGoodsNumByTypeId(item);
	if (ownedPoints || !sign.empty()) return ownedPoints;
	const auto* role = role::mainRole();
	if (!role) return 0;
	switch (money) {
	case Money::Kind::Coins:
		return static_cast<int64_t>(role->coins);
	case Money::Kind::Diamonds:
		return role->golds;
	case Money::Kind::Honor:
		return role->honour;
	default:
		return std::nullopt;
	}
}

int64_t Price::affordable(int64_t most) const {
	const auto have = owned();
	return number > 0 && have ? std::min(*have / number, most) : most;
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

std::string Price::lackText() const {
	if (item > 0) return Config::Goods[item].goods_name + "不足";
	if (!sign.empty()) return name + "不足";
	switch (money) {
	case Money::Kind::Coins:
		return std::string(shop_lang["content7"]);
	case Money::Kind::Diamonds:
		return std::string(shop_lang["content8"]);
	case Money::Kind::Crystals:
		return "晶石不足";
	case Money::Kind::Honor:
		return "荣誉不足";
	case Money::Kind::BeastSouls:
		return "兽魂不足";
	}
	return {};
}

} // namespace mirevale::bag
