#include "modules/guild/guildCave/GuildBossResultView.h"

#include "pieces/GoodsItem.h"
#include "ui/AudioManager.h"
#include "ui/runTo.h"
#include "ui/sparkBurst.h"

namespace mirevale::guildCave {

GuildBossResultView::GuildBossResultView()
    : CavePopup("guildCave/guildBossResultView.xml") {}

void GuildBossResultView::setInfo(const GuildBossFightInfo& newInfo) { info = newInfo; }

void GuildBossResultView::onEnter() {
	PopupView::onEnter();
	const bool beaten = info.kill_giftId != 0;
	setText("result", beaten ? "最后一击！" : "干得漂亮");
	runTo(*find<Label>("damage"), 0, info.damage);
	const auto goods = goodsOf(info);
	constexpr size_t cells = 4;
	constexpr float between = 122;
	const size_t count = std::min(goods.size(), cells);
	for (size_t i = 0; i < cells; ++i) {
		auto cell = find<GoodsItem>(fmt::format("goods{}", i + 1));
		cell->setVisible(i < count);
		if (i >= count) continue;
		cell->setBaseGoodsInfo(goods[i]);
		cell->setGoodsName(goods[i].goods_name, goods[i].color);
		cell->setPosition(cell->parent()->size().width / 2 +
		                      between * (static_cast<float>(i) - static_cast<float>(count - 1) / 2),
		                  cell->position().y);
	}
	if (beaten) {
		auto burst = sparkBurst();
		burst->setPosition(root->size().width / 2, root->size().height - 120);
		root->add(burst);
		the<AudioManager>().playEffect("sounds/ui_card_get.ogg");
	}
}

} // namespace mirevale::guildCave
