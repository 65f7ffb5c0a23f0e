#include "modules/social/treasureShips/EscortToolView.h"

#include "modules/social/treasureShips/EscortGoodsController.h"
#include "player/BagEvents.h"
#include "player/BagUtils.h"
#include "ui/tell.h"

namespace mirevale::treasureShips {

namespace {
/// By their slots: the item, the message that uses it, and the place of the text that tells what it has done.
struct Card {
	int item, message, text;
};
constexpr int protecting = 62009;
constexpr Card cards[] = {{24001, protecting, 1}, {24002, protecting, 1}, {24004, 62011, 3}, {24003, 62010, 2}};
constexpr int slots = static_cast<int>(std::size(cards));

int itemOf(int slot) { return cards[slot - 1].item; }

} // namespace

EscortToolView::EscortToolView()
    : PopupView("treasureShips/escortToolView.xml") {
	for (int slot = 1; slot <= slots; ++slot) onTap(fmt::format("btn{}", slot), [this, slot] { setSelect(slot); });
	onTap("btnUse", [this] { use(); });
	listen(GlobalEventType::GOODS_UPDATE, [this](int) {
		if (isShown()) updateItem();
	});
}

void EscortToolView::onEnter() {
	PopupView::onEnter();
	setSelect(1);
	updateItem();
}

void EscortToolView::setSelect(int slot) {
	select = slot;
	for (int each = 1; each <= slots; ++each) find(fmt::format("select{}", each))->setVisible(each == slot);
	setText("labDesc", fmt::format("物品描述：{}", Config::Goods[itemOf(slot)].desc));
}

void EscortToolView::updateItem() {
	for (int slot = 1; slot <= slots; ++slot)
		setText(fmt::format("labItem{}", slot), fmt::format("{}:{}", Config::Goods[itemOf(slot)].goods_name,
		                                                    BagUtils::getBagGoodsNumByTypeId(itemOf(slot))));
}

void EscortToolView::use() {
	constexpr int lastForSale = 2;
	auto& state = the<EscortGoodsController>().state;
	if (!state) return;
	const bool owned = BagUtils::getBagGoodsNumByTypeId(itemOf(select)) > 0;
	if (!owned && select > lastForSale) return refuse("道具不足");
	const Card& card = cards[select - 1];
	MessageWriter message(card.message);
	// Those that protect share a message.
	if (card.message == protecting) message.write<"c">(select);
	message.write<"c">(owned);
	Known<SeaVo>::Order order{.message = std::move(message),
	                          .done = [text = card.text] { tell(treasureShips_lang.list("cardDone")[text]); }};
	if (!owned) {
		order.price = [slot = select](const SeaVo& now) { return now.cardPrice(slot); };
		order.question = [slot = select](const SeaVo& now) {
			return AlertRequest{.content =
			                        fmt::format("{}道具不足，是否花费{}钻石使用一次该道具？",
			                                    Config::Goods[itemOf(slot)].goods_name, now.cardPrice(slot).amount()),
			                    .title = "提  示",
			                    .cancelLabel = "放弃",
			                    .confirmLabel = "使用",
			                    .tickKey = fmt::format("escort card {}", slot)};
		};
	}
	state.order(std::move(order));
}

} // namespace mirevale::treasureShips
