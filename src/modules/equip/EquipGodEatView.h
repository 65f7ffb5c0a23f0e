#pragma once

#include "base/ScreenView.h"
#include "modules/bag/GoodsItem.h"

#include <array>

namespace mirevale::equip {

/// God equipment devours up to six others and grows by their experience; what it will be is shown before.
/// open<EquipGodEatView>(piece)
class EquipGodEatView : public ScreenView {
public:
	EquipGodEatView();

	void setInfo(const bag::GoodsVo& piece);
	void onEnter() override;
	void onExit() override;

private:
	static constexpr size_t places = 6;

	/// Shows the piece, or what it would become.
	void show(const bag::GoodsVo& record);
	void setFodder(std::vector<bag::GoodsVo> pieces);
	std::vector<bag::GoodsVo> candidates() const;
	void choose();
	void devour();

	bag::GoodsVo piece;
	std::vector<bag::GoodsVo> fodder;
	int64_t price = 0;
	std::array<Ref<bag::GoodsItem>, places> cells;
};

} // namespace mirevale::equip
