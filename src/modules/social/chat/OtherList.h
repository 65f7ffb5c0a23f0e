#pragma once

#include "ui/PopupView.h"
#include "ui/RowList.h"

namespace mirevale::chat {

/// Who spoke lately. A tap on a head shows the player, and the way back leads here.
class OtherList : public PopupView {
public:
	OtherList();

	void onEnter() override;

private:
	RowList<> heads;
};

} // namespace mirevale::chat
