#pragma once

#include "base/PopupView.h"
#include "common/RowList.h"
#include "modules/bag/GoodsItem.h"

namespace mirevale::rune {

/// The choice of a stone for a socket: open<RuneBag>([this](const bag::GoodsVo& stone) { inlay(stone); })
class RuneBag : public PopupView {
public:
	RuneBag();

	void setInfo(std::function<void(const bag::GoodsVo&)> newChosen);

private:
	std::function<void(const bag::GoodsVo&)> chosen;
	RowList<> cells;
};

} // namespace mirevale::rune
