#pragma once

#include "pieces/GoodsItem.h"
#include "ui/ScreenView.h"

namespace mirevale::figure {

/// The own trainer with its equipment and all attributes.
class FigureView : public ScreenView {
public:
	FigureView();

	void onEnter() override;

private:
	void setInfo();
	/// Shows what the trainer wears.
	void addEquipItems();
	/// Has the trainer pulse when it puts on something.
	void playEffect();

	std::vector<Ref<GoodsItem>> equipItemList;
};

} // namespace mirevale::figure
