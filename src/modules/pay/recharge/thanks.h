#pragma once

namespace mirevale::recharge {

/// Thanks the player for a payment that has come, over whatever is open, for a moment and in nobody's way. A new VIP
/// level is celebrated, 0 without one, and so is a month card that begins.
void thank(int newVip, bool monthCard = false);

} // namespace mirevale::recharge
