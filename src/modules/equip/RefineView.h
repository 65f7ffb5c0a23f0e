#pragma once

#include "base/PopupView.h"
#include "modules/equip/EquipEvents.h"

#include <optional>

namespace mirevale::equip {

/// Refines a piece of equipment up to level 15, which adds to its main properties. open<RefineView>(piece)
class RefineView : public PopupView {
public:
	RefineView();

	void setInfo(const bag::GoodsVo& piece);
	void onEnter() override;

private:
	void update();
	void showNeed(const RefineNeed& need);
	void showLevel(const char* side, int level, int addition);

	bag::GoodsVo piece;
	/// What the next level takes, once that has come.
	std::optional<RefineNeed> known;
};

} // namespace mirevale::equip
