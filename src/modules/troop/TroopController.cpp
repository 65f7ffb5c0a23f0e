#include "modules/troop/TroopController.h"

#include "common/Features.h"
#include "common/tell.h"
#include "language/Texts.h"
#include "modules/bag/BagController.h"
#include "modules/troop/TroopView.h"

namespace mirevale::troop {

namespace {

constexpr int success = 1;

} // namespace

TroopController::TroopController() {
	RegisterProtocal(64400, &TroopController::response64400);
	RegisterProtocal(64401, &TroopController::response64401);
	RegisterProtocal(64402, &TroopController::response64402);
	the<Features>().announce("troop", [](int) { open<TroopView>(); });
}

bool TroopController::request64400(const pet::PetVo& pet, int slot) {
	return SendFmtToGame<"iiic">(64400, pet.key.id, pet.key.server, pet.key.platform, slot);
}

bool TroopController::request64402(int slot, const std::vector<pet::RuneMeal::Stack>& crystals) {
	MessageWriter message(64402);
	message.write<"c">(slot);
	message.list(crystals, [&](const auto& stack) { message.write<"ki">(stack.stone, stack.count); });
	return the<GameNet>().SendToGame(message);
}

void TroopController::response64400() {
	if (!succeeded(troop_lang, "results")) return;
	tell(troop_lang.list("results")[success]);
	pet::PetController::getInstance().request50001();
}

void TroopController::response64401() {
	info = the<GameNet>().message().read<TroopAssistInfo>();
	fire(UPDATE_ASSIST_INFO);
}

void TroopController::response64402() {
	auto [result, level, exp] = ReadFmt<"chI">();
	if (result != success) return refuse(troop_lang.list("results")[result]);
	bag::BagController::getInstance().request15001(LOCATION_BAG);
	request64401();
	// The team may be stronger now.
	pet::PetController::getInstance().request50001();
}

} // namespace mirevale::troop
