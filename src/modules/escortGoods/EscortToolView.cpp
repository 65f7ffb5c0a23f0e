/*
 * Shows the cards that a player can use at sea and uses the chosen one. Tapping a card runs
 * setSelect, which keeps the slot in select; use then acts on that slot. A card from the bag is
 * used first, and one that is missing is either offered for diamonds or refused. Counts are drawn
 * on entering and again whenever goods change while the pop-up is shown.
 */
#include "modules/escortGoods/EscortToolView.h"

#include "common/Alert.h"
#include "common/tell.h"
#include "modules/bag/BagEvents.h"
#include "modules/bag/BagUtils.h"
#include "modules/escortGoods/EscortGoodsController.h"
#include "modules/role/RoleController.h"

namespace mirevale::escortGoods {

namespace {
/// By their slots.
constexpr int ItemID[] = {24001, 24002, 24004, 24003};
constexpr int slots = static_cast<int>(std::size(ItemID));

// Slots count from 1 and the array from 0, so slot 3 gives ItemID[2], which is 24004. The slot
// must lie between 1 and slots.
int itemOf(int slot) { return ItemID[slot - 1]; }
} // namespace

EscortToolView::EscortToolView()
    : PopupView("escort/escortToolView.xml") {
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
		                                                    bag::BagUtils::getBagGoodsNumByTypeId(itemOf(slot))));
}

// Needs the state, because the price comes from it.
void EscortToolView::use() {
	constexpr int lastForSale = 2;
	auto& escort = the<EscortGoodsController>();
	// The card before is still on its way.
	if (!escort.model.state) return;
	// The flag tells useCard whether the card comes out of the bag (true) or is paid for with
	// diamonds (false).
	if (bag::BagUtils::getBagGoodsNumByTypeId(itemOf(select)) > 0) return escort.useCard(select, true);
	// Slots 3 and 4 can't be bought, so without a card in the bag they end here.
	if (select > lastForSale) return tell("道具不足");
	const int price = escort.model.state->cardPrices[static_cast<size_t>(select - 1)];
	// Slot and price are captured by value: the confirmation keeps to the card and price that were
	// shown, even if select or the state changes meanwhile.
	Alert::getInstance().showAlert({.content = fmt::format("{}道具不足，是否花费{}钻石使用一次该道具？",
	                                                       Config::Goods[itemOf(select)].goods_name, price),
	                                .title = "提  示",
	                                .confirm =
	                                    [&escort, slot = select, price] {
		                                    // Diamonds are counted on confirming, not when the
		                                    // question opens.
		                                    if (role::mainRole()->golds < price)
			                                    return UITools::showLeader(UITools::Diamonds);
		                                    escort.useCard(slot, false);
	                                    },
	                                .cancelLabel = "放弃",
	                                .confirmLabel = "使用",
	                                .tickKey = fmt::format("escort card {}", select)});
}

} // namespace mirevale::escortGoods
