#include "modules/fashion/FashionController.h"

#include "common/Features.h"
#include "common/tell.h"
#include "language/Texts.h"
#include "modules/bag/BagController.h"
#include "modules/fashion/FashionEvents.h"
#include "modules/fashion/FashionUtils.h"
#include "modules/fashion/FashionView.h"
#include "modules/pet/PetController.h"
#include "modules/role/RoleController.h"
#include "modules/role/RoleEvents.h"

namespace mirevale::fashion {

namespace {

enum Result { Success = 1, StrongestLevel = 4, AllStars = 7, NoStars = 9 };

} // namespace

FashionController::FashionController() {
	RegisterProtocal(61501, &FashionController::response61501);
	RegisterProtocal(61502, &FashionController::response61502);
	RegisterProtocal(61503, &FashionController::response61503);
	RegisterProtocal(61504, &FashionController::response61504);
	RegisterProtocal(61505, &FashionController::response61505);
	RegisterProtocal(61506, &FashionController::response61506);
	RegisterProtocal(61507, &FashionController::response61507);
	RegisterProtocal(61508, &FashionController::response61508);
	the<Features>().announce("fashion", [](int) { open<FashionView>(); });
}

void FashionController::request61505(int type) { strengths.ask<"c">(type, 61505, type); }

void FashionController::request61506(int type) { stars.ask<"c">(type, 61506, type); }

void FashionController::response61501() {
	auto costumes = ReadList<FashionVo>();
	std::ranges::stable_sort(costumes, {}, [](const FashionVo& each) { return each.on ? 0 : each.owned ? 1 : 2; });
	fire(FashionEventType::UPDATE_MAIN_BASE, costumes);
}

void FashionController::response61502() {
	if (!succeeded(FashionWords)) return;
	tell(FashionWords.result(Success));
	request61501();
	askPower();
	fire(FashionEventType::CHANGED_CLOTHES);
}

void FashionController::askPower() {
	role::RoleController::getInstance().request13001();
	pet::PetController::getInstance().request50001();
}

void FashionController::improved() {
	if (!succeeded(FashionWords)) return;
	int type = ReadFmt<"c">();
	fire(GlobalEventType::COIN_AND_GOLD_UPDATE);
	askPower();
	fire(FashionEventType::IMPROVED, type);
}

void FashionController::request61503(int type) {
	if (!SendFmtToGame<"c">(61503, type)) return;
	bag::BagController::getInstance().request15001(LOCATION_BAG);
	request61505(type);
}

void FashionController::request61507(int type) {
	if (!SendFmtToGame<"c">(61507, type)) return;
	bag::BagController::getInstance().request15001(LOCATION_BAG);
	request61506(type);
}

void FashionController::response61504() {
	CodexVo codex{ReadList<SuitVo>(), readAttributes(the<GameNet>().message())};
	std::ranges::sort(codex.suit_list, {}, [](const SuitVo& suit) { return std::pair(!suit.is_on, suit.type); });
	fire(FashionEventType::UPDATE_CODEX, codex);
}

void FashionController::response61505() {
	auto type = strengths.take();
	int result = ReadFmt<"c">();
	auto info = the<GameNet>().message().read<StrengthenVo>();
	info.type = type.value_or(0);
	info.full = result == StrongestLevel;
	fire(FashionEventType::UPDATE_STRENGTHEN, info);
	if (result != Success && !info.full) refuse(FashionWords.result(result));
}

void FashionController::response61506() {
	auto type = stars.take();
	int result = ReadFmt<"c">();
	auto info = the<GameNet>().message().read<UpstarVo>();
	info.type = type.value_or(0);
	info.full = result == AllStars;
	info.unabled = result == NoStars;
	fire(FashionEventType::UPDATE_UPSTAR, info);
	if (result != Success && !info.full && !info.unabled) refuse(FashionWords.result(result));
}

void FashionController::response61508() {
	int type = ReadFmt<"c">();
	tell(formatText(FashionWords.list("content")[6], FashionUtils::nameOf(type)));
	// It may have completed a suit.
	askPower();
}

} // namespace mirevale::fashion
