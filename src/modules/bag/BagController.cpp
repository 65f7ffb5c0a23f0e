#include "modules/bag/BagController.h"

#include "common/AudioManager.h"
#include "common/ColorUtils.h"
#include "common/Features.h"
#include "common/Marks.h"
#include "common/Price.h"
#include "common/lightBurst.h"
#include "common/sparkBurst.h"
#include "common/tell.h"
#include "config/Elves.h"
#include "core/GameContrl.h"
#include "core/display.h"
#include "language/Texts.h"
#include "modules/bag/BagUtils.h"
#include "modules/bag/BagView.h"
#include "modules/bag/GoodsUtils.h"
#include "modules/bag/TimedGift.h"
#include "modules/pet/PetController.h"
#include "modules/role/RoleController.h"
#include "modules/role/RoleEvents.h"

namespace mirevale::bag {

namespace {
constexpr int monthCard = 10004, vipCard = 21003;
/// From here on the code of a bulk sale means pets.
constexpr int petSales = 100;

/// A gift or a chest springs open, behind the words that tell what was in it.
void celebrateGift() {
	auto& screen = *the<Display>().TOP_GROUP;
	constexpr Vec2 middle{320, 588};
	lightBurst(screen, middle, 1.6f);
	auto sparks = sparkBurst();
	sparks->setPosition(middle);
	screen.add(sparks);
	the<AudioManager>().playEffect("sounds/ui_card_get.ogg");
}
} // namespace

BagController::BagController() {
	RegisterProtocal(15001, &BagController::response15001);
	RegisterProtocal(15002, &BagController::response15002);
	RegisterProtocal(15003, &BagController::response15003);
	RegisterProtocal(15004, &BagController::response15004);
	RegisterProtocal(15005, &BagController::response15005);
	RegisterProtocal(15006, &BagController::response15006);
	RegisterProtocal(24012, &BagController::response24012);
	RegisterProtocal(24013, &BagController::response24013);
	RegisterProtocal(16000, &BagController::response16000);
	the<Purse>().items = BagUtils::getBagGoodsNumByTypeId;
	the<Features>().announce("bag", [](int tab) { open<BagView>(tab); });
}

void BagController::response15001() {
	int place = ReadFmt<"c">();
	auto goods = ReadList<GoodsVo>();
	auto [usedPlaces, most, smelted, price] = ReadFmt<"hhii">();
	if (place < LOCATION_FIGURE || place > LOCATION_SPRITE) return;

	auto location = static_cast<ItemLocation>(place);
	model.put(location, std::move(goods));
	model.bagUseNum = usedPlaces;
	model.bagMaxNum = most;
	model.fireValue = smelted;
	expansion.told(price);
	if (!std::exchange(oneTimeSign, true)) the<GameContrl>().state().onRun(48);
	the<Marks>().light("bag_full", usedPlaces >= most);
	the<Marks>().light("fashion_new", BagUtils::isFashionNew());
	fire(GlobalEventType::GOODS_UPDATE, location);
}

void BagController::request15002(int code) {
	if (SendFmtToGame<"c">(15002, code)) sales.add(code);
}

void BagController::response15002() {
	auto code = sales.take();
	auto [sold, coins] = ReadFmt<"cI">();
	// More than 127 are told as a negative count.
	int count = static_cast<uint8_t>(sold);
	tell({{formatText(bag_lang["saleContent1"], count), ColorUtils::rgbColor[1]},
	      {formatText(bag_lang["saleContent2"], coins), ColorUtils::rgbColor[2]}});
	if (code && *code > petSales)
		AskGame(50001);
	else
		request15001(LOCATION_BAG);
	fire(EQUIP_WHOLE_SALE);
}

void BagController::onReconnect() { request15001(LOCATION_SPRITE); }

void BagController::request15003(int golds) {
	expansion.spend(golds, [this](int) { return SendFmtToGame(15003); });
}

void BagController::response15003() {
	// Who was refused may pay again what was shown.
	if (!succeeded(bag_lang)) return request15001(LOCATION_BAG);
	auto [most, price, golds] = ReadFmt<"hii">();
	model.bagMaxNum = most;
	expansion.told(price);
	if (auto* role = role::mainRole()) role->golds = golds;
	tell(bag_lang.result(1));
	the<Marks>().light("bag_full", model.bagUseNum >= most);
	fire(GlobalEventType::COIN_AND_GOLD_UPDATE);
	fire(BAG_ADD_USENUM);
}

bool BagController::holds(const GoodsVo& item) const {
	return std::ranges::any_of(
	    model.bag(), [&](const GoodsVo& each) { return each.key == item.key && each.type_id == item.type_id; });
}

bool BagController::request15004(const GoodsVo& item, int count) {
	if (!holds(item) || !SendFmtToGame<"ih">(15004, item.key.id, count)) return false;
	used.add(item.type_id);
	return true;
}

void BagController::response15004() {
	auto type = used.take();
	if (!succeeded(bag_lang)) return;
	request15001(LOCATION_BAG);
	if (type && Config::Goods[*type].type == GoodsUtils::GIFT) celebrateGift();
	// Whatever came out of it is told instead.
	tell(bag_lang.result(1));
	if (type == vipCard) role::RoleController::getInstance().request13001();
}

bool BagController::request15005(const GoodsVo& item) {
	if (!holds(item)) return false;
	auto& role = role::RoleController::getInstance();
	if (item.type_id == vipCard)
		role.request13016(item.key);
	else if (item.type_id == monthCard)
		role.request13017(item.key);
	else
		SendFmtToGame<"k">(15005, item.key);
	return true;
}

void BagController::response15005() {
	if (!succeeded(bag_lang)) return;
	auto [gained, coins] = ReadFmt<"iI">();
	tell({{std::string(bag_lang.result(1))}, {formatText(bag_lang["saleContent2"], gained), ColorUtils::rgbColor[2]}});
	if (auto* role = role::mainRole()) role->coins = coins;
	fire(GlobalEventType::COIN_AND_GOLD_UPDATE);
	request15001(LOCATION_BAG);
}

void BagController::response15006() {
	std::vector<MessageRow> rows;
	std::vector<BaseGoods> given;
	bool pets = false;
	for (auto [type, count] : ReadList<"ii">()) {
		// Pets appear themselves.
		if (Config::Elves.find(type)) {
			pets = true;
			continue;
		}
		if (!Config::Goods.find(type) || count <= 0) continue;
		given.emplace_back(type, count);
		rows.push_back(GoodsUtils::gained(type, count));
	}
	if (rows.empty() && !pets) return;
	if (pets) fire(GlobalEventType::PETS_GIVEN);
	if (!given.empty()) fire(GlobalEventType::GOODS_GIVEN, given);
	tell(std::move(rows));
	// Whatever gave them, they can be used at once.
	request15001(LOCATION_BAG);
	if (pets) pet::PetController::getInstance().request50001();
}

void BagController::request24012(const GoodsVo& gift) {
	if (holds(gift)) gifts.ask<"k">(gift, 24012, gift.key);
}

void BagController::response24012() {
	auto gift = gifts.take();
	auto [charge, need, cost, countdown] = ReadFmt<"iiii">();
	if (gift) fire(GlobalEventType::TIME_LIMIT_GIFT, *gift, TimedGift{charge, need, cost, countdown});
}

void BagController::request24013(const GoodsVo& gift) {
	if (holds(gift)) SendFmtToGame<"k">(24013, gift.key);
}

void BagController::response24013() {
	if (succeeded(bag_lang)) request15001(LOCATION_BAG);
}

void BagController::request16000(const std::vector<GoodsVo>& pieces) {
	if (pieces.empty()) return;
	MessageWriter message(16000);
	message.list(pieces, [&](const GoodsVo& piece) { message.write<"k">(piece.key); });
	the<GameNet>().SendToGame(message);
}

void BagController::response16000() {
	if (succeeded(equipFire_lang)) {
		request15001(LOCATION_BAG);
		request15001(LOCATION_FIGURE);
		// What the trainer wears helps the pets too.
		role::RoleController::getInstance().request13001();
		pet::PetController::getInstance().request50001();
		the<AudioManager>().playEffect("sounds/click_changeweapon.wav");
	}
	fire(GlobalEventType::EQUIP_UPSELF);
}

} // namespace mirevale::bag
