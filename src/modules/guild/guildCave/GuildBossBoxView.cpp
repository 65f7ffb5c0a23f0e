#include "modules/guild/guildCave/GuildBossBoxView.h"

#include "modules/guild/guildCave/CaveController.h"
#include "pieces/ActivityUtils.h"
#include "pieces/GoodsItem.h"
#include "ui/AudioManager.h"
#include "ui/ColorUtils.h"
#include "ui/lightBurst.h"

namespace mirevale::guildCave {

GuildBossBoxView::GuildBossBoxView()
    : ScreenView("guildCave/guildBossBoxView.xml", {.tab = 1})
    , known(
          18103, [this](MessageWriter& out) { out.write<"c">(boss); }, guild::guild_lang, "BossResult")
    , chests(find<ScrollView>("chests"), "guildCave/guildBossBoxItem.xml", {.columns = 4, .gap = {2, 8}}) {
	auto item = make<GuildBossItem>();
	item->setName("item");
	item->setPosition(find("place")->size().width / 2, find("place")->size().height / 2);
	find("place")->add(item);
	// The others open them meanwhile.
	known.askEvery(15);
	shows(known, [this](std::vector<GuildBossChestEntry> all) {
		the<CaveController>().learn(boss, all);
		std::ranges::stable_sort(all, {}, &GuildBossChestEntry::index);
		const size_t perTick = chests.count() == 0 ? 3 : 0;
		chests.show(
		    all.size(), [this, all](Node& cell, size_t i) { fill(cell, all[i]); }, perTick);
		tapped.reset();
	});
}

void GuildBossBoxView::setInfo(int newBoss) { boss = newBoss; }

void GuildBossBoxView::onEnter() {
	tapped.reset();
	chests.show(0, [](Node&, size_t) {});
	const auto& cave = the<CaveController>().cave;
	if (const auto* entry = cave ? cave->find(boss) : nullptr) find<GuildBossItem>("item")->setInfo(*entry);
	ScreenView::onEnter();
}

void GuildBossBoxView::fill(Node& cell, const GuildBossChestEntry& chest) {
	const bool opened = chest.state == 1;
	auto box = cell.find<Picture>("box");
	box->setPath(opened ? "guildBoss/newres/open_box.png" : "guildBoss/newres/box.png");
	auto name = cell.find<Label>("name");
	name->setText(opened ? chest.name : "未开启");
	name->setColor(ColorUtils::getRgbaColor(opened ? Palette::Green : Palette::Gold));
	auto goods = cell.find<GoodsItem>("goods");
	const auto things = opened ? ActivityUtils::getGoodsInfo(chest.giftId) : std::vector<BaseGoods>();
	goods->setVisible(!things.empty());
	goods->stopActions();
	if (!things.empty()) {
		goods->setBaseGoodsInfo(things.front());
		constexpr Vec2 place{74, 106};
		goods->setPosition(place);
		goods->run(forever(sequence(moveTo(0.4, place + Vec2{0, 4}), moveTo(0.35, place - Vec2{0, 4}), delay(0.25))));
	}
	if (opened && chest.index == tapped) {
		lightBurst(cell, box->position());
		the<AudioManager>().playEffect("sounds/ui_card_get.ogg");
	}
	UITools::initListTap(cell.shared_from_this(), find("chests"), [this, chest] {
		if (chest.state == 0) take(chest);
	});
}

void GuildBossBoxView::take(const GuildBossChestEntry& chest) {
	// Each member opens one: a second tap elsewhere would only be refused.
	if (known.order({.message = MessageWriter(18104).write<"cc">(boss, chest.index), .alone = true}))
		tapped = chest.index;
}

} // namespace mirevale::guildCave
