#include "config/All.h"

#include "config/Buff.h"
#include "config/Elves.h"

namespace mirevale::Config {

void loadAll() {
	Buff.loaded();
	Elves.loaded();
}

} // namespace mirevale::Config
