#include "modules/guild/guildCave/GuildBossChallengeView.h"

#include "pieces/ActivityUtils.h"
#include "pieces/GoodsItem.h"
#include "ui/tell.h"

namespace mirevale::guildCave {

GuildBossChallengeView::GuildBossChallengeView()
    : CavePopup("guildCave/guildBossChallengeView.xml") {
	onTap("fightBtn", [this] { challenge(); });
	shows(the<CaveController>().cave, [this](const GuildBossInfo& now) { show(now); });
}

void GuildBossChallengeView::setInfo(int newBoss) { boss = newBoss; }

void GuildBossChallengeView::show(const GuildBossInfo& now) {
	const auto* entry = now.find(boss);
	// Others may have beaten it meanwhile.
	if (!entry || entry->state != GuildBossEntry::Awake) return void(root->after(0, [this] { onExit(); }));
	const auto& pet = Config::Goods[entry->boss_typeId];
	find<Picture>("boss")->setPath(fmt::format("icon/head/pet/{}.png", pet.icon_id));
	setText("name", pet.goods_name);
	setText("text", pet.desc);
	setText("life", fmt::format("{}/{}", entry->curHp, entry->maxHp));
	auto showPrize = [&](const char* row, int gift) {
		const auto goods = ActivityUtils::getGoodsInfo(gift);
		auto cell = find<GoodsItem>(row);
		cell->setVisible(!goods.empty());
		if (goods.empty()) return;
		cell->setBaseGoodsInfo(goods.front());
		cell->setGoodsName(goods.front().goods_name, goods.front().color);
		cell->setInfo(true);
	};
	showPrize("challengeGoods", entry->challenge_giftId);
	showPrize("killGoods", entry->kill_giftId);
}

void GuildBossChallengeView::challenge() {
	auto& controller = the<CaveController>();
	if (!controller.cave || controller.cave->times <= 0) return refuse("boss挑战次数不足");
	controller.strike(boss);
}

} // namespace mirevale::guildCave
