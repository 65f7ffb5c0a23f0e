#include "config/All.h"

#include "config/Buff.h"

namespace mirevale::Config {

void loadAll() { Buff.loaded(); }

} // namespace mirevale::Config
