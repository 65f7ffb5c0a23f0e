#include "modules/guildBoss/GuildBossChallengeView.h"

#include "common/tell.h"
#include "modules/bag/GoodsItem.h"
#include "modules/guild/GuildController.h"
#include "modules/guildBoss/giftGoods.h"

namespace mirevale::guildBoss {

GuildBossChallengeView::GuildBossChallengeView()
    : PopupView("guildBoss/guildBossChallengeView.xml") {
	onTap("fightBtn", [this] { challenge(); });
	listen(GuildEventType::GUILD_BOSS_INFO_UPDATE, [this] {
		if (isShown()) refresh();
	});
}

void GuildBossChallengeView::setInfo(int newBoss) { boss = newBoss; }

void GuildBossChallengeView::onEnter() {
	PopupView::onEnter();
	refresh();
}

void GuildBossChallengeView::refresh() {
	const auto& info = the<guild::GuildController>().model.guildBossInfo;
	const auto* entry = info ? info->find(boss) : nullptr;
	// Others may have beaten it meanwhile.
	if (!entry || entry->state != GuildBossEntry::Awake) return onExit();
	const auto& pet = Config::Goods[entry->boss_typeId];
	find<Picture>("boss")->setPath(fmt::format("icon/head/pet/{}.png", pet.icon_id));
	setText("name", pet.goods_name);
	setText("text", pet.desc);
	setText("life", fmt::format("{}/{}", entry->curHp, entry->maxHp));
	auto show = [&](const char* row, int gift) {
		const auto goods = giftGoods(gift);
		auto cell = find<bag::GoodsItem>(row);
		cell->setVisible(!goods.empty());
		if (goods.empty()) return;
		cell->setBaseGoodsInfo(goods.front());
		cell->setGoodsName(goods.front().goods_name, goods.front().color);
		cell->setInfo(true);
	};
	show("challengeGoods", entry->challenge_giftId);
	show("killGoods", entry->kill_giftId);
}

void GuildBossChallengeView::challenge() {
	auto& controller = the<guild::GuildController>();
	const auto& info = controller.model.guildBossInfo;
	if (!info || info->times <= 0) return tell("boss挑战次数不足");
	controller.request18106(boss);
}

} // namespace mirevale::guildBoss
