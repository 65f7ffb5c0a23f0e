#include "modules/items/furnace/EquipSpecialBuildView.h"

#include "pieces/EquipFigure.h"
#include "pieces/EquipFireUtils.h"
#include "player/BagController.h"
#include "player/GoodsUtils.h"
#include "player/RoleController.h"
#include "player/RoleEvents.h"
#include "player/furnace_lang.h"
#include "ui/Alert.h"
#include "ui/ColorUtils.h"
#include "ui/Message.h"
#include "ui/showCost.h"
#include "ui/tell.h"

namespace mirevale::furnace {

EquipSpecialBuildView::EquipSpecialBuildView()
    : ScreenView("furnace/build.xml", {.tab = 1})
    , offer(16010, furnace_lang)
    , tabs(find<CustomTabbar>("tabs"))
    , rows(find<ScrollView>("list"), "furnace/buildRow.xml", {.gap = {0, 8}}) {
	tabs->setCallback([this](int) { refresh(); });
	onTap("freshBtn", [this] { askForAnother(); });
	onTap("buildBtn", [this] { build(); });
	for (auto label : {"free", "need", "own"}) setText(label, "");
	shows(offer, [this](const BuildInfoVo& now) { showOffer(now); });
	shows(the<BagController>().items, [this](const BagModel&) { refresh(); });
	listen(GlobalEventType::ROLE_UP_LEVEL, [this] { refresh(); });
}

void EquipSpecialBuildView::onEnter() {
	refresh();
	ScreenView::onEnter();
}

void EquipSpecialBuildView::onExit() {
	find("made")->stopActions();
	find("made")->setVisible(false);
	ScreenView::onExit();
}

void EquipSpecialBuildView::admire(int type, int godType) {
	constexpr double fade = 0.2, stay = 1.5;
	auto made = find("made");
	auto piece = made->find<EquipFigure>("piece");
	piece->setType(type, godType);
	made->stopActions();
	made->setVisible(true);
	made->setOpacity(0);
	made->run(sequence(fadeIn(fade), delay(stay), fadeOut(fade), hide()));
	piece->give({}, true);
	// Nothing lies over it meanwhile.
	the<Message>().pause(fade + stay);
}

void EquipSpecialBuildView::refresh() {
	int tab = tabs->tabtype();
	find("normal")->setVisible(tab == Normal);
	find("special")->setVisible(tab != Normal);
	if (tab == Normal) return;

	const auto* role = mainRole();
	setText("prestige", formatText(furnace_lang["specialContent1"], role ? role->popular : 0));
	setText("points", formatText(furnace_lang["content1"], owned().fireValue));
	auto pieces =
	    EquipFireUtils::getConfigGodEquipListByLv(EquipFireUtils::sortBuildGodEquipLv(role ? role->level : 1), tab - 1);
	rows.show(pieces.size(), [&](Node& row, size_t index) { fill(row, pieces[index]); });
}

void EquipSpecialBuildView::fill(Node& row, const Config::GodPiece& piece) {
	const auto& type = Config::Goods[piece.type_id];
	BaseGoods goods{piece.type_id};
	goods.god_equip = 1;
	goods.god_type = static_cast<int>(piece.properties.size());
	row.find<GoodsItem>("item")->setBaseGoodsInfo(goods);
	auto name = row.find<Label>("name");
	name->setText(fmt::format("Lv.{} {}", type.lv, type.goods_name));
	name->setColor(ColorUtils::qualityColor(type.color));
	row.find<Label>("main")->setText(GoodsUtils::getBaseGoodsMainPropStr(piece.type_id));
	std::string gods;
	for (const auto& property : piece.properties)
		gods += (gods.empty() ? "" : "\n") + EquipFireUtils::formatGodEquipPro(property);
	row.find<Label>("gods")->setText(gods);
	UITools::initButton(row.find("buildBtn"), [this, piece] { forge(piece); });
}

void EquipSpecialBuildView::forge(const Config::GodPiece& piece) {
	const auto* cost = Config::GodGoodsCost.find(Config::Goods[piece.type_id].lv);
	if (!cost || static_cast<size_t>(piece.god_type) > cost->prices.size()) return;
	const auto& price = cost->prices[static_cast<size_t>(piece.god_type - 1)];
	offer.order(
	    {.message = MessageWriter(16013).write<"ic">(piece.type_id, piece.god_type),
	     .question = [text = formatText(furnace_lang["content5"], price.prestige, price.smelting)](
	                     const auto&) { return AlertRequest{.content = text}; },
	     .done =
	         [this, godType = piece.god_type](MessageReader& answer, bool here) {
		         const int type = answer.read<"i">(), prestige = answer.read<"i">(), points = answer.read<"i">();
		         const auto& row = Config::Goods[type];
		         if (here) admire(type, godType);
		         tell({MessageRow{fmt::format("{} Lv.{} {}", furnace_lang["content1_3"], row.lv, row.goods_name),
		                          ColorUtils::qualityColor(row.color)}});
		         if (auto* role = mainRole()) role->popular = prestige;
		         the<BagController>().items.change([&](BagModel& now) { now.fireValue = points; });
	         }});
}

void EquipSpecialBuildView::showOffer(const BuildInfoVo& now) {
	setText("free", formatText(furnace_lang["content3"], now.freeTimes));
	showCost(*find<Label>("need"), formatText(furnace_lang["content4"], now.needFireValue),
	         now.points >= now.needFireValue);
	setText("own", formatText(furnace_lang["content1"], now.points));
	find<EquipFigure>("offered")->setPiece(&now.goodsVo);
	showIn(*find<ScrollView>("view"), *find<GoodsInfo>("info"), now.goodsVo);
}

void EquipSpecialBuildView::build() {
	if (!offer) return offer.ask();
	const int type = offer->goodsVo.type_id;
	offer.order({.message = MessageWriter(16011),
	             .stands =
	                 [seen = *offer](const BuildInfoVo& now) {
		                 return now.goodsVo.key == seen.goodsVo.key && now.goodsVo.type_id == seen.goodsVo.type_id &&
		                        now.needFireValue <= seen.needFireValue;
	                 },
	             .done =
	                 [this, type](MessageReader&, bool here) {
		                 if (here)
			                 admire(type, 0);
		                 else
			                 tell({GoodsUtils::gained(type, 1)});
	                 }});
}

void EquipSpecialBuildView::askForAnother() {
	auto priceOf = [](const BuildInfoVo& now) { return now.freeTimes > 0 ? 0 : now.freshNeedJewel; };
	Known<BuildInfoVo>::Order order{.message = MessageWriter(16012),
	                                .price = [=](const BuildInfoVo& now) { return Price(priceOf(now)); },
	                                .done = [] { tell(furnace_lang.result(1)); }};
	if (offer && priceOf(*offer) > 0)
		order.question = [=](const BuildInfoVo& now) {
			return AlertRequest{.content = formatText(furnace_lang["content6"], priceOf(now))};
		};
	offer.order(std::move(order));
}

} // namespace mirevale::furnace
