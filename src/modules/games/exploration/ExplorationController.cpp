#include "modules/games/exploration/ExplorationController.h"

#include "language/Texts.h"
#include "modules/games/exploration/ExplorationView.h"
#include "player/RoleController.h"
#include "ui/Features.h"
#include "ui/HomeEvents.h"
#include "ui/Marks.h"
#include "ui/tell.h"

namespace mirevale::exploration {

namespace {
constexpr int openLevel = 20;
} // namespace

ExplorationController::ExplorationController() {
	the<Features>().announce("exploration", [](int) {
		if (mainRole() && mainRole()->turn_lv >= openLevel) return void(open<ExplorationView>());
		refuse(formatText(other_lang["levelContent1"], openLevel));
	});
	// Tries come back with time.
	listen(HOME_OPENED, [this](bool) { tries.ask(); });
	follows(tries, [](const Tries& now) {
		constexpr int many = 30;
		the<Marks>().light("exploration_new", now.times >= many && mainRole() && mainRole()->level >= openLevel);
	});
}

} // namespace mirevale::exploration
