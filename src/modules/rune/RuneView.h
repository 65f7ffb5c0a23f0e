#pragma once

#include "base/PopupView.h"
#include "modules/bag/GoodsVo.h"

namespace mirevale::rune {

struct RuneNeed;

/// Raises a rune stone: each try brings luck, and enough of it the next level. open<RuneView>(stone)
class RuneView : public PopupView {
public:
	RuneView();

	void setInfo(const bag::GoodsVo& newStone);

private:
	void showNeed(const RuneNeed& need);

	bag::GoodsVo stone;
};

} // namespace mirevale::rune
