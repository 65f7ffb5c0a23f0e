#include "modules/pets/codex/MorvCodexController.h"

#include "modules/pets/codex/MorvCodexUtils.h"
#include "modules/pets/codex/MorvCodexView.h"
#include "ui/Features.h"
#include "ui/HomeEvents.h"
#include "ui/Marks.h"

namespace mirevale::codex {

MorvCodexController::MorvCodexController() {
	the<Features>().announce("codex", [](int) { open<MorvCodexView>(); });
	follows(pets, [this](const auto&) { updateMark(); });
	follows(guardians, [this](const auto&) { updateMark(); });
	follows(gifts, [this](const auto&) { updateMark(); });
	listen(HOME_OPENED, [this](bool) {
		pets.ask();
		guardians.ask();
		gifts.ask();
	});
}

std::vector<CodexEntry> MorvCodexController::getList(Kind kind) {
	const auto owned = catalogue(kind).orEmpty().owned;
	return kind == Pets ? MorvCodexUtils::getMorvaneList(owned) : MorvCodexUtils::getGuardianList(owned);
}

void MorvCodexController::updateMark() {
	const bool any =
	    canTake(pets.orEmpty().list_prize) || canTake(guardians.orEmpty().list_prize) || canTake(gifts.orEmpty());
	the<Marks>().light("codex_prize", any);
}

} // namespace mirevale::codex
