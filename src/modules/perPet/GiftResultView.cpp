/*
 * Shows one item with its count, a line of cheer and, a moment later, a burst of light and sparks
 * over it, while two shines turn against each other.
 */
#include "modules/perPet/GiftResultView.h"

#include "common/AudioManager.h"
#include "common/lightBurst.h"
#include "common/sparkBurst.h"
#include "modules/bag/GoodsItem.h"
#include "modules/perPet/PerPetLang.h"

namespace mirevale::perPet {

GiftResultView::GiftResultView()
    : PopupView("perPet/giftResult.xml") {
	find("shine")->run(forever(rotateBy(3, 180)));
	find("shine2")->run(forever(rotateBy(3, -180)));
}

void GiftResultView::setInfo(int type, int count) {
	const bag::BaseGoods goods(type, count);
	auto cell = find<bag::GoodsItem>("item");
	cell->setBaseGoodsInfo(goods);
	setText("goodsname", fmt::format("{}*{}", goods.goods_name, count));
	setText("cheer", std::string(PerPetLang.list("gift")[line]));
	constexpr int lines = 3;
	// Goes round 1, 2, 3 and back to 1, since 3 % 3 + 1 is 1; entry 0 of the list is never used.
	line = line % lines + 1;
	// The item's place is read when the delay ends, not when it starts.
	root->after(0.2, [this] {
		auto place = find("item")->position();
		lightBurst(*find("light"), place, 2.5);
		auto sparks = sparkBurst();
		sparks->setPosition(place);
		find("light")->add(sparks);
	});
	the<AudioManager>().playEffect("sounds/ui_card_get.ogg");
}

} // namespace mirevale::perPet
