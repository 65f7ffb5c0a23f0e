#pragma once

namespace mirevale::pet {

/// Offers to go where that can be had which a refused order lacks: diamonds, coins or materials, told by its result
/// code. Other codes offer nothing.
void offerLack(int code);

} // namespace mirevale::pet
