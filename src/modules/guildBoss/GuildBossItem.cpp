#include "modules/guildBoss/GuildBossItem.h"

#include "common/fillWith.h"
#include "common/lightBurst.h"
#include "common/runTo.h"
#include "config/Goods.h"
#include "engine/ui/Layouts.h"
#include "utils/UITools.h"
#include "utils/utils.h"

namespace mirevale::guildBoss {

GuildBossItem::GuildBossItem()
    : content(loadLayout("guildBoss/guildBossItem.xml")) {
	fillWith(*this, content);
	setAnchor({0.5f, 0.5f});
}

void GuildBossItem::setInfo(const GuildBossEntry& boss) {
	const auto former = std::exchange(shown, boss);
	auto figure = content->find<Picture>("boss");
	const auto& pet = Config::Goods[boss.boss_typeId];
	figure->setPath(fmt::format("icon/head/pet/{}.png", pet.icon_id));
	content->find<Label>("name")->setText(pet.goods_name);
	content->find<Label>("number")->setText(std::to_string(boss.index));
	const bool beaten = boss.state == GuildBossEntry::Killed, awake = boss.state == GuildBossEntry::Awake;
	UITools::setGray(*figure, beaten);
	content->find("chest")->setVisible(beaten);
	content->find("lock")->setVisible(boss.state == GuildBossEntry::Locked);
	content->find("life")->setVisible(!beaten);
	content->find("light")->setVisible(awake);
	content->find<Label>("lifeText")->setText(fmt::format("{}/{}", boss.curHp, boss.maxHp));
	auto bar = content->find<LoadingBar>("bar");
	if (former.id == boss.id && former.index == boss.index) {
		runTo(*bar, percentOf(boss.curHp, boss.maxHp));
		if (former.curHp > boss.curHp && visibleOnScreen()) lightBurst(*content, figure->position());
	} else {
		bar->setPercent(percentOf(boss.curHp, boss.maxHp));
	}
	figure->stopActions();
	figure->setScale(1);
	if (awake) figure->run(forever(sequence(scaleTo(0.5, 1.05f), scaleTo(0.6, 1))));
	auto light = content->find("light");
	light->stopActions();
	if (awake) light->run(forever(rotateBy(3, 180)));
}

} // namespace mirevale::guildBoss
