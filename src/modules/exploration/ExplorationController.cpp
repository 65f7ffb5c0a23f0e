/*
 * Registers the way into the voyage screen as the feature "exploration" and keeps the mark for
 * waiting tries up to date. Opening the home screen asks for the tries, and their arrival sets the
 * mark.
 */
#include "modules/exploration/ExplorationController.h"

#include "common/Features.h"
#include "common/Marks.h"
#include "common/tell.h"
#include "language/Texts.h"
#include "modules/exploration/ExplorationView.h"
#include "modules/mainUI/HomeEvents.h"
#include "modules/role/RoleController.h"

namespace mirevale::exploration {

namespace {
constexpr int openLevel = 20;
} // namespace

ExplorationController::ExplorationController() {
	the<Features>().announce("exploration", [](int) {
		if (role::mainRole() && role::mainRole()->turn_lv >= openLevel) return void(open<ExplorationView>());
		refuse(formatText(other_lang["levelContent1"], openLevel));
	});
	// Tries come back with time.
	listen(HOME_OPENED, [this](bool) { tries.ask(); });
	follows(tries, [](const Tries& now) {
		constexpr int many = 30;
		// The condition also puts the mark out: 30 tries light it, 29 don't, and without a main
		// role it stays dark.
		the<Marks>().light("exploration_new",
		                   now.times >= many && role::mainRole() && role::mainRole()->level >= openLevel);
	});
}

} // namespace mirevale::exploration
