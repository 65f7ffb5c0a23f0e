/*
 * Drives the tab for buying coins from the record that ShopController keeps. setCoinInfo writes it
 * into the labels, one button buys once, and the other asks first and then buys up to ten times.
 * pourOut is mere show and changes no amount. The panel is held by reference, so it must outlive
 * this object.
 */
#include "modules/shop/CoinPanel.h"

#include "common/Alert.h"
#include "common/ColorUtils.h"
#include "common/flyInto.h"
#include "common/tell.h"
#include "engine/base/Random.h"
#include "engine/ui/Button.h"
#include "language/Texts.h"
#include "modules/shop/ShopController.h"
#include "utils/UITools.h"

namespace mirevale::shop {

namespace {
constexpr int ten = 10;
} // namespace

CoinPanel::CoinPanel(Node& panel)
    : node(panel) {
	UITools::initButtonEvent(node.find("Button_one"), [] { the<ShopController>().request26003(1); });
	UITools::initButtonEvent(node.find("Button_ten"), [this] { buyMany(); });
	node.find("coinShine")->run(forever(rotateBy(20, 360)));
}

void CoinPanel::setCoinInfo() {
	const auto& model = the<ShopController>().model;
	// Until the first record arrives, the labels stay as they are.
	if (!model) return;
	auto set = [&](const char* label, std::string text) { node.find<Label>(label)->setText(std::move(text)); };
	node.find<Button>("Button_ten")->setTitle(model->least_num >= ten ? "购买十次" : "购买全部");
	set("Text_vip", fmt::format("您当前等级为VIP{}，每日可以购买{}次", model->vip_level, model->buy_num));
	set("Text_time", fmt::format("剩余购买次数：{}", model->least_num));
	set("Text_coin", fmt::format("金币：{}", model->get_coins));
	set("Text_cost", fmt::format("售价：{}钻石", model->need_golds));
}

void CoinPanel::pourOut(int times) {
	constexpr Vec2 sack{320, 560}, purse{188, 1101};
	constexpr int fewest = 4, most = 16;
	auto picture = node.find("coins");
	picture->run(sequence(scaleTo(0.08, Vec2{1.2f, 0.85f}), scaleTo(0.12, Vec2{0.92f, 1.12f}), scaleTo(0.1, 1)));
	// Two coins for each purchase, within bounds: 1 gives 4, 3 gives 6, and 10 gives 16 rather
	// than 20. Each starts 0.05 after the one before.
	for (int i = 0; i < std::clamp(2 * times, fewest, most); ++i) {
		const Vec2 aside{static_cast<float>(the<Random>().between(-90, 90)),
		                 static_cast<float>(the<Random>().between(-50, 60))};
		flyInto(node, "commonUI/res/coin.png", sack + aside, purse, 0.05 * i);
	}
}

void CoinPanel::buyMany() {
	const auto& model = the<ShopController>().model;
	if (!model) return;
	const int times = std::min(ten, model->least_num);
	if (times < 1) return refuse(shop_lang.list("error")[5]);
	constexpr int white = 1, yellow = 9, gold = 12;
	// With 12 left, ten are bought at need_golds_10; with 7 left, all seven at need_golds_all.
	// Exactly ten left also takes the price for ten.
	const int price = times == ten ? model->need_golds_10 : model->need_golds_all;
	// The count is copied into the confirmation, so the number sent is the one the player has
	// read, even if a newer record arrives meanwhile.
	Alert::getInstance().showAlert(
	    {.content = ColorUtils::formatRichText(white, "是否消耗 ") + ColorUtils::formatRichText(yellow, price) +
	                ColorUtils::formatRichText(white, " 钻石，购买金币 ") + ColorUtils::formatRichText(gold, times) +
	                ColorUtils::formatRichText(white, " 次？"),
	     .rich = true,
	     .title = "购买",
	     .confirm = [times] { the<ShopController>().request26003(times); }});
}

} // namespace mirevale::shop
