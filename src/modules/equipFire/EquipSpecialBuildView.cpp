/*
 * Shows the forge: one tab with the server's current offer, the others with god equipment from the
 * configuration. The offer tab is driven by messages: refresh() only sends request16010, and
 * showOffer() draws when BUILD_OFFER comes. The other tabs are drawn directly from the
 * configuration, the role and the bag's points, and again on FIRE_VALUE_CHANGED. Orders go through
 * EquipFireController, and EQUIP_FORGED brings the made type back to admire().
 */
#include "modules/equipFire/EquipSpecialBuildView.h"

#include "common/Alert.h"
#include "common/ColorUtils.h"
#include "common/Message.h"
#include "common/showCost.h"
#include "language/Texts.h"
#include "modules/bag/BagController.h"
#include "modules/bag/GoodsUtils.h"
#include "modules/equip/EquipFigure.h"
#include "modules/equipFire/EquipFireUtils.h"
#include "modules/role/RoleController.h"

namespace mirevale::equipFire {

EquipSpecialBuildView::EquipSpecialBuildView()
    : ScreenView("equipFire/build.xml", {.tab = 1})
    , tabs(find<CustomTabbar>("tabs"))
    , rows(find<ScrollView>("list"), "equipFire/buildRow.xml", {.gap = {0, 8}}) {
	tabs->setCallback([this](int) { refresh(); });
	onTap("freshBtn", [this] { askForAnother(); });
	onTap("buildBtn", [] { EquipFireController::getInstance().request16011(); });
	listen(BUILD_OFFER, [this](const BuildInfoVo& newOffer) { showOffer(newOffer); });
	listen(EQUIP_FORGED, [this](int type) {
		if (isShown()) admire(type);
	});
	listen(FIRE_VALUE_CHANGED, [this] {
		// The normal tab is left out because its refresh() sends request16010, whose answer fires
		// this event again: the two would go round without end.
		if (isShown() && tabs->tabtype() != Normal) refresh();
	});
}

void EquipSpecialBuildView::onEnter() {
	ScreenView::onEnter();
	refresh();
}

void EquipSpecialBuildView::onExit() {
	find("made")->stopActions();
	// Stopped midway, the figure would still be visible at the next visit, so it is hidden as
	// well.
	find("made")->setVisible(false);
	ScreenView::onExit();
}

void EquipSpecialBuildView::admire(int type) {
	constexpr double fade = 0.2, stay = 1.5;
	auto made = find("made");
	auto piece = made->find<equip::EquipFigure>("piece");
	// The tab minus Normal is the number of god properties: 0 on the first tab, 2 on the third.
	piece->setType(type, tabs->tabtype() - Normal);
	// A second piece made during the show starts it over, instead of two sequences working on the
	// same node.
	made->stopActions();
	made->setVisible(true);
	made->setOpacity(0);
	made->run(sequence(fadeIn(fade), delay(stay), fadeOut(fade), hide()));
	piece->give({}, true);
	// Nothing lies over it meanwhile.
	Message::getInstance().pause(fade + stay);
}

void EquipSpecialBuildView::refresh() {
	int tab = tabs->tabtype();
	find("normal")->setVisible(tab == Normal);
	find("special")->setVisible(tab != Normal);
	if (tab == Normal) return EquipFireController::getInstance().request16010();

	// Without a main role the prestige shows as 0 and the list is made for level 1.
	const auto* role = role::mainRole();
	setText("prestige", formatText(equipFire_lang["specialContent1"], role ? role->popular : 0));
	setText("points", formatText(equipFire_lang["content1"], bag::BagController::getInstance().model.fireValue));
	auto pieces =
	    EquipFireUtils::getConfigGodEquipListByLv(EquipFireUtils::sortBuildGodEquipLv(role ? role->level : 1), tab - 1);
	rows.show(pieces.size(), [&](Node& row, size_t index) { fill(row, pieces[index]); });
}

void EquipSpecialBuildView::fill(Node& row, const Config::GodPiece& piece) {
	const auto& type = Config::Goods[piece.type_id];
	bag::BaseGoods goods{piece.type_id};
	goods.god_equip = 1;
	// The number of properties serves as the god type, so a piece with two of them gets 2.
	goods.god_type = static_cast<int>(piece.properties.size());
	row.find<bag::GoodsItem>("item")->setBaseGoodsInfo(goods);
	auto name = row.find<Label>("name");
	name->setText(fmt::format("Lv.{} {}", type.lv, type.goods_name));
	name->setColor(ColorUtils::getRgbaColor(type.color + 1));
	row.find<Label>("main")->setText(bag::GoodsUtils::getBaseGoodsMainPropStr(piece.type_id));
	std::string gods;
	for (const auto& property : piece.properties)
		gods += (gods.empty() ? "" : "\n") + EquipFireUtils::formatGodEquipPro(property);
	row.find<Label>("gods")->setText(gods);
	// The piece is captured by value, since the list in refresh() is gone by the time the button
	// is tapped.
	UITools::initButtonEvent(row.find("buildBtn"), [this, piece] { forge(piece); });
}

void EquipSpecialBuildView::forge(const Config::GodPiece& piece) {
	const auto* cost = Config::GodGoodsCost.find(Config::Goods[piece.type_id].lv);
	// Without a cost row, or with fewer prices than god_type, the button does nothing. god_type
	// counts from 1, so 2 reads prices[1].
	if (!cost || static_cast<size_t>(piece.god_type) > cost->prices.size()) return;
	const auto& price = cost->prices[static_cast<size_t>(piece.god_type - 1)];
	Alert::getInstance().showAlert(
	    {.content = formatText(equipFire_lang["content5"], price.prestige, price.smelting),
	     .confirm = [piece] { EquipFireController::getInstance().request16013(piece.type_id, piece.god_type); }});
}

void EquipSpecialBuildView::showOffer(const BuildInfoVo& offer) {
	setText("free", formatText(equipFire_lang["content3"], offer.freeTimes));
	// The points come from the bag's model, as the offer doesn't carry them. Exactly as many as
	// needed count as enough.
	const int64_t points = bag::BagController::getInstance().model.fireValue;
	showCost(*find<Label>("need"), formatText(equipFire_lang["content4"], offer.needFireValue),
	         points >= offer.needFireValue);
	setText("own", formatText(equipFire_lang["content1"], points));
	find<equip::EquipFigure>("offered")->setPiece(&offer.goodsVo);
	bag::showIn(*find<ScrollView>("view"), *find<bag::GoodsInfo>("info"), offer.goodsVo);
}

void EquipSpecialBuildView::askForAnother() {
	auto& forge = EquipFireController::getInstance();
	if (!forge.offer) return forge.request16010();
	// A free change counts as price 0 and skips the question: with 2 free times and a price of 20,
	// the request goes out at once.
	const int price = forge.offer->freeTimes > 0 ? 0 : forge.offer->freshNeedJewel;
	if (price <= 0) return forge.request16012();
	Alert::getInstance().showAlert(
	    {.content = formatText(equipFire_lang["content6"], price), .confirm = [&forge, price] {
		     // The offer may have changed while the question was open. If 20 was confirmed and
		     // another offer now costs 30, nothing is sent.
		     if (forge.offer && forge.offer->freshNeedJewel == price) forge.request16012();
	     }});
}

} // namespace mirevale::equipFire
