#pragma once

#include "modules/pets/guardian/GuardianGrowthVo.h"
#include "pieces/GoodsRow.h"
#include "ui/Money.h"
#include "ui/PopupView.h"

namespace mirevale::guardian {

/// What would come out of a guardian and what that costs, before the player has it taken apart:
/// open<GuardianDecomposeResult>(rewards, cost, [this] { decompose(); })
class GuardianDecomposeResult : public PopupView {
public:
	GuardianDecomposeResult()
	    : PopupView("guardian/guardianDecomposeResult.xml") {
		onTap("confirmBtn", [this] { confirm(); });
	}

	void setInfo(const DecomposeVo& preview, int cost, std::function<void()> newConfirm) {
		confirm = std::move(newConfirm);
		find<Money>("cost")->setAmount(cost);
		std::vector<BaseGoods> goods;
		for (auto [type, num] : preview.rewards) goods.emplace_back(type, num);
		find<GoodsRow>("goods")->show(goods);
	}

private:
	std::function<void()> confirm;
};

} // namespace mirevale::guardian
