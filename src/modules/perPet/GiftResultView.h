#pragma once

#include "base/PopupView.h"

namespace mirevale::perPet {

/// What was in the chest of a level.
class GiftResultView : public PopupView {
public:
	GiftResultView();

	void setInfo(int type, int count);

private:
	/// Which of the lines about chests comes next, from 1.
	int line = 1;
};

} // namespace mirevale::perPet
