#pragma once

namespace mirevale::coinPool {

/// Has coins rain over the whole screen for some seconds; a rain that still falls begins anew. It takes no touches.
void goldRain(double seconds = 6.5);

} // namespace mirevale::coinPool
