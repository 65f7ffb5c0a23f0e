#pragma once

namespace mirevale::guardian {

/// Has other features open the screens of guardians: with an entry of the pet bar that of its protector, else that of
/// the one that fights.
void announceGuardianScreens();
/// Opens the guardian that fights, or the choice of one.
void showFighting();

} // namespace mirevale::guardian
