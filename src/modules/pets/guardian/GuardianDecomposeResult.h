#pragma once

#include "modules/pets/guardian/GuardianGrowthVo.h"
#include "pieces/GoodsItem.h"
#include "pieces/GoodsUseView.h"
#include "ui/Money.h"
#include "ui/PopupView.h"
#include "ui/RowList.h"

namespace mirevale::guardian {

/// What would come out of a guardian and what that costs, before the player has it taken apart:
/// open<GuardianDecomposeResult>(rewards, cost, [this] { decompose(); })
class GuardianDecomposeResult : public PopupView {
public:
	GuardianDecomposeResult()
	    : PopupView("guardian/guardianDecomposeResult.xml")
	    , cells(find<ScrollView>("list"), [] { return make<GoodsItem>(); }, {.columns = 4, .gap = {20, 44}}) {
		onTap("confirmBtn", [this] { confirm(); });
	}

	void setInfo(const DecomposeVo& newPreview, int cost, std::function<void()> newConfirm) {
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

private:
	DecomposeVo preview;
	std::function<void()> confirm;
	RowList<GoodsItem> cells;
};

} // namespace mirevale::guardian
