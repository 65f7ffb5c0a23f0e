/*
 * Fills one cell of the top-up list and chooses its badge. The constructor adapts a shop layout,
 * hiding its price and adding a Money node named diamonds, which setInfo later finds by that name.
 * A tap buys the entry that was stored last, so a cell that is filled anew sells what it shows.
 */
#include "modules/pay/recharge/RechargeItem.h"

#include "engine/ui/Button.h"
#include "engine/ui/Layouts.h"
#include "modules/pay/recharge/RechargeController.h"
#include "pieces/GoodsItem.h"
#include "ui/Money.h"
#include "ui/fillWith.h"

namespace mirevale::recharge {

void showBadge(Picture& badge, int per) {
	// Only these four rates show a badge; for 120 it is hidden and its path left alone.
	badge.setVisible(per == 150 || per == 200 || per == 300 || per == 500);
	if (badge.visible()) badge.setPath(fmt::format("recharge/res/{}.png", per));
}

RechargeItem::RechargeItem(const Ref<Node>& list) {
	fillWith(*this, loadLayout("arena/shopItem.xml"));
	find("price")->setVisible(false);
	auto diamonds = make<Money>();
	diamonds->setName("diamonds");
	diamonds->setKind(Money::Kind::Diamonds);
	diamonds->setPlain(true);
	diamonds->setAnchor({0.5f, 0.5f});
	add(diamonds);
	// Its pictures are wide.
	find("badge")->setPosition(156, 192);
	UITools::initListTap(find("buyBtn"), list, [this] { the<RechargeController>().buy(entry); });
}

void RechargeItem::setInfo(const RechargeVo& newEntry, int picture) {
	entry = newEntry;
	const bool card = entry.isMonthCard();
	find<Label>("nameLbl")->setText(card ? "月卡" : "");
	auto diamonds = find<Money>("diamonds");
	diamonds->setVisible(!card);
	diamonds->setAmount(entry.num);
	diamonds->setPosition(size().width / 2, find("nameLbl")->position().y);
	// The first picture is that of the month card.
	constexpr int first = 1, calm = 1, precious = 4;
	auto cell = find<GoodsItem>("cell");
	// Picture 1 is kept for the month card: another entry in the first place gets 2.png, yet has
	// the calm colour.
	cell->setPicture(fmt::format("recharge/res/{}.png", picture == first && !card ? 2 : picture));
	cell->setGoodsColor(picture == first ? calm : precious);
	find<Label>("limitLbl")->setText("");
	find<Button>("buyBtn")->setTitle(fmt::format("¥{}", entry.price));
	showBadge(*find<Picture>("badge"), entry.per);
}

} // namespace mirevale::recharge
