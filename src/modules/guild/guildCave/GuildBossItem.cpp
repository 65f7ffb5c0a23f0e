#include "modules/guild/guildCave/GuildBossItem.h"

#include "config/Goods.h"
#include "core/utils.h"
#include "engine/base/Clock.h"
#include "engine/ui/Layouts.h"
#include "ui/AudioManager.h"
#include "ui/UITools.h"
#include "ui/fillWith.h"
#include "ui/lightBurst.h"
#include "ui/runTo.h"
#include "ui/sparkBurst.h"

namespace mirevale::guildCave {

GuildBossItem::GuildBossItem()
    : content(loadLayout("guildCave/guildBossItem.xml")) {
	fillWith(*this, content);
	figurePlace = content->find("boss")->position();
	chestPlace = content->find("chest")->position();
	setAnchor({0.5f, 0.5f});
}

void GuildBossItem::setInfo(const GuildBossEntry& boss) {
	const auto former = std::exchange(shown, boss);
	const bool same = former.id == boss.id && former.index == boss.index;
	// What is being shown isn't disturbed by hearing it again.
	if (same && former.state == boss.state && the<Clock>().steady() < busyUntil) return;
	auto figure = content->find<Picture>("boss");
	const auto& pet = Config::Goods[boss.boss_typeId];
	figure->setPath(fmt::format("icon/head/pet/{}.png", pet.icon_id));
	content->find<Label>("name")->setText(pet.goods_name);
	content->find<Label>("number")->setText(std::to_string(boss.index));
	const bool beaten = boss.state == GuildBossEntry::Killed, awake = boss.state == GuildBossEntry::Awake;
	figure->setGrey(beaten);
	content->find("chest")->setVisible(beaten);
	content->find("lock")->setVisible(boss.state == GuildBossEntry::Locked);
	content->find("life")->setVisible(!beaten);
	content->find("light")->setVisible(awake);
	content->find<Label>("lifeText")->setText(fmt::format("{}/{}", boss.curHp, boss.maxHp));
	auto bar = content->find<LoadingBar>("bar");
	if (same) {
		runTo(*bar, percentOf(boss.curHp, boss.maxHp));
		if (former.curHp > boss.curHp && visibleOnScreen()) lightBurst(*content, figure->position());
	} else {
		bar->setPercent(percentOf(boss.curHp, boss.maxHp));
	}
	figure->stopActions();
	figure->setScale(1);
	figure->setPosition(figurePlace);
	for (auto name : {"chest", "lock"}) content->find(name)->stopActions();
	content->find("chest")->setPosition(chestPlace);
	if (awake) figure->run(forever(sequence(scaleTo(0.5, 1.05f), scaleTo(0.6, 1))));
	auto light = content->find("light");
	light->stopActions();
	if (awake) light->run(forever(rotateBy(3, 180)));
	if (!same || former.state == boss.state || !visibleOnScreen()) return;
	busyUntil = the<Clock>().steady() + fallTime;
	if (beaten) fall();
	if (awake) wake();
}

void GuildBossItem::fall() {
	auto figure = content->find<Picture>("boss");
	auto chest = content->find("chest");
	figure->setGrey(false);
	chest->setVisible(false);
	constexpr int shakes = 6;
	figure->run(sequence(repeat(shakes, sequence(moveBy(0.05, {8, 0}), moveBy(0.05, {-8, 0}))), call([this] {
		                     auto beaten = content->find<Picture>("boss");
		                     beaten->setGrey(true);
		                     lightBurst(*content, beaten->position(), 2);
		                     auto sparks = sparkBurst();
		                     sparks->setPosition(beaten->position());
		                     content->add(sparks);
		                     the<AudioManager>().playEffect("sounds/skill_dead.ogg");
	                     })));
	// What it leaves behind drops beside it.
	constexpr Vec2 height{0, 160};
	chest->run(sequence(delay(0.9), call([this, height] {
		                    content->find("chest")->setPosition(chestPlace + height);
		                    content->find("chest")->setVisible(true);
	                    }),
	                    moveTo(0.25, chestPlace), moveBy(0.1, {0, 26}), moveBy(0.1, {0, -26}),
	                    call([] { the<AudioManager>().playEffect("sounds/equip.ogg"); })));
}

void GuildBossItem::wake() {
	auto lock = content->find("lock");
	auto life = content->find("life");
	auto light = content->find("light");
	for (const auto& each : {life, light}) each->setVisible(false);
	lock->setVisible(true);
	lock->run(sequence(delay(fallTime), call([this] {
		                   content->find("lock")->setVisible(false);
		                   for (auto name : {"life", "light"}) content->find(name)->setVisible(true);
		                   lightBurst(*content, content->find("lock")->position(), 2);
		                   the<AudioManager>().playEffect("sounds/skill_relive.ogg");
	                   })));
}

} // namespace mirevale::guildCave
