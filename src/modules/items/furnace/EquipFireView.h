#pragma once

#include "pieces/FurnacePanel.h"
#include "pieces/GoodsItem.h"
#include "ui/ScreenView.h"

#include <array>

namespace mirevale::furnace {

/// The furnace: six pieces of equipment at a time become smelting points. It fills itself with what is of least use,
/// and goes on by itself after each smelting. Other features have its further tabs.
class EquipFireView : public ScreenView {
public:
	EquipFireView();

	/// Sets the tab that it opens with; 0 is the one that was open last.
	void setInfo(int newTab) {
		if (newTab > 0) tab = newTab;
	}
	void onEnter() override;
	void onExit() override;

private:
	/// Shows the chosen tab's panel, or the furnace itself.
	void showTab();
	static constexpr size_t places = 6;

	/// Fills the places with the bag's plainest equipment.
	void autoSelect();
	/// Brings the places up to date with the bag.
	void bagChanged();
	void setEquipByInfoList(std::vector<GoodsVo> pieces);
	void choose();
	/// Asks first when something good is about to go.
	void smelt();
	void send(const std::vector<GoodsVo>& chosen);
	/// What was sent burns.
	void smelted();
	void showPoints();

	int tab = 1;
	FurnacePanel* panel = nullptr;
	std::array<Ref<GoodsItem>, places> cells;
	std::vector<GoodsVo> pieces;
	/// Whether the player has chosen the pieces.
	bool selectBack = false;
};

} // namespace mirevale::furnace
