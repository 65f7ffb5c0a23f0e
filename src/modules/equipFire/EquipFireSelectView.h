#pragma once

#include "base/PopupView.h"
#include "common/RowList.h"
#include "engine/ui/CheckBox.h"
#include "modules/bag/GoodsInfo.h"

#include <optional>
#include <set>

namespace mirevale::equipFire {

/// Which equipment the player may tick, and who is told.
struct EquipSelection {
	/// In the order in which they are shown.
	std::vector<bag::GoodsVo> candidates;
	std::vector<bag::GoodsVo> selected;
	size_t most = 6;
	std::function<void(std::vector<bag::GoodsVo>)> chosen;
	/// What they are chosen for; it stands above the list.
	std::optional<bag::GoodsVo> piece = {};
};

/// A list of equipment in which the player ticks pieces: open<EquipFireSelectView>(EquipSelection{...})
class EquipFireSelectView : public PopupView {
public:
	EquipFireSelectView();

	void setInfo(EquipSelection selection);
	void onEnter() override;

private:
	/// A piece with everything that sets it apart, and its box.
	struct Row : Node {
		Row();
		void show(const bag::GoodsVo& piece);
		void showChosen(bool chosen);
		Ref<Node> card;
		Ref<bag::GoodsInfo> info;
		Ref<CheckBox> tick;
	};

	void fill(Row& row, size_t index);
	/// Only as many boxes as may be ticked are there.
	void showBoxes();

	EquipSelection selection;
	std::set<Key> ticked;
	RowList<Row> rows;
	Ref<Row> head = make<Row>();
};

} // namespace mirevale::equipFire
