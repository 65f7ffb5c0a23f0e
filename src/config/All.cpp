#include "config/All.h"

#include "config/Buff.h"
#include "config/Elves.h"
#include "config/Guardian.h"
#include "config/Hell.h"
#include "config/Mon.h"
#include "config/Scene.h"
#include "config/Skill.h"

namespace mirevale::Config {

void loadAll() {
	Buff.loaded();
	Elves.loaded();
	Guardian.loaded();
	Hell.loaded();
	Mon.loaded();
	Scene.loaded();
	Skill.loaded();
}

} // namespace mirevale::Config
