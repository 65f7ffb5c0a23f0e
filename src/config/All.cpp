#include "config/All.h"

#include "config/Awaken.h"
#include "config/Buff.h"
#include "config/Contest.h"
#include "config/Elves.h"
#include "config/ElvesExp.h"
#include "config/ElvesForm.h"
#include "config/Equipment.h"
#include "config/Feature.h"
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
#include "config/SkillDraw.h"
#include "config/TableReader.h"
#include "config/Talent.h"
#include "config/Vip.h"

namespace mirevale::Config {

template struct Table<"awaken", "Awaken", AwakenRow>;
template struct Table<"awaken", "AwakenTalent", AwakenTalentRow>;
template struct Table<"buff", "Buff", BuffRow>;
template struct Table<"contest", "Contest", ContestRow>;
template struct Table<"elves", "Elves", ElvesRow>;
template struct Table<"elves_exp", "ElvesExp", ElvesExpRow>;
template struct Table<"elves", "ElvesForm", ElvesFormRow>;
template struct Table<"features", "Feature", FeatureRow>;
template struct Table<"fight_skill", "Fight_skill", FightSkillRow>;
template struct Table<"gm_goods", "GMGoods", GMGoodsRow>;
template struct Table<"gemstone", "GemstoneData", GemstoneDataRow>;
template struct Table<"gemstone", "GemstoneUp", GemstoneUpRow>;
template struct Table<"gift", "Gift", GiftRow>;
template struct Table<"goods_gods", "GodEquipProp", GodEquipPropRow>;
template struct Table<"god_equip", "GodGoods", GodGoodsRow>;
template struct Table<"god_equip", "GodGoodsCost", GodGoodsCostRow>;
template struct Table<"goods", "Goods", GoodsRow>;
template struct Table<"goods_wash", "GoodsWashNeed", GoodsWashNeedRow>;
template struct Table<"guardian", "Guardian", GuardianRow>;
template struct Table<"guild", "GuildBuild", GuildBuildRow>;
template struct Table<"hell", "Hell", HellRow>;
template struct Table<"mon", "Mon", MonRow>;
template struct Table<"name", "NameCommon", NamePartRow>;
template struct Table<"name", "NameMan", NamePartRow>;
template struct Table<"name", "NameWoman", NamePartRow>;
template struct Table<"scene", "Region", RegionRow>;
template struct Table<"sacred", "Sacred", SacredRow>;
template struct Table<"scene", "Scene", SceneRow>;
template struct Table<"skill", "Skill", SkillRow>;
template struct Table<"skill_cost", "SkillCompCost", SkillCompCostRow>;
template struct Table<"skill_cost", "SkillDraw", SkillDrawRow>;
template struct Table<"skill", "SkillLine", SkillLineRow>;
template struct Table<"talent", "Talent", TalentRow>;
template struct Table<"talent", "TalentTree", TalentTreeRow>;
template struct Table<"vip", "Vip", VipRow>;
template struct Table<"vip", "VipIntro", VipIntroRow>;

void loadAll() {
	Awaken.loaded();
	AwakenTalent.loaded();
	Buff.loaded();
	Contest.loaded();
	Elves.loaded();
	ElvesExp.loaded();
	ElvesForm.loaded();
	Feature.loaded();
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
	SkillDraw.loaded();
	Talent.loaded();
	Vip.loaded();
	VipIntro.loaded();
}

} // namespace mirevale::Config
