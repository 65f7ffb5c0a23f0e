#pragma once

#include "engine/ui/CheckBox.h"
#include "pieces/GoodsInfo.h"
#include "ui/PopupView.h"
#include "ui/RowList.h"

#include <optional>
#include <set>

namespace mirevale {

/// Which equipment the player may tick, and who is told.
struct EquipSelection {
	/// In the order in which they are shown.
	std::vector<GoodsVo> candidates;
	std::vector<GoodsVo> selected;
	size_t most = 6;
	std::function<void(std::vector<GoodsVo>)> chosen;
	/// What they are chosen for; it stands above the list.
	std::optional<GoodsVo> piece = {};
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
		void show(const GoodsVo& piece);
		void showChosen(bool chosen);
		Ref<Node> card;
		Ref<GoodsInfo> info;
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

} // namespace mirevale
