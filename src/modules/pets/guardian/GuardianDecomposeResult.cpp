#include "modules/pets/guardian/GuardianDecomposeResult.h"

#include "pieces/GoodsUseView.h"
#include "ui/Money.h"

namespace mirevale::guardian {

GuardianDecomposeResult::GuardianDecomposeResult()
    : PopupView("guardian/guardianDecomposeResult.xml")
    , cells(find<ScrollView>("list"), [] { return make<GoodsItem>(); }, {.columns = 4, .gap = {20, 44}}) {
	onTap("confirmBtn", [this] { confirm(); });
}

void GuardianDecomposeResult::setInfo(const DecomposeVo& newPreview, int cost, std::function<void()> newConfirm) {
	preview = newPreview;
	confirm = std::move(newConfirm);
	find<Money>("cost")->setAmount(cost);
	cells.show(preview.rewards.size(), [this](GoodsItem& cell, size_t i) {
		auto [type, num] = preview.rewards[i];
		cell.setBaseGoodsInfo({type, num});
		cell.setGoodsName(Config::Goods[type].goods_name, Config::Goods[type].color);
		UITools::initListTap(cell.shared_from_this(), find("list"), [type, num] {
			the<GoodsUseView>().updateReadOnlyView({type, num});
		});
	});
}

} // namespace mirevale::guardian
