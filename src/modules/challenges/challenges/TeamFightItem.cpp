#include "modules/challenges/challenges/TeamFightItem.h"

#include "config/Feature.h"
#include "config/Vip.h"
#include "engine/base/Clock.h"
#include "engine/ui/CheckBox.h"
#include "engine/ui/Layouts.h"
#include "language/formatText.h"
#include "modules/challenges/worldBoss/WorldBossController.h"
#include "modules/challenges/worldBoss/worldBoss_lang.h"
#include "player/RoleController.h"
#include "player/levels.h"
#include "player/other_lang.h"
#include "ui/Features.h"
#include "ui/Marks.h"
#include "ui/UITools.h"
#include "ui/fillWith.h"
#include "ui/tell.h"
#include "ui/withOpenings.h"

namespace mirevale::challenges {

namespace {

constexpr int worldBoss = 2, rewardPool = 4;

} // namespace

TeamFightItem::TeamFightItem(const Mode& newMode, const Ref<Node>& list)
    : mode(newMode) {
	fillWith(*this, loadLayout("challenges/teamFightItem.xml"));
	find<Picture>("map")->setPath(fmt::format("icon/copy/map_{}.png", mode.map));
	find<Picture>("sign")->setPath(fmt::format("teamFight/res/team_{}.png", mode.index));
	find<Label>("name")->setText(Config::findFeature(mode.feature)->title);
	find<Label>("before")->setText(std::string(mode.before));
	showMark(*find("sign"), fmt::format("challenges.{}", mode.feature));
	UITools::initListTap(find("touch"), list, [this] { enter(); });
	find("autoJoin")->setVisible(mode.index == worldBoss);
	find<CheckBox>("autoBox")->onChange([this](bool checked) { chooseAutoJoin(checked); });
}

void TeamFightItem::enter() { the<Features>().open(mode.feature); }

void TeamFightItem::refresh() {
	const int level = Config::levelOf(mode.feature);
	const bool closed = !isFeatureOpen(mode.feature);
	find<Label>("hours")->setText(closed && mode.index == rewardPool
	                                  ? formatText(other_lang["levelContent1"], level)
	                                  : withOpenings(worldBoss::worldBoss_lang.list("content9")[mode.index]));
	for (const char* part : {"map", "sign"}) find(part)->setGrey(closed);
	find("map")->setOpacity(closed ? 120 : 255);
	find("closed")->setVisible(closed);
	find<Label>("level")->setText(fmt::format("Lv.{}开启", level));
	find("runs")->setVisible(!closed && mode.runs(the<Clock>().now()) &&
	                         (!mode.icon || the<HomeIcons>().shows(*mode.icon)));
	if (mode.index != worldBoss) return;
	const auto& boss = the<worldBoss::WorldBossController>().boss;
	find<CheckBox>("autoBox")->setChecked(boss && boss->autoJoin == 1);
}

void TeamFightItem::chooseAutoJoin(bool join) {
	const int autoJoinVip = vipFor(Config::Perk::BossAutoJoin);
	const auto* role = mainRole();
	if (join && (!role || role->vip_level < autoJoinVip)) {
		find<CheckBox>("autoBox")->setChecked(false);
		return refuse(formatText(other_lang["levelContent4"], autoJoinVip));
	}
	the<worldBoss::WorldBossController>().setAutoJoin(join);
}

} // namespace mirevale::challenges
