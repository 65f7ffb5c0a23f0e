#pragma once

#include "ui/PopupView.h"

namespace mirevale::trial {

/// What was in the chest of a level.
class GiftResultView : public PopupView {
public:
	GiftResultView();

	void setInfo(int type, int count);

private:
	/// Which of the lines about chests comes next, from 1.
	int line = 1;
};

} // namespace mirevale::trial
