/*
 * Lets one report play for each request: a screen change or the first play clears the flag.
 */
#include "modules/fight/AskedReplay.h"

#include "base/ScreenView.h"
#include "modules/fight/playOrTell.h"

namespace mirevale::fight {

AskedReplay::AskedReplay() {
	listen(SCREEN_CHANGED, [this](const ScreenView*) { awaited = false; });
}

bool AskedReplay::play(Replay replay) { return playOrTell(std::move(replay), std::exchange(awaited, false)); }

} // namespace mirevale::fight
