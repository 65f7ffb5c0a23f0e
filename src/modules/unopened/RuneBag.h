#pragma once

#include "pieces/GoodsItem.h"
#include "ui/PopupView.h"
#include "ui/RowList.h"

namespace mirevale::rune {

/// The choice of a stone for a socket: open<RuneBag>([this](const GoodsVo& stone) { inlay(stone); })
class RuneBag : public PopupView {
public:
	RuneBag();

	void setInfo(std::function<void(const GoodsVo&)> newChosen);

private:
	std::function<void(const GoodsVo&)> chosen;
	RowList<> cells;
};

} // namespace mirevale::rune
