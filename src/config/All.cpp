#include "config/All.h"

#include "config/Buff.h"
#include "config/Contest.h"
#include "config/Elves.h"
#include "config/Guardian.h"
#include "config/Hell.h"
#include "config/Mon.h"
#include "config/NameParts.h"
#include "config/Scene.h"
#include "config/Skill.h"
#include "config/Talent.h"

namespace mirevale::Config {

void loadAll() {
	Buff.loaded();
	Contest.loaded();
	Elves.loaded();
	Guardian.loaded();
	Hell.loaded();
	Mon.loaded();
	NameCommon.loaded();
	NameMan.loaded();
	NameWoman.loaded();
	Region.loaded();
	Scene.loaded();
	Skill.loaded();
	Talent.loaded();
}

} // namespace mirevale::Config
