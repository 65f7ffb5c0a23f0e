#include "modules/daily/powerTarget/FightTargetView.h"

#include "engine/ui/LoadingBar.h"
#include "pieces/PetFigure.h"
#include "pieces/flyToBag.h"
#include "ui/ColorUtils.h"
#include "ui/countDown.h"
#include "ui/tell.h"

namespace mirevale::powerTarget {

FightTargetView::FightTargetView()
    : PopupView("powerTarget/fightTarget.xml")
    , cells(find<ScrollView>("goods"), "powerTarget/goods.xml") {
	onTap("getBtn", [this] { claim(); });
	onTap("leaveBtn", [this] { giveUp(); });
	shows(the<FightTargetController>().target, [this](const TargetVo& now) { show(now); });
}

void FightTargetView::show(const TargetVo& target) {
	const bool reached = target.isReached();
	setText("ownPower", std::to_string(target.my_fight));
	find<Label>("ownPower")->setColor(ColorUtils::getRgbaColor(reached ? Palette::Green : Palette::Red));
	setText("targetPower", std::to_string(target.tar_fight));
	find<Button>("getBtn")->setBright(reached);
	find<LoadingBar>("bar")->setPercent(100.0 * target.my_fight / std::max(1, target.tar_fight));
	find<PetFigure>("pet")->setPet(target.pet_id);
	find<PetFigure>("pet")->setLabelled(false);
	countDown(*find<Label>("time"), target.time, {.format = formatDownTime3, .ended = "已过期"});
	cells.show(target.goods_list.size(), [&](Node& row, size_t i) {
		auto [type, num] = target.goods_list[i];
		const BaseGoods goods(type, num);
		auto cell = row.find<GoodsItem>("goods");
		cell->setBaseGoodsInfo(goods);
		cell->setGoodsName(goods.goods_name, goods.color);
	});
}

void FightTargetView::claim() {
	the<FightTargetController>().sign.order(
	    {.message = MessageWriter(65103), .done = [this](MessageReader&, bool here) {
		     tell(powerTarget_lang.result(1));
		     if (!here) return;
		     std::vector<Ref<GoodsItem>> prizes;
		     for (size_t i = 0; i < cells.count(); ++i) prizes.push_back(cells.row(i)->find<GoodsItem>("goods"));
		     flyToBag(prizes);
	     }});
	onExit();
}

void FightTargetView::giveUp() {
	the<FightTargetController>().sign.order(
	    {.message = MessageWriter(65102), .done = [] { tell(powerTarget_lang["givenUp"]); }});
	onExit();
}

} // namespace mirevale::powerTarget
