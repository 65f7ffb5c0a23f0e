#include "modules/pets/codex/MorvCodexController.h"

#include "modules/pets/codex/MorvCodexUtils.h"
#include "modules/pets/codex/MorvCodexView.h"
#include "ui/Features.h"
#include "ui/HomeEvents.h"
#include "ui/Marks.h"

namespace mirevale::codex {

MorvCodexController::MorvCodexController() {
	the<Features>().announce("codex", [](int) { open<MorvCodexView>(); });
	follows(pets, [](const Catalogue& now) { the<Marks>().light("codex.pets", canTake(now.list_prize)); });
	follows(guardians, [](const Catalogue& now) { the<Marks>().light("codex.guardians", canTake(now.list_prize)); });
	follows(gifts, [](const auto& now) { the<Marks>().light("codex.teams", canTake(now)); });
	listen(HOME_SEEN, [this] {
		pets.ask();
		guardians.ask();
		gifts.ask();
	});
}

std::vector<CodexEntry> MorvCodexController::getList(Kind kind) {
	const auto owned = catalogue(kind).orEmpty().owned;
	return kind == Pets ? MorvCodexUtils::getMorvaneList(owned) : MorvCodexUtils::getGuardianList(owned);
}

} // namespace mirevale::codex
