#pragma once

#include "base/PopupView.h"
#include "common/RowList.h"
#include "modules/bag/GoodsItem.h"

namespace mirevale::rune {

/// The choice of the stone for a socket. open<RuneBag>(piece, socket)
class RuneBag : public PopupView {
public:
	RuneBag();

	void setInfo(const bag::GoodsVo& piece, int socket);

private:
	RowList<> cells;
};

} // namespace mirevale::rune
