#include "modules/games/exploration/ExplorationController.h"

#include "config/Feature.h"
#include "modules/games/exploration/ExplorationView.h"
#include "player/levels.h"
#include "ui/Features.h"
#include "ui/HomeEvents.h"
#include "ui/Marks.h"

namespace mirevale::exploration {

ExplorationController::ExplorationController() {
	the<Features>().announce("exploration", [](int) { open<ExplorationView>(); });
	// Tries come back with time.
	listen(HOME_SEEN, [this] { tries.ask(); });
	follows(tries, [](const Tries& now) {
		constexpr int many = 30;
		the<Marks>().light("exploration", now.times >= many && ownLevel() >= Config::levelOf("exploration"));
	});
}

} // namespace mirevale::exploration
