#pragma once

#include "base/ScreenView.h"
#include "modules/bag/GoodsItem.h"

#include <array>

namespace mirevale::equipFire {

/// The furnace: six pieces of equipment at a time become smelting points. It fills itself with what is of least use,
/// and goes on by itself after each smelting.
class EquipFireView : public ScreenView {
public:
	EquipFireView();

	void onEnter() override;
	void onExit() override;

private:
	static constexpr size_t places = 6;

	/// Fills the places with the bag's plainest equipment.
	void autoSelect();
	void setEquipByInfoList(std::vector<bag::GoodsVo> pieces);
	void choose();
	void smelt();
	/// Asks first when something good is about to go.
	void send();
	void showPoints();

	std::array<Ref<bag::GoodsItem>, places> cells;
	std::vector<bag::GoodsVo> pieces;
	/// Whether the player has chosen the pieces.
	bool selectBack = false;
	/// Whether the latest smelting was answered.
	bool isFire = true;
	double time = 0;
};

} // namespace mirevale::equipFire
