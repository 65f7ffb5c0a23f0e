/*
 * Fetches the shop's goods, coin offer, props, beast souls and banks, keeps what arrives and fires
 * SHOP_UPDATE with the tab concerned. Purchases don't alter the kept records: their answers set
 * the role's money where they bring it and ask for the record again, so the screens change when
 * that arrives. Requests 26001 to 26003 go out through seen, 58052 and 58053 through seenSouls;
 * each is told once its shop's record is stored.
 */
#include "modules/shop/ShopController.h"

#include "base/ModulesManager.h"
#include "common/AudioManager.h"
#include "common/ColorUtils.h"
#include "common/Features.h"
#include "common/tellResult.h"
#include "language/Texts.h"
#include "modules/bag/BagController.h"
#include "modules/mainUI/newDay.h"
#include "modules/role/RoleController.h"
#include "modules/role/RoleEvents.h"
#include "modules/shop/ShopEvents.h"
#include "modules/shop/ShopView.h"

namespace mirevale::shop {

namespace {

/// Tells what a list of texts says of a result; codes without a text say nothing.
void tellResult(const TextList& texts, int code) { mirevale::tellResult(code, texts[code]); }

void tellError(int code) { tellResult(shop_lang.list("error"), code); }

} // namespace

ShopController::ShopController() {
	RegisterProtocal(26000, &ShopController::response26000);
	RegisterProtocal(26001, &ShopController::response26001);
	RegisterProtocal(26002, &ShopController::response26002);
	RegisterProtocal(26003, &ShopController::response26003);
	RegisterProtocal(26010, &ShopController::response26010);
	RegisterProtocal(26011, &ShopController::response26011);
	RegisterProtocal(58051, &ShopController::response58051);
	// Both are answered alike, with a lone code.
	for (int id : {58052, 58053}) RegisterProtocal(id, &ShopController::response58052);
	RegisterProtocal(28800, &ShopController::response28800);
	for (int id : {28801, 28802}) RegisterProtocal(id, &ShopController::response28801);
	the<Features>().announce("shop", [this](int tab) { onEnter(tab); });
	// A new day matters only to a view that exists and is shown; otherwise nothing is asked.
	listen(NEW_DAY, [this] {
		if (auto* view = Singletons::current().find<ShopView>(); view && view->isShown()) askAll();
	});
}

void ShopController::onEnter(int tab) { open<ShopView>(tab); }

void ShopController::askAll() {
	request26000();
	request28800();
	getPropInfo();
	request58051();
}

// Coins may be absent because the answer to 26002 brings diamonds only; the old amount then stays.
// Without a role nothing is stored and no event is fired.
void ShopController::setMoney(std::optional<uint32_t> coins, int golds) {
	auto* role = role::mainRole();
	if (!role) return;
	if (coins) role->coins = *coins;
	role->golds = golds;
	fire(GlobalEventType::COIN_AND_GOLD_UPDATE);
}

void ShopController::response26000() {
	MistoryShop shop;
	shop.read(the<GameNet>().message());
	model = std::move(shop);
	seen.told(true);
	// One record feeds both tabs: the goods, and the coin purchase with its prices and remaining
	// times.
	fire(SHOP_UPDATE, Mistory);
	fire(SHOP_UPDATE, Coin);
}

void ShopController::request26001(const std::vector<int>& indexes) {
	if (indexes.empty()) return;
	seen.spend([&](bool) {
		MessageWriter message(26001);
		message.list<"c">(indexes);
		return the<GameNet>().SendToGame(message);
	});
}

void ShopController::response26001() {
	const int code = ReadFmt<"c">();
	// The list isn't used, but it lies before the money in the message and must be read past.
	ReadList<"ii">();
	auto [coins, golds] = ReadFmt<"Ii">();
	// Money and shop are brought up to date after a refusal too; only the bag waits for success.
	setMoney(coins, golds);
	request26000();
	if (code != 1) return tellError(code);
	bag::BagController::getInstance().request15001(LOCATION_BAG);
}

void ShopController::request26002() {
	seen.spend([&](bool) { return SendFmtToGame(26002); });
}

void ShopController::response26002() {
	auto [code, golds] = ReadFmt<"ci">();
	setMoney(std::nullopt, golds);
	request26000();
	if (code != 1) tellError(code);
}

void ShopController::request26003(int times) {
	seen.spend([&](bool) { return SendFmtToGame<"C">(26003, times); });
}

void ShopController::response26003() {
	auto [code, coins, golds] = ReadFmt<"cIi">();
	std::vector<MessageRow> rows;
	for (auto [gained, rate] : ReadList<"ic">()) {
		constexpr int red = 6, gold = 12;
		// A rate above 1 is told larger, in red and with the rate; otherwise the amount alone
		// appears in gold.
		if (rate > 1)
			rows.push_back({formatText(shop_lang["content3"], rate, gained), ColorUtils::rgbColor[red], 32});
		else
			rows.push_back({formatText(shop_lang["content4"], gained), ColorUtils::rgbColor[gold], 28});
	}
	setMoney(coins, golds);
	request26000();
	if (code != 1) return tellError(code);
	// Counted before the rows are moved away. Ten rows give 10; none gives 0, where no text
	// appears but the event and the sound still come.
	const auto times = static_cast<int>(rows.size());
	if (!rows.empty()) tell(std::move(rows));
	fire(COINS_BOUGHT, times);
	the<AudioManager>().playEffect("sounds/coin_cat.ogg");
}

void ShopController::response26010() {
	propVoList = ReadList<PropVo>();
	fire(SHOP_UPDATE, Prop);
}

void ShopController::response26011() {
	const int code = ReadFmt<"c">();
	// Code 1 passes through here too, so a text for it in the error list is told as well.
	tellError(code);
	if (code == 1) getPropInfo();
}

void ShopController::response58051() {
	BeastSoulShop shop;
	shop.read(the<GameNet>().message());
	souls = std::move(shop);
	seenSouls.told(true);
	fire(SHOP_UPDATE, BeastSoul);
}

void ShopController::request58052(int shopId) {
	seenSouls.spend([&](bool) { return SendFmtToGame<"i">(58052, shopId); });
}

void ShopController::request58053() {
	seenSouls.spend([&](bool) { return SendFmtToGame(58053); });
}

void ShopController::response58052() {
	const int code = ReadFmt<"c">();
	// Asked whatever the code, so a refusal also brings the shop's present state.
	request58051();
	tellResult(GuardianWords.list("result"), code);
}

void ShopController::response28800() {
	banks = ReadList<GoldBagVo>();
	fire(SHOP_UPDATE, GoldBag);
}

void ShopController::response28801() {
	// Only success asks for the banks again; their new state comes with response28800, not with
	// this answer.
	if (succeeded(shop_lang, "goldBagResult")) request28800();
}

} // namespace mirevale::shop
