#include "config/All.h"

#include "config/Buff.h"
#include "config/Contest.h"
#include "config/Elves.h"
#include "config/ElvesExp.h"
#include "config/Equipment.h"
#include "config/FightSkill.h"
#include "config/GMGoods.h"
#include "config/Gemstone.h"
#include "config/Gift.h"
#include "config/Goods.h"
#include "config/Guardian.h"
#include "config/GuildBuild.h"
#include "config/Hell.h"
#include "config/Mon.h"
#include "config/NameParts.h"
#include "config/Scene.h"
#include "config/Skill.h"
#include "config/SkillCompCost.h"
#include "config/Talent.h"
#include "config/Vip.h"

namespace mirevale::Config {

void loadAll() {
	Buff.loaded();
	Contest.loaded();
	Elves.loaded();
	ElvesExp.loaded();
	Fight_skill.loaded();
	GMGoods.loaded();
	GemstoneData.loaded();
	GemstoneUp.loaded();
	Gift.loaded();
	GodEquipProp.loaded();
	GodGoods.loaded();
	GodGoodsCost.loaded();
	Goods.loaded();
	GoodsWashNeed.loaded();
	Guardian.loaded();
	GuildBuild.loaded();
	Hell.loaded();
	Mon.loaded();
	NameCommon.loaded();
	NameMan.loaded();
	NameWoman.loaded();
	Region.loaded();
	Sacred.loaded();
	Scene.loaded();
	Skill.loaded();
	SkillCompCost.loaded();
	Talent.loaded();
	Vip.loaded();
	VipIntro.loaded();
}

} // namespace mirevale::Config
