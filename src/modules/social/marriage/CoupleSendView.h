#pragma once

#include "modules/social/marriage/CoupleVo.h"
#include "ui/PopupView.h"

namespace mirevale::marriage {

/// Sends a friend flowers and a note.
class CoupleSendView : public PopupView {
public:
	CoupleSendView();

	void setInfo(const Admirer& newTarget);

private:
	void choose(int slot);
	void show(const Flowers& now);
	void send();

	Known<Flowers> flowers;
	Admirer target;
	int chosen = 1;
	/// Tells this note from those to others.
	int note = 0;
};

} // namespace mirevale::marriage
