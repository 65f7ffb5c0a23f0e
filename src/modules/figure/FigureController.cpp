/*
 * Sends the orders and questions for costumes and the ring to the server and passes the answers on
 * as events. An order is answered with the changed item, which is handed to the bag before
 * listeners hear of it. A question leaves the item's key in strengths or forms until its answer
 * comes, because the answers are read here without a key of their own.
 */
#include "modules/figure/FigureController.h"

#include "common/AudioManager.h"
#include "common/Features.h"
#include "language/Texts.h"
#include "modules/bag/BagController.h"
#include "modules/couple/CoupleController.h"
#include "modules/figure/FashionStrengthView.h"
#include "modules/figure/FigureEvents.h"
#include "modules/pet/PetController.h"
#include "modules/role/RoleController.h"

namespace mirevale::figure {

namespace {

/// How far the other messages of a kind are from the one that strengthens.
constexpr int askStrengthMessage = 1, askFormMessage = 10, evolveMessage = 11;

} // namespace

FigureController::FigureController() {
	// The numbers are those of messages() plus the distances above: 16060 + 11 gives 16071, the
	// ring's evolving. Costumes and the ring share a handler except for the next strength, where
	// the costume's answer has one number more.
	for (int id : {16040, 16060}) RegisterProtocal(id, &FigureController::responseStrengthened);
	for (int id : {16051, 16071}) RegisterProtocal(id, &FigureController::responseEvolved);
	for (int id : {16050, 16070}) RegisterProtocal(id, &FigureController::responseNextForm);
	RegisterProtocal(16041, &FigureController::response16041);
	RegisterProtocal(16061, &FigureController::response16061);

}

bool FigureController::strengthen(const bag::GoodsVo& item) {
	constexpr int forCoins = 1, forLove = 3;
	return SendFmtToGame<"kc">(messages(item), item.key, isRing(item) ? forLove : forCoins);
}

bool FigureController::evolve(const bag::GoodsVo& item) {
	return SendFmtToGame<"k">(messages(item) + evolveMessage, item.key);
}

void FigureController::askStrength(const bag::GoodsVo& item) {
	strengths.ask<"k">(item.key, messages(item) + askStrengthMessage, item.key);
}

void FigureController::askForm(const bag::GoodsVo& item) {
	forms.ask<"k">(item.key, messages(item) + askFormMessage, item.key);
}

bool FigureController::changed() {
	if (!succeeded(equipFire_lang)) return false;
	auto item = the<GameNet>().message().read<bag::GoodsVo>();
	auto& items = the<bag::BagController>().items;
	// This comes before the event below, so that a listener who looks into the bag finds the new
	// item there.
	items.change([&](bag::BagModel& now) { now.replace(item); });
	the<bag::BagController>().request15001(LOCATION_FIGURE);
	items.ask();
	if (item.location == LOCATION_FIGURE) {
		role::RoleController::getInstance().request13001();
		pet::PetController::getInstance().request50001();
	}
	fire(FASHION_NOW_UPDATE, item);
	return true;
}

void FigureController::responseStrengthened() {
	if (!changed()) return;
	the<AudioManager>().playEffect("sounds/ui_card_get.ogg");
	// It may have been the ring, which took love.
	the<couple::CoupleController>().couples.ask();
}

void FigureController::responseEvolved() { changed(); }

std::map<int, int> FigureController::readProperties() {
	std::map<int, int> properties;
	for (auto [property, value] : ReadList<"ci">()) properties[property] = value;
	return properties;
}

// The properties are read even if no key was waiting, but then nobody is told. The caller must
// have read the price already, since the properties follow it in the message.
void FigureController::tellStrength(int price, int golds) {
	auto key = strengths.take();
	NextStrength next{price, golds, readProperties()};
	if (key) fire(FASHION_NEXT_STR_UPDATE, *key, next);
}

void FigureController::response16041() {
	auto [coins, golds] = ReadFmt<"ii">();
	tellStrength(coins, golds);
}

void FigureController::response16061() { tellStrength(ReadFmt<"i">(), 0); }

void FigureController::responseNextForm() {
	auto key = forms.take();
	NextForm next;
	for (auto [type, count] : ReadList<"ii">()) next.itemsNeed.push_back({type, count});
	next.itemID = ReadFmt<"i">();
	next.prop = readProperties();
	if (key) fire(FASHION_NEXT_EVO_UPDATE, *key, next);
}

} // namespace mirevale::figure
