#pragma once

#include "modules/items/bag/BagCell.h"
#include "pieces/PetSelectItem.h"
#include "ui/RowList.h"
#include "ui/ScreenView.h"

#include <set>

namespace mirevale::bag {

/// The bag: equipment, other items, inscriptions and the resting pets, a tab each: open<BagView>(), or open<BagView>(4)
/// for a tab of its own. It stays where the player has left it.
class BagView : public ScreenView {
public:
	enum Tab { EQUIP = 1, GOODS, WORD, PET };

	BagView();

	void setInfo(int tab);
	void onEnter() override;
	void onExit() override;

private:
	void showTab(int tab);
	/// Fills the present tab.
	void update();
	void showItems();
	/// Tells where things come from when there are none.
	void showEmpty(bool empty);
	void showPets();
	Sign signOf(const GoodsVo& item) const;
	void tapped(const GoodsVo& item);
	void chooseFilter();
	void expand();

	RowList<BagCell> cells;
	RowList<PetSelectItem> petCells;
	int showViewPanel = EQUIP;
	/// What equipment and which pets are shown; see BagFilters.h.
	int selectType, selectStars;
	std::vector<GoodsVo> goods_list;
	std::vector<PetVo> pets;
	/// The items that are better than what is worn.
	std::set<Key> better;
};

} // namespace mirevale::bag
