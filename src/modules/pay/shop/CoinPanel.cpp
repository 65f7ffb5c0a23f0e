/*
 * Sells coins for diamonds, once or several times in one order. A button leads to buy, which
 * builds an order and gives it to the shop's Known; the answer comes back to bought, which sets
 * the balances, tells the gains and has coins fly through pourOut. The panel only refers to its
 * node and the shop, and its callbacks hold this, so node and shop must outlive the panel, and the
 * panel its buttons and open orders.
 */
#include "modules/pay/shop/CoinPanel.h"

#include "engine/base/Random.h"
#include "engine/ui/Button.h"
#include "language/formatText.h"
#include "pieces/shop_lang.h"
#include "player/ownCoins.h"
#include "ui/AudioManager.h"
#include "ui/ColorUtils.h"
#include "ui/UITools.h"
#include "ui/flyInto.h"
#include "ui/showCost.h"
#include "ui/tell.h"

namespace mirevale::shop {

CoinPanel::CoinPanel(Node& panel, Known<MistoryShop>& newShop)
    : node(panel)
    , shop(newShop) {
	UITools::initButton(node.find("Button_one"), [this] { buy(1, false); });
	UITools::initButton(node.find("Button_ten"), [this] {
		// With three purchases left this buys three; with none left it passes 0, which buy refuses
		// without an order.
		if (shop) buy(std::min(MistoryShop::tenTimes, shop->least_num), true);
	});
	node.find("coinShine")->run(forever(rotateBy(20, 360)));
}

void CoinPanel::show(const MistoryShop& now) {
	auto set = [&](const char* label, std::string text) { node.find<Label>(label)->setText(std::move(text)); };
	node.find<Button>("Button_ten")->setTitle(now.least_num >= MistoryShop::tenTimes ? "购买十次" : "购买全部");
	set("Text_vip", fmt::format("您当前等级为VIP{}，每日可以购买{}次", now.vip_level, now.buy_num));
	set("Text_time", fmt::format("剩余购买次数：{}", now.least_num));
	set("Text_coin", fmt::format("金币：{}", now.get_coins));
	// The last argument tells whether the player's diamonds cover the price.
	showCost(*node.find<Label>("Text_cost"), fmt::format("售价：{}钻石", now.need_golds),
	         ownDiamonds() >= now.need_golds);
}

void CoinPanel::buy(int times, bool asks) {
	constexpr int usedUp = 5;
	if (times < 1) return shop.refuse(usedUp);
	// Price and question are worked out from the state that is handed to them, so both follow
	// coinPrice for the same state. Only times is copied, as the order is used after this call.
	Known<MistoryShop>::Order order{.message = MessageWriter(26003).write<"C">(times),
	                                .price = [times](const MistoryShop& now) { return Price(now.coinPrice(times)); },
	                                .answered = [this](MessageReader& answer, bool here) { bought(answer, here); }};
	if (asks)
		order.question = [times](const MistoryShop& now) {
			return AlertRequest{.content = ColorUtils::formatRichText(Palette::White, "是否消耗 ") +
			                               ColorUtils::formatRichText(Palette::Pink, now.coinPrice(times)) +
			                               ColorUtils::formatRichText(Palette::White, " 钻石，购买金币 ") +
			                               ColorUtils::formatRichText(Palette::Gold, times) +
			                               ColorUtils::formatRichText(Palette::White, " 次？"),
			                    .rich = true,
			                    .title = "购买"};
		};
	shop.order(std::move(order));
}

void CoinPanel::bought(MessageReader& answer, bool here) {
	// The reading order is fixed by the message: the code, both balances, then a gain and a rate
	// for each row.
	auto [code, coins, golds] = answer.read<"cIi">();
	std::vector<MessageRow> rows;
	for (auto [gained, rate] : answer.list<"ic">()) {
		if (rate > 1)
			rows.push_back(
			    {formatText(shop_lang["content3"], rate, gained), ColorUtils::getRgbaColor(Palette::Red), 32});
		else
			rows.push_back({formatText(shop_lang["content4"], gained), ColorUtils::getRgbaColor(Palette::Gold), 28});
	}
	// The balances are taken over before the code is looked at, so a refusal brings them up to
	// date too.
	setOwnCoins(coins);
	setOwnDiamonds(golds);
	if (code != success) return shop.refuse(code);
	// The rows have to be counted before tell, which is given them by move. Coins fly only while
	// the panel is visible, but the gains are told in any case.
	if (here && node.visible()) pourOut(static_cast<int>(rows.size()));
	tell(std::move(rows));
	the<AudioManager>().playEffect("sounds/coin_cat.ogg");
}

void CoinPanel::pourOut(int times) {
	constexpr Vec2 sack{320, 560}, purse{188, 1101};
	constexpr int fewest = 4, most = 16;
	auto picture = node.find("coins");
	picture->run(sequence(scaleTo(0.08, Vec2{1.2f, 0.85f}), scaleTo(0.12, Vec2{0.92f, 1.12f}), scaleTo(0.1, 1)));
	// Two coins a row, kept within 4 and 16: one row gives 4, three give 6 and ten give 16.
	for (int i = 0; i < std::clamp(2 * times, fewest, most); ++i) {
		const Vec2 aside{static_cast<float>(the<Random>().between(-90, 90)),
		                 static_cast<float>(the<Random>().between(-50, 60))};
		flyInto(node, "commonUI/res/coin.png", sack + aside, purse, 0.05 * i);
	}
}

} // namespace mirevale::shop
