#pragma once

#include "config/Equipment.h"
#include "pieces/GoodsInfo.h"
#include "ui/CustomTabbar.h"
#include "ui/RowList.h"
#include "ui/ScreenView.h"

namespace mirevale::furnace {

/// What the normal forge offers: an item, what it takes, and what another offer would cost.
struct BuildInfoVo {
	void read(MessageReader& answer) {
		std::tie(freeTimes, freshNeedJewel, needFireValue, points) = answer.read<"ciii">();
		goodsVo = answer.read<GoodsVo>();
	}
	int freeTimes = 0, freshNeedJewel = 0, needFireValue = 0;
	/// The smelting points that the player has.
	int points = 0;
	GoodsVo goodsVo;
};

/// The forge makes equipment out of smelting points: one offered item, which the player may have changed for another,
/// and god equipment of the role's next tier with one or two properties.
class EquipSpecialBuildView : public ScreenView {
public:
	EquipSpecialBuildView();

	void onEnter() override;
	void onExit() override;

private:
	enum Tab { Normal = 1, OneProperty, TwoProperties };

	void refresh();
	void showOffer(const BuildInfoVo& now);
	/// Makes what is offered.
	void build();
	void fill(Node& row, const Config::GodPiece& piece);
	void forge(const Config::GodPiece& piece);
	void askForAnother();
	/// Shows what was made for a moment, large.
	void admire(int type, int godType);

	Known<BuildInfoVo> offer;
	Ref<CustomTabbar> tabs;
	RowList<> rows;
};

} // namespace mirevale::furnace
