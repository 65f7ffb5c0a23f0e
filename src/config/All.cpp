#include "config/All.h"

#include "config/Buff.h"
#include "config/Elves.h"
#include "config/Skill.h"

namespace mirevale::Config {

void loadAll() {
	Buff.loaded();
	Elves.loaded();
	Skill.loaded();
}

} // namespace mirevale::Config
