#include "modules/pet/PetUplevel.h"

#include "common/Features.h"
#include "common/tell.h"
#include "language/Texts.h"
#include "modules/bag/BagController.h"
#include "modules/pet/PetController.h"
#include "modules/pet/PetUpLevelView.h"
#include "modules/pet/offerLack.h"

namespace mirevale::pet {

namespace {

constexpr int success = 1;

bool sendCrystals(int messageId, const PetVo& pet, const std::vector<RuneMeal::Stack>& crystals, bool question) {
	MessageWriter message(messageId);
	message.write<"k">(pet.key);
	message.list(crystals, [&](const RuneMeal::Stack& stack) { message.write<"ki">(stack.stone, stack.count); });
	return the<GameNet>().SendToGame(message, question);
}

} // namespace

void PetController::registerUplevel() {
	RegisterProtocal(50020, &PetController::response50020);
	RegisterProtocal(50021, &PetController::response50021);
	the<Features>().announce("petUplevel", [](int position) { open<PetUpLevelView>(std::max(1, position)); });
}

bool PetController::request50020(const PetVo& pet, const std::vector<RuneMeal::Stack>& crystals) {
	return sendCrystals(50020, pet, crystals, false);
}

bool PetController::request50021(const PetVo& pet, const std::vector<RuneMeal::Stack>& crystals) {
	return sendCrystals(50021, pet, crystals, true);
}

void PetController::response50020() {
	auto [code, pet] = ReadFmt<"ck">();
	if (code == success) {
		AskGame<"k">(50000, pet);
		request50001();
		bag::BagController::getInstance().request15001(LOCATION_BAG);
		return;
	}
	if (auto text = pet_lang.result(code); !text.empty()) tell(text);
	offerLack(code);
}

void PetController::response50021() {
	auto [code, unused] = ReadFmt<"ci">();
	if (code == success) fire(PetEventType::PET_EAT_REVIEW, the<GameNet>().message().read<PetVo>());
}

} // namespace mirevale::pet
