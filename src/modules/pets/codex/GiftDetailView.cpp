#include "modules/pets/codex/GiftDetailView.h"

#include "config/Gift.h"
#include "pieces/GoodsItem.h"

namespace mirevale::codex {

GiftDetailView::GiftDetailView()
    : PopupView("codex/giftDetail.xml") {}

void GiftDetailView::setInfo(int giftId) {
	auto place = find("goods");
	place->removeChildren();
	const auto& goods = Config::Gift[giftId].goods;
	const float pitch = place->size().width / static_cast<float>(std::max<size_t>(goods.size(), 1));
	float middle = pitch / 2;
	for (const auto& thing : goods) {
		auto cell = make<GoodsItem>();
		cell->setBaseGoodsInfo({thing.type_id, thing.num});
		cell->setGoodsName(Config::Goods[thing.type_id].goods_name, Config::Goods[thing.type_id].color);
		cell->setInfo(true);
		cell->setScale(std::min(1.f, pitch / 112));
		cell->setPosition(middle, place->size().height / 2);
		place->add(cell);
		middle += pitch;
	}
}

} // namespace mirevale::codex
