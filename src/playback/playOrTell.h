#pragma once

#include "playback/Replay.h"

namespace mirevale {

/// Plays the battle that an order was answered with, if the player is still where it was given; whoever has gone to
/// another screen isn't fetched back, and is only told how a battle of its own has ended. Returns whether it plays.
///
/// .answered = [](MessageReader&, bool here) { playOrTell({.report = FightUtils::analysisReport(), ...}, here); }
bool playOrTell(Replay replay, bool here);
/// Tells how a battle of the player's own has ended, and what it has brought, to whoever doesn't watch it.
void tellOutcome(const Replay& replay);

} // namespace mirevale
